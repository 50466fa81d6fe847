namespace Emberwild.Game;

/// <summary>That a product was bought, and when by the server's clock.</summary>
public readonly record struct PurchaseRecord(long date, int productId)
{
    /// <summary>All purchases that can be made only once are filed under this day.</summary>
    public static readonly long OnceDate = new DateTime(1988, 11, 6).Ticks;

    public PurchaseRecord(Json json) : this(json["date"].AsLong, json["productId"].AsInt) { }

    /// <summary>Midnight of its day.</summary>
    public long Day => date - date % TimeSpan.TicksPerDay;

    public Json ToJson()
    {
        var json = Json.Object();
        json["date"] = date;
        json["productId"] = productId;
        return json;
    }
}
