using System.Numerics;
using SkiaSharp;

namespace Emberwild.Engine;

/// <summary>A flat transformation: (x, y) goes to (A x + C y + X, B x + D y + Y).</summary>
public readonly struct Affine(float a, float b, float c, float d, float x, float y)
{
    public readonly float A = a, B = b, C = c, D = d, X = x, Y = y;

    public static readonly Affine Identity = new(1, 0, 0, 1, 0, 0);

    public static Affine Move(float x, float y) => new(1, 0, 0, 1, x, y);
    public static Affine Zoom(float x, float y) => new(x, 0, 0, y, 0, 0);

    /// <summary>Scales first, then turns by degrees (clockwise where y grows downwards), then moves.</summary>
    public static Affine Of(float x, float y, float degrees, float scaleX, float scaleY)
    {
        if (degrees == 0) return new(scaleX, 0, 0, scaleY, x, y);
        var (sin, cos) = MathF.SinCos(degrees * (MathF.PI / 180));
        return new(cos * scaleX, sin * scaleX, -sin * scaleY, cos * scaleY, x, y);
    }

    /// <summary>First <paramref name="inner"/>, then <paramref name="outer"/>.</summary>
    public static Affine operator *(in Affine outer, in Affine inner) => new(
        outer.A * inner.A + outer.C * inner.B, outer.B * inner.A + outer.D * inner.B,
        outer.A * inner.C + outer.C * inner.D, outer.B * inner.C + outer.D * inner.D,
        outer.A * inner.X + outer.C * inner.Y + outer.X, outer.B * inner.X + outer.D * inner.Y + outer.Y);

    public Vector2 Apply(Vector2 p) => new(A * p.X + C * p.Y + X, B * p.X + D * p.Y + Y);

    public bool TryInvert(out Affine inverse)
    {
        float det = A * D - B * C;
        if (det == 0 || !float.IsFinite(det)) { inverse = Identity; return false; }
        float a = D / det, b = -B / det, c = -C / det, d = A / det;
        inverse = new(a, b, c, d, -(a * X + c * Y), -(b * X + d * Y));
        return true;
    }

    public SKMatrix ToSkia() => new(A, C, X, B, D, Y, 0, 0, 1);
}
