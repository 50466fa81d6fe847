namespace Emberwild.Game;

/// <summary>The visitors of each month, the player's tickets to them, and what she has bought in their shop.</summary>
public sealed partial class AdventDungeonData : ZelmarData<AdventDungeonData>, IPermanentData
{
    /// <summary>What visitors pay with. It melts when their month ends.</summary>
    public const int Silver = 782001;

    private IReadOnlyList<AdventDungeonInfo> visitors = [];
    private AdventDungeonInfo? open;

    public override string SaveKey => "adventdungeons";

    public AdventDungeon CurrentSeasonInstanceData { get; private set; } = new();

    /// <summary>What a helper can do, by id.</summary>
    public OrderedDictionary<int, EventBuffInfo> DIC_ADVENT_BUFF { get; private set; } = [];

    public ShopBuyRecords DIC_SHOP_BUY_COUNT { get; private set; } = [];

    /// <summary>Whom the player has set out to.</summary>
    public AdventDungeonInfo? CurrentVisitor => GetDungeonInfo(CurrentSeasonInstanceData.SEASON_INDEX, CurrentSeasonInstanceData.SELECT_ADVENT_ID);

    public override async Task InitializeAsync()
    {
        visitors = await TableShelf.LoadAsync("TableAdventDungeonInfo", static row => new AdventDungeonInfo(row));
        DIC_ADVENT_BUFF = await TableShelf.LoadAsync("TableAdventDungeonDebuff", static row => new EventBuffInfo(row), static buff => buff.Id);
    }

    public override string JsonStr
    {
        get
        {
            var json = Json.Object();
            (json["CURRENT_TICKET_COUNT"], json["NEXT_CHARGE_TIME"]) = (CURRENT_TICKET_COUNT, NEXT_CHARGE_TIME);
            (json["CURRENT_ADVENT"], json["DIC_SHOP_BUY_COUNT"]) = (Stored.From(CurrentSeasonInstanceData), Stored.From(DIC_SHOP_BUY_COUNT));
            return json.ToString();
        }
    }

    protected override void Read(Json stored)
    {
        if (stored.Has("CURRENT_ADVENT")) CurrentSeasonInstanceData = Stored.To<AdventDungeon>(stored["CURRENT_ADVENT"]);
        DIC_SHOP_BUY_COUNT = stored.Has("DIC_SHOP_BUY_COUNT") ? Stored.To<ShopBuyRecords>(stored["DIC_SHOP_BUY_COUNT"]) : [];
        if (stored.Has("CURRENT_TICKET_COUNT")) CURRENT_TICKET_COUNT = stored["CURRENT_TICKET_COUNT"].AsInt;
        if (stored.Has("NEXT_CHARGE_TIME") && !IS_FULL_TICKET()) tickets.NextChargeTime = Stored.Time(stored["NEXT_CHARGE_TIME"]);
        // Whoever has met none yet begins with her first visit.
        if (CurrentSeasonInstanceData.SEASON_INDEX > 0 && GetOpenAdventDungeonInfo() is { } visitor) GetCurrentSeasonInstance(visitor);
    }

    public bool IsOpenAdventDungeon() => GetOpenAdventDungeonInfo() is not null;

    /// <summary>The first row of the visitor who is here now.</summary>
    public AdventDungeonInfo? GetOpenAdventDungeonInfo() =>
        open is { IsInPeriod: true } ? open : open = visitors.FirstOrDefault(static row => row.IsInPeriod);

    /// <summary>A season's rows by their level, from 1 on.</summary>
    public Dictionary<int, AdventDungeonInfo> GetSeasonAdventDungeonInfo(int season) =>
        visitors.Where(row => row.SeasonIndex == season).DistinctBy(static row => row.LevelGroup).ToDictionary(static row => row.LevelGroup);

    public AdventDungeonInfo? GetDungeonInfo(int season, int adventId) =>
        visitors.FirstOrDefault(row => row.SeasonIndex == season && row.AdventId == adventId);

    public void AddBuyCount(int place, int count)
    {
        DIC_SHOP_BUY_COUNT.AddBuyCount(place, count);
        SaveData();
    }

    public EventBuffInfo? GetBuff(int id) => DIC_ADVENT_BUFF.GetValueOrDefault(id);
    public List<EventBuffInfo> GetBuffList() => [.. DIC_ADVENT_BUFF.Values];

    /// <summary>The player's month with this visitor. With a new one it begins anew, with all tickets and full shelves.</summary>
    public AdventDungeon GetCurrentSeasonInstance(AdventDungeonInfo visitor)
    {
        if (CurrentSeasonInstanceData.SEASON_INDEX == visitor.SeasonIndex) return CurrentSeasonInstanceData;
        CurrentSeasonInstanceData.StartSeason(visitor);
        DIC_SHOP_BUY_COUNT.Clear();
        RecoveryStamina();
        return CurrentSeasonInstanceData;
    }
}
