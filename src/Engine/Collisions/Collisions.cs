using System.Numerics;

namespace Emberwild.Engine;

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
            if (collider.Node.Tag.Length > 0) sought.Add(collider);
        }
        for (int i = 0; i < seekers.Count; i++)
        {
            var seeker = seekers[i];
            for (int j = 0; j < sought.Count && seeker.Running; j++)
            {
                var other = sought[j];
                if (other == seeker || other.Node.Tag != seeker.Seeks) continue;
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
    /// <param name="reach">how far beside it the point may lie</param>
    public Collider? Pick(Vector2 point, string tag, float reach = 0)
    {
        Collider? best = null;
        float least = float.MaxValue;
        foreach (var collider in all)
        {
            if (collider.Node.Tag != tag || collider.Node.Destroyed || collider.DistanceTo(point) > reach) continue;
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
                if (collider.Node.Tag != tag || collider.Node.Destroyed) continue;
                float distance = collider.DistanceTo(point);
                if (distance < 0.01f) return (collider, point);
                free = Math.Min(free, distance);
            }
            way += free;
        }
        return (null, from + direction * length);
    }
}
