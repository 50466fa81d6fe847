using SkiaSharp;

namespace Emberwild.Cook;

/// <summary>A drawing as pixels, premultiplied.</summary>
/// <param name="OriginX">Where the drawing's (0, 0) lies in the bitmap.</param>
/// <param name="Unit">Units of the drawing for each pixel.</param>
public sealed record Piece(SKBitmap Bitmap, float OriginX, float OriginY, float Unit) : IDisposable
{
    /// <summary>Without its clear edges, but for one pixel that keeps turned edges smooth. Nothing when all is clear.</summary>
    public Piece? Cut()
    {
        var seen = Seen();
        if (seen.IsEmpty) { Dispose(); return null; }
        seen.Inflate(1, 1);
        seen.Intersect(SKRectI.Create(Bitmap.Width, Bitmap.Height));
        var part = new SKBitmap();
        Bitmap.ExtractSubset(part, seen);
        Bitmap.Dispose();       // the part keeps the pixels
        return new Piece(part, OriginX - seen.Left, OriginY - seen.Top, Unit);
    }

    private SKRectI Seen()
    {
        var pixels = System.Runtime.InteropServices.MemoryMarshal.Cast<byte, uint>(Bitmap.GetPixelSpan());
        int width = Bitmap.Width, left = width, right = 0, top = -1, bottom = 0;
        for (int y = 0; y < Bitmap.Height; y++)
        {
            var row = pixels.Slice(y * width, width);
            int first = row.IndexOfAnyExcept(0u);
            if (first < 0) continue;
            (left, right) = (Math.Min(left, first), Math.Max(right, row.LastIndexOfAnyExcept(0u) + 1));
            if (top < 0) top = y;
            bottom = y + 1;
        }
        return top < 0 ? SKRectI.Empty : new SKRectI(left, top, right, bottom);
    }

    public void Dispose() => Bitmap.Dispose();
}
