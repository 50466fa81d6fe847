namespace Emberwild.Engine;

internal enum Moment { Frame, EndOfFrame, FixedStep }

/// <summary>What a routine yields to go on later; null waits for the next frame. The state lies in the routine, so one object can serve many.</summary>
public abstract class Wait
{
    public static readonly Wait Frame = new Next(Moment.Frame);
    public static readonly Wait EndOfFrame = new Next(Moment.EndOfFrame);
    public static readonly Wait FixedStep = new Next(Moment.FixedStep);

    public static Wait Seconds(float seconds) => new Delay(seconds, null);
    public static Wait Until(Func<bool> met) => new Condition(met);
    public static Wait While(Func<bool> holds) => new Condition(() => !holds());
    public static Wait For(Task task) => new Condition(() => task.IsCompleted);

    /// <summary>Goes on without the task when that takes too long.</summary>
    public static Wait For(Task task, float longest) => new Delay(longest, task);

    /// <summary>Runs these steps to their end first, as part of the same routine.</summary>
    public static Wait For(Steps steps) => new Inner(steps);

    /// <summary>Waits for a routine that runs by itself. Stopping the waiting one ends it too.</summary>
    public static Wait For(Routine routine) => new Other(routine);

    /// <summary>One motion after the other: <c>yield return Node.MoveTo(there, 1); yield return Node.FadeTo(0, 0.3f);</c></summary>
    public static Wait For(Tween motion) => new Condition(() => !motion.IsRunning);

    public static implicit operator Wait(Routine routine) => For(routine);
    public static implicit operator Wait(Task task) => For(task);
    public static implicit operator Wait(Tween motion) => For(motion);

    internal virtual Moment Moment => Moment.Frame;

    /// <summary>Once, when the routine begins to wait.</summary>
    public virtual void Begin(Routine routine) { }

    /// <summary>Asked once a frame, from the next one on.</summary>
    public abstract bool IsOver(Routine routine);

    private sealed class Next(Moment moment) : Wait
    {
        internal override Moment Moment => moment;
        public override bool IsOver(Routine routine) => true;
    }

    private sealed class Delay(float seconds, Task? task) : Wait
    {
        public override void Begin(Routine routine) => routine.Due = routine.Clock.Now + seconds;
        public override bool IsOver(Routine routine) => task is { IsCompleted: true } || routine.Clock.Now >= routine.Due - 1e-6;
    }

    private sealed class Condition(Func<bool> met) : Wait
    {
        public override bool IsOver(Routine routine) => met();
    }

    internal sealed class Inner(Steps steps) : Wait
    {
        public Steps Steps => steps;
        public override bool IsOver(Routine routine) => true;
    }

    internal sealed class Other(Routine other) : Wait
    {
        public Routine Awaited => other;
        public override bool IsOver(Routine routine) => !other.IsRunning;
    }
}
