using System.Numerics;
using SkiaSharp;

namespace Emberwild.Game;

/// <summary>Bits of coloured paper: they rain for as long as they can be seen, or burst once from the middle.</summary>
public sealed class Confetti : Widget
{
    private const float Round = 9, Burst = 1.3f, Thrown = 420, Falls = 520;

    private static readonly SKColor[] Colours = [new(255, 107, 107), new(255, 211, 92), new(123, 216, 143), new(110, 198, 255), new(199, 155, 255)];

    private readonly bool once;
    private readonly Bit[] bits;
    private float way;

    private readonly record struct Bit(Vector2 Place, float Turn, int Speed, float Size, SKColor Colour);

    public Confetti(int count = 34, bool once = false)
    {
        this.once = once;
        var looks = World.Current.Looks;
        bits = [.. Enumerable.Range(0, count).Select(i => new Bit(new(looks.Range(0f, 1f), looks.Range(0f, 1f)),
            looks.Range(0f, 360f), looks.Range(1, 3), looks.Range(6f, 12f), Colours[i % Colours.Length]))];
    }

    protected override void WhenLive()
    {
        base.WhenLive();
        var falling = this.Animate(once ? Burst : Round, u => way = u).Ease(Ease.Linear);
        if (once) falling.Then(Destroy);
        else falling.Loop();
    }

    protected override void WhenStill()
    {
        this.StopMotions();
        base.WhenStill();
    }

    protected override void Draw(Painter painter)
    {
        foreach (var bit in bits)
        {
            var place = once ? Flying(bit) : Raining(bit);
            float turn = bit.Turn + way * 360 * bit.Speed * 2;
            painter.Push(Affine.Of(place.X, place.Y, turn, 1, MathF.Cos(turn * 0.05f)), once ? Math.Min(1, 3 * (1 - way)) : 0.9f);
            painter.Fill(SKRect.Create(-bit.Size / 2, -bit.Size / 3, bit.Size, bit.Size * 0.66f), bit.Colour, 1.5f);
            painter.Pop();
        }
    }

    /// <summary>Whole rounds, so that nobody sees where they begin anew.</summary>
    private Vector2 Raining(Bit bit)
    {
        float down = (bit.Place.Y + way * bit.Speed) % 1;
        return new(bit.Place.X * Width + 14 * MathF.Sin(down * 12 + bit.Turn), -10 + down * (Height + 20));
    }

    private Vector2 Flying(Bit bit)
    {
        float angle = bit.Place.X * MathF.Tau, far = Thrown * (0.35f + 0.65f * bit.Place.Y) * Ease.OutCubic(way);
        return Size / 2 + new Vector2(MathF.Cos(angle), MathF.Sin(angle) - 0.35f) * far + new Vector2(0, Falls * way * way);
    }
}
