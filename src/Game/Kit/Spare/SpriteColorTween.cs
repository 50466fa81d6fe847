using SkiaSharp;

namespace Emberwild.Game;

/// <summary>Good for lamps and warnings: lets a picture glow between two colours.</summary>
public sealed class SpriteColorTween : PingPongTween
{
    public required Picture TargetImg { get; init; }
    public SKColor StartColor { get; init; } = SKColors.White;
    public SKColor EndColor { get; init; } = SKColors.White;

    protected override void Show(float way) => TargetImg.Colour = Colour.Between(StartColor, EndColor, way);
}
