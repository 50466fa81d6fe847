using System.Numerics;

namespace Emberwild.Game;

/// <summary>Good for what should be noticed from afar: lets a node grow and shrink between two sizes.</summary>
public sealed class ScaleTween : PingPongTween
{
    public required Node Target { get; init; }
    public Vector2 StartScale { get; init; } = Vector2.One;
    public Vector2 EndScale { get; init; }

    protected override void Show(float way) => Target.Scale = Vector2.Lerp(StartScale, EndScale, way);
}
