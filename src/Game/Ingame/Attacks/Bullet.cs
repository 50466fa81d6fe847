/*
 * Flies one shot from a pool, from firing to its return. Fire copies the launcher's values and
 * clears what the last flight left, so it must come before Home, Arch, Dress and Derive. After
 * that UpdateBullet moves it once a step: the arch goes first, then homing, then straight flight.
 * Meet, called by the collider, deals the damage and ends the flight of a shot that doesn't
 * penetrate. The node, its effect and its derived launcher are kept for the next flight.
 */
using System.Numerics;

namespace Emberwild.Game;

/// <summary>A shot on its way. It hits only inside the field that everybody sees, however large the window is.</summary>
public sealed class Bullet : Component
{
    /// <summary>How far it flies beyond the edges of the field, in shares of half its size.</summary>
    private const float Beyond = 1.6f;

    private const float FadeSeconds = 0.15f;

    /// <summary>What a dragon throws passes behind the others until here, or it would hide their faces.</summary>
    private const float BeforeDragons = 0;

    public static readonly Template Template = new("Bullet", static () =>
    {
        var bullet = new Bullet();
        return new Node { Components = { bullet.RefCollider, bullet } };
    });

    private readonly BulletComponentHoming homing = new();
    private readonly BulletComponentBezier bezier = new();
    private Launcher? derived;
    private float lastMultipleHitTime;
    private int hitCount;

    private Bullet() => RefCollider = new Collider { Enabled = false, Met = Meet };

    public Collider RefCollider { get; }
    public PooledBullet PoolObject { get; internal set; } = null!;
    public LauncherInfo Info { get; private set; } = null!;
    public CharacterBehaviour OwnerBh { get; private set; } = null!;

    /// <summary>What its owner was able to do when it was fired.</summary>
    public float Damage { get; private set; }

    /// <summary>The direction it flies in.</summary>
    public Vector2 Force { get; set; }
    public float Speed { get; private set; }
    public float Accel { get; set; }
    public float ElapsedTime { get; private set; }
    public bool Penetration { get; private set; }

    /// <summary>The one whom a beam points at: it is there at once and hits nobody else.</summary>
    public CharacterBehaviour? Target { get; set; }

    public Vector2 Position { get => Node.Position; set => Node.Position = value; }

    internal EffectView? Look { get; private set; }

    private bool IsInField => MathF.Abs(Position.X) < Field.HalfWidth && MathF.Abs(Position.Y) < Field.HalfHeight;
    /// <summary>
    /// Measured from the middle, so with a half width of 10 a shot is given up at 16, which is 6
    /// past the edge.
    /// </summary>
    private bool IsNear => MathF.Abs(Position.X) < Beyond * Field.HalfWidth && MathF.Abs(Position.Y) < Beyond * Field.HalfHeight;

    internal void Fire(Launcher launcher, Vector2 force)
    {
        (Info, OwnerBh, Damage, Force, Target) = (launcher.Info, launcher.OwnerBh, launcher.GetDamage(), force, null);
        (Speed, Accel, Penetration) = (Info.BulletSpeed, Info.BulletAccel, Info.Penetration);
        (ElapsedTime, lastMultipleHitTime, hitCount) = (0, 0, 0);
        homing.IsActive = bezier.IsActive = false;
        RefCollider.Radius = Info.BulletColliderSize;
        // Shots look for the other side only: those of a monster for dragons, the rest for
        // monsters.
        RefCollider.Seeks = Info.HitsNobody ? "" : OwnerBh.IsMonster ? CharacterBehaviour.DragonTag : CharacterBehaviour.MonsterTag;
        (Node.Scale, Node.Opacity) = (Vector2.One, 1);
    }

    internal void Home(CharacterBehaviour? target, float togetherDelay) => homing.Start(this, target, togetherDelay);
    internal void Arch(float degrees) => bezier.Calculate(this, degrees);

    /// <summary>Shows it, if the fight is shown.</summary>
    internal void Dress()
    {
        if (OwnerBh.View is null || Info.BulletVFXPrefab.Length == 0) return;
        if (Look is null) Node.Children.Add(Look = new EffectView("") { Active = false });
        (Look.Effect, Look.Palette, Look.Zoom, Look.Silent) = (Info.BulletVFXPrefab, BattleFieldConst.Palette(OwnerBh.Attr), Info.BulletResScale, Info.Silent);
        // Turned before it is switched on, so that it doesn't appear at the angle of its last
        // flight.
        LookAhead();
        Look.Active = true;
    }

    /// <summary>Lets it shoot by itself, if it does.</summary>
    internal void Derive(BulletPool pool)
    {
        if (Info.DerivedBulletLauncherPrefab is not { } info) return;
        // Made at the first need and kept; later flights only replace its Info, owner and pool.
        if (derived is null) Node.Children.Add(new Node("Derived") { Components = { (derived = new BulletLauncher(info)) } });
        derived.Info = info;
        derived.SetOwner(OwnerBh, pool);
        derived.SetFireState(true);
    }

    public void UpdateBullet(float seconds)
    {
        ElapsedTime += seconds;
        if (!IsNear || IsOver)
        {
            ReturnToPool();
            return;
        }
        if (!Info.HitsNobody) RefCollider.Enabled = IsInField;
        if (Penetration) Penetrate();
        // The factor applies per step, not per second: a value of 10 makes it 1.01 times as large
        // each time.
        if (Info.BulletScaleUpSpeed != 0) Grow(1 + Info.BulletScaleUpSpeed / 1000);
        // Fades out over the last 0.15 seconds: with a destroy time of 2, it is at half opacity at
        // 1.925. Past 2 the check above has already taken it away.
        if (Info.BulletDestroyTime > 0) Node.Opacity = Math.Min(1, (Info.BulletDestroyTime - ElapsedTime) / FadeSeconds);
        // The first two return false when they didn't move the shot, so exactly one of the three
        // moves it.
        if (!bezier.UpdateBullet(this) && !homing.UpdateBullet(this, seconds)) FlyOn(seconds);
        if (Look is { Active: true }) LookAhead();
    }

    /// <summary>
    /// Three ends: its time is up, it has hit often enough, or the one it points at is gone. A time
    /// or count of 0 or less sets no limit.
    /// </summary>
    private bool IsOver => Info.BulletDestroyTime > 0 && ElapsedTime > Info.BulletDestroyTime
        || Info.BulletDestroyCount >= 1 && hitCount >= Info.BulletDestroyCount
        || Target is not null && (Target.Dead || !Target.Exists());

    private void Penetrate()
    {
        if (Info.PenetrationOffTime != -1 && ElapsedTime > Info.PenetrationOffTime) Penetration = false;
        if (!Info.MultipleHit || ElapsedTime - lastMultipleHitTime <= Info.MultipleHitInterval) return;
        // Off and on again: whoever is inside is met anew.
        lastMultipleHitTime = ElapsedTime + Info.MultipleHitInterval;
        RefCollider.Enabled = false;
        RefCollider.Enabled = IsInField;
        // Takes back the slowing that Meet applied at each hit.
        Speed = Info.BulletSpeed;
    }

    private void Grow(float factor)
    {
        Node.Scale *= factor;
        RefCollider.Radius *= factor;
    }

    private void FlyOn(float seconds)
    {
        if (Target is not null)
        {
            Position = Target.Position;
            return;
        }
        // Acceleration is counted from the time flown and Speed stays untouched: 50 with an Accel
        // of 20, half a second after the delay, gives 60 before the limits.
        float speed = Speed;
        if (Accel != 0 && ElapsedTime > Info.BulletAccelDelay)
        {
            speed += Accel * (ElapsedTime - Info.BulletAccelDelay);
            if (Info.BulletHighestSpeed != 0) speed = Math.Min(speed, Info.BulletHighestSpeed);
            if (Info.BulletLowestSpeed != 0) speed = Math.Max(speed, Info.BulletLowestSpeed);
        }
        Position += Force * (speed * seconds);
    }

    private void LookAhead()
    {
        Look!.Rotation = MathF.Atan2(Force.Y, Force.X) * (180 / MathF.PI);
        Look.Behind = !OwnerBh.IsMonster && Position.X < BeforeDragons;
    }

    private void Meet(Collider other)
    {
        // Colliders without a character are ignored, and so is everybody but Target when there is
        // one.
        if (other.Node.Get<CharacterBehaviour>() is not { } victim || Target is not null && victim != Target) return;
        var point = other.ClosestTo(Position);
        victim.RefDamageable.TakeDamage(this, point);
        OwnerBh.View?.Trigger(Info.HitEffect(OwnerBh.Attr), point, OwnerBh.Attr, victim);
        hitCount++;
        if (!Penetration) ReturnToPool();
        else if (Info.MultipleHit) Speed *= Info.MultipleHitSpeedRate;
    }

    public void ReturnToPool()
    {
        Target = null;
        // A second call does nothing, for instance when a hit has already ended the flight.
        if (!PoolObject.InPool) PoolObject.ReturnToPool();
    }

    protected override void WhenDisabled()
    {
        RefCollider.Enabled = false;
        if (Look is not null) Look.Active = false;
    }
}
