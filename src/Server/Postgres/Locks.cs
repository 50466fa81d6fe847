using Emberwild.Backend;
using Npgsql;

namespace Emberwild.Server;

/// <summary>
/// What the running transaction keeps from other servers. Places are locked, not rows: where no row is yet, there is none
/// to lock. Whoever has one alone shares all above it, so nobody else can have those alone.
/// </summary>
internal sealed class Locks
{
    private const string Take = """
        SELECT CASE WHEN alone THEN pg_advisory_xact_lock(key) ELSE pg_advisory_xact_lock_shared(key) END
        FROM (SELECT hashtextextended(place, 0) key, bool_or(alone) alone FROM unnest($1, $2) wanted(place, alone) GROUP BY 1 ORDER BY 1) one
        """;

    private readonly Dictionary<Place, bool> held = [];

    public void Forget() => held.Clear();

    /// <summary>Takes all in one order, so that no two servers wait for each other.</summary>
    /// <returns>null when all are held</returns>
    public NpgsqlBatchCommand? Want(IEnumerable<(Place At, bool Alone)> places)
    {
        var missing = new Dictionary<Place, bool>();
        void Add(Place place, bool alone)
        {
            if (!held.TryGetValue(place, out bool was) || (alone && !was)) missing[place] = alone || missing.GetValueOrDefault(place);
        }
        foreach (var (at, alone) in places)
        {
            if (IsAlone(at.Branch)) continue;
            Add(at.Branch, alone);
            for (var above = at.Branch; above.Path.Length > 0;) Add(above = above.Parent, false);
        }
        if (missing.Count == 0) return null;
        foreach (var (place, alone) in missing) held[place] = alone;
        return new NpgsqlBatchCommand(Take)
        {
            Parameters =
            {
                new() { Value = missing.Keys.Select(static place => place.Database + "/" + place.Path).ToArray() }, new() { Value = missing.Values.ToArray() },
            },
        };
    }

    private bool IsAlone(Place branch) => branch.Upwards().Append(branch with { Path = "" }).Any(held.GetValueOrDefault);
}
