namespace Emberwild.Game;

/// <summary>What the player has done at one event.</summary>
public sealed class TotalEvent
{
    public TotalEvent(TotalEventInfo row)
    {
        (TOTAL_EVENT_TEMPLATE_KEY, TOTAL_EVENT_TYPE) = (row.id, $"{row.event_type}");
        START_TICK = ServerTime.Now.Date.Ticks;
    }

    public TotalEvent(Json json)
    {
        TOTAL_EVENT_TEMPLATE_KEY = json["TOTAL_EVENT_TEMPLATE_KEY"].AsText;
        TOTAL_EVENT_TYPE = json["TOTAL_EVENT_TYPE"].AsText;
        foreach (var buy in Stored.Records(json, "DIC_SHOP_BUY_COUNT") ?? Json.Array())
        {
            var record = Stored.To<ShopBuyRecord>(buy);
            DIC_SHOP_BUY_COUNT.TryAdd(record.SHOP_INDEX, record);
        }
        ROULETTE_BUY_COUNT = json["ROULETTE_BUY_COUNT"].AsInt;
        ROULETTE_MAX_ADD_COUNT = json["ROULETTE_MAX_ADD_COUNT"].AsInt;
        START_TICK = json["START_TICK"].AsLong;
        END_TICK = json["END_TICK"].AsLong;
        BINGO_LINE_COUNT = json["BINGO_LINE_COUNT"].AsInt;
    }

    public string TOTAL_EVENT_TEMPLATE_KEY { get; }
    public string TOTAL_EVENT_TYPE { get; }

    /// <summary>By the place of the goods in the shop, from 1 on.</summary>
    public OrderedDictionary<int, ShopBuyRecord> DIC_SHOP_BUY_COUNT { get; } = [];

    /// <summary>Spins made today, and those bought beyond the day's.</summary>
    public int ROULETTE_BUY_COUNT { get; set; }
    public int ROULETTE_MAX_ADD_COUNT { get; set; }

    /// <summary>The day for which all this counts, in ticks.</summary>
    public long START_TICK { get; private set; }
    public long END_TICK { get; }

    /// <summary>So many finished lines have been paid for.</summary>
    public int BINGO_LINE_COUNT { get; set; }

    public int BoughtAt(int place) => DIC_SHOP_BUY_COUNT.GetValueOrDefault(place)?.BUY_COUNT ?? 0;

    public void AddProgress(int place, int amount)
    {
        if (DIC_SHOP_BUY_COUNT.GetValueOrDefault(place) is { } record) record.BUY_COUNT += amount;
        else DIC_SHOP_BUY_COUNT.Add(place, new() { SHOP_INDEX = place, BUY_COUNT = amount });
    }

    /// <summary>Begins anew with a new day at the wheel, and when another event comes under the same name. True when something changed.</summary>
    public bool CheckReset(TotalEventInfo row)
    {
        long today = ServerTime.Now.Date.Ticks;
        // In the future only if the clock was ahead for a while: what was done then was done today.
        bool wasAhead = START_TICK > today;
        if (wasAhead) START_TICK = today;
        if (!row.IsInPeriod || (row.event_type == ETotalEventType.roulette ? START_TICK == today : row.ContainsTime(START_TICK))) return wasAhead;
        START_TICK = today;
        ROULETTE_BUY_COUNT = ROULETTE_MAX_ADD_COUNT = BINGO_LINE_COUNT = 0;
        DIC_SHOP_BUY_COUNT.Clear();
        return true;
    }

    public Json ToJson()
    {
        var json = Json.Object();
        json["TOTAL_EVENT_TEMPLATE_KEY"] = TOTAL_EVENT_TEMPLATE_KEY;
        json["TOTAL_EVENT_TYPE"] = TOTAL_EVENT_TYPE;
        json["DIC_SHOP_BUY_COUNT"] = Json.Array(DIC_SHOP_BUY_COUNT.Values.Select(Stored.From));
        json["ROULETTE_BUY_COUNT"] = ROULETTE_BUY_COUNT;
        json["ROULETTE_MAX_ADD_COUNT"] = ROULETTE_MAX_ADD_COUNT;
        json["START_TICK"] = START_TICK;
        json["END_TICK"] = END_TICK;
        json["BINGO_LINE_COUNT"] = BINGO_LINE_COUNT;
        return json;
    }
}
