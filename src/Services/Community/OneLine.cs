using System.Globalization;

namespace Emberwild.Services;

/// <summary>What players call themselves and say to others: one line that is what it looks like.</summary>
public static class OneLine
{
    /// <summary>Of what somebody says who stands among the best.</summary>
    public const int LongestSpeech = 20;

    /// <summary>Letters, digits and whole Korean syllables: with letters that nobody sees, two could be called the same.</summary>
    public static bool MayStandInName(char letter) => char.IsAsciiLetterOrDigit(letter) || letter is >= '가' and <= '힣';

    public static string Of(string text, int longest)
    {
        string plain = string.Concat(text.Where(static letter => char.GetUnicodeCategory(letter)
            is not (UnicodeCategory.Control or UnicodeCategory.Format or UnicodeCategory.LineSeparator or UnicodeCategory.ParagraphSeparator)));
        if (plain.Length <= longest) return plain;
        // A letter of two parts isn't cut in half.
        return plain[..(char.IsHighSurrogate(plain[longest - 1]) ? longest - 1 : longest)];
    }
}
