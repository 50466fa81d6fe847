/*
 * Keeps members in a list and their places in a dictionary, so a removal only blanks a slot and
 * the indices hold while Run goes through them. Members added during a run are first called in the
 * next.
 */
namespace Emberwild.Engine;

/// <summary>Calls its members in the order in which they came; members may come and go meanwhile.</summary>
internal sealed class Ticker<T>(Action<T> call) where T : class
{
    private readonly List<T?> members = [];
    private readonly Dictionary<T, int> places = new(ReferenceEqualityComparer.Instance);

    public void Add(T member)
    {
        if (!places.TryAdd(member, members.Count)) return;
        members.Add(member);
    }

    public void Remove(T member)
    {
        if (places.Remove(member, out int place)) members[place] = null;
    }

    public void Run(Log log)
    {
        int count = members.Count;
        for (int i = 0; i < count; i++)
            if (members[i] is { } member and not Component { Running: false }) log.Guard(member, call);
        // With 10 members left, the list is compacted once it has more than 36 slots.
        if (members.Count > 2 * places.Count + 16) Tidy();
    }

    private void Tidy()
    {
        members.RemoveAll(static m => m is null);
        for (int i = 0; i < members.Count; i++) places[members[i]!] = i;
    }
}
