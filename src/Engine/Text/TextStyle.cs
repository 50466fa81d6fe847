using SkiaSharp;

namespace Emberwild.Engine;

/// <summary>How a kind of text looks, from the theme.</summary>
/// <param name="Other">Takes over for signs that the font doesn't have.</param>
/// <param name="LineHeight">0 for a single line; what has one is a sentence and may wrap.</param>
public sealed record TextStyle(FontFace Font, FontFace Other, float Size, float LineHeight, SKColor Colour, SKColor Outline, float OutlineWidth, SKColor Shadow, float ShadowY)
{
    /// <summary>The font to write a sign in.</summary>
    internal FontFace Face(int sign, bool preferOther = false)
    {
        var (first, second) = preferOther ? (Other, Font) : (Font, Other);
        return first.Has(sign) ? first : second.Has(sign) ? second : first.FromSystem(sign) ?? first;
    }
}
