using System.Globalization;

namespace Emberwild.Backend;

/// <summary>What players call themselves and say to others: one line that is what it looks like.</summary>
internal static class OneLine
{
    public static string Of(string text, int longest)
    {
        string plain = string.Concat(text.Where(static letter => char.GetUnicodeCategory(letter)
            is not (UnicodeCategory.Control or UnicodeCategory.Format or UnicodeCategory.LineSeparator or UnicodeCategory.ParagraphSeparator)));
        if (plain.Length <= longest) return plain;
        // A letter of two parts isn't cut in half.
        return plain[..(char.IsHighSurrogate(plain[longest - 1]) ? longest - 1 : longest)];
    }
}
