/*
 * Starts a linear, endless back-and-forth tween of the target's scale when enabled, and stops it
 * when disabled.
 */
using System.Numerics;

namespace Emberwild.Game;

/// <summary>Grows and shrinks evenly between two sizes while its node is active.</summary>
public sealed class ScaleTween : Component
{
    public required Node Target { get; init; }
    public Vector2 StartScale { get; init; } = Vector2.One;
    /// <summary>
    /// Left unset this is zero, so the target would shrink to nothing at the far end.
    /// </summary>
    public Vector2 EndScale { get; init; }
    public float PingPongTime { get; init; } = 1;

    protected override void WhenEnabled() =>
        pulse = Node.Animate(PingPongTime, u => Target.Scale = Vector2.Lerp(StartScale, EndScale, u)).Ease(Ease.Linear).Loop(backAndForth: true);

    protected override void WhenDisabled() => pulse?.Stop();

    private Tween? pulse;
}
