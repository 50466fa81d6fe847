using Emberwild.Engine;
using SkiaSharp;

namespace Emberwild.Cook;

/// <summary>Puts pictures on sheets and writes them as WebP.</summary>
public static class SheetWriter
{
    private const int Bleed = 8;
    private const byte Clear = 0, Known = 1, Queued = 2, Wall = 3;

    /// <summary>Packs the pieces and writes "path.webp", and "path.1.webp" and so on when one sheet isn't enough. The pieces are gone afterwards.</summary>
    /// <returns>A cell for each piece.</returns>
    public static Cell[] Write(IReadOnlyList<Piece> pieces, string path, bool lossless = false)
    {
        var packing = SheetPacker.Pack([.. pieces.Select(p => new SKSizeI(p.Bitmap.Width, p.Bitmap.Height))]);
        var cells = Cells(pieces, packing);
        Write(pieces, packing, path, lossless);
        return cells;
    }

    /// <summary>Writes pieces whose places are already known, as when the same drawings come in other colours. They are gone afterwards.</summary>
    public static void Write(IReadOnlyList<Piece> pieces, Packing packing, string path, bool lossless = false)
    {
        for (int i = 0; i < packing.Sheets.Length; i++)
        {
            using var sheet = Join(pieces, packing, i);
            Write(sheet, path + (i == 0 ? "" : "." + i) + ".webp", lossless);
        }
    }

    public static Cell[] Cells(IReadOnlyList<Piece> pieces, Packing packing) => [.. pieces.Select((p, i) => new Cell(
        SKRectI.Create(packing.Places[i].X, packing.Places[i].Y, p.Bitmap.Width, p.Bitmap.Height), p.OriginX, p.OriginY, p.Unit, packing.Places[i].Sheet))];

    private static SKBitmap Join(IReadOnlyList<Piece> pieces, Packing packing, int sheet)
    {
        var size = packing.Sheets[sheet];
        var bitmap = new SKBitmap(new SKImageInfo(size.Width, size.Height, SKColorType.Rgba8888, SKAlphaType.Unpremul));
        bitmap.Erase(SKColors.Transparent);
        for (int i = 0; i < pieces.Count; i++)
        {
            var (place, piece) = (packing.Places[i], pieces[i]);
            if (place.Sheet != sheet) continue;
            using (var pixels = piece.Bitmap.PeekPixels())
                pixels.ReadPixels(piece.Bitmap.Info.WithAlphaType(SKAlphaType.Unpremul), bitmap.GetAddress(place.X, place.Y), bitmap.RowBytes);
            piece.Dispose();
        }
        return bitmap;
    }

    /// <param name="lossless">For flat colours and sharp edges; four times as large.</param>
    private static void Write(SKBitmap sheet, string path, bool lossless)
    {
        if (!lossless) SpreadColours(sheet);
        using var pixels = sheet.PeekPixels();
        var options = lossless
            ? new SKWebpEncoderOptions(SKWebpEncoderCompression.Lossless, 75)
            : new SKWebpEncoderOptions(SKWebpEncoderCompression.Lossy, 90);
        PictureFile.Write(path, pixels, part => part.Encode(options) ?? throw new InvalidDataException("The sheet can't be written as WebP."));
    }

    /// <summary>Clear pixels take their neighbours' colour, or lossy compression draws a grey seam around everything.</summary>
    private static unsafe void SpreadColours(SKBitmap bitmap)
    {
        int width = bitmap.Width, height = bitmap.Height, row = width + 2;
        uint* pixels = (uint*)bitmap.GetPixels();
        var state = new byte[row * (height + 2)];       // with a wall around, so that no neighbour lies outside
        state.AsSpan().Fill(Wall);
        for (int y = 0; y < height; y++)
            for (int x = 0; x < width; x++)
                state[(y + 1) * row + x + 1] = pixels[y * width + x] >> 24 != 0 ? Known : Clear;

        int[] sides = [-1, 1, -row, row], around = [.. sides, -row - 1, -row + 1, row - 1, row + 1];
        List<int> edge = [], next = [];
        for (int i = row; i < state.Length - row; i++)
            if (state[i] == Clear && (state[i - 1] == Known || state[i + 1] == Known || state[i - row] == Known || state[i + row] == Known)) edge.Add(i);
        foreach (int i in edge) state[i] = Queued;

        for (int ring = 0; ring < Bleed; ring++)
        {
            foreach (int i in edge) *Pixel(i) = Mean(i);
            foreach (int i in edge) state[i] = Known;
            next.Clear();
            foreach (int i in edge)
                foreach (int side in sides)
                    if (state[i + side] == Clear)
                    {
                        state[i + side] = Queued;
                        next.Add(i + side);
                    }
            (edge, next) = (next, edge);
        }

        uint* Pixel(int i) => pixels + (i / row - 1) * width + i % row - 1;

        uint Mean(int i)
        {
            uint count = 0, r = 0, g = 0, b = 0;
            foreach (int side in around)
            {
                if (state[i + side] != Known) continue;
                uint c = *Pixel(i + side);
                (count, r, g, b) = (count + 1, r + (c & 255), g + (c >> 8 & 255), b + (c >> 16 & 255));
            }
            return r / count | g / count << 8 | b / count << 16;
        }
    }
}
