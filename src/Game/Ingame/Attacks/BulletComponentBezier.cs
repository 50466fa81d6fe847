/*
 * Moves a shot along a cubic curve: Calculate lays out its four points once, and UpdateBullet then
 * places the shot by its elapsed time until the end is reached.
 */
using System.Numerics;

namespace Emberwild.Game;

/// <summary>Throws a shot in an arch, from which it flies straight on.</summary>
internal sealed class BulletComponentBezier
{
    private Vector2 p0, p1, p2, p3;
    private float seconds;

    public bool IsActive { get; set; }

    public void Calculate(Bullet bullet, float degrees)
    {
        var info = bullet.Info;
        p0 = bullet.Position;
        p3 = CurveMath.PointOnCircle(p0, degrees, info.CurveDistance);
        // p1 and p2 lie at CurveHeight beside the chord, but the curve only comes three quarters
        // as far: 3 for a height of 4.
        Vector2 apex = CurveMath.PointOnCircle((p0 + p3) / 2, info.CurveBelow ? degrees - 90 : degrees + 90, info.CurveHeight);
        p1 = CurveMath.PointOnCircle(apex, degrees + 180, info.Curvature);
        p2 = CurveMath.PointOnCircle(apex, degrees, info.Curvature);
        // The straight distance counts, not the length of the curve: 10 at a speed of 50 takes 0.2
        // seconds.
        seconds = info.CurveDistance / info.BulletSpeed;
        bullet.Force = Vector2.Normalize(At(0.001f) - p0);
        IsActive = true;
    }

    /// <summary>True while it moves the shot.</summary>
    public bool UpdateBullet(Bullet bullet)
    {
        if (!IsActive) return false;
        float t = bullet.ElapsedTime / seconds;
        IsActive = t < 1;
        if (IsActive)
        {
            bullet.Force = Vector2.Normalize(At(t) - At(t - 0.001f));
            bullet.Position = At(t);
        }
        else
        {
            // The rest of the step is already flown straight.
            bullet.Force = Vector2.Normalize(p3 - At(0.999f));
            // 0.01 seconds past the end at a speed of 50 puts it 0.5 beyond p3.
            bullet.Position = p3 + bullet.Force * (bullet.Info.BulletSpeed * (bullet.ElapsedTime - seconds));
        }
        return true;
    }

    private Vector2 At(float t) => CurveMath.CubicBezier(p0, p1, p2, p3, t);
}
