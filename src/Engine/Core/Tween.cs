using System.Numerics;

namespace Emberwild.Engine;

/// <summary>A value on its way. Ends with its node.</summary>
public sealed class Tween
{
    private readonly Action<float> apply;
    private readonly float seconds;
    private float at, delay;
    private Ease.Curve ease = Engine.Ease.OutQuad;
    private int rounds = 1;
    private bool mirrored, begun;
    private Action? begin, done;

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
    public void Stop() => IsRunning = false;

    /// <summary>Jumps to the end, with its callbacks.</summary>
    public void Finish()
    {
        if (!IsRunning) return;
        rounds = 1;
        delay = 0;
        Advance(seconds + 1);
    }

    internal void Advance(float delta)
    {
        if ((delay -= delta) > 1e-6f) return;
        if (!begun) { begun = true; begin?.Invoke(); }
        if (delay < 0) { at -= delay; delay = 0; }
        int round = seconds > 0 ? (int)(at / seconds) : rounds == 0 ? 0 : rounds;
        bool over = rounds > 0 && round >= rounds;
        float u = over ? 1 : at / seconds - round;
        if (mirrored && (over ? rounds - 1 : round) % 2 == 1) u = 1 - u;
        apply(ease(u));
        if (!over) return;
        IsRunning = false;
        done?.Invoke();
    }
}

/// <summary>All values on their way in a world.</summary>
public sealed class Tweens
{
    private readonly List<Tween> all = [];
    private readonly World world;

    internal Tweens(World world) => this.world = world;

    internal Tween Start(Node owner, float seconds, Action<float> apply)
    {
        var tween = new Tween(owner, seconds, apply);
        all.Add(tween);
        return tween;
    }

    public void StopAll(Node owner)
    {
        foreach (var tween in all) if (tween.Owner == owner) tween.Stop();
    }

    internal void Run(float delta)
    {
        int count = all.Count;
        for (int i = 0; i < count; i++)
        {
            var tween = all[i];
            if (tween.Owner.Destroyed) tween.Stop();
            if (!tween.IsRunning) continue;
            try { tween.Advance(delta); }
            catch (Exception e)
            {
                tween.Stop();
                world.Log.Error($"A motion of {tween.Owner.Name} failed", e);
            }
        }
        all.RemoveAll(static t => !t.IsRunning);
    }
}

/// <summary>The usual motions of a node. For a widget, its place counts from where its layout puts it.</summary>
public static class Motions
{
    public static Tween Animate(this Node node, float seconds, Action<float> apply) =>
        (node.World ?? World.Current).Tweens.Start(node, seconds, apply);

    public static void StopMotions(this Node node) => (node.World ?? World.Current).Tweens.StopAll(node);

    public static Tween MoveTo(this Node node, Vector2 to, float seconds)
    {
        Vector2 from = node.Position;
        return node.Animate(seconds, u => node.Position = from + (to - from) * u).Begin(() => from = node.Position);
    }

    public static Tween ScaleTo(this Node node, float to, float seconds) => node.ScaleTo(new Vector2(to), seconds);

    public static Tween ScaleTo(this Node node, Vector2 to, float seconds)
    {
        Vector2 from = node.Scale;
        return node.Animate(seconds, u => node.Scale = from + (to - from) * u).Begin(() => from = node.Scale);
    }

    /// <summary>Turns by so many degrees; several rounds are possible.</summary>
    public static Tween TurnBy(this Node node, float degrees, float seconds)
    {
        float from = node.Rotation;
        return node.Animate(seconds, u => node.Rotation = from + degrees * u).Begin(() => from = node.Rotation);
    }

    public static Tween FadeTo(this Node node, float to, float seconds)
    {
        float from = node.Opacity;
        return node.Animate(seconds, u => node.Opacity = Math.Clamp(from + (to - from) * u, 0, 1)).Begin(() => from = node.Opacity);
    }

    /// <summary>Swells by a share and comes back to rest.</summary>
    public static Tween Punch(this Node node, float share, float seconds)
    {
        Vector2 rest = node.Scale;
        return node.Animate(seconds, u => node.Scale = rest * (1 + share * MathF.Sin(u * MathF.PI * 3) * (1 - u))).Ease(Ease.Linear).Begin(() => rest = node.Scale);
    }

    /// <summary>Trembles around its place and comes back to it.</summary>
    public static Tween Shake(this Node node, Vector2 size, float seconds, float turns = 6)
    {
        Vector2 rest = node.Position;
        return node.Animate(seconds, u => node.Position = rest + size * MathF.Sin(u * MathF.PI * turns) * (1 - u)).Ease(Ease.Linear).Begin(() => rest = node.Position);
    }

    /// <summary>Calls after a while, tied to nothing but the node's existence.</summary>
    public static Tween Delayed(this Node node, float seconds, Action action) => node.Animate(0, static _ => { }).Delay(seconds).Then(action);
}
