namespace Emberwild.Game;

/// <summary>Stands in until visitors come: there are none.</summary>
public sealed class AdventDungeonData : ZelmarData<AdventDungeonData>
{
    private IReadOnlyList<AdventDungeonInfo> visitors = [];

    public override async Task InitializeAsync()
    {
        visitors = await TableShelf.LoadAsync("TableAdventDungeonInfo", static row => new AdventDungeonInfo(row));
        DIC_ADVENT_BUFF = await TableShelf.LoadAsync("TableAdventDungeonDebuff", static row => new EventBuffInfo(row), static buff => buff.Id);
    }

    public AdventDungeon CurrentSeasonInstanceData { get; } = new();

    /// <summary>What a helper can do, by id.</summary>
    public OrderedDictionary<int, EventBuffInfo> DIC_ADVENT_BUFF { get; private set; } = [];

    /// <summary>Whom the player has set out to.</summary>
    public AdventDungeonInfo? CurrentVisitor => GetDungeonInfo(CurrentSeasonInstanceData.SEASON_INDEX, CurrentSeasonInstanceData.SELECT_ADVENT_ID);

    public bool IsOpenAdeventDungeon() => false;
    public AdventDungeonInfo? GetDungeonInfo(int season, int adventId) =>
        visitors.FirstOrDefault(row => row.SeasonIndex == season && row.AdventId == adventId);
    public EventBuffInfo? GetBuff(int id) => DIC_ADVENT_BUFF.GetValueOrDefault(id);
    public void AddTicketCount(int count) { }
}

public sealed class AdventDungeon
{
    public int SEASON_INDEX { get; set; }
    public int SELECT_ADVENT_ID { get; set; }

    /// <summary>The page from which the player set out.</summary>
    public int SELECT_TAB_INDEX { get; set; }
    public double SELECT_HELPER_POWER { get; set; }
}
