using Emberwild.Services;

namespace Emberwild.Backend;

/// <summary>All that somebody listens to, found by the branch where it lies: most of it is one player's own.</summary>
internal sealed class Watches
{
    private const int Small = 4 << 10;

    private readonly Dictionary<Place, List<Watch>> branches = [];
    private int joined, left;

    public void Join<T>(DatabaseQuery query, Hearer<T> hearer, DatabaseAnswer now, Func<DatabaseQuery, Watch<T>> make)
    {
        if (joined > left) Sweep();
        var at = new Place(query.At.Database, query.At.Path);
        if (!branches.TryGetValue(at.Branch, out var here)) branches[at.Branch] = here = [];
        if (here.OfType<Watch<T>>().FirstOrDefault(watch => watch.Asks(at, query)) is not { } watch) here.Add(watch = make(query));
        watch.Join(hearer, now);
        // Large ones that nobody hears any more would soon fill the memory.
        joined += 1 + watch.Size / Small;
    }

    /// <summary>Those from which one of the changes can be seen.</summary>
    public Watch[] Concerned(IReadOnlyCollection<Place> changes) =>
        branches.Count == 0
            ? []
            : [.. changes.SelectMany(change => Near(change).Where(watch => watch.At.Touches(change))).Distinct().Where(static watch => watch.IsHeard)];

    private IEnumerable<Watch> Near(Place change) => change.IsNarrow
        ? change.Branch.Upwards().Append(change with { Path = "" }).SelectMany(branch => branches.GetValueOrDefault(branch) ?? [])
        : branches.Values.SelectMany(static here => here);

    private void Sweep()
    {
        joined = 0;
        foreach (var (branch, here) in branches)
            if (here.RemoveAll(static watch => !watch.IsHeard) > 0 && here.Count == 0) branches.Remove(branch);
        left = branches.Count;
    }
}
