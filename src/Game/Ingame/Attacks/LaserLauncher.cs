/*
 * Runs a beam in phases and fires the shots that do its damage. FixedUpdate counts the start
 * delay, then the phases, and keeps the target of a homing beam; Update reads that state, fires
 * when a shot is due and draws the beam to End. A homing beam without a target neither shows nor
 * fires, though its phases run on. Switched sets the phases, the delay and the target back
 * whenever firing begins or ends.
 */
using System.Numerics;

namespace Emberwild.Game;

/// <summary>A beam that comes and goes. While it shines, invisible shots fly along it and do the harm.</summary>
public sealed class LaserLauncher(LauncherInfo info) : Launcher(info), IUpdate, IFixedUpdate
{
    private const float Reach = 50, UsualWidth = 0.5f;

    private CharacterBehaviour? target;
    private EffectView? beam;
    private bool shines = true;
    private float phaseTimer, createTimer;

    private bool Homing => Info.BulletMovement == EBulletMovement.Homing;
    private Vector2 FirePoint => Origin + Info.FirePoint;

    private Vector2 Direction
    {
        get
        {
            // A target exactly on the fire point gives no direction, so the fixed angle is used
            // then.
            if (target is not null && target.Position != FirePoint) return Vector2.Normalize(target.Position - FirePoint);
            return CurveMath.AngleToDirection(OwnerBh.IsMonster ? Info.FireDegree + 180 : Info.FireDegree);
        }
    }

    /// <summary>On for a while, then off for a while. A duration of -1 lasts for ever.</summary>
    public void FixedUpdate()
    {
        if (!FireState || GameSpeed == 0) return;
        if (createTimer < Info.LaserCreateDelay)
        {
            // The delay passes in clock time; unlike the phases it isn't divided by the game
            // speed.
            createTimer += Clock.StepSeconds;
            return;
        }
        phaseTimer += Clock.StepSeconds;
        float phase = (shines ? Info.LaserDuration : Info.LaserShotGap) / GameSpeed;
        // -1 stays negative after the division. A gap of -1 switches the beam on again in the next
        // step, so it hardly goes out.
        if (phase < 0) shines = true;
        else if (phaseTimer > phase)
        {
            shines = !shines;
            phaseTimer -= phase;
            // Forgotten, so that a homing beam chooses anew, through Aim in this same step.
            target = null;
        }
        if (Homing) Aim();
    }

    /// <summary>Follows one until it falls or is too far away.</summary>
    private void Aim()
    {
        if (target is { Dead: false } && target.Exists() && InReach(target)) return;
        target = FindTarget();
        if (target is not null && !InReach(target)) target = null;
    }

    private bool InReach(CharacterBehaviour one) => Vector2.Distance(one.Position, FirePoint) <= Reach;

    public void Update()
    {
        bool on = FireState && shines && createTimer >= Info.LaserCreateDelay && (!Homing || target is not null);
        if (on && GameSpeed > 0 && Now >= NextShotTime)
        {
            NextShotTime = Now + Gap;
            Shoot();
            FireCb?.Invoke();
        }
        Show(on);
    }

    private void Shoot()
    {
        if (Info.HitsNobody) return;
        var bullet = Fire(FirePoint, Direction);
        // Such a shot is moved onto the target at each step; others fly along the beam at their
        // own speed.
        if (Homing && !OwnerBh.IsMonster) bullet.Target = target;
    }

    private void Show(bool on)
    {
        if (beam is not null) beam.Active = on;
        if (!on || OwnerBh.View is null) return;
        if (beam is null)
        {
            beam = new EffectView(Info.LaserTemplate)
            {
                Palette = BattleFieldConst.Palette(OwnerBh.Attr), Zoom = Info.LaserWidth / UsualWidth, Silent = Info.Silent,
            };
            Node.Children.Add(beam);
        }
        beam.Position = Info.FirePoint;
        beam.PointAt(End() - Origin);
    }

    private Vector2 End()
    {
        if (target is not null) return target.Position;
        // Nothing stops such a beam, so it has its full length; others end where the cast meets
        // the other side.
        if (Info.Penetration || Info.HitsNobody) return FirePoint + Direction * Reach;
        string tag = OwnerBh.IsMonster ? CharacterBehaviour.DragonTag : CharacterBehaviour.MonsterTag;
        return World.Collisions.Cast(FirePoint, Direction, Reach, tag).Point;
    }

    protected override void Switched(bool on)
    {
        (shines, target, phaseTimer, createTimer) = (true, null, 0, 0);
        if (!on && beam is not null) beam.Active = false;
    }
}
