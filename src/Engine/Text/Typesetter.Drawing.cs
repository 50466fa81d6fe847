using System.Numerics;
using System.Runtime.InteropServices;
using SkiaSharp;

namespace Emberwild.Engine;

// Makes drawings of the lines that were found.
public sealed partial class Typesetter
{
    private readonly List<ushort> glyphs = [];
    private readonly List<SKPoint> places = [];
    private readonly SKTextBlobBuilder builder = new();

    private TextBlock Compose(in TextFormat format, float zoom, float width, float height, int shown)
    {
        for (int i = 0; i < lines.Count; i++)
            if (lines[i].Cut && lines[i].End > lines[i].Start) AppendDots(i, format.Style);

        float blockWidth = Widest() * zoom, blockHeight = Height(format, zoom);
        var origin = new Vector2((width > 0 ? width : blockWidth) * format.Align, ((height > 0 ? height : blockHeight) - blockHeight) * format.AlignDown);
        var colours = Colours(shown);
        var all = Draw(format, zoom, origin, shown, static _ => true);
        var fills = new (SKTextBlob?, SKColor?)[colours.Count];
        for (int i = 0; i < fills.Length; i++)
        {
            var colour = colours[i];
            fills[i] = (fills.Length == 1 ? all : Draw(format, zoom, origin, shown, sign => sign.Marks.Colour == colour), colour);
        }
        float left = origin.X - blockWidth * format.Align;
        return new TextBlock(format.Style, all, fills, SKRect.Create(left, origin.Y, blockWidth, blockHeight), lines.Count, zoom);
    }

    /// <summary>The dots take the place of the first sign that was left out.</summary>
    private void AppendDots(int index, TextStyle style)
    {
        var line = lines[index];
        var dots = DotsAfter(signs[line.End - 1], style);
        signs[line.End] = dots;
        lines[index] = line with { End = line.End + 1 };
    }

    private List<SKColor?> Colours(int shown)
    {
        var found = new List<SKColor?>(1);
        foreach (var line in lines)
            for (int i = line.Start; i < line.End && i < shown; i++)
                if (!signs[i].IsBlank && !found.Contains(signs[i].Marks.Colour)) found.Add(signs[i].Marks.Colour);
        return found;
    }

    private SKTextBlob? Draw(in TextFormat format, float zoom, Vector2 origin, int shown, Predicate<Sign> wanted)
    {
        float y = origin.Y;
        foreach (var line in lines)
        {
            float high = LineHeight(format, line) * zoom, x = origin.X - line.Width * zoom * format.Align;
            float baseline = y + high / 2 + Math.Max(line.High, 1) * zoom * 0.35f;
            for (int i = line.Start; i < line.End && i < shown; i++)
            {
                var sign = signs[i];
                if (!sign.IsBlank && wanted(sign))
                {
                    glyphs.Add(sign.Glyph);
                    // Korean fonts hang the three dots in the middle of the line.
                    float lift = sign.Code == Dots ? sign.Face.Lift(Dots) * sign.Size * zoom : 0;
                    places.Add(new SKPoint(x, baseline + lift));
                }
                x += sign.Width * zoom;
                if (i + 1 == line.End || i + 1 == shown || !signs[i + 1].LooksLike(sign)) EndRun(sign, zoom);
            }
            y += high + (line.EndsParagraph ? format.ParagraphSpacing * zoom : 0);
        }
        return builder.Build();
    }

    private void EndRun(in Sign sign, float zoom)
    {
        if (glyphs.Count == 0) return;
        builder.AddPositionedRun(CollectionsMarshal.AsSpan(glyphs),
            sign.Face.Ready(sign.Size * zoom, sign.Marks.Bold, sign.Marks.Italic), CollectionsMarshal.AsSpan(places));
        glyphs.Clear();
        places.Clear();
    }
}
