using SkiaSharp;

namespace Emberwild.Engine;

/// <summary>
/// Copies of a sheet's cells in other colours. Skia draws pictures without a filter twice as fast, and large clouds and lights keep
/// few colours for long.
/// </summary>
internal sealed class DyedCells(SKImage picture, float zoom) : IDisposable
{
    /// <summary>Pixels that are kept: enough for the fullest battle.</summary>
    private const int Most = 2_000_000;

    private readonly Dictionary<(SKRect, SKColor), SKImage> copies = [];
    private int pixels;

    public SKImage Picture => picture;

    /// <param name="cell">in pixels of the sheet's file</param>
    /// <param name="place">where the cell lies in the copy</param>
    public SKImage Get(SKRect cell, SKColor colour, SKColorFilter filter, out SKRect place)
    {
        place = new SKRect(cell.Left * zoom, cell.Top * zoom, cell.Right * zoom, cell.Bottom * zoom);
        // Smooth edges look one pixel further.
        var area = SKRectI.Ceiling(place, outwards: true);
        area.Inflate(1, 1);
        area.Intersect(SKRectI.Create(picture.Width, picture.Height));
        place.Offset(-area.Left, -area.Top);
        if (copies.TryGetValue((cell, colour), out var known)) return known;
        if (pixels > Most) Forget();
        pixels += area.Width * area.Height;
        return copies[(cell, colour)] = Dye(area, filter);
    }

    private SKImage Dye(SKRectI area, SKColorFilter filter)
    {
        using var bitmap = new SKBitmap(picture.Info.WithSize(area.Width, area.Height));
        using var canvas = new SKCanvas(bitmap);
        using var paint = new SKPaint { BlendMode = SKBlendMode.Src, ColorFilter = filter };
        canvas.DrawImage(picture, -area.Left, -area.Top, new SKSamplingOptions(SKFilterMode.Nearest), paint);
        bitmap.SetImmutable();
        return SKImage.FromBitmap(bitmap);
    }

    private void Forget()
    {
        foreach (var copy in copies.Values) copy.Dispose();
        copies.Clear();
        pixels = 0;
    }

    public void Dispose() => Forget();
}
