/*
 * Packs rectangles by the skyline method: a list of steps records how far down each stretch of the
 * width is filled, and a picture goes where its y is smallest. Pack sorts the pictures, has Fill
 * try several widths, keeps the best try and repeats with what was left over. Fill asks Lowest for
 * a spot and Raise to update the steps. Places come back in the order of the sizes given.
 */
using SkiaSharp;

namespace Emberwild.Cook;

/// <summary>A place for each picture, and the sizes of the sheets.</summary>
public sealed record Packing(Place[] Places, SKSizeI[] Sheets);

/// <summary>
/// Sheet is an index into Packing.Sheets; X and Y are the picture's own corner, with the gap
/// already added.
/// </summary>
public readonly record struct Place(int Sheet, int X, int Y);

/// <summary>Finds places for pictures on as few and small sheets as possible.</summary>
public static class SheetPacker
{
    /// <summary>Clear pixels around each picture, so that its neighbours don't shine through when it is drawn smaller.</summary>
    public const int Gap = 4;

    /// <summary>Every graphics card takes sheets of 4096 pixels.</summary>
    public const int Largest = 4096 / Part * Part;

    /// <summary>Sheets are read in twelfths of their size, and shall fit without a remainder.</summary>
    private const int Part = 12;

    public static Packing Pack(IReadOnlyList<SKSizeI> sizes)
    {
        // Each picture carries its gap on the left and top, and the sheet adds one at the far
        // ends. So 4092 leaves 4088, and a picture's side may be 4084 at most.
        const int room = Largest - Gap;
        var places = new Place[sizes.Count];
        var sheets = new List<SKSizeI>();
        var left = Enumerable.Range(0, sizes.Count).OrderByDescending(i => sizes[i].Height).ThenByDescending(i => sizes[i].Width).ToArray();
        foreach (int i in left)
            if (Math.Max(sizes[i].Width, sizes[i].Height) + Gap > room)
                throw new InvalidDataException($"A picture of {sizes[i].Width} x {sizes[i].Height} pixels is too large for a sheet.");

        // Ends because the first picture left fits an empty sheet: its height was checked above,
        // and no width tried is below the widest.
        while (left.Length > 0)
        {
            double side = Math.Sqrt(left.Sum(i => (double)(sizes[i].Width + Gap) * (sizes[i].Height + Gap)));
            int widest = left.Max(i => sizes[i].Width) + Gap;
            // Widths from 0.8 to 1.68 times the side of a square of equal area, and the full room.
            // Fewest left over wins, then the smallest area.
            var best = Enumerable.Range(0, 12).Select(k => Math.Clamp((int)(side * (0.8 + k * 0.08)), widest, room)).Append(room).Distinct()
                .Select(width => Fill(sizes, left, width, room))
                .OrderBy(s => s.Over.Length).ThenBy(s => (long)s.Width * s.Height).First();
            foreach (var (i, x, y) in best.Put) places[i] = new Place(sheets.Count, x + Gap, y + Gap);
            sheets.Add(new SKSizeI(Whole(best.Width + Gap), Whole(best.Height + Gap)));
            left = best.Over;
        }
        return new Packing(places, [.. sheets]);
    }

    private static int Whole(int length) => (length + Part - 1) / Part * Part;

    private static (int Width, int Height, List<(int, int, int)> Put, int[] Over) Fill(IReadOnlyList<SKSizeI> sizes, int[] order, int width, int most)
    {
        var put = new List<(int, int, int)>();
        var over = new List<int>();
        var skyline = new List<(int X, int Y)> { (0, 0) };      // steps from left to right, each up to the next one
        int height = 0;
        foreach (int i in order)
        {
            int w = sizes[i].Width + Gap, h = sizes[i].Height + Gap;
            var (step, y) = Lowest(skyline, w, width);
            if (y + h > most) { over.Add(i); continue; }
            put.Add((i, skyline[step].X, y));
            height = Math.Max(height, y + h);
            Raise(skyline, step, w, y + h, width);
        }
        return (width, height, put, [.. over]);
    }

    private static (int Step, int Y) Lowest(List<(int X, int Y)> skyline, int w, int width)
    {
        (int Step, int Y) best = (0, int.MaxValue / 2);
        for (int i = 0; i < skyline.Count && skyline[i].X + w <= width; i++)
        {
            int y = 0;
            // The picture rests on the deepest step anywhere below its width; space under it is
            // lost.
            for (int n = i; n < skyline.Count && skyline[n].X < skyline[i].X + w; n++) y = Math.Max(y, skyline[n].Y);
            if (y < best.Y) best = (i, y);
        }
        return best;
    }

    private static void Raise(List<(int X, int Y)> skyline, int step, int w, int y, int width)
    {
        int from = skyline[step].X, to = from + w, behind = skyline[step].Y, end = step;
        while (end < skyline.Count && skyline[end].X < to) behind = skyline[end++].Y;
        // What sticks out of the last covered step stays as a step of its own. With width 100 and
        // one step (0, 0), a 30 x 20 box leaves (0, 20), (30, 0).
        bool gap = to < (end < skyline.Count ? skyline[end].X : width);
        skyline.RemoveRange(step, end - step);
        if (gap) skyline.Insert(step, (to, behind));
        skyline.Insert(step, (from, y));
    }
}
