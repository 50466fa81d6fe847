using SkiaSharp;

namespace Emberwild.Engine;

/// <summary>The computer's own fonts, for signs of other scripts in what players write. All worlds share them.</summary>
public static class SystemFonts
{
    /// <summary>On Linux the manager finds no font for a sign, but it lists those that there are.</summary>
    private static readonly Lazy<SKFont[]> Listed = new(static () =>
    [
        .. from family in InOrder(SKFontManager.Default.GetFontFamilies())
           let typeface = SKFontManager.Default.MatchFamily(family, SKFontStyle.Normal)
           where typeface is not null
           select new SKFont(typeface),
    ]);

    /// <summary>Looks aside for a sign that none has, which opens them all: the first "ü" would hold up the game for a tenth of a second.</summary>
    public static void Prepare()
    {
        if (OperatingSystem.IsLinux()) Task.Run(static () => Find(char.MaxValue, heavy: false));
    }

    /// <param name="heavy">for a text with thick strokes</param>
    internal static SKTypeface? Find(int sign, bool heavy)
    {
        var style = heavy ? SKFontStyle.Bold : SKFontStyle.Normal;
        if (!OperatingSystem.IsLinux()) return SKFontManager.Default.MatchCharacter(null, style, null, sign);
        var plain = Array.Find(Listed.Value, font => font.ContainsGlyph(sign))?.Typeface;
        if (!heavy || plain is null || SKFontManager.Default.MatchFamily(plain.FamilyName, style) is not { } bold) return plain;
        using var font = new SKFont(bold);
        return font.ContainsGlyph(sign) ? bold : plain;
    }

    /// <summary>Plain ones look most like the game's own, and have the shortest names. Those of symbols have some letters, too, and come last.</summary>
    public static IEnumerable<string> InOrder(IEnumerable<string> families) =>
        from family in families orderby Has(family, "Symbol") || Has(family, "Emoji"), !Has(family, "Sans"), family.Length select family;

    private static bool Has(string family, string word) => family.Contains(word, StringComparison.OrdinalIgnoreCase);
}
