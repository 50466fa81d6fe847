using System.Numerics;
using SkiaSharp;

namespace Emberwild.Engine;

internal enum FigureSignalKind { Event, Completed, Ended }

/// <summary>Stands on its origin, y downwards; three units are a pixel of a 1280 x 720 window. Time passes only by <see cref="Advance"/>.</summary>
public sealed class Figure : IDisposable
{
    public const int Tracks = 3;

    /// <summary>Seconds from one animation into another.</summary>
    public const float Blend = 0.12f;

    private readonly AnimationTrack[] tracks = new AnimationTrack[Tracks];
    private readonly Queue<(FigureSignalKind Kind, FigureSignal Signal)> signals = [];
    private readonly Pose?[] scratch = new Pose?[Tracks * AnimationTrack.DeepestBlend];
    private Pose pose = null!;
    private bool posed, delivering, disposed;
    private float unseen = float.PositiveInfinity;
    private string wantedSkin;

    public Figure(FigureData data)
    {
        Data = data.Hold();
        wantedSkin = data.Skin;
        Build();
    }

    public FigureData Data { get; private set; }

    /// <summary>Multiplies the figure's colours. A dark grey makes the shape of somebody unknown.</summary>
    public SKColor Colour { get; set; } = SKColors.White;

    /// <summary>Covers the figure's colours; its alpha is the amount.</summary>
    public SKColor Tint { get; set; }

    public float Opacity { get; set; } = 1;

    public float Speed { get; set; } = 1;

    public float Height => Data.Height;

    public SKRect Bounds => Data.Bounds;

    /// <summary>An animation's own event, such as "fire".</summary>
    public event Action<FigureSignal>? Happened;

    /// <summary>An animation reached its end, a looping one at the end of each round. One that doesn't exist is complete at the next step.</summary>
    public event Action<FigureSignal>? Completed;

    /// <summary>An animation was replaced or stopped.</summary>
    public event Action<FigureSignal>? Ended;

    internal bool IsWatched => unseen < 0.1f;

    /// <summary>Begins at once, in place of what the track played and had queued.</summary>
    /// <param name="blend">Seconds from the pose before into this one.</param>
    public void Play(int track, string animation, bool loop, float blend = Blend)
    {
        tracks[track].Play(Data.Skeleton.Find(animation), animation, loop, blend);
        posed = false;
        Deliver();
    }

    /// <summary>Follows what the track plays, at the end of its round.</summary>
    /// <param name="after">Instead, so many seconds after its start.</param>
    public void Queue(int track, string animation, bool loop, float after = 0, float blend = Blend)
    {
        tracks[track].Queue(Data.Skeleton.Find(animation), animation, loop, after, blend);
        posed = false;
    }

    /// <summary>Lets a track fade out. The tracks below it show again.</summary>
    /// <param name="after">Begins so many seconds after the start of what plays last.</param>
    public void MixOut(int track, float seconds = Blend, float after = 0)
    {
        tracks[track].MixOut(seconds, after);
        posed = false;
        Deliver();
    }

    /// <summary>Stops in the middle of a movement, as in a picture.</summary>
    public void Freeze(string animation, float moment, bool loop = false)
    {
        Play(0, animation, loop, blend: 0);
        Advance(moment);
        Speed = 0;
    }

    public bool HasAnimation(string name) => Data.Skeleton.Find(name) is not null;

    /// <summary>In seconds; 0 for one that doesn't exist.</summary>
    public float LengthOf(string animation) => Data.Skeleton.Find(animation)?.Length ?? 0;

    public string Current(int track) => tracks[track].Current;

    public void Advance(float seconds)
    {
        seconds *= Speed;
        if (seconds <= 0) return;
        foreach (var track in tracks) track.Advance(seconds);
        unseen += seconds;
        posed = false;
        Deliver();
    }

    /// <summary>Where a bone is now. The middle of the figure when there is none of that name.</summary>
    public Vector2 Place(string bone)
    {
        if (Data.Skeleton.Bone(bone) is not { } number) return new Vector2(0, -Height / 2);
        Move();
        return new Vector2(pose.Places[number].X, pose.Places[number].Y) * Data.Scale;
    }

    public Vector2 RestPlace(string bone) => Data.RestPlace(bone);

    /// <summary>Puts on another colouring or shape. The same skeleton keeps its movements.</summary>
    public void Wear(FigureData data)
    {
        if (data == Data) return;
        var old = Data;
        Data = data.Hold();
        wantedSkin = data.Skin;
        if (old.Skeleton != data.Skeleton)
        {
            HandBack(old.Skeleton);
            Build();
        }
        old.Release();
    }

    /// <summary>Puts on one of the look's colourings as soon as it is loaded. A figure nobody has seen yet waits for it unseen.</summary>
    public async Task SetSkin(string skin)
    {
        if (skin == wantedSkin) return;
        wantedSkin = skin;
        string look = Data.Name;
        var data = await Data.LoadSkin(skin);
        // It may have become somebody else meanwhile.
        if (!disposed && skin == wantedSkin && look == Data.Name) Wear(data);
        data.Release();
    }

    public void Draw(Painter painter)
    {
        if (wantedSkin != Data.Skin && float.IsPositiveInfinity(unseen)) return;
        Move();
        unseen = 0;
        float alpha = pose.Alpha * Opacity;
        if (alpha <= 0 || Data.Sheet is not { } sheet) return;
        var sprites = Data.Sprites(pose, pose.Places, Colour, Tint, painter.Room(Data.Skeleton.Pieces.Count));
        painter.Push(Affine.Zoom(Data.Scale, Data.Scale));
        if (alpha < 1) painter.PushLayer(FigureData.BoundsOf(sprites), alpha);
        painter.Draw(sheet, sprites);
        if (alpha < 1) painter.PopLayer();
        painter.Pop();
    }

    public void Dispose()
    {
        if (disposed) return;
        disposed = true;
        HandBack(Data.Skeleton);
        // Whoever still asks finds it at rest.
        (pose, posed) = (Data.Skeleton.Rest, true);
        Data.Release();
    }

    internal void Signal(FigureSignalKind kind, int track, string animation, string name = "") =>
        signals.Enqueue((kind, new FigureSignal(this, track, animation, name)));

    internal Pose Scratch(int number) => scratch[number] ??= Data.Skeleton.Lend();

    private void Build()
    {
        for (int i = 0; i < Tracks; i++) tracks[i] = new AnimationTrack(this, i);
        pose = Data.Skeleton.Lend();
        posed = false;
    }

    private void HandBack(Skeleton skeleton)
    {
        skeleton.TakeBack(pose);
        foreach (var one in scratch) if (one is not null) skeleton.TakeBack(one);
        Array.Clear(scratch);
    }

    private void Move()
    {
        if (posed || disposed) return;
        pose.CopyFrom(Data.Skeleton.Rest);
        foreach (var track in tracks) track.Apply(pose, Data.Skeleton.Rest);
        Data.Skeleton.Place(pose, pose.Places);
        posed = true;
    }

    /// <summary>
    /// Only when all tracks have moved on, so that a listener may play the next animation. When one fails, the others
    /// hear of the rest at the next step.
    /// </summary>
    private void Deliver()
    {
        if (delivering) return;
        delivering = true;
        try
        {
            while (signals.TryDequeue(out var next))
                (next.Kind switch { FigureSignalKind.Event => Happened, FigureSignalKind.Completed => Completed, _ => Ended })?.Invoke(next.Signal);
        }
        finally { delivering = false; }
    }
}
