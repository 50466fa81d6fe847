namespace Emberwild.Game;

/// <summary>Takes its node away after a while.</summary>
public sealed class AutoDestroy : Component
{
    public float Delay { get; init; } = 1;

    protected override void Start() => Node.Delayed(Delay, Node.Destroy);
}
