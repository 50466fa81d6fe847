using Emberwild.Services;

namespace Emberwild.Server;

/// <summary>A typed line: its first word says what is to happen, whatever its capitals.</summary>
internal readonly record struct Phrase(string Word, string Rest)
{
    private const int Longest = 400;

    public static Phrase Read(string line)
    {
        // Some keyboards make round quotes.
        string text = OneLine.Of(line.Replace('\t', ' ').Replace('“', '"').Replace('”', '"').Replace('„', '"'), Longest).Trim();
        int end = text.IndexOf(' ') is >= 0 and var space ? space : text.Length;
        return new(text[..end].TrimEnd('.', '!', '?', ':', ',').ToLowerInvariant(), text[end..].Trim());
    }

    public static string[] Words(string text) => text.Split(' ', StringSplitOptions.RemoveEmptyEntries);

    /// <summary>Without the quotes around all of it.</summary>
    public static string Bare(string text) => text is ['"', .. var inside, '"'] && !inside.Contains('"') ? inside.Trim() : text.Trim();

    /// <summary>All ways to read a text as a name and something behind it, the longest name first. Quotes leave only one.</summary>
    public static IEnumerable<(string Name, string After)> Divide(string text)
    {
        if (text.StartsWith('"') && text.IndexOf('"', 1) is > 0 and var end)
        {
            yield return (text[1..end].Trim(), text[(end + 1)..].Trim());
            yield break;
        }
        string[] words = Words(text);
        for (int length = words.Length; length > 0; length--) yield return (string.Join(' ', words[..length]), string.Join(' ', words[length..]));
    }

    /// <summary>Takes a word away that stands before or behind a name, as in "Ben away" and "away Ben". Null when it does neither.</summary>
    public static string? Without(string word, string text)
    {
        string plain = text.TrimEnd('.', '!');
        if (plain.EndsWith(" " + word, StringComparison.OrdinalIgnoreCase) || plain.EndsWith('"' + word, StringComparison.OrdinalIgnoreCase))
            return plain[..^word.Length].Trim();
        return plain.StartsWith(word + " ", StringComparison.OrdinalIgnoreCase) ? plain[word.Length..].Trim() : null;
    }
}

/// <summary>What was typed can't be done as it stands. The answer says why, and what would do.</summary>
internal sealed class Puzzled(string answer) : Exception(answer);
