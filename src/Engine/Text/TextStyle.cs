using System.Globalization;
using System.Text;
using SkiaSharp;

namespace Emberwild.Engine;

/// <summary>How a kind of text looks, from the theme.</summary>
/// <param name="Other">Takes over for signs that the font doesn't have.</param>
/// <param name="LineHeight">0 for a single line; what has one is a sentence and may wrap.</param>
public sealed record TextStyle(FontFace Font, FontFace Other, float Size, float LineHeight,
    SKColor Colour, SKColor Outline, float OutlineWidth, SKColor Shadow, float ShadowY)
{
    /// <summary>The font that has the sign, its number there and its width at size 1.</summary>
    internal (FontFace Face, ushort Glyph, float Width) Find(int sign, bool preferOther = false)
    {
        var (first, second) = preferOther ? (Other, Font) : (Font, Other);
        var face = first.Has(sign) ? first : second.Has(sign) ? second : first.FromSystem(sign);
        // What no font has must not look like a gap.
        if (face is null) (face, sign) = (first, IsUnseen(sign) ? ' ' : '?');
        var (glyph, width) = face.Find(sign);
        return (face, glyph, width);
    }

    private static bool IsUnseen(int sign) => Rune.GetUnicodeCategory(new Rune(sign)) is
        UnicodeCategory.Control or UnicodeCategory.Format or UnicodeCategory.NonSpacingMark or UnicodeCategory.SpaceSeparator;
}
