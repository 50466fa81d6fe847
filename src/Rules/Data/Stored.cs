using System.Globalization;
using System.Numerics;
using System.Text.Json;

namespace Emberwild.Game;

/// <summary>Stored records hold their numbers as texts, and moments as ticks of the server's clock.</summary>
public static class Stored
{
    public static string Text<T>(T number) where T : INumber<T> => number.ToString(null, CultureInfo.InvariantCulture);

    /// <summary>A document that holds nothing but a list of records.</summary>
    public static string List(string member, IEnumerable<Json> records)
    {
        var json = Json.Object();
        json[member] = Json.Array(records);
        return json.ToString();
    }

    /// <summary>The records of a list, or null without it. Anything else in its place is damage.</summary>
    public static Json? Records(Json document, string member)
    {
        if (!document.Has(member)) return null;
        var list = document[member];
        return list.Kind == JsonKind.Array && list.All(static record => record.Kind == JsonKind.Object)
            ? list
            : throw new FormatException($"{member} is no list of records.");
    }

    /// <summary>The stored form of a record that <see cref="StoredRecords"/> knows.</summary>
    public static Json From<T>(T record) => Json.Parse(JsonSerializer.SerializeToUtf8Bytes(record, typeof(T), StoredRecords.Default));

    /// <summary>The record again. What is missing stays as a new one has it; fails on anything else in its place.</summary>
    public static T To<T>(Json json) => (T)JsonSerializer.Deserialize(json.ToUtf8().Span, typeof(T), StoredRecords.Default)!;

    public static DateTime Time(Json ticks) => new(Math.Clamp(ticks.AsLong, 0, DateTime.MaxValue.Ticks));
}
