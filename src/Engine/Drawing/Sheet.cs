using SkiaSharp;

namespace Emberwild.Engine;

/// <summary>
/// One picture that holds many. Its pixels wait in memory until they lie on the graphics card, and are read again
/// from the file when they are needed once more.
/// </summary>
public sealed class Sheet : IDisposable
{
    private readonly string? path;
    private readonly float wholeFrom;
    private readonly GraphicsResources? graphics;
    private readonly Lock gate = new();
    private SKImage? pixels;
    private SKImage[]? halves;
    private SKShader? pixelShader;
    private Task<SKImage>? fitting;
    private DyedCells? dyed;

    /// <summary>A picture made by the program. It stays in memory and belongs to the sheet.</summary>
    /// <param name="mipmaps">For pictures that appear much smaller than they are. The interface wants none.</param>
    public Sheet(SKImage picture, bool mipmaps = false) : this(picture, null, mipmaps) { }

    private Sheet(SKImage picture, string? path, bool mipmaps)
    {
        (pixels, this.path, Mipmaps) = (picture, path, mipmaps);
        (Width, Height) = (picture.Width, picture.Height);
    }

    private Sheet(string path, bool mipmaps, float wholeFrom, GraphicsResources? graphics)
    {
        (this.path, Mipmaps, this.wholeFrom, this.graphics) = (path, mipmaps, wholeFrom, graphics);
        using var file = new PictureFile(path);
        (Width, Height) = (file.Width, file.Height);
        pixels = file.Read(FittingWidth);
    }

    /// <summary>Reads and decodes the file within the call: for worker threads.</summary>
    /// <param name="wholeFrom">The zoom of the window that shows every pixel. In a smaller one the card gets a smaller picture.</param>
    /// <exception cref="InvalidDataException">The file is missing, damaged or no picture.</exception>
    public static Sheet Load(string path, bool mipmaps = false, float wholeFrom = 0, GraphicsResources? graphics = null) =>
        new(path, mipmaps, wholeFrom, graphics);

    /// <summary>In pixels of the file, as its cells are. The card may hold it smaller.</summary>
    public int Width { get; }
    public int Height { get; }
    public bool Mipmaps { get; }
    public bool IsDisposed { get; private set; }

    internal SheetTexture? Texture { get; set; }

    /// <summary>The picture in memory.</summary>
    internal SKImage Pixels
    {
        get
        {
            lock (gate)
            {
                ObjectDisposedException.ThrowIf(IsDisposed, this);
                return pixels ??= Decode();
            }
        }
    }

    /// <summary>What the processor draws. When the window has changed, a worker reads the picture in its new size.</summary>
    internal SKImage Drawn
    {
        get
        {
            if (fitting is { IsCompletedSuccessfully: true })
            {
                lock (gate)
                {
                    pixelShader?.Dispose();
                    pixels?.Dispose();
                    (pixels, pixelShader, fitting) = (fitting.Result, null, null);
                }
            }
            var drawn = Pixels;
            if (path is not null && fitting is null && drawn.Width != FittingWidth) fitting = Task.Run(Decode);
            return drawn;
        }
    }

    /// <summary>Parts of <see cref="Drawn"/> in other colours.</summary>
    internal DyedCells Dyed
    {
        get
        {
            var drawn = Drawn;
            if (dyed?.Picture == drawn) return dyed;
            dyed?.Dispose();
            return dyed = new DyedCells(drawn, (float)drawn.Width / Width);
        }
    }

    internal SKShader PixelShader
    {
        get
        {
            var drawn = Drawn;
            return pixelShader ??= Shader(drawn);
        }
    }

    /// <summary>It could travel to the card at once.</summary>
    internal bool IsPrepared => pixels is not null && (halves is not null || !Mipmaps);

    /// <summary>Reads the picture if it isn't in memory, and makes its mipmaps: too long for the thread that draws.</summary>
    internal void Prepare()
    {
        lock (gate)
        {
            if (IsDisposed) return;
            pixels ??= Decode();
            if (Mipmaps) halves ??= [.. Halves(pixels)];
        }
    }

    /// <summary>The picture at 0, and each further one half as large.</summary>
    internal SKImage Level(int number) => number == 0 ? Pixels : halves![number - 1];

    internal int Levels => Mipmaps ? halves!.Length + 1 : 1;

    private static IEnumerable<SKImage> Halves(SKImage picture)
    {
        while (Math.Max(picture.Width, picture.Height) > 1)
        {
            using var half = new SKBitmap(picture.Info.WithSize(Math.Max(1, picture.Width / 2), Math.Max(1, picture.Height / 2)));
            picture.ScalePixels(half.PeekPixels(), new SKSamplingOptions(SKFilterMode.Linear));
            half.SetImmutable();
            yield return picture = SKImage.FromBitmap(half);
        }
    }

    internal SKShader Shader(SKImage picture) => picture.ToShader(SKShaderTileMode.Clamp, SKShaderTileMode.Clamp,
        new SKSamplingOptions(SKFilterMode.Linear, Mipmaps ? SKMipmapMode.Linear : SKMipmapMode.None),
        SKMatrix.CreateScale((float)Width / picture.Width, (float)Height / picture.Height));

    /// <summary>How large the picture must be for the window as it is now.</summary>
    internal int FittingWidth => wholeFrom == 0 || graphics is null ? Width : (Width * graphics.Twelfths(wholeFrom) + 11) / 12;

    /// <summary>The card has the picture now.</summary>
    internal void ForgetPixels()
    {
        lock (gate)
        {
            ForgetHalves();
            if (path is null) return;
            dyed?.Dispose();
            pixels?.Dispose();
            (pixels, dyed) = (null, null);
        }
    }

    private void ForgetHalves()
    {
        foreach (var half in halves ?? []) half.Dispose();
        halves = null;
    }

    private SKImage Decode()
    {
        using var file = new PictureFile(path!);
        return file.Read(FittingWidth);
    }

    public void Dispose()
    {
        lock (gate)
        {
            if (IsDisposed) return;
            IsDisposed = true;
            pixelShader?.Dispose();
            dyed?.Dispose();
            ForgetHalves();
            pixels?.Dispose();
            pixels = null;
        }
    }
}
