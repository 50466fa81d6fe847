using System.Text.Json.Serialization;

namespace Emberwild.Game;

/// <summary>What the player has done at one event. Stored as it is declared.</summary>
[JsonNumberHandling(JsonNumberHandling.AllowReadingFromString)]
public sealed class TotalEvent
{
    public TotalEvent() { }

    public TotalEvent(TotalEventInfo row) =>
        (TOTAL_EVENT_TEMPLATE_KEY, TOTAL_EVENT_TYPE, START_TICK) = (row.id, $"{row.event_type}", ServerTime.Now.Date.Ticks);

    public string TOTAL_EVENT_TEMPLATE_KEY { get; set; } = "";
    public string TOTAL_EVENT_TYPE { get; set; } = "";
    public ShopBuyRecords DIC_SHOP_BUY_COUNT { get; set; } = [];

    /// <summary>Spins made today, and those bought beyond the day's.</summary>
    public int ROULETTE_BUY_COUNT { get; set; }
    public int ROULETTE_MAX_ADD_COUNT { get; set; }

    /// <summary>The day for which all this counts, in ticks.</summary>
    public long START_TICK { get; set; }
    public long END_TICK { get; set; }

    /// <summary>So many finished lines have been paid for.</summary>
    public int BINGO_LINE_COUNT { get; set; }

    public void AddProgress(int place, int amount) => DIC_SHOP_BUY_COUNT.AddBuyCount(place, amount);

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

    public Json ToJson() => Stored.From(this);
}
