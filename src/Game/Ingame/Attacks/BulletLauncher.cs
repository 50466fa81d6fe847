/*
 * Fires volleys shot by shot from Update. When one is due, Update starts it through Volley or, if
 * BeginAttack is set, calls that instead, and then shots come only once Volley is called from
 * outside. The field next holds the number of the coming shot, or None between volleys, and GoOn
 * fires those that are due until the volley is complete. No new volley begins while one runs.
 */
using System.Numerics;

namespace Emberwild.Game;

/// <summary>Fires volleys of shots.</summary>
public sealed class BulletLauncher(LauncherInfo info) : Launcher(info), IUpdate
{
    private const int None = -1;

    private CharacterBehaviour? target;
    private int next = None;
    private double nextDue;
    private float pace;

    /// <summary>For those who shoot at a certain moment of a movement: asked to begin it whenever a volley is due.</summary>
    public Action? BeginAttack { get; set; }

    public void Update()
    {
        if (next != None) GoOn();
        else if (FireState && Now >= NextShotTime && GameSpeed > 0)
        {
            NextShotTime = Now + Gap;
            if (BeginAttack is not null) BeginAttack();
            else Volley();
        }
    }

    /// <summary>Fires the shots of a volley, from the next frame on. One after the other: a volley under way isn't disturbed.</summary>
    public void Volley()
    {
        if (next != None || GameSpeed <= 0) return;
        // Fixed for the whole volley: at a game speed of 2, an interval of 0.1 becomes 0.05
        // seconds.
        pace = 1 / GameSpeed;
        if (Info.TargetSearchTime == ETargetSearchTime.AtFirst) target = FindTarget();
        (next, nextDue) = (0, Now + Info.BulletCreateDelay * pace);
    }

    private void GoOn()
    {
        // A long frame fires several shots to catch up. The end is reached one interval after the
        // last shot, and FireCb comes only then.
        while (Now >= nextDue)
        {
            if (next == Info.BulletCount)
            {
                next = None;
                FireCb?.Invoke();
                return;
            }
            CreateBullet(next++);
            nextDue += Info.BulletInterval * pace;
        }
    }

    private void CreateBullet(int i)
    {
        if (Info.MakesSparks && OwnerBh.View is null) return;
        if (Info.TargetSearchTime == ETargetSearchTime.EachSpawn && Info.BulletMovement != EBulletMovement.Homing) target = FindTarget();
        float degrees = Info.BulletDegreeList.Length > 0
            ? Info.BulletDegreeList[i % Info.BulletDegreeList.Length]
            : Info.BulletDegree + Info.BulletDegreeInterval * i;
        Vector2 offset = Info.BulletOffsetList.Length > 0 ? Info.BulletOffsetList[i % Info.BulletOffsetList.Length] : Info.BulletOffset;
        Vector2 force = CurveMath.AngleToDirection(degrees);
        var bullet = Fire(Origin + offset, OwnerBh.IsMonster ? -force : force);
        if (Info.BulletMovement == EBulletMovement.Bezier) bullet.Arch(degrees);
        // Earlier shots wait longer, so that all turn at once: of three shots 0.1 seconds apart,
        // the waits are 0.3, 0.2 and 0.1.
        if (Info.BulletMovement == EBulletMovement.Homing)
            bullet.Home(target, Info.HomingTogether ? Info.BulletInterval * pace * (Info.BulletCount - i) : 0);
        // After Arch, which changes Force, as the effect is turned to it.
        bullet.Dress();
        bullet.Derive(LauncherBulletPool);
    }

    protected override void Switched(bool on)
    {
        // Cuts off a volley under way, without FireCb.
        if (!on) (next, target) = (None, null);
    }
}
