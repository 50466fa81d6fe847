using System.Numerics;

namespace Emberwild.Engine;

/// <summary>
/// The solid part of something on the field: a circle, or a rectangle with rounded ends around its node.
/// Whoever sets <see cref="Met"/> is told once of each collider with its <see cref="Seeks"/> tag that begins to touch it.
/// </summary>
public sealed class Collider : Component
{
    internal readonly List<Collider> Touching = [];
    internal Vector2 At;

    public float Radius { get; set; } = 0.5f;

    /// <summary>Half the way that the circle's middle is drawn out to each side. (0, 0.7) is an upright capsule.</summary>
    public Vector2 Stretch { get; set; }

    public Vector2 Offset { get; set; }

    /// <summary>What others seek it by.</summary>
    public string Tag { get; set; } = "";

    /// <summary>The tag of those it wants to meet, empty for none.</summary>
    public string Seeks { get; set; } = "";

    public Action<Collider>? Met { get; set; }

    /// <summary>From the lowest to the highest point.</summary>
    public float Height => 2 * (Stretch.Y + Radius);

    public Vector2 Centre => Field.PlaceOf(Node) + Offset;

    public static Collider Capsule(float radius, float height, string tag)
    {
        var made = new Collider { Tag = tag };
        made.SetCapsule(radius, height);
        return made;
    }

    /// <summary>Makes it upright, with round ends.</summary>
    public void SetCapsule(float radius, float height) => (Radius, Stretch) = (radius, new(0, Math.Max(0, height / 2 - radius)));

    /// <summary>How far a point is from its edge; negative inside.</summary>
    public float DistanceTo(Vector2 point) => Distance(Centre, point, Stretch) - Radius;

    /// <summary>The point of it that lies nearest to another one.</summary>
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

/// <summary>Finds out who touches whom, after each physics step.</summary>
public sealed class Collisions
{
    private readonly List<Collider> all = [], seekers = [], sought = [];

    internal void Add(Collider collider) => all.Add(collider);
    internal void Remove(Collider collider)
    {
        all.Remove(collider);
        foreach (var other in all) if (other.Touching.Count > 0) other.Touching.Remove(collider);
    }

    internal void Step(Log log)
    {
        seekers.Clear();
        sought.Clear();
        foreach (var collider in all)
        {
            if (collider.Node.Destroyed) continue;
            collider.At = collider.Centre;
            if (collider.Met is not null && collider.Seeks.Length > 0) seekers.Add(collider);
            if (collider.Tag.Length > 0) sought.Add(collider);
        }
        for (int i = 0; i < seekers.Count; i++)
        {
            var seeker = seekers[i];
            for (int j = 0; j < sought.Count && seeker.Running; j++)
            {
                var other = sought[j];
                if (other == seeker || other.Tag != seeker.Seeks) continue;
                bool touches = other.Running && seeker.Overlaps(other), known = seeker.Touching.Count > 0 && seeker.Touching.Contains(other);
                if (touches == known) continue;
                if (!touches) { seeker.Touching.Remove(other); continue; }
                seeker.Touching.Add(other);
                try { seeker.Met!(other); }
                catch (Exception e) { log.Error($"Meeting {other.Node.Name} failed for {seeker.Node.Name}", e); }
            }
        }
    }

    /// <summary>The collider with this tag whose middle lies nearest to a point inside it, or none.</summary>
    public Collider? Pick(Vector2 point, string tag)
    {
        Collider? best = null;
        float least = float.MaxValue;
        foreach (var collider in all)
        {
            if (collider.Tag != tag || collider.Node.Destroyed || collider.DistanceTo(point) > 0) continue;
            float distance = Vector2.DistanceSquared(collider.Centre, point);
            if (distance < least) (best, least) = (collider, distance);
        }
        return best;
    }

    /// <summary>The first collider of the tag that a ray meets, and where.</summary>
    public (Collider? Collider, Vector2 Point) Cast(Vector2 from, Vector2 direction, float length, string tag)
    {
        direction = Vector2.Normalize(direction);
        for (float way = 0; way <= length;)
        {
            Vector2 point = from + direction * way;
            float free = length - way + 0.01f;
            foreach (var collider in all)
            {
                if (collider.Tag != tag || collider.Node.Destroyed) continue;
                float distance = collider.DistanceTo(point);
                if (distance < 0.01f) return (collider, point);
                free = Math.Min(free, distance);
            }
            way += free;
        }
        return (null, from + direction * length);
    }
}
