namespace Emberwild.Game;

/// <summary>Bobs up and down without end.</summary>
public sealed class Floating : Component
{
    public bool AutoStart { get; init; } = true;

    /// <summary>How far up, in units.</summary>
    public float PosY { get; init; } = 5;
    public float Duration { get; init; } = 10;

    protected override void Start() { if (AutoStart) DoAction(); }

    public void DoAction() => Node.MoveTo(Node.Position - new System.Numerics.Vector2(0, PosY), Duration).Ease(Ease.InQuad).Loop(backAndForth: true);
}
