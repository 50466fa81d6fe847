namespace Emberwild.Game;

/// <summary>The table of goods that monsters drop at times. Nothing of it is the player's.</summary>
public sealed class DropEventsData : ZelmarData<DropEventsData>
{
    private const int LastOfStories = 1, Festival = 2;

    public OrderedDictionary<int, DropEventInfo> AllDropEventInfoDic { get; private set; } = [];

    /// <summary>Goods that a mission of a story book gathers.</summary>
    public OrderedDictionary<int, DropEventInfo> TutoEventInfoDic { get; } = [];

    /// <summary>Goods that belong to a time of the year.</summary>
    public OrderedDictionary<int, DropEventInfo> DropEventInfoDic { get; } = [];

    public override async Task InitializeAsync()
    {
        if (AllDropEventInfoDic.Count > 0) return;
        AllDropEventInfoDic = await TableShelf.LoadAsync("TableDropEvent", static row => new DropEventInfo(row), static one => one.Id);
        foreach (var (id, row) in AllDropEventInfoDic)
        {
            if (row.Type is >= 0 and <= LastOfStories) TutoEventInfoDic.Add(id, row);
            else if (row.Type == Festival) DropEventInfoDic.Add(id, row);
        }
    }

    public DropEventInfo? GetDropEventTemplate(int id) => DropEventInfoDic.GetValueOrDefault(id);
}
