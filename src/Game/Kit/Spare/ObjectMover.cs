using System.Numerics;

namespace Emberwild.Game;

/// <summary>Good for what follows something: drifts to where another node is, ever slower, and turns as that one is turned.</summary>
public sealed class ObjectMover : Component
{
    private const float Near = 0.001f;

    private Routine? moving;

    public float CameraMovingSpeed { get; init; } = 1;

    /// <summary>It is there. The number is always 0.</summary>
    public event Action<int>? OnComplete;

    public void SetMove(Node destination)
    {
        moving?.Stop();
        moving = Run(Move(ToParent(destination.WorldPosition)));
        Node.TurnBy(destination.Rotation - Node.Rotation, 2 * CameraMovingSpeed).Ease(Ease.InOutCubic);
    }

    private Vector2 ToParent(Vector2 place)
    {
        // Widgets count their position from where the layout puts them.
        var rest = Node.WorldPosition;
        return Node.Parent!.WorldMatrix.TryInvert(out var back) ? Node.Position + back.Apply(place) - back.Apply(rest) : Node.Position;
    }

    private Steps Move(Vector2 to)
    {
        while (Vector2.Distance(Node.Position, to) >= Near)
        {
            Node.Position = Vector2.Lerp(Node.Position, to, Math.Min(1, World.Clock.Delta * CameraMovingSpeed));
            yield return null;
        }
        OnComplete?.Invoke(0);
    }
}
