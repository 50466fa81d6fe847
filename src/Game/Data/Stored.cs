using System.Globalization;
using System.Numerics;

namespace Emberwild.Game;

/// <summary>Stored records hold their numbers as texts, and moments as ticks of the server's clock.</summary>
internal static class Stored
{
    public static string Text<T>(T number) where T : INumber<T> => number.ToString(null, CultureInfo.InvariantCulture);

    /// <summary>The records of a list, or null without it. Anything else in its place is damage.</summary>
    public static Json? Records(Json document, string member)
    {
        if (!document.Has(member)) return null;
        var list = document[member];
        return list.Kind == JsonKind.Array && list.All(static record => record.Kind == JsonKind.Object)
            ? list
            : throw new FormatException($"{member} is no list of records.");
    }

    public static DateTime Time(Json ticks) => new(Math.Clamp(ticks.AsLong, 0, DateTime.MaxValue.Ticks));
}
