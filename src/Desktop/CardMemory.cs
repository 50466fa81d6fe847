/*
 * Creates a texture, fills it and wraps it as a Skia image. The order is Reserve, then Write for
 * the rows of each level, then Finish with the same size and number of levels. Until Finish the
 * caller owns the texture and can Drop it; afterwards the image does. The functions are looked up
 * on construction, so the OpenGL context must be current by then.
 */
using Emberwild.Engine;
using SkiaSharp;
using static SDL.SDL3;

namespace Emberwild.Desktop;

/// <summary>Makes textures by OpenGL itself and hands them to Skia, which is told each time that its notes are out of date.</summary>
internal sealed unsafe class CardMemory(GRContext skia) : ICardMemory
{
    private const uint Flat = 0x0DE1, Rgba8 = 0x8058, Rgba = 0x1908, Bgra = 0x80E1, Bytes = 0x1401,
        UnpackBuffer = 0x88EC, RowLength = 0x0CF2, LastLevel = 0x813D, SmallerFilter = 0x2801;
    private const int Linear = 0x2601, LinearMipmaps = 0x2703;

    private readonly delegate* unmanaged[Cdecl]<int, uint*, void> generate = (delegate* unmanaged[Cdecl]<int, uint*, void>)Find("glGenTextures");
    private readonly delegate* unmanaged[Cdecl]<int, uint*, void> delete = (delegate* unmanaged[Cdecl]<int, uint*, void>)Find("glDeleteTextures");
    private readonly delegate* unmanaged[Cdecl]<uint, uint, void> bind = (delegate* unmanaged[Cdecl]<uint, uint, void>)Find("glBindTexture");
    private readonly delegate* unmanaged[Cdecl]<uint, uint, void> bindBuffer = (delegate* unmanaged[Cdecl]<uint, uint, void>)Find("glBindBuffer");
    private readonly delegate* unmanaged[Cdecl]<uint, int, void> store = (delegate* unmanaged[Cdecl]<uint, int, void>)Find("glPixelStorei");
    private readonly delegate* unmanaged[Cdecl]<uint, uint, int, void> set = (delegate* unmanaged[Cdecl]<uint, uint, int, void>)Find("glTexParameteri");
    private readonly delegate* unmanaged[Cdecl]<uint, int, int, int, int, int, uint, uint, nint, void> reserve =
        (delegate* unmanaged[Cdecl]<uint, int, int, int, int, int, uint, uint, nint, void>)Find("glTexImage2D");
    private readonly delegate* unmanaged[Cdecl]<uint, int, int, int, int, int, uint, uint, nint, void> write =
        (delegate* unmanaged[Cdecl]<uint, int, int, int, int, int, uint, uint, nint, void>)Find("glTexSubImage2D");

    private static nint Find(string function) => SDL_GL_GetProcAddress(function);

    public uint Reserve(int width, int height, int levels)
    {
        uint texture;
        generate(1, &texture);
        bind(Flat, texture);
        // Said first, so that the driver makes room for all levels at once, or only for one.
        set(Flat, SmallerFilter, levels > 1 ? LinearMipmaps : Linear);
        set(Flat, LastLevel, levels - 1);
        // Each level halves the one before, but no side falls below 1: 8 x 2 gives 8 x 2, 4 x 1, 2
        // x 1. This only makes room; Write brings the pixels.
        for (int i = 0; i < levels; i++) reserve(Flat, i, (int)Rgba8, Math.Max(1, width >> i), Math.Max(1, height >> i), 0, Rgba, Bytes, 0);
        TellSkia();
        return texture;
    }

    /// <summary>
    /// The pixmap holds the whole level, and top counts rows in it and in the texture alike, so a
    /// level can be sent in strips.
    /// </summary>
    public void Write(uint texture, int level, SKPixmap pixels, int top, int rows)
    {
        bind(Flat, texture);
        // With a buffer bound, OpenGL would take the pixel address for an offset into that buffer.
        bindBuffer(UnpackBuffer, 0);
        // Counted in pixels, not bytes, so that padding at the end of rows is skipped. Set back to
        // 0 below, which means rows as long as the width.
        store(RowLength, pixels.RowBytes / pixels.BytesPerPixel);
        write(Flat, level, 0, top, pixels.Width, rows, pixels.ColorType == SKColorType.Bgra8888 ? Bgra : Rgba, Bytes, pixels.GetPixels(0, top));
        store(RowLength, 0);
        TellSkia();
    }

    public SKImage Finish(uint texture, int width, int height, int levels)
    {
        using var onCard = new GRBackendTexture(width, height, levels > 1, new GRGlTextureInfo(Flat, texture, Rgba8));
        // Skia adopts the texture and deletes it with the image, so Drop must not follow.
        // Disposing onCard frees only the description.
        return SKImage.FromAdoptedTexture(skia, onCard, GRSurfaceOrigin.TopLeft, SKColorType.Rgba8888, SKAlphaType.Premul);
    }

    public void Drop(uint texture) => delete(1, &texture);

    /// <summary>
    /// Makes Skia set these kinds of state anew instead of relying on what it remembers. A call
    /// added here that changes another kind needs its flag too.
    /// </summary>
    private void TellSkia() => skia.ResetContext(GRGlBackendState.TextureBinding | GRGlBackendState.PixelStore | GRGlBackendState.Misc);
}
