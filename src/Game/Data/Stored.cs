using System.Globalization;
using System.Numerics;

namespace Emberwild.Game;

/// <summary>Stored records hold their numbers as texts, and moments as ticks of the server's clock.</summary>
internal static class Stored
{
    public static string Text<T>(T number) where T : INumber<T> => number.ToString(null, CultureInfo.InvariantCulture);

    /// <summary>The items of a member, or null without it. Anything but a list is damage.</summary>
    public static Json? List(Json record, string member)
    {
        if (!record.Has(member)) return null;
        var list = record[member];
        return list.Kind == JsonKind.Array ? list : throw new FormatException($"{member} is no list.");
    }

    public static DateTime Time(Json ticks) => new(Math.Clamp(ticks.AsLong, 0, DateTime.MaxValue.Ticks));
}
