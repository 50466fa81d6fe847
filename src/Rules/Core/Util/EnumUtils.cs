using System.Globalization;
using System.Runtime.CompilerServices;

namespace Emberwild.Game;

/// <summary>Turns texts of tables and services into enumerations.</summary>
public static partial class EnumUtils
{
    public static EAttr ParseAttr(string? text) => text?.ToLowerInvariant() switch
    {
        "earth" => EAttr.Earth,
        "water" => EAttr.Water,
        "fire" => EAttr.Fire,
        "wind" => EAttr.Wind,
        "light" => EAttr.Light,
        "dark" => EAttr.Dark,
        _ => EAttr.None,
    };

    /// <summary>Some tables count attributes from 1.</summary>
    public static EAttr AttrFromNumber(int number) => (EAttr)(number - 1);

    public static ERole ParseRole(string? text) => text?.ToLowerInvariant() switch
    {
        "tanker" => ERole.Tanker,
        "supporter" => ERole.Supporter,
        "none" => ERole.None,
        _ => ERole.Dealer,
    };

    public static EStat ParseStat(string? text) => text?.ToLowerInvariant() switch
    {
        "def" => EStat.Def,
        "hp" => EStat.Hp,
        _ => EStat.Atk,
    };

    /// <summary>Gold for all that isn't a currency of the game itself.</summary>
    public static ECurrency GetCurrencyType(int itemId) => itemId switch
    {
        ItemsData.ITEM_ID_CASH => ECurrency.Gold,
        >= ItemsData.ITEM_ID_TIMESTONE and <= ItemsData.ITEM_ID_SUMMON_MILEAGE => (ECurrency)(itemId - ItemsData.ITEM_ID_GOLD),
        _ => ECurrency.Gold,
    };

    /// <summary>Fails on a text that is neither a name nor a number.</summary>
    public static ESkillType ParseSkillType(string text) =>
        TryParse(text, out ESkillType type) ? type : throw new FormatException($"\"{text}\" is no skill type");

    public static ESkillTargetSelect ParseSkillTarget(string? text) => ParseOrDefault<ESkillTargetSelect>(text);

    /// <summary>The value of exactly that name or number, else the one numbered 0.</summary>
    public static T ParseOrDefault<T>(string? text) where T : struct, Enum => TryParse(text, out T value) ? value : default;

    /// <summary>Unlike the system's own parsing, no blanks and no lists of names; and it is ready much sooner.</summary>
    public static bool TryParse<T>(ReadOnlySpan<char> text, out T value) where T : struct, Enum
    {
        bool known = Names<T>.Numbers.GetAlternateLookup<ReadOnlySpan<char>>().TryGetValue(text, out int number)
            || int.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out number);
        value = Unsafe.BitCast<int, T>(number);
        return known;
    }

    private static class Names<T> where T : struct, Enum
    {
        public static readonly Dictionary<string, int> Numbers = NumbersOf(typeof(T));
    }

    private static Dictionary<string, int> NumbersOf(Type type)
    {
        string[] names = Enum.GetNames(type);
        var numbers = new Dictionary<string, int>(names.Length);
        int[] values = (int[])Enum.GetValuesAsUnderlyingType(type);
        for (int i = 0; i < names.Length; i++) numbers[names[i]] = values[i];
        return numbers;
    }

    public static T[] GetEnumArray<T>() where T : struct, Enum => Enum.GetValues<T>();
}
