/*
 * Draws each sign of each listed style once into a single picture, then writes numbers as sprites
 * cut from it. Of makes the sheet on first use and provides it to the world, so later callers
 * share it. Rows are found by style name and cells by a sign's index in Signs; Measure and Write
 * both advance by the widths without outlines, so a measured width fits what is written.
 */
using SkiaSharp;

namespace Emberwild.Game;

/// <summary>
/// The signs of numbers in several styles, drawn once. So numbers may change in every frame, grow and fade, and cost nothing
/// but their pictures.
/// </summary>
public sealed class NumberSheet : Component
{
    /// <summary>
    /// A sign's index here is its index in Cells and Widths. A character that is missing, such as a
    /// minus, gives -1 and makes the lookup throw.
    /// </summary>
    private const string Signs = "0123456789./ ";
    private const float Sharp = 2;

    private readonly Dictionary<string, Row> rows = [];
    private Sheet sheet = null!;

    /// <summary>The signs of a style, and how wide each is without its outline.</summary>
    private sealed record Row(Cell[] Cells, float[] Widths);

    /// <summary>The world's numbers; the first who asks has them drawn.</summary>
    public static NumberSheet Of(World world)
    {
        if (world.Find<NumberSheet>() is { } known) return known;
        var made = new NumberSheet();
        // Styles outside this list have no row, so measuring or writing with one throws.
        made.Draw(Theme.Of(world), ["damage", "damageWeak", "damageStrong", "damageSkill", "damageDot", "damageLord", "heal", "hudSmall", "numberBig"]);
        world.Provide(made);
        return world.Root.Add(made);
    }

    private void Draw(Theme theme, string[] styles)
    {
        // Each sign is allowed one font size of width on average, outline included; a style with
        // wider signs would run past the surface's edge.
        float high = styles.Sum(style => RowHeight(theme.Style(style))), wide = styles.Max(style => theme.Style(style).Size) * Signs.Length;
        using var surface = SKSurface.Create(new SKImageInfo((int)(wide * Sharp), (int)(high * Sharp)));
        using var painter = new Painter(gpu: false);
        painter.Begin(surface.Canvas, Affine.Identity);
        float top = 0;
        foreach (string style in styles)
        {
            rows[style] = Draw(painter, theme.Typesetter, theme.Style(style), top);
            top += RowHeight(theme.Style(style));
        }
        painter.End();
        sheet = new Sheet(surface.Snapshot());
    }

    private static float Around(TextStyle style) => MathF.Ceiling(style.OutlineWidth) + 2;
    /// <summary>
    /// Leaves room for the outline above and below: size 22 with an outline of 1.5 has 4 around it,
    /// so 26.4 + 8 is rounded up to 35.
    /// </summary>
    private static float RowHeight(TextStyle style) => MathF.Ceiling(style.Size * 1.2f + 2 * Around(style));

    private static Row Draw(Painter painter, Typesetter typesetter, TextStyle style, float top)
    {
        var row = new Row(new Cell[Signs.Length], new float[Signs.Length]);
        var format = new TextFormat(style);
        float around = Around(style), high = RowHeight(style), left = 0;
        for (int i = 0; i < Signs.Length; i++)
        {
            string sign = Signs[i].ToString();
            float width = row.Widths[i] = typesetter.Measure(sign, format).X, full = MathF.Ceiling(width + 2 * around);
            using var text = typesetter.Set(sign, format, width, high);
            painter.Push(Affine.Zoom(Sharp, Sharp) * Affine.Move(left + around, top));
            text.Draw(painter, style.Colour);
            painter.Pop();
            var place = SKRectI.Create((int)(left * Sharp), (int)(top * Sharp), (int)(full * Sharp), (int)(high * Sharp));
            // The cell's origin lies past the left outline and at half height. With 4 around it, a
            // sign 10 wide fills 18 units, or 36 pixels, and begins 8 pixels in.
            row.Cells[i] = new Cell(place, around * Sharp, high / 2 * Sharp, 1 / Sharp);
            left += full;
        }
        return row;
    }

    public float Measure(string style, ReadOnlySpan<char> number)
    {
        float width = 0;
        foreach (char sign in number) width += rows[style].Widths[Signs.IndexOf(sign)];
        return width;
    }

    /// <summary>Writes a number whose middle line begins at the origin.</summary>
    /// <param name="colour">multiplies that of the style</param>
    public void Write(Painter painter, string style, ReadOnlySpan<char> number, SKColor colour)
    {
        var row = rows[style];
        var sprites = painter.Room(number.Length);
        float x = 0;
        for (int i = 0; i < number.Length; i++)
        {
            int sign = Signs.IndexOf(number[i]);
            sprites[i] = row.Cells[sign].Sprite(Affine.Move(x, 0), colour);
            // Moves on by the bare width, so neighbouring outlines overlap instead of spreading
            // the digits apart.
            x += row.Widths[sign];
        }
        painter.Draw(sheet, sprites);
    }

    protected override void WhenDestroyed() => sheet.Dispose();
}
