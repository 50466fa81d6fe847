using System.Globalization;

namespace Emberwild.Game;

/// <summary>Small operations that everything uses: loosely typed values, draws by weight, times of the services.</summary>
public static partial class GameUtils
{
    /// <summary>Numbers of single precision aren't taken for whole ones.</summary>
    public static void ToInt(object? value, out int result, int @default = 0) => result = value switch
    {
        string text => ParseIntOr(text, 0),
        double number when Math.Round(number) is >= int.MinValue and <= int.MaxValue => (int)Math.Round(number),
        long whole and >= int.MinValue and <= int.MaxValue => (int)whole,
        int or Enum => (int)value,
        _ => @default,
    };

    public static void ToLong(object? value, out long result, long @default = 0) => result = value switch
    {
        string text => long.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out long parsed) ? parsed : 0,
        double number when Math.Round(number) is >= long.MinValue and <= long.MaxValue => (long)Math.Round(number),
        long whole => whole,
        int or Enum => (int)value,
        _ => @default,
    };

    public static void ToFloat(object? value, out float result, float @default = 0) => result = value switch
    {
        string text => ParseFloatOr(text, 0),
        float number => number,
        double number => (float)number,
        long whole => whole,
        int whole => whole,
        _ => @default,
    };

    public static void ToDouble(object? value, out double result, double @default = 0) => result = value switch
    {
        string text => double.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out double parsed) ? parsed : 0,
        float number => number,
        double number => number,
        long whole => whole,
        int whole => whole,
        _ => @default,
    };

    public static void ToStringValue(object? value, out string result, string @default = "") =>
        result = value is null ? @default : Convert.ToString(value, CultureInfo.InvariantCulture) ?? @default;

    public static int ParseIntOr(string? text, int @default) =>
        int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out int value) ? value : @default;

    public static float ParseFloatOr(string? text, float @default) =>
        float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out float value) ? value : @default;

    /// <summary>An index drawn by weight. <paramref name="total"/> is normally the sum; what it exceeds the sum by goes to index 0.</summary>
    public static int RandomRange(ReadOnlySpan<int> weights, int total)
    {
        int drawn = World.Current.Random.Range(0, total);
        for (int i = 0; i < weights.Length; i++)
        {
            drawn -= weights[i];
            if (drawn < 0) return i;
        }
        return 0;
    }

    /// <summary>An index drawn by weight. What weighs nothing never comes out, unless nothing weighs anything: then it is 0.</summary>
    public static int RandomRange(ReadOnlySpan<float> weights) => Math.Max(0, World.Current.Random.Weighted(weights));

    /// <summary>From 0 to <paramref name="count"/> - 1.</summary>
    public static int RandomIndex(int count) => World.Current.Random.Range(0, count);

    public static void ShuffleList(IList<int> list) => World.Current.Random.Shuffle(list);

    /// <summary>A wait to yield in routines, one object for each duration.</summary>
    public static Wait GetCachedWait(float seconds)
    {
        var world = World.Current;
        if (world.Find<WaitCache>() is not { } cache) world.Provide(cache = new WaitCache());
        if (!cache.TryGetValue(seconds, out var wait)) cache[seconds] = wait = Wait.Seconds(seconds);
        return wait;
    }

    private sealed class WaitCache : Dictionary<float, Wait>;

    /// <summary>Ticks of a date like 2026-01-31; 0 for anything else.</summary>
    public static long ParseDate(string? text)
    {
        string[] parts = (text ?? "").Split('-');
        if (parts.Length != 3) return 0;
        int year = ParseIntOr(parts[0], 0), month = ParseIntOr(parts[1], 0), day = ParseIntOr(parts[2], 0);
        bool exists = year is > 0 and < 10000 && month is > 0 and <= 12 && day > 0 && day <= DateTime.DaysInMonth(year, month);
        return exists ? new DateTime(year, month, day).Ticks : 0;
    }

    /// <summary>Ticks of a time like 9:30; 0 for anything else.</summary>
    public static long ParseHourMinute(string? text)
    {
        string[] parts = (text ?? "").Split(':');
        return parts.Length == 2 ? ParseIntOr(parts[0], 0) * TimeSpan.TicksPerHour + ParseIntOr(parts[1], 0) * TimeSpan.TicksPerMinute : 0;
    }

    /// <summary>A moment of universal time as the player's own clock shows it, with its distance in whole hours.</summary>
    public static string LocalTimeText(long ticks)
    {
        var moment = new DateTime(ticks, DateTimeKind.Utc);
        int hours = TimeZoneInfo.Local.GetUtcOffset(moment).Hours;
        return string.Create(Numbers.Culture, $"{moment.ToLocalTime()} UTC{(hours < 0 ? '-' : '+')}{Math.Abs(hours)}");
    }

    /// <summary>Colours the places where a description shows its values.</summary>
    public static void HighlightPlaceholders(ref string text, string colour)
    {
        foreach (string place in (ReadOnlySpan<string>)["{0}", "{0:P2}"])
            text = text.Replace(place, $"<color={colour}>{place}</color>");
    }

    /// <summary>What a bonus does, with its value in colour. The words say whether that is more or less, so the value has no sign.</summary>
    public static string DescribeBonus(string key, float value, string colour)
    {
        string text = LocalizeText.GetText(key);
        HighlightPlaceholders(ref text, colour);
        return LocalizeText.Fill(text, MathF.Abs(value));
    }

    /// <summary>Of nodes with the same name the last one counts.</summary>
    public static Dictionary<string, Node> ToNameDictionary(IEnumerable<Node> nodes)
    {
        var byName = new Dictionary<string, Node>();
        foreach (var node in nodes) byName[node.Name] = node;
        return byName;
    }

    /// <summary>Pixels for each unit of the interface.</summary>
    public static float GetUiScale() => World.Current.Screen.Scale;
}
