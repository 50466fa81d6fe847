/*
 * Steers a shot towards a goal once its delay is over. UpdateBullet asks FindGoal where to go, has
 * Turn limit the change of direction, and moves the shot itself; when it returns false, Bullet
 * flies straight on. The goal is the target found or, with UseDefaultHomingTarget, the default
 * point once nobody is found.
 */
using System.Numerics;

namespace Emberwild.Game;

/// <summary>Turns a shot towards somebody, a little in each step, and more the longer it is on its way: nobody is too near to be hit.</summary>
internal sealed class BulletComponentHoming
{
    private CharacterBehaviour? target;
    private float delay, offTime;
    private bool toDefault;

    public bool IsActive { get; set; }

    /// <param name="togetherDelay">What the shot waits for those of its volley that come later.</param>
    public void Start(Bullet bullet, CharacterBehaviour? first, float togetherDelay)
    {
        var info = bullet.Info;
        (target, toDefault, IsActive) = (first, false, true);
        delay = info.HomingDelay + togetherDelay;
        // Shifted along with the delay, so the homing lasts as long as without waiting; 0 or less
        // sets no end.
        offTime = info.HomingOffTime > 0 ? info.HomingOffTime + togetherDelay : info.HomingOffTime;
    }

    /// <summary>True when it moved the shot.</summary>
    public bool UpdateBullet(Bullet bullet, float seconds)
    {
        if (!IsActive) return false;
        if (offTime > 0 && bullet.ElapsedTime > offTime) return IsActive = false;
        if (bullet.ElapsedTime < delay) return false;
        var info = bullet.Info;
        bullet.Accel = info.HomingAccel;
        if (FindGoal(bullet) is not { } goal) return false;
        float homed = bullet.ElapsedTime - delay;
        // With an angle of 5 it may turn 5 degrees a step at the start, 10 after half a second and
        // 25 after one.
        bullet.Force = Turn(bullet.Force, goal - bullet.Position, Math.Min(180, info.BulletRotateAngle * (1 + 4 * homed * homed)));
        bullet.Position += bullet.Force * ((info.BulletSpeed + homed * info.HomingAccel) * seconds);
        return true;
    }

    private Vector2? FindGoal(Bullet bullet)
    {
        var info = bullet.Info;
        var fallback = ActorsData.Instance.DefaultHomingTarget;
        if (!toDefault)
        {
            // A lost target is replaced only if UseDefaultHomingTarget is set; otherwise homing
            // ends for the rest of the flight.
            if (target is { Dead: true } || target is not null && !target.Exists())
            {
                target = null;
                IsActive = info.UseDefaultHomingTarget;
                if (!IsActive) return null;
            }
            if (target is null || info.TargetSearchTime == ETargetSearchTime.RealTime)
                target = bullet.OwnerBh.RefGameManager.RefTargetManager.FindBulletTarget(info, bullet.OwnerBh);
            if (target is not null) return target.Position;
            toDefault = info.UseDefaultHomingTarget;
        }
        // The default point counts only until the shot has passed it to the right. Without it
        // homing stays active and looks again in the next step.
        IsActive = !toDefault || bullet.Position.X <= fallback.X;
        return toDefault && IsActive ? fallback : null;
    }

    private static Vector2 Turn(Vector2 force, Vector2 way, float mostDegrees)
    {
        if (way == Vector2.Zero) return force;
        Vector2 turnLeft = CurveMath.AngleToDirection(mostDegrees);
        way = Vector2.Normalize(way);
        // Within the limit it takes the way directly, or it would swing past it.
        if (Vector2.Dot(force, way) > turnLeft.X) return way;
        Vector2 left = new(force.X * turnLeft.X - force.Y * turnLeft.Y, force.X * turnLeft.Y + force.Y * turnLeft.X);
        Vector2 right = new(force.X * turnLeft.X + force.Y * turnLeft.Y, force.Y * turnLeft.X - force.X * turnLeft.Y);
        return Vector2.Normalize(Vector2.Dot(left, way) >= Vector2.Dot(right, way) ? left : right);
    }
}
