namespace Emberwild.Game;

/// <summary>One list of ranked players as the community server sends it.</summary>
public sealed class RankingBoard(ERankingType key) : IRankingBoard
{
    private readonly List<Represent> entries = [];

    public ERankingType Key => key;
    public IReadOnlyList<Represent> Entries => entries;

    public Represent MyEntry { get; } = new();

    public IReadOnlyList<Represent>? GetEntries(ERankingType kind) => kind == key ? entries : null;
    public Represent? GetMyEntry(ERankingType kind) => kind == key ? MyEntry : null;

    public void Clear() => entries.Clear();

    /// <summary>Adds to what is there. Anything but records is passed over.</summary>
    public void AddEntriesFromJson(Json? list)
    {
        foreach (var item in list ?? Json.Null)
        {
            if (item.Kind != JsonKind.Object) continue;
            var entry = new Represent();
            entry.Parse(item);
            entries.Add(entry);
        }
    }

    /// <summary>The same for the hall of fame, whose places follow from the order.</summary>
    public void AddFameEntriesFromJson(Json? list)
    {
        int place = 0;
        foreach (var item in list ?? Json.Null)
        {
            place++;
            if (item.Kind == JsonKind.Object) entries.Add(new FameOfHallUserInfo(item).At(key, place));
        }
    }

    public void ParseMyEntry(Json? record)
    {
        if (record is { Kind: JsonKind.Object }) MyEntry.Parse(record);
    }
}
