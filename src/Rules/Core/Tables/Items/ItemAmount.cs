using System.Globalization;

namespace Emberwild.Game;

/// <summary>An item id with a count, or with a range from which whoever grants it draws. Id 0 is no reward.</summary>
public readonly record struct ItemAmount(int Id, int Count)
{
    /// <summary>Bounds of a random amount, both included; 0 without <see cref="EAmountMode.USE_MIN_MAX"/>.</summary>
    public int Min { get; init; }
    public int Max { get; init; }
    public EAmountMode CountMode { get; init; }
    public EItemLogReason LogReason { get; init; }

    /// <summary>A range isn't kept in JSON, only its minimum.</summary>
    public ItemAmount(Json json) : this(json["id"].AsInt, json["count"].AsInt) { }

    /// <summary>id;count or id;min;max, or empty for no reward.</summary>
    public ItemAmount(string? text) : this(0, 0) =>
        this = TryParse(text, out var amount) ? amount : throw new FormatException($"\"{text}\" is no id with a count");

    public static bool TryParse(string? text, out ItemAmount amount)
    {
        amount = default;
        if (string.IsNullOrEmpty(text)) return true;
        string[] parts = text.Split(';');
        if (parts.Length < 2 || !Read(parts[0], out int id) || !Read(parts[1], out int count)) return false;
        amount = new ItemAmount(id, count);
        if (parts.Length == 2) return true;
        if (!Read(parts[2], out int max)) return false;
        amount = amount with { Min = count, Max = max, CountMode = EAmountMode.USE_MIN_MAX };
        return true;
    }

    public Json ToJson()
    {
        var json = Json.Object();
        json["id"] = Id;
        json["count"] = Count;
        return json;
    }

    private static bool Read(string part, out int value) =>
        int.TryParse(part, NumberStyles.Integer, CultureInfo.InvariantCulture, out value);
}
