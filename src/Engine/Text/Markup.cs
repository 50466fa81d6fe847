using System.Globalization;
using SkiaSharp;

namespace Emberwild.Engine;

/// <summary>What the tags around a sign ask for. Size is a factor, or units where it is negative.</summary>
internal readonly record struct Marks(SKColor? Colour, bool Bold, bool Italic, float Size);

/// <summary>Reads a text sign by sign, with the tags color, b, i and size. Whatever isn't a whole known tag is text.</summary>
internal ref struct Markup(string text, bool plain, Stack<(string Tag, Marks Before)> open, Func<string, SKColor?> colours)
{
    private int at;

    public Marks Marks { get; private set; } = new(null, false, false, 1);

    /// <summary>The next visible sign, or -1 at the end.</summary>
    public int Next()
    {
        while (at < text.Length && text[at] == '<' && !plain && TakeTag()) { }
        if (at >= text.Length) return -1;
        char c = text[at++];
        if (!char.IsSurrogate(c)) return c;
        return char.IsHighSurrogate(c) && at < text.Length && char.IsLowSurrogate(text[at]) ? char.ConvertToUtf32(c, text[at++]) : 0xFFFD;
    }

    private bool TakeTag()
    {
        int end = text.IndexOf('>', at);
        if (end < 0) return false;
        var inner = text.AsSpan(at + 1, end - at - 1);
        if (!(inner.StartsWith('/') ? Close(inner[1..]) : Open(inner))) return false;
        at = end + 1;
        return true;
    }

    private bool Open(ReadOnlySpan<char> inner)
    {
        int equals = inner.IndexOf('=');
        var value = equals < 0 ? default : inner[(equals + 1)..].Trim('"');
        string? tag = Known(equals < 0 ? inner : inner[..equals]);
        Marks? marks = tag switch
        {
            "b" when equals < 0 => Marks with { Bold = true },
            "i" when equals < 0 => Marks with { Italic = true },
            "color" when ReadColour(value) is { } colour => Marks with { Colour = colour },
            "size" when ReadSize(value) is { } size => Marks with { Size = size },
            _ => null,
        };
        if (marks is null) return false;
        open.Push((tag!, Marks));
        Marks = marks.Value;
        return true;
    }

    private bool Close(ReadOnlySpan<char> name)
    {
        if (Known(name) is not { } tag || !open.Any(o => o.Tag == tag)) return false;
        string opened;
        do (opened, Marks) = open.Pop();
        while (opened != tag);
        return true;
    }

    private static string? Known(ReadOnlySpan<char> name)
    {
        foreach (string tag in (ReadOnlySpan<string>)["b", "i", "color", "size"])
            if (name.Equals(tag, StringComparison.OrdinalIgnoreCase)) return tag;
        return null;
    }

    private static float? ReadSize(ReadOnlySpan<char> value)
    {
        bool share = value.EndsWith('%');
        if (!float.TryParse(share ? value[..^1] : value, NumberStyles.Float, CultureInfo.InvariantCulture, out float size) || !(size is > 0 and < 1000))
            return null;
        return share ? size / 100 : -size;
    }

    private readonly SKColor? ReadColour(ReadOnlySpan<char> value) =>
        Colour.TryRead(value, out var colour) ? colour : colours(value.ToString()) ?? value.ToString().ToLowerInvariant() switch
        {
            "red" => new SKColor(0xFFFF0000), "green" => new SKColor(0xFF008000), "blue" => new SKColor(0xFF0000FF),
            "yellow" => new SKColor(0xFFFFFF00), "orange" => new SKColor(0xFFFFA500), "purple" => new SKColor(0xFF800080),
            "cyan" or "aqua" => new SKColor(0xFF00FFFF), "magenta" or "fuchsia" => new SKColor(0xFFFF00FF), "lime" => new SKColor(0xFF00FF00),
            "white" => SKColors.White, "black" => SKColors.Black, "grey" or "gray" => new SKColor(0xFF808080), "silver" => new SKColor(0xFFC0C0C0),
            "brown" => new SKColor(0xFFA52A2A), "navy" => new SKColor(0xFF000080), "teal" => new SKColor(0xFF008080),
            "olive" => new SKColor(0xFF808000), "maroon" => new SKColor(0xFF800000),
            _ => null,
        };
}
