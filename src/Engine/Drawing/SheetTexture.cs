using SkiaSharp;

namespace Emberwild.Engine;

/// <summary>A sheet on the graphics card, or on its way there, some rows in each frame.</summary>
internal sealed class SheetTexture(Sheet sheet, GraphicsResources owner) : IDisposable
{
    private const int LargestAtOnce = 2_000_000;

    private SKSurface? surface;
    private SKImage? picture;
    private Task? decoding;
    private int rows;

    public Sheet Sheet => sheet;
    public SKShader? Shader { get; private set; }

    /// <summary>Nothing more will come: it has arrived, was given up, or its file can't be read any more.</summary>
    public bool IsSettled => Shader is not null || sheet.IsDisposed || decoding is { IsFaulted: true };

    /// <summary>Brings about so many pixels to the card and answers how many it were.</summary>
    public int Upload(GRContext context, int most)
    {
        if (IsSettled || !IsDecoded()) return 0;
        // The quick way needs the whole sheet at once; only large ones go through a surface, strip by strip.
        if (sheet.Width * sheet.Height > LargestAtOnce) return UploadStrip(context, most);
        if (sheet.Pixels.ToTextureImage(context, sheet.Mipmaps, false) is not { } whole) return 0;
        Finish(whole);
        return sheet.Width * sheet.Height;
    }

    private int UploadStrip(GRContext context, int most)
    {
        var info = new SKImageInfo(sheet.Width, sheet.Height, SKColorType.Rgba8888, SKAlphaType.Premul);
        surface ??= SKSurface.Create(context, false, info, 0, GRSurfaceOrigin.TopLeft, null, sheet.Mipmaps);
        if (surface is null) return 0;

        int high = Math.Min(sheet.Height - rows, Math.Max(1, most / sheet.Width));
        using (var map = sheet.Pixels.PeekPixels())
        using (var strip = map.ExtractSubset(SKRectI.Create(0, rows, sheet.Width, high)))
        using (var part = SKImage.FromPixels(strip))
        using (var paint = new SKPaint { BlendMode = SKBlendMode.Src })
            surface.Canvas.DrawImage(part, 0, rows, SKSamplingOptions.Default, paint);
        surface.Flush();        // the strip borrows the sheet's memory, which may go at any time
        rows += high;
        if (rows < sheet.Height) return high * sheet.Width;

        Finish(surface.Snapshot());
        surface.Dispose();
        surface = null;
        return high * sheet.Width;
    }

    /// <summary>After a lost context the pixels come from the file again, on a worker.</summary>
    private bool IsDecoded()
    {
        if (sheet.InMemory) return true;
        decoding ??= Task.Run(() => sheet.Pixels);
        return false;
    }

    private void Finish(SKImage onCard)
    {
        picture = onCard;
        Shader = sheet.Shader(onCard);
        sheet.ForgetPixels();
    }

    /// <summary>The sheet isn't needed any more. From any thread.</summary>
    public void Release() => owner.Free(this);

    public void Dispose()
    {
        Shader?.Dispose();
        picture?.Dispose();
        surface?.Dispose();
        if (sheet.Texture == this) sheet.Texture = null;
    }
}
