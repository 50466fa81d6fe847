using SkiaSharp;

namespace Emberwild.Game;

/// <summary>A ring of points that run around: something is being waited for.</summary>
public sealed class BusySign : Widget
{
    private const int Points = 8;
    private const float Round = 0.9f;

    public BusySign() => Box = Box.At(0, 0, 36, 36);

    protected override void Draw(Painter painter)
    {
        var colour = Theme.Of(World!).Colour("info");
        int first = (int)(World!.Clock.Now / Round * Points) % Points;
        for (int i = 0; i < Points; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / Points);
            float reach = Width / 2 - 3, alpha = 60 + 27 * ((i - first + Points) % Points);
            painter.Fill(SKRect.Create(reach * (1 + cos), reach * (1 + sin), 6, 6), colour.WithAlpha((byte)alpha), 3);
        }
    }
}
