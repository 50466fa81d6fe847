using SkiaSharp;

namespace Emberwild.Game;

/// <summary>Lines of wind that rush past whoever is fast.</summary>
public sealed class Streaks : Widget
{
    private const int Count = 70;
    private const float Beyond = 520;

    // Numbers without a common rhythm scatter the lines; nearer ones are thicker, brighter and faster.
    protected override void Draw(Painter painter)
    {
        float time = (float)World!.Clock.Now % 1000, way = Width + 2 * Beyond;
        for (int i = 0; i < Count; i++)
        {
            float y = (i * 37 % 719 + i * 7 % 19) / 738f * Height, thick = 2 + i % 5, length = 140 + i * 53 % 320;
            float x = way - (i * 211 + time * 900 * (1 + thick * 0.3f)) % way - Beyond;
            painter.Fill(SKRect.Create(x, y, length, thick), SKColors.White.WithAlpha((byte)(70 + i * 31 % 150)), thick / 2);
        }
    }
}
