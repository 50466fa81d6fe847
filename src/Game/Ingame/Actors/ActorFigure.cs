using System.Numerics;
using SkiaSharp;

namespace Emberwild.Game;

/// <summary>The figure of somebody on the field. Its middle is at the node above; it stays the same object whatever it wears.</summary>
public sealed class ActorFigure() : Node("Figure")
{
    /// <summary>Units of a drawing in one of the field.</summary>
    private const float Unit = 94;

    private const float FlashSeconds = 0.03f, RecoilSeconds = 0.18f, EntranceSeconds = 0.7f;
    /// <summary>Under a hail of blows it lights up only so often, or it would flicker and tremble.</summary>
    private const float BetweenFlashes = 0.3f;

    private static readonly SKColor White = new(255, 255, 255, 77), Red = new(204, 0, 0, 77);

    private double hitAt = double.NegativeInfinity, entersAt = double.NegativeInfinity;
    private Vector2 entrance;

    public Figure? Figure { get; private set; }

    /// <summary>An animation's own event, such as "fire".</summary>
    public event Action<FigureSignal>? Happened;
    public event Action<FigureSignal>? Completed;

    public float Height => (Figure?.Height ?? 0) * Scale.X;

    /// <summary>How far a blow throws it back, in units to the right. Only the eye sees it.</summary>
    public float Recoil { get; set; }

    /// <summary>Where shots begin, from the middle of the figure. Doesn't follow its movements.</summary>
    public Vector2 Muzzle { get; private set; }

    /// <param name="size">a share of the normal size</param>
    public void Dress(FigureData data, float size = 1)
    {
        if (Figure is null)
        {
            Figure = new Figure(data);
            Figure.Happened += signal => Happened?.Invoke(signal);
            Figure.Completed += signal => Completed?.Invoke(signal);
        }
        else Figure.Wear(data);
        Scale = new Vector2(size, -size) / Unit;
        Position = new Vector2(0, -Height / 2);
        Muzzle = Position + data.RestPlace("muzzle") * Scale;
        (Figure.Opacity, Figure.Speed) = (1, 1);
    }

    public bool HasAnimation(string name) => Figure?.HasAnimation(name) ?? false;
    public bool IsPlaying(string animation) => Figure?.Current(0) == animation;
    public void Play(string animation, bool loop, int track = 0) => Figure?.Play(track, animation, loop);
    public void Queue(string animation, bool loop, int track = 0) => Figure?.Queue(track, animation, loop);

    /// <summary>Lights up and is thrown back for a moment.</summary>
    public void Flash()
    {
        if (World!.Clock.Now > hitAt + BetweenFlashes) hitAt = World.Clock.Now;
    }

    /// <summary>Comes flying from so far away, in units of the field. Only the eye sees it.</summary>
    public void Enter(Vector2 from) => (entrance, entersAt) = (from, World!.Clock.Now);

    /// <summary>How far from its place it is seen, in units of the field.</summary>
    public Vector2 Shift
    {
        get
        {
            double now = World!.Clock.Now, hit = now - hitAt;
            float left = 1 - Math.Min(1, (float)(now - entersAt) / EntranceSeconds);
            float back = hit < RecoilSeconds ? Recoil * MathF.Sin(MathF.PI * MathF.Sqrt((float)hit / RecoilSeconds)) : 0;
            return entrance * left * left + new Vector2(back, 0);
        }
    }

    protected override void Draw(Painter painter)
    {
        if (Figure is null) return;
        double age = World!.Clock.Now - hitAt;
        Figure.Tint = age < FlashSeconds ? White : age < 2 * FlashSeconds ? Red : default;
        var shift = Shift / Scale;
        painter.Push(Affine.Move(shift.X, shift.Y));
        Figure.Draw(painter);
        painter.Pop();
    }
}
