namespace Emberwild.Game;

/// <summary>What the number in <see cref="DeliveryEvent.EventType"/> means. Letters know the same kinds by the same numbers.</summary>
public enum EDeliveryItemType { DEFAULT, REWARD_ITEM, SHOP_ITEM = 3, RELIC_RANKBOX }

/// <summary>A mail for many players: once between two dates, or every day between two times of the day.</summary>
public sealed class DeliveryEvent
{
    private readonly bool daily;

    public DeliveryEvent(string key, Json data)
    {
        Key = key;
        EventType = data["EVENT_TYPE"].AsInt;
        ItemKey = data["ITEM_TKEY"].AsText;
        ItemCount = data["ITEM_COUNT"].AsInt;
        Title = data["POSTBOX_TITLE"].AsText;
        Desc = data["POSTBOX_DESC"].AsText;

        string startDate = data["START_DATE"].AsText, endDate = data["END_DATE"].AsText;
        long start = GameUtils.ParseDate(startDate), end = GameUtils.ParseDate(endDate);
        StartTicks = start + GameUtils.ParseHourMinute(data["START_TIME"].AsText);
        EndTicks = end + GameUtils.ParseHourMinute(data["END_TIME"].AsText);
        HasDate = start != 0 && end != 0;
        daily = startDate.Length == 0 && endDate.Length == 0;
    }

    public string Key { get; }
    public long StartTicks { get; }
    public long EndTicks { get; }
    public string ItemKey { get; }
    public int ItemCount { get; }
    public string Title { get; }
    public string Desc { get; }
    public bool HasDate { get; }

    /// <summary>Chooses the kind of reward in the mail.</summary>
    public int EventType { get; }

    /// <summary>
    /// The first and the last minute belong to it. With one date missing or misspelt it is never due:
    /// better no gift than one every day.
    /// </summary>
    public bool IsDue(long nowTicks)
    {
        if (HasDate) return StartTicks <= nowTicks && nowTicks <= EndTicks;
        long minute = nowTicks % TimeSpan.TicksPerDay / TimeSpan.TicksPerMinute * TimeSpan.TicksPerMinute;
        return daily && StartTicks <= minute && minute <= EndTicks;
    }
}
