using System.Globalization;
using SkiaSharp;

namespace Emberwild.Engine;

/// <summary>A colour by its name in the theme, written as #RRGGBB or #RRGGBBAA, or as it is. Null leaves a thing its own.</summary>
public readonly record struct Colour
{
    private readonly string? name;
    private readonly SKColor value;

    private Colour(string? name, SKColor value) => (this.name, this.value) = (name, value);

    public static implicit operator Colour(string? name) => new(name, default);
    public static implicit operator Colour(SKColor value) => new(null, value);

    public SKColor In(Theme theme, SKColor own = default) => name is not null ? theme.Colour(name) : value == default ? own : value;

    /// <summary>Mixes two colours evenly: the first at 0, the second at 1.</summary>
    public static SKColor Between(SKColor from, SKColor to, float way)
    {
        byte Mix(byte a, byte b) => (byte)MathF.Round(a + (b - a) * way);
        return new SKColor(Mix(from.Red, to.Red), Mix(from.Green, to.Green), Mix(from.Blue, to.Blue), Mix(from.Alpha, to.Alpha));
    }

    /// <exception cref="FormatException">It isn't written like that.</exception>
    public static SKColor Read(string text) => TryRead(text, out var colour) ? colour : throw new FormatException($"\"{text}\" isn't a colour: write #RRGGBB.");

    public static bool TryRead(ReadOnlySpan<char> text, out SKColor colour)
    {
        colour = default;
        if (text.Length is not (7 or 9) || text[0] != '#' || !uint.TryParse(text[1..], NumberStyles.HexNumber, CultureInfo.InvariantCulture, out uint v))
            return false;
        colour = text.Length == 7 ? new SKColor(0xFF000000 | v) : new SKColor(v >> 8 | v << 24);
        return true;
    }
}
