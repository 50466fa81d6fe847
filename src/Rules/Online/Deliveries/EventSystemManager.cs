namespace Emberwild.Game;

/// <summary>
/// Mail that the operators send without a new version of the game: which deliveries are due now,
/// which the player has received, and which receipts the service doesn't know yet.
/// </summary>
public sealed class EventSystemManager : MonoSingleton<EventSystemManager>
{
    private readonly List<DeliveryEvent> events = [];
    private readonly List<DeliveryEvent> validEvents = [];
    private readonly Dictionary<string, long> completedEvents = [];
    private readonly Dictionary<string, DeliveryCompletion> unreported = [];

    public IReadOnlyDictionary<string, DeliveryCompletion> DIC_DELIVERY_DATA => unreported;

    /// <summary>Before the events are read anew. The receipts stay.</summary>
    public void ClearData() => events.Clear();

    /// <summary>Takes one event, unless it is for other players only.</summary>
    public void ReadData(string key, string json)
    {
        if (JsonUtil.Parse(json) is not { Kind: JsonKind.Object } data) return;
        if (IsForPlayer(data)) events.Add(new DeliveryEvent(key, data));
    }

    /// <summary>Names change, and several may bear one: where an id is told as well, only that counts.</summary>
    private static bool IsForPlayer(Json data)
    {
        if (data["USER_ID"].AsText is { Length: > 0 } id) return id == BackendClient.Instance.GetUserId();
        string players = data["USER_LIST"].AsText;
        return players.Length == 0 || players.Split(';', StringSplitOptions.RemoveEmptyEntries).Contains(UserData.Instance.ThisUser.Name);
    }

    public void RemoveData(string key)
    {
        int at = events.FindIndex(e => e.Key == key);
        if (at >= 0) events.RemoveAt(at);
    }

    /// <summary>What is due and not yet received, those with a date first. The next call fills the same list again.</summary>
    public List<DeliveryEvent> GetCurrentValidEvent(long nowTicks)
    {
        validEvents.Clear();
        foreach (bool dated in (ReadOnlySpan<bool>)[true, false])
            foreach (var e in events)
                if (e.HasDate == dated && e.IsDue(nowTicks) && !IsCompleteEvent(e.Key, e.HasDate)) validEvents.Add(e);
        return validEvents;
    }

    /// <summary>An event with a date comes once, one without comes once a day.</summary>
    public bool IsCompleteEvent(string key, bool hasDate) =>
        completedEvents.TryGetValue(key, out long received) && (hasDate || received >= ServerTime.Now.Date.Ticks);

    /// <summary>All receipts as the service keeps them.</summary>
    /// <param name="others">Of the same player, from elsewhere. The later one counts.</param>
    public Json GetReceipts(Json others)
    {
        var receipts = Json.Object();
        foreach (string key in completedEvents.Keys.Union(others.Keys))
        {
            var receipt = Json.Object();
            receipt["LAST_DATE"] = Stored.Text(Math.Max(completedEvents.GetValueOrDefault(key), others[key]["LAST_DATE"].AsLong));
            receipts[key] = receipt;
        }
        return receipts;
    }

    /// <summary>Notes a receipt that the service knows of.</summary>
    public void ReadCompleteEvent(string key, long ticks)
    {
        if (key.Length > 0) completedEvents.TryAdd(key, ticks);
    }

    /// <param name="report">Whether the service has yet to hear of it.</param>
    public void CompleteEvent(string key, bool hasDate, bool report)
    {
        if (key.Length == 0) return;
        long today = ServerTime.Now.Date.Ticks;
        completedEvents[key] = today;
        if (report) unreported[key] = new DeliveryCompletion(key, hasDate, today);
    }

    /// <summary>The service has written these receipts. Others may have come since.</summary>
    public void CompleteDelivery(IEnumerable<DeliveryCompletion> written)
    {
        foreach (var receipt in written)
            if (unreported.GetValueOrDefault(receipt.Key) == receipt) unreported.Remove(receipt.Key);
    }
}

public readonly record struct DeliveryCompletion(string Key, bool HasDate, long CompletedTicks);
