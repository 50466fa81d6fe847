using System.Numerics;

namespace Emberwild.Engine;

/// <summary>An effect with its sound. Begins each time it appears. Below an <see cref="EffectLayer"/> that one draws it.</summary>
public class EffectView : Widget
{
    private const float Never = float.PositiveInfinity;

    private EffectLibrary? library;
    private EffectLook? look;
    private EffectLayer? layer;
    private Trail? trail;
    private Field? battlefield;
    private double begun;
    private float stopped;
    private uint seed;
    private int shaken;

    /// <param name="effect">Its name in the index.</param>
    public EffectView(string effect) : base(effect)
    {
        Effect = effect;
        Box = Box.At(0, 0);
        Components.Add(new Pulse());
    }

    /// <summary>Changes take effect when it next begins, those of the palette too.</summary>
    public string Effect { get; set; }

    /// <summary>The attribute of whoever acts, for effects that have no colours of their own.</summary>
    public string Palette { get; set; } = "";

    public float Zoom { get; set; } = 1;

    public bool Silent { get; set; }

    /// <summary>All of it lies behind the figures, so that they can still be seen.</summary>
    public bool Behind { get; set; }

    /// <summary>For whoever looks to the left. Shots, breath and beams need only their direction.</summary>
    public bool Mirrored { get; set; }

    public float Reach { get; set; }

    public bool Waits { get; set; }

    public bool Once { get; set; }

    /// <summary>For the camera. Effects below a layer tell the layer instead.</summary>
    public event Action<Shake>? Shaken;

    /// <summary>What it plays. Nothing before it has been in a world that knows the effect.</summary>
    public Effect? Definition { get; private set; }

    public float Duration => Definition?.Length ?? 0;

    /// <summary>Still emits or still has particles.</summary>
    public bool Playing { get; private set; }

    /// <summary>Seconds since it began. It can be shown at any moment.</summary>
    public float Age
    {
        get => World is null ? 0 : (float)(World.Clock.Now - begun);
        set => begun = (World?.Clock.Now ?? 0) - value;
    }

    /// <summary>From the start, with all effects below.</summary>
    public void Play() => Each(this, static view => view.Begin());

    /// <summary>Lets nothing new out, here and below. What is born lives on.</summary>
    public void Stop() => Each(this, static view => view.stopped = Math.Min(view.stopped, view.Age));

    private protected void StopAfter(float seconds) => stopped = Age + seconds;

    /// <summary>Back to the start, here and below. Nothing shows or sounds until it plays again.</summary>
    public void Rewind() => Each(this, static view =>
    {
        if (view is { Playing: true, look.Sound: { Length: > 0 } sound }) view.World?.Find<Sounds>()?.Hush(sound);
        view.Playing = false;
    });

    private static void Each(Node node, Action<EffectView> action)
    {
        if (node is EffectView view) action(view);
        for (int i = 0; i < node.Children.Count; i++) Each(node.Children[i], action);
    }

    /// <summary>Turns a shot, a breath or a beam to a point of the parent and lets a beam end there.</summary>
    public void PointAt(Vector2 end)
    {
        var way = end - Position;
        Rotation = MathF.Atan2(way.Y, way.X) * (180 / MathF.PI);
        Reach = way.Length();
    }

    protected override void WhenLive()
    {
        library = EffectLibrary.Of(World!);
        layer = GetAbove<EffectLayer>();
        battlefield = GetAbove<Field>();
        layer?.Add(this);
        if (!Waits) Begin();
    }

    protected override void WhenStill()
    {
        layer?.Remove(this);
        Playing = false;
    }

    protected virtual void WhenOver() { if (Once) Destroy(); }

    private void Begin()
    {
        if (!Live) return;
        Definition = library!.Find(Effect);
        if (Definition is null) World!.Log.Warn($"There is no effect \"{Effect}\".");
        look = Definition is null ? null : library.Look(Definition, Palette);
        Playing = look is not null;
        (Age, stopped, shaken, seed) = (0, Never, 0, (uint)World!.Looks.Next());
        // A fight that lies below a screen would be heard through everything that sounds there.
        if (!Silent && battlefield is not { Opacity: 0 } && look is { Sound.Length: > 0 }) World.Find<Sounds>()?.Play(look.Sound);
        trail = Definition is { LeavesTrail: true } ? trail ?? new Trail() : null;
        trail?.Begin(Origin);
    }

    private protected virtual void Step()
    {
        if (!Playing) return;
        trail?.Add(Origin);
        float age = Age;
        for (; shaken < Definition!.Shakes.Count && Definition.Shakes[shaken].Time <= age; shaken++)
            if (!library!.Calm) Tell(Definition.Shakes[shaken]);
        // After hours the age of a loop would be too coarse for smooth motion.
        if (Definition.Loops && stopped == Never && age > 600) begun += Math.Floor(300 / Definition.Length) * Definition.Length;
        if (age < (Definition.Loops ? stopped + Definition.Length : Definition.Length)) return;
        Playing = false;
        WhenOver();
    }

    private void Tell(Shake shake)
    {
        if (layer is null) Shaken?.Invoke(shake);
        else layer.Tell(shake);
    }

    private bool InField => battlefield is not null;
    private Vector2 Origin => Chain(out _) is var m ? new Vector2(m.X, m.Y) : default;

    /// <summary>From own coordinates to those of the layer, or of the parent where there is none.</summary>
    private Affine Chain(out float opacity)
    {
        var matrix = LocalMatrix;
        opacity = 1;
        if (layer is null) return matrix;
        opacity = Opacity;
        for (var above = Parent!; above != layer; above = above.Parent!)
        {
            matrix = above.LocalMatrix * matrix;
            opacity *= above.Opacity;
        }
        return matrix;
    }

    internal void Place(EffectSprites sprites)
    {
        if (!Playing) return;
        var matrix = Chain(out float opacity);
        if (opacity <= 0) return;
        float unit = Zoom / (InField ? Field.Unit : 1);
        look!.Place(new EffectPose
        {
            Matrix = Definition!.IsDirected ? Direct(matrix, unit) : matrix * Affine.Zoom(Mirrored ? -unit : unit, InField ? -unit : unit),
            Age = Age, Stopped = stopped, Reach = Reach / unit, Opacity = opacity, Seed = seed, Behind = Behind, Calm = library!.Calm, Trail = trail,
        }, sprites);
    }

    /// <summary>Along the direction, but never upside down.</summary>
    private Affine Direct(in Affine matrix, float unit)
    {
        var way = new Vector2(matrix.A, matrix.B);
        float length = way.Length() * unit, mirror = 1;
        if (length == 0) return Affine.Zoom(0, 0);
        way *= length / way.Length();
        if (!Definition!.Turns) (way, mirror) = (new Vector2(length, 0), Mirrored ? -1 : 1);
        float down = way.X < 0 != InField ? -1 : 1;
        return new Affine(way.X * mirror, way.Y * mirror, -way.Y * down, way.X * down, matrix.X, matrix.Y);
    }

    protected override void Draw(Painter painter) => DrawAlone(painter, behind: true);

    protected override void PaintChildren(Painter painter)
    {
        base.PaintChildren(painter);
        DrawAlone(painter, behind: false);
    }

    private void DrawAlone(Painter painter, bool behind)
    {
        if (layer is not null || !Playing || !LocalMatrix.TryInvert(out var back)) return;
        if (library!.Alone is not { } sprites) return;
        sprites.Clear();
        Place(sprites);
        painter.Push(back);
        sprites.Draw(painter, behind);
        painter.Pop();
    }

    private sealed class Pulse : Component, ILateUpdate
    {
        public void LateUpdate() => ((EffectView)Node).Step();
    }
}
