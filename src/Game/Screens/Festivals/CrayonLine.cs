using System.Numerics;
using SkiaSharp;

namespace Emberwild.Game;

/// <summary>A thick stroke from one point to another, drawn before the player's eyes.</summary>
public sealed class CrayonLine : Widget
{
    private const float Thick = 12, Core = 4;

    private static readonly SKColor Wax = new(255, 198, 60, 136), Light = new(255, 243, 192, 204);

    private readonly float length;

    public CrayonLine(Vector2 from, Vector2 to)
    {
        var way = to - from;
        length = way.Length();
        Box = Box.Around((from.X + to.X) / 2, (from.Y + to.Y) / 2, length, Thick);
        Rotation = MathF.Atan2(way.Y, way.X) * 180 / MathF.PI;
    }

    /// <summary>How much of it is there.</summary>
    public float Drawn { get; set; } = 1;

    public void Stroke(float seconds, float delay)
    {
        Drawn = 0;
        this.Animate(seconds, u => Drawn = u).Ease(Ease.InOutQuad).Delay(delay);
    }

    protected override void Draw(Painter painter)
    {
        if (Drawn <= 0) return;
        float far = Math.Max(Thick, length * Drawn);
        painter.Fill(new SKRect(0, 0, far, Thick), Wax, Thick / 2);
        painter.Fill(new SKRect(2, Core - 1, far - 2, 2 * Core - 1), Light, Core / 2);
    }
}
