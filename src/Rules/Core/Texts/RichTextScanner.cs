using System.Text;

namespace Emberwild.Game;

public readonly record struct RichTextTag(string Name)
{
    public string ClosingTag() => $"</{Name}>";
}

/// <summary>
/// Reveals a text with tags one visible character at a time. Tags are taken whole together with the character
/// behind them, and what was opened so far is closed again, so that every part of the text is well formed.
/// </summary>
public sealed class RichTextScanner(string source)
{
    private readonly StringBuilder revealed = new();
    private readonly Stack<RichTextTag> openTags = [];
    private int position;

    public bool HasMore() => position < source.Length;

    /// <summary>How many characters became visible: 1, or 0 at the end.</summary>
    public int Step()
    {
        if (!HasMore()) return 0;
        if (source[position] != '<')
        {
            ReadChar();
            return 1;
        }
        if (position + 1 < source.Length && source[position + 1] == '/') ReadClosingTag();
        else ReadOpeningTag();
        if (!HasMore()) return 0;
        Step();
        return 1;
    }

    public string GetText()
    {
        if (openTags.Count == 0) return revealed.ToString();
        return revealed + string.Concat(openTags.Select(tag => tag.ClosingTag()));
    }

    private char? ReadChar()
    {
        if (!HasMore()) return null;
        revealed.Append(source[position]);
        return source[position++];
    }

    private void ReadOpeningTag()
    {
        ReadChar();
        if (ReadName() is { } name) openTags.Push(new RichTextTag(name));
    }

    private void ReadClosingTag()
    {
        ReadChar();
        ReadChar();
        if (ReadName() is not null) openTags.TryPop(out _);
    }

    /// <summary>Reads up to the end of the tag. Null when the text ends before it.</summary>
    private string? ReadName()
    {
        int start = position, end = -1;
        while (ReadChar() is { } c)
        {
            if (end < 0 && !char.IsLetterOrDigit(c)) end = position - 1;
            if (c == '>') return source[start..end];
        }
        return null;
    }
}
