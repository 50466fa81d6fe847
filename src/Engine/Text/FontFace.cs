using System.Buffers.Binary;
using System.Text;
using SkiaSharp;

namespace Emberwild.Engine;

/// <summary>One font file and the widths of its signs, which grow evenly with the size.</summary>
public sealed class FontFace : IDisposable
{
    private const float Measured = 100, HeavyStroke = 0.12f;

    private readonly SKTypeface? own;
    private readonly SKFont font;
    private readonly Dictionary<int, (ushort Glyph, float Width)> signs = [];
    private readonly Dictionary<int, float> lifts = [];
    private readonly Dictionary<int, FontFace?> foreign = [];
    private readonly List<(FontFace Face, bool ForLetters)> others = [];

    /// <exception cref="FileNotFoundException">The file is missing or no font.</exception>
    public FontFace(string path)
        : this((IsWhole(path) ? SKTypeface.FromFile(path) : null) ?? throw new FileNotFoundException($"The font {path} is damaged.", path)) =>
        own = font.Typeface;

    private FontFace(SKTypeface typeface) =>
        font = new SKFont(typeface, Measured) { Subpixel = true, Hinting = SKFontHinting.None, LinearMetrics = true, Edging = SKFontEdging.Antialias };

    /// <summary>A font that was cut off opens all the same, and then writes nothing. Its head says where each table lies.</summary>
    private static bool IsWhole(string path)
    {
        using var file = File.OpenRead(path);
        Span<byte> head = stackalloc byte[12], table = stackalloc byte[16];
        if (file.ReadAtLeast(head, head.Length, throwOnEndOfStream: false) < head.Length) return false;
        for (int left = BinaryPrimitives.ReadUInt16BigEndian(head[4..]); left > 0; left--)
            if (file.ReadAtLeast(table, table.Length, throwOnEndOfStream: false) < table.Length
                || BinaryPrimitives.ReadUInt32BigEndian(table[8..]) + (long)BinaryPrimitives.ReadUInt32BigEndian(table[12..]) > file.Length) return false;
        return true;
    }

    public bool Has(int sign) => Find(sign).Glyph != 0;

    /// <summary>A font of the computer's own, for signs of other scripts in players' names. None on some systems.</summary>
    internal FontFace? FromSystem(int sign)
    {
        if (foreign.TryGetValue(sign, out var known)) return known;
        // What was found for a symbol has some letters, too, but hardly a whole word.
        bool isLetter = Rune.IsLetter(new Rune(sign));
        var face = others.Find(one => (one.ForLetters || !isLetter) && one.Face.Has(sign)).Face;
        if (face is null && SystemFonts.Find(sign, IsHeavy) is { } typeface) others.Add((face = new FontFace(typeface), isLetter));
        return foreign[sign] = face;
    }

    /// <summary>The sign's number in the font, 0 when it has none, and its width at size 1.</summary>
    internal (ushort Glyph, float Width) Find(int sign)
    {
        if (signs.TryGetValue(sign, out var known)) return known;
        ushort glyph = font.GetGlyph(sign);
        Span<float> width = stackalloc float[1];
        Ready(Measured, false, false).GetGlyphWidths([glyph], width, []);
        return signs[sign] = (glyph, width[0] / Measured);
    }

    /// <summary>How high above the line it hangs, at size 1.</summary>
    internal float Lift(int sign) => lifts.TryGetValue(sign, out float known) ? known : lifts[sign] = -BoundsOf(sign).Bottom / Measured;

    /// <summary>By the stroke itself, since fonts name their weight as they like.</summary>
    private bool IsHeavy => BoundsOf('-').Height > HeavyStroke * Measured;

    private SKRect BoundsOf(int sign)
    {
        Span<SKRect> bounds = stackalloc SKRect[1];
        Ready(Measured, false, false).GetGlyphWidths([Find(sign).Glyph], [], bounds);
        return bounds[0];
    }

    /// <summary>The same object each time, set up anew.</summary>
    internal SKFont Ready(float size, bool bold, bool italic)
    {
        font.Size = size;
        font.Embolden = bold;
        font.SkewX = italic ? -0.2f : 0;
        return font;
    }

    public void Dispose()
    {
        font.Dispose();
        own?.Dispose();
        foreach (var (other, _) in others) other.Dispose();
    }
}
