using System.Numerics;

namespace Emberwild.Game;

/// <summary>Directions and curves for shots and motions.</summary>
public static class CurveMath
{
    private const float RadiansOfDegree = MathF.PI / 180;

    public static Vector2 AngleToDirection(float degrees) => RadiansToDirection(degrees * RadiansOfDegree);

    public static Vector2 RadiansToDirection(float radians) => new(MathF.Cos(radians), MathF.Sin(radians));

    public static Vector2 PointOnCircle(Vector2 centre, float degrees, float radius) => centre + radius * AngleToDirection(degrees);

    /// <summary>The value after so many of all steps.</summary>
    public static float LerpByStep(float from, float to, int step, int total) =>
        step > total ? to : step <= 0 ? from : from + (to - from) * step / total;

    /// <summary><paramref name="t"/> goes from 0 to 1 but isn't held there.</summary>
    public static Vector2 CubicBezier(Vector2 p0, Vector2 p1, Vector2 p2, Vector2 p3, float t)
    {
        float s = 1 - t;
        return s * s * s * p0 + 3 * s * s * t * p1 + 3 * s * t * t * p2 + t * t * t * p3;
    }
}
