/*
 * Blends the picture's colour, alpha included, from the progress that the base class passes to
 * Show.
 */
using SkiaSharp;

namespace Emberwild.Game;

/// <summary>Lets a picture glow between two colours.</summary>
public sealed class SpriteColorTween : PingPongTween
{
    public required Picture TargetImg { get; init; }
    public SKColor StartColor { get; init; } = SKColors.White;
    public SKColor EndColor { get; init; } = SKColors.White;

    protected override void Show(float way)
    {
        // Going from 200 to 100 at a way of 0.25 gives 175. The way has to stay within 0 and 1 for
        // the result to fit a byte.
        byte Between(byte from, byte to) => (byte)MathF.Round(from + (to - from) * way);
        TargetImg.Colour = new SKColor(Between(StartColor.Red, EndColor.Red), Between(StartColor.Green, EndColor.Green),
            Between(StartColor.Blue, EndColor.Blue), Between(StartColor.Alpha, EndColor.Alpha));
    }
}
