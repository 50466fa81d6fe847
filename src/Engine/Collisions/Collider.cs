using System.Numerics;

namespace Emberwild.Engine;

/// <summary>
/// A circle, or one drawn out to a rectangle with round ends. Tells <see cref="Met"/>
/// once of each node it begins to touch, if that bears the tag it seeks.
/// </summary>
public sealed class Collider : Component
{
    internal readonly List<Collider> Touching = [];
    internal Vector2 At;

    public float Radius { get; set; } = 0.5f;

    /// <summary>Half the way that the circle's middle is drawn out to each side. (0, 0.7) is an upright capsule.</summary>
    public Vector2 Stretch { get; set; }

    public Vector2 Offset { get; set; }

    /// <summary>The tag of the nodes it wants to meet, empty for none.</summary>
    public string Seeks { get; set; } = "";

    public Action<Collider>? Met { get; set; }

    public float Height => 2 * (Stretch.Y + Radius);

    public Vector2 Centre => Field.PlaceOf(Node) + Offset;

    public void SetCapsule(float radius, float height) => (Radius, Stretch) = (radius, new(0, Math.Max(0, height / 2 - radius)));

    /// <summary>How far a point is from its edge; negative inside.</summary>
    public float DistanceTo(Vector2 point) => Distance(Centre, point, Stretch) - Radius;

    public Vector2 ClosestTo(Vector2 point)
    {
        Vector2 centre = Centre, core = Vector2.Clamp(point, centre - Stretch, centre + Stretch), way = point - core;
        float length = way.Length();
        return length <= Radius ? point : core + way * (Radius / length);
    }

    internal bool Overlaps(Collider other) => Distance(At, other.At, Stretch + other.Stretch) < Radius + other.Radius;

    private static float Distance(Vector2 a, Vector2 b, Vector2 stretch) => Vector2.Max(Vector2.Abs(a - b) - stretch, Vector2.Zero).Length();

    protected override void WhenEnabled() => World.Collisions.Add(this);

    protected override void WhenDisabled()
    {
        World.Collisions.Remove(this);
        Touching.Clear();
    }
}
