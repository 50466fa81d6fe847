namespace Emberwild.Game;

/// <summary>Good for what only passes by: takes its node away after a while.</summary>
public sealed class AutoDestroy : Component
{
    public float Delay { get; init; } = 1;

    protected override void Start() => Node.Delayed(Delay, Node.Destroy);
}
