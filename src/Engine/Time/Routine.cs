/*
 * Drives a stack of step iterators: Step advances the top one until it yields something to wait
 * for, and Run, called for each moment of the frame, goes on once that wait is over. Stop may come
 * from outside or from within a running step, and the stepping flag decides which side disposes
 * the iterators. An exception in a step or a wait is logged and ends the routine.
 */
namespace Emberwild.Engine;

/// <summary>A timed routine: steps with waits between them. Belongs to a node and ends with its activity.</summary>
public sealed class Routine
{
    private readonly Stack<Steps> steps = [];
    private readonly Routines routines;
    private readonly Node owner;
    private Wait? wait;
    private long waitingSince;
    private bool stepping;

    internal Routine(Routines routines, Node owner, Steps first)
    {
        this.routines = routines;
        this.owner = owner;
        steps.Push(first);
    }

    public bool IsRunning { get; private set; } = true;

    /// <summary>When a wait for seconds ends, on the world's clock.</summary>
    internal double Due;
    internal Clock Clock => routines.World.Clock;

    public void Stop()
    {
        if (!IsRunning) return;
        IsRunning = false;
        owner.Forget(this);
        if (wait is Wait.Other other) other.Awaited.Stop();
        // An iterator can't be disposed while it is running, so a stop from within a step leaves
        // that to the finally block of Step.
        if (!stepping) DisposeSteps();
    }

    internal void Run(Moment moment)
    {
        if (!IsRunning || stepping || owner.Destroyed || (wait?.Moment ?? Moment.Frame) != moment) return;
        // A wait begun in this frame is first asked in the next, otherwise a yield of null could
        // go on twice in one frame.
        if (moment == Moment.Frame && waitingSince == Clock.Frame) return;
        try
        {
            if (wait is not null && !wait.IsOver(this)) return;
            Step();
        }
        catch (Exception e) { Fail(e); }
    }

    internal void Step()
    {
        stepping = true;
        try
        {
            while (IsRunning)
            {
                if (!steps.Peek().MoveNext())
                {
                    steps.Pop().Dispose();
                    if (steps.Count > 0) continue;
                    Stop();
                    return;
                }
                wait = steps.Peek().Current;
                // Inner steps go on top of the stack and begin at once, without a frame in
                // between.
                if (wait is Wait.Inner inner) { steps.Push(inner.Steps); continue; }
                waitingSince = Clock.Frame;
                wait?.Begin(this);
                return;
            }
        }
        catch (Exception e) { Fail(e); }
        finally
        {
            stepping = false;
            if (!IsRunning) DisposeSteps();
        }
    }

    private void Fail(Exception e)
    {
        routines.World.Log.Error($"A routine of {owner.Name} failed", e);
        Stop();
    }

    private void DisposeSteps()
    {
        while (steps.TryPop(out var ended)) routines.World.Log.Guard(ended, static steps => steps.Dispose());
    }
}
