using SkiaSharp;

namespace Emberwild.Engine;

/// <summary>
/// One piece of a sheet on the screen. The matrix takes the cell's own pixels, (0, 0) at its upper left corner,
/// to the place where it is drawn.
/// </summary>
public struct Sprite
{
    public Affine Matrix;
    public SKRect Cell;

    /// <summary>Multiplies the picture, alpha included. White draws it as it is.</summary>
    public SKColor Colour;

    /// <summary>Covers the picture's own colours; its alpha is the amount. Empty for none.</summary>
    public SKColor Tint;

    /// <summary>As a tint: takes the colours away and leaves a still shadow, with its lines.</summary>
    public static readonly SKColor Shadow = new(24, 34, 50);
}
