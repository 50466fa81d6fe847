namespace Emberwild.Game;

/// <summary>Finds forbidden words in what players write and covers them.</summary>
public sealed class WordFilter
{
    private const char Mask = '\u2661';

    private readonly WordFilterNode root = new();

    public void AddWord(string? word)
    {
        if (string.IsNullOrEmpty(word)) return;
        var node = root;
        foreach (char c in word) node = node.GetOrAddChild(char.ToUpperInvariant(c));
        node.IsWordEnd = true;
    }

    /// <summary>True when there was something to cover.</summary>
    public bool Filter(string text, out string filtered)
    {
        char[] characters = text.ToCharArray();
        bool found = false;
        for (int at = 0; at < characters.Length;)
        {
            int length = LongestMatch(text.AsSpan(at));
            characters.AsSpan(at, length).Fill(Mask);
            found |= length > 0;
            at += Math.Max(1, length);
        }
        filtered = found ? new string(characters) : text;
        return found;
    }

    /// <summary>How long the longest word is with which the text begins; 0 for none.</summary>
    private int LongestMatch(ReadOnlySpan<char> text)
    {
        int longest = 0;
        var node = root;
        for (int i = 0; i < text.Length; i++)
        {
            if (node.GetChild(char.ToUpperInvariant(text[i])) is not { } next) break;
            node = next;
            if (node.IsWordEnd) longest = i + 1;
        }
        return longest;
    }
}
