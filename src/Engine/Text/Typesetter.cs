using System.Numerics;
using System.Runtime.InteropServices;
using SkiaSharp;

namespace Emberwild.Engine;

/// <summary>What doesn't fit shrinks to 78 %; then a sentence wraps and a name ends in dots. Keeps its working space: for one thread.</summary>
/// <param name="colours">Those that tags may name, beside the usual ones.</param>
public sealed partial class Typesetter(Func<string, SKColor?> colours)
{
    public const float LeastZoom = 0.78f;

    private const int Dots = '…';

    /// <param name="Size">In units, before shrinking.</param>
    private readonly record struct Sign(int Code, FontFace Face, ushort Glyph, float Width, float Size, Marks Marks)
    {
        public bool IsBlank => Code is ' ' or '\t';
        public bool IsBreak => Code == '\n';
        public bool LooksLike(in Sign other) =>
            Face == other.Face && Size == other.Size && Marks.Bold == other.Marks.Bold && Marks.Italic == other.Marks.Italic;
    }

    /// <param name="End">Without the blanks where it was broken.</param>
    private readonly record struct Line(int Start, int End, float Width, float High, bool EndsParagraph, bool Cut = false);

    private readonly List<Sign> signs = [];
    private readonly List<Line> lines = [], trial = [];
    private readonly Stack<(string, Marks)> open = [];

    /// <summary>The size of the text within this width; 0 is any width.</summary>
    public Vector2 Measure(string text, in TextFormat format, float width = 0, float height = 0)
    {
        Read(text, format);
        float zoom = Fit(format, width, height);
        return new(Widest() * zoom, Height(format, zoom));
    }

    /// <summary>Lays it out in a rectangle of this size, ready to be drawn.</summary>
    /// <param name="shown">So many signs show, the others only take their place.</param>
    public TextBlock Set(string text, in TextFormat format, float width, float height, int shown = int.MaxValue)
    {
        Read(text, format);
        float zoom = Fit(format, width, height);
        return Compose(format, zoom, width, height, shown);
    }

    /// <summary>Where each sign of a single line begins, and where the last one ends.</summary>
    internal void Places(string text, in TextFormat format, List<float> into)
    {
        Read(text, format);
        into.Clear();
        into.Add(0);
        float x = 0;
        foreach (var sign in signs)
        {
            x += sign.Width;
            if (sign.Code > 0xFFFF) into.Add(x);        // two characters, one sign
            into.Add(x);
        }
    }

    private void Read(string text, in TextFormat format)
    {
        signs.Clear();
        open.Clear();
        var style = format.Style;
        bool other = LacksSyllable(text, style.Font);
        var markup = new Markup(text, format.Plain, open, colours);
        for (int code = markup.Next(); code >= 0; code = markup.Next())
        {
            if (code == '\r') continue;
            var marks = markup.Marks;
            float size = (marks.Size < 0 ? -marks.Size : marks.Size * style.Size) * format.Zoom;
            if (code == '\n')
            {
                signs.Add(new Sign(code, style.Font, 0, 0, size, marks));
                continue;
            }
            var (face, glyph, width) = style.Find(code, other);
            signs.Add(new Sign(code, face, glyph, width * size + format.LetterSpacing + (code == ' ' ? format.WordSpacing : 0), size, marks));
        }
    }

    /// <summary>A name in two fonts looks broken: with one syllable missing, the other font takes all of it.</summary>
    private static bool LacksSyllable(string text, FontFace font)
    {
        foreach (char c in text) if (c is >= '\uAC00' and <= '\uD7A3' && !font.Has(c)) return true;
        return false;
    }

    /// <summary>Finds the lines, and how much smaller than wanted the text has to be.</summary>
    private float Fit(in TextFormat format, float width, float height)
    {
        if (width <= 0 || !format.Wraps) Break(lines, float.MaxValue);
        if (width <= 0) return 1;
        float zoom = Math.Clamp((width + 0.05f) / Math.Max(format.Wraps ? WidestWord() : Widest(), 0.01f), LeastZoom, 1);
        if (!format.Wraps)
        {
            for (int i = 0; i < lines.Count; i++) lines[i] = Shorten(lines[i], format.Style, width / zoom);
            return zoom;
        }
        Break(lines, width / zoom);
        while (height > 0 && zoom > LeastZoom && Height(format, zoom) > height + 1) Break(lines, width / (zoom = Math.Max(LeastZoom, zoom - 0.04f)));
        if (height > 0) CutBelow(format, zoom, width, height);
        if (lines.Count > 1 && (format.Align == 0.5f || EndsLonely())) Balance(width / zoom);
        return zoom;
    }

    private void Break(List<Line> into, float width)
    {
        into.Clear();
        var signs = CollectionsMarshal.AsSpan(this.signs);
        int start = 0;
        for (int i = 0; i <= signs.Length; i++)
        {
            if (i < signs.Length && !signs[i].IsBreak) continue;
            BreakParagraph(into, signs, start, i, width);
            start = i + 1;
        }
    }

    private static void BreakParagraph(List<Line> into, ReadOnlySpan<Sign> signs, int start, int end, float width)
    {
        float x = 0, atWordEnd = 0;
        int wordEnd = start, next = start;       // where the line could end, and where the one after it would begin
        for (int i = start; i < end; i++)
        {
            if (signs[i].IsBlank)
            {
                if (i > start && !signs[i - 1].IsBlank) (wordEnd, atWordEnd) = (i, x);
                next = i + 1;
            }
            else if (x + signs[i].Width > width + 0.01f && i > start)
            {
                // A word wider than the whole line breaks where it has to.
                if (wordEnd == start) (wordEnd, next, atWordEnd) = (i, i, x);
                into.Add(new Line(start, wordEnd, atWordEnd, Highest(signs[start..wordEnd]), false));
                start = wordEnd = next;
                (i, x) = (next - 1, 0);
                continue;
            }
            x += signs[i].Width;
        }
        into.Add(new Line(start, end, x, Highest(signs[start..end]), true));
    }

    private static float Highest(ReadOnlySpan<Sign> signs)
    {
        float high = 0;
        foreach (ref readonly var sign in signs) high = Math.Max(high, sign.Size);
        return high;
    }

    private float Widest()
    {
        float widest = 0;
        foreach (var line in lines) widest = Math.Max(widest, line.Width);
        return widest;
    }

    private float WidestWord()
    {
        float widest = 0, word = 0;
        foreach (ref readonly var sign in CollectionsMarshal.AsSpan(signs))
            widest = Math.Max(widest, word = sign.IsBlank || sign.IsBreak ? 0 : word + sign.Width);
        return widest;
    }

    private float LineHeight(in TextFormat format, in Line line)
    {
        var style = format.Style;
        float usual = style.Size * format.Zoom, full = format.LineHeight;
        if (full <= 0) full = (style.LineHeight > 0 ? style.LineHeight : style.Size * 1.3f) * format.Zoom;
        return (line.High > usual ? full * line.High / usual : full) + format.LineSpacing;
    }

    private float Height(in TextFormat format, float zoom)
    {
        float height = 0;
        for (int i = 0; i < lines.Count; i++)
            height += LineHeight(format, lines[i]) + (lines[i].EndsParagraph && i < lines.Count - 1 ? format.ParagraphSpacing : 0);
        return height * zoom;
    }

    private Line Shorten(Line line, TextStyle style, float width, bool always = false)
    {
        if (!always && line.Width <= width + 0.5f) return line;
        float x = line.Width, dots = line.End > line.Start ? DotsAfter(signs[line.End - 1], style).Width : 0;
        int end = line.End;
        while (end > line.Start && (x + dots > width || signs[end - 1].IsBlank)) x -= signs[--end].Width;
        return line with { End = end, Width = x + dots, Cut = true };
    }

    private static Sign DotsAfter(in Sign last, TextStyle style)
    {
        var (face, glyph, width) = style.Find(Dots);
        return last with { Code = Dots, Face = face, Glyph = glyph, Width = width * last.Size };
    }

    /// <summary>Two lines always show, even where there seems to be room for one only.</summary>
    private void CutBelow(in TextFormat format, float zoom, float width, float height)
    {
        int fit = 0;
        for (float y = 0; fit < lines.Count && (fit < 2 || y + LineHeight(format, lines[fit]) * zoom <= height + 1); fit++)
            y += LineHeight(format, lines[fit]) * zoom;
        if (fit >= lines.Count) return;
        lines[fit - 1] = Shorten(lines[fit - 1], format.Style, width / zoom, always: true);
        lines.RemoveRange(fit, lines.Count - fit);
    }

    /// <summary>A single paragraph with hardly a word on its last line.</summary>
    private bool EndsLonely() => lines[^1].Width < 0.33f * lines[0].Width && lines.FindIndex(static line => line.EndsParagraph) == lines.Count - 1;

    /// <summary>Narrows the text as long as it needs no further line: a lonely last word looks like a mistake.</summary>
    private void Balance(float width)
    {
        if (lines[^1].Cut) return;
        float tooNarrow = WidestWord(), enough = width;
        for (int i = 0; i < 7 && enough - tooNarrow > 2; i++)
        {
            float middle = (tooNarrow + enough) / 2;
            Break(trial, middle);
            if (trial.Count > lines.Count) tooNarrow = middle;
            else enough = middle;
        }
        Break(lines, enough);
    }
}
