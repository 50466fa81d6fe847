/*
 * Holds what the ways of drawing sprites share: the canvas of the current frame, the matrix it
 * came with, and colour filters kept from one draw to the next. Begin sets canvas and origin, Draw
 * may hold sprites back until Flush, and End flushes before it lets the canvas go, so drawing
 * belongs between Begin and End.
 */
using SkiaSharp;

namespace Emberwild.Engine;

/// <summary>One way of bringing sprites onto a canvas.</summary>
internal abstract class SpriteBatch : IDisposable
{
    /// <summary>From light to slate.</summary>
    protected static readonly SKColorFilter Shadows = SKColorFilter.CreateColorMatrix(
        [0.12f, 0.24f, 0.06f, 0, 0.02f, 0.12f, 0.26f, 0.07f, 0, 0.05f, 0.13f, 0.28f, 0.1f, 0, 0.09f, 0, 0, 0, 1, 0]);

    private readonly Dictionary<uint, SKColorFilter> multipliers = [];

    protected SKCanvas? Canvas { get; private set; }

    /// <summary>What the canvas did to its pixels before the painter came.</summary>
    protected Affine Origin { get; private set; }

    public virtual void Begin(SKCanvas canvas, in Affine origin) => (Canvas, Origin) = (canvas, origin);

    public virtual void End()
    {
        Flush();
        Canvas = null;
    }

    public abstract void Draw(Sheet sheet, ReadOnlySpan<Sprite> sprites, in Affine matrix, float opacity, bool glow);
    public abstract void Flush();
    public abstract void Dispose();

    /// <summary>
    /// Clamps, then rounds to the nearest step: 0.5 gives 127.5 + 0.5, cut to 128, and 1.2 gives
    /// 255.
    /// </summary>
    public static byte Byte(float share) => (byte)(Math.Clamp(share, 0, 1) * 255 + 0.5f);

    /// <summary>
    /// The alpha bits are filled in before comparing, so a half transparent white counts as white
    /// too.
    /// </summary>
    protected static bool IsWhite(SKColor colour) => ((uint)colour | 0xFF000000) == 0xFFFFFFFF;

    /// <summary>Multiplies with a colour, its alpha aside.</summary>
    protected SKColorFilter? Multiplier(SKColor colour) => IsWhite(colour) ? null : Filter(multipliers, colour.WithAlpha(255), SKBlendMode.Modulate);

    protected static SKColorFilter Filter(Dictionary<uint, SKColorFilter> known, SKColor colour, SKBlendMode mode)
    {
        if (known.TryGetValue((uint)colour, out var filter)) return filter;
        // A full dictionary is emptied whole and its filters disposed. It owns them, so callers
        // must not dispose what they get.
        if (known.Count >= 512) Clear(known);
        return known[(uint)colour] = SKColorFilter.CreateBlendMode(colour, mode);
    }

    protected static void Clear(Dictionary<uint, SKColorFilter> known)
    {
        foreach (var filter in known.Values) filter.Dispose();
        known.Clear();
    }

    protected void ClearFilters() => Clear(multipliers);
}
