namespace Emberwild.Game;

/// <summary>Where Juno can go, where she is, and what she brings home.</summary>
public sealed partial class ExpeditionData : ZelmarData<ExpeditionData>, IPermanentData
{
    private const int Offers = 3;

    public override string SaveKey => "expeditions";

    public OrderedDictionary<string, ExpeditionInfo> DIC_EXPEDITION_INFO { get; private set; } = [];
    public Expedition SELECTED_EXPEDITIONDATA { get; private set; } = new();

    /// <summary>The places that are offered. The same may come again.</summary>
    public List<string> LIST_EXPEDITION_TEMPLATE_ID { get; } = [];
    public int TOTAL_SEND_COUNT { get; set; }

    public override async Task InitializeAsync() =>
        DIC_EXPEDITION_INFO = await TableShelf.LoadAsync("TableExpedition", static row => new ExpeditionInfo(row), static row => row.ExpeditionId);

    public override string JsonStr
    {
        get
        {
            var json = Json.Object();
            json["SELECT_EXPEDITION"] = Stored.From(SELECTED_EXPEDITIONDATA);
            json["LIST_EXPEDITION"] = Json.Array(LIST_EXPEDITION_TEMPLATE_ID.Select(static id => (Json)id));
            json["TOTAL_SEND_COUNT"] = TOTAL_SEND_COUNT;
            return json.ToString();
        }
    }

    protected override void Read(Json stored)
    {
        if (stored.Has("SELECT_EXPEDITION")) SELECTED_EXPEDITIONDATA = Stored.To<Expedition>(stored["SELECT_EXPEDITION"]);
        // The clock may have been ahead for a while; nobody waits for the rest of that.
        SELECTED_EXPEDITIONDATA.START_TIME_TICK = Math.Min(SELECTED_EXPEDITIONDATA.START_TIME_TICK, ServerTime.Passed.Ticks);
        if (stored["LIST_EXPEDITION"] is { Kind: JsonKind.Array, Count: > 0 } offers)
        {
            LIST_EXPEDITION_TEMPLATE_ID.Clear();
            LIST_EXPEDITION_TEMPLATE_ID.AddRange(offers.Select(static id => id.AsText));
        }
        if (stored.Has("TOTAL_SEND_COUNT")) TOTAL_SEND_COUNT = stored["TOTAL_SEND_COUNT"].AsInt;
    }

    public ExpeditionInfo? GetExpeditionInfo(string id) => DIC_EXPEDITION_INFO.GetValueOrDefault(id);

    /// <summary>All places of a land, open or not.</summary>
    public List<ExpeditionInfo> GetExpeditionList(int group) => [.. DIC_EXPEDITION_INFO.Values.Where(row => row.Group == group)];

    /// <summary>The picture of a land's places; empty for what is no land.</summary>
    public static string GetExpeditionIconName(int group) => (EAttr)group switch
    {
        EAttr.Earth => "IconExcavationSite03",
        EAttr.Water => "IconExcavationSite02",
        EAttr.Fire => "IconExcavationSite04",
        EAttr.Wind => "IconExcavationSite01",
        EAttr.Light => "IconExcavationSite05",
        EAttr.Dark => "IconExcavationSite06",
        _ => "",
    };

    /// <summary>Where the player may go by now. Without an open place, any will do.</summary>
    public string[] SortClearConditionExpedition()
    {
        string[] open = [.. DIC_EXPEDITION_INFO.Values.Where(static row => UserConditionData.Instance.CheckCondition(row.UserConditionId))
            .Select(static row => row.ExpeditionId)];
        return open.Length > 0 ? open : [.. DIC_EXPEDITION_INFO.Keys];
    }

    /// <summary>Nobody is away any more, and there are three new places to go.</summary>
    public void InitExpedition()
    {
        SELECTED_EXPEDITIONDATA = new();
        string[] open = SortClearConditionExpedition();
        LIST_EXPEDITION_TEMPLATE_ID.Clear();
        for (int i = 0; i < Offers && open.Length > 0; i++) LIST_EXPEDITION_TEMPLATE_ID.Add(World.Random.Pick(open));
    }
}
