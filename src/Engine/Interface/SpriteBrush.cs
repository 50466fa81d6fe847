/*
 * Turns a picture on a sheet into sprites for the painter, with one colour, tint and visible area
 * for the whole brush. Frame cuts the picture into nine patches, while Drawing picks the cell that
 * suits the size on screen and places it whole. Both collect their sprites through Add, which cuts
 * them to the visible area and may drop some, so only the counted part of the span is drawn.
 */
using SkiaSharp;

namespace Emberwild.Engine;

/// <summary>Draws pictures of the interface: whole, or as frames of nine patches.</summary>
/// <param name="seen">What lies outside isn't drawn.</param>
internal readonly ref struct SpriteBrush(SKColor colour, SKColor tint, SKRect seen)
{
    /// <summary>Keeps the borders as they are and stretches the rest. Borders shrink when there is too little room for them.</summary>
    public void Frame(Painter painter, Sheet sheet, SpriteArt art, SKRect edge)
    {
        // Needs at least one cell; the first is the largest.
        var (slice, cell) = (art.Slice, art.Cells[0]);
        SKRect to = new(edge.Left - art.Pad.Left, edge.Top - art.Pad.Top, edge.Right + art.Pad.Right, edge.Bottom + art.Pad.Bottom);
        // Borders of 20 and 20 in a width of 30 shrink by 0.75 to 15 each, and the middle gets no
        // width. The inner Max keeps a picture without borders from dividing by zero.
        float shrinkX = Math.Min(1, to.Width / Math.Max(1, slice.Left + slice.Right)), shrinkY = Math.Min(1, to.Height / Math.Max(1, slice.Top + slice.Bottom));
        float pixels = 1 / cell.Unit, left = cell.Rect.Left, top = cell.Rect.Top;
        ReadOnlySpan<float> fromX = [left, left + slice.Left * pixels, left + (art.Width - slice.Right) * pixels, left + art.Width * pixels];
        ReadOnlySpan<float> fromY = [top, top + slice.Top * pixels, top + (art.Height - slice.Bottom) * pixels, top + art.Height * pixels];
        var m = painter.Matrix;
        // Under a turned or skewed matrix an edge has no single pixel column or row, so zero
        // switches the rounding off.
        float zoomX = m.B == 0 ? m.A : 0, zoomY = m.C == 0 ? m.D : 0;
        ReadOnlySpan<float> toX = [to.Left, Whole(to.Left + slice.Left * shrinkX, zoomX, m.X), Whole(to.Right - slice.Right * shrinkX, zoomX, m.X), to.Right];
        ReadOnlySpan<float> toY = [to.Top, Whole(to.Top + slice.Top * shrinkY, zoomY, m.Y), Whole(to.Bottom - slice.Bottom * shrinkY, zoomY, m.Y), to.Bottom];

        Span<Sprite> patches = stackalloc Sprite[9];
        int count = 0;
        for (int y = 0; y < 3; y++)
            for (int x = 0; x < 3; x++)
                Add(patches, ref count, new(fromX[x], fromY[y], fromX[x + 1], fromY[y + 1]), new(toX[x], toY[y], toX[x + 1], toY[y + 1]));
        painter.Draw(sheet, patches[..count]);
    }

    /// <summary>Patches meet between two pixels: meeting in the middle of one, they may leave it out, and a fine line shows.</summary>
    private static float Whole(float place, float zoom, float start) => zoom == 0 ? place : (MathF.Round(place * zoom + start) - start) / zoom;

    public void Drawing(Painter painter, Sheet sheet, SpriteArt art, SKRect to)
    {
        float zoomX = to.Width / art.Width, zoomY = to.Height / art.Height;
        Span<Sprite> one = stackalloc Sprite[1];
        int count = 0;
        if (art.Cells.Length == 0) Add(one, ref count, new(0, 0, sheet.Width, sheet.Height), to);
        else
        {
            // The axis that is enlarged more decides, and the lengths of the matrix's axes hold
            // when it is turned too.
            var cell = Fitting(art.Cells, MathF.Max(Length(painter.Matrix.A, painter.Matrix.B) * zoomX, Length(painter.Matrix.C, painter.Matrix.D) * zoomY));
            // The origin is the pixel of the cell that belongs on the corner of the target, so the
            // cell may begin outside it.
            float left = to.Left - cell.OriginX * cell.Unit * zoomX, top = to.Top - cell.OriginY * cell.Unit * zoomY;
            Add(one, ref count, cell.Rect, SKRect.Create(left, top, cell.Rect.Width * cell.Unit * zoomX, cell.Rect.Height * cell.Unit * zoomY));
        }
        painter.Draw(sheet, one[..count]);
    }

    private static float Length(float x, float y) => MathF.Sqrt(x * x + y * y);

    /// <summary>The smallest drawing that needn't be enlarged: reduced by more than half, fine lines would flicker.</summary>
    private static Cell Fitting(Cell[] cells, float pixelsPerUnit)
    {
        // With units of 0.25, 0.5 and 1 at 1.5 pixels per unit, the last would be enlarged 1.5
        // times, so the middle one is taken at 0.75. The largest serves when none is enough.
        int i = cells.Length - 1;
        while (i > 0 && 1.05f < pixelsPerUnit * cells[i].Unit) i--;
        return cells[i];
    }

    private void Add(Span<Sprite> patches, ref int count, SKRect from, SKRect to)
    {
        if (to.Width < 0.01f || to.Height < 0.01f || from.Width <= 0 || from.Height <= 0) return;
        float zoomX = to.Width / from.Width, zoomY = to.Height / from.Height;
        SKRect part = SKRect.Intersect(to, seen);
        if (part.Width <= 0 || part.Height <= 0) return;
        // The source is cut in the same proportion, so the zoom stays true: if 20 pixels fill 100
        // to 140 and only 110 onwards is seen, 5 pixels go and 15 fill the remaining 30.
        from = SKRect.Create(from.Left + (part.Left - to.Left) / zoomX, from.Top + (part.Top - to.Top) / zoomY, part.Width / zoomX, part.Height / zoomY);
        patches[count++] = new Sprite { Matrix = new Affine(zoomX, 0, 0, zoomY, part.Left, part.Top), Cell = from, Colour = colour, Tint = tint };
    }
}
