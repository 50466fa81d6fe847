namespace Emberwild.Engine;

/// <summary>A value on its way. Ends with its node.</summary>
public sealed class Tween
{
    private readonly Action<float> apply;
    private readonly float seconds;
    private double at;      // a float would grow too coarse for a loop that runs all day
    private float delay;
    private Ease.Curve ease = Engine.Ease.OutQuad;
    private int rounds = 1;
    private bool mirrored, begun;
    private Action? begin, rest, done;

    internal Tween(Node owner, float seconds, Action<float> apply)
    {
        Owner = owner;
        this.seconds = seconds;
        this.apply = apply;
    }

    internal Node Owner { get; }
    public bool IsRunning { get; private set; } = true;

    public Tween Ease(Ease.Curve curve) { ease = curve; return this; }
    public Tween Delay(float wait) { delay = wait; return this; }

    /// <summary>So many rounds, 0 for ever; mirrored ones go back every second time.</summary>
    public Tween Loop(int times = 0, bool backAndForth = false) { rounds = times; mirrored = backAndForth; return this; }

    /// <summary>When the delay is over: the moment to take the start value.</summary>
    internal Tween Begin(Action action) { begin = action; return this; }
    public Tween Then(Action action) { done += action; return this; }

    /// <summary>It moves around a place of rest, and leaves the node there whenever it is cut off.</summary>
    internal Tween Around(Action rest) { this.rest = rest; return this; }

    /// <summary>One of those that soon end by themselves.</summary>
    internal bool IsBlow => rest is not null && rounds > 0;

    public void Stop()
    {
        if (!IsRunning) return;
        IsRunning = false;
        if (begun) rest?.Invoke();
    }

    internal void Advance(float delta)
    {
        if ((delay -= delta) > 1e-6f) return;
        if (!begun) { begun = true; begin?.Invoke(); }
        if (delay < 0) { at -= delay; delay = 0; }
        double way = seconds > 0 ? at / seconds : rounds;
        bool over = rounds > 0 && way >= rounds;
        long round = over ? rounds - 1 : (long)way;
        float u = (float)(over ? 1 : way - round);
        if (mirrored && round % 2 == 1) u = 1 - u;
        apply(ease(u));
        if (!over) return;
        IsRunning = false;
        done?.Invoke();
    }
}
