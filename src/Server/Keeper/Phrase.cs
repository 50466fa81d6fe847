using Emberwild.Services;

namespace Emberwild.Server;

/// <summary>A typed line: its first word says what is to happen, whatever its capitals.</summary>
internal readonly record struct Phrase(string Word, string Rest)
{
    private const int Longest = 400;

    /// <exception cref="Puzzled">It is too long.</exception>
    public static Phrase Read(string line)
    {
        // Some keyboards make round quotes.
        string text = OneLine.Of(line.Replace('\t', ' ').Replace('“', '"').Replace('”', '"').Replace('„', '"'), int.MaxValue).Trim();
        if (text.Length > Longest) throw new Puzzled($"{Longest} letters fit into a line here, and these are {text.Length}.");
        int end = text.IndexOf(' ') is >= 0 and var space ? space : text.Length;
        return new(text[..end].TrimEnd('.', '!', '?', ':', ',').ToLowerInvariant(), text[end..].Trim());
    }

    public static string[] Words(string text) => text.Split(' ', StringSplitOptions.RemoveEmptyEntries);

    /// <summary>Without the quotes around all of it.</summary>
    public static string Bare(string text) => text.Trim() is ['"', .. var inside, '"'] && !inside.Contains('"') ? inside.Trim() : text.Trim();

    /// <summary>Both ways to read a text as a name and something behind it: of several Anns one is called "Ann 2".</summary>
    public static IEnumerable<(string Name, string After)> Divide(string text)
    {
        string[] words = Words(text);
        for (int length = Math.Min(2, words.Length); length > 0; length--) yield return (string.Join(' ', words[..length]), string.Join(' ', words[length..]));
    }

    /// <summary>Takes a word away that stands before or behind a name, as in "Ben away" and "away Ben". Null when it does neither.</summary>
    public static string? Without(string word, string text)
    {
        string plain = text.TrimEnd('.', '!');
        return plain.EndsWith(" " + word, StringComparison.OrdinalIgnoreCase) ? plain[..^word.Length].Trim()
            : plain.StartsWith(word + " ", StringComparison.OrdinalIgnoreCase) ? plain[word.Length..].Trim() : null;
    }
}

/// <summary>What was typed can't be done as it stands. The answer says why, and what would do.</summary>
internal sealed class Puzzled(string answer) : Exception(answer);
