using System.Numerics;

namespace Emberwild.Game;

/// <summary>Something that somebody shoots with. Lies at the muzzle of its owner, or on a shot of it.</summary>
public abstract class Launcher(LauncherInfo info) : Component
{
    private bool inValidFire;

    public LauncherInfo Info { get; set; } = info;
    public CharacterBehaviour OwnerBh { get; private set; } = null!;
    public BulletPool LauncherBulletPool { get; private set; } = null!;

    /// <summary>After every volley.</summary>
    public Action? FireCb { get; set; }

    public bool FireState { get; private set; }

    /// <summary>Can't be fired at present.</summary>
    public bool InValidFire
    {
        get => inValidFire;
        set
        {
            if (value) SetFireState(false);
            inValidFire = value;
        }
    }

    /// <summary>When the next volley is due, on the world's clock.</summary>
    protected double NextShotTime { get; set; }

    protected Vector2 Origin => Node.Parent!.Position + Node.Position;
    protected double Now => World.Clock.Now;
    protected float GameSpeed => OwnerBh.RefGameManager.GameSpeed;

    /// <summary>Seconds from one volley to the next.</summary>
    protected float Gap => Info.ShotSpawnGap * OwnerBh.BuffStatusRate.AspdRate / GameSpeed;

    public static Launcher Make(LauncherInfo info) => info.Kind switch
    {
        ELauncherKind.Laser => new LaserLauncher(info),
        ELauncherKind.Breath => new BreathLauncher(info),
        _ => new BulletLauncher(info),
    };

    public void SetOwner(CharacterBehaviour owner, BulletPool pool) => (OwnerBh, LauncherBulletPool) = (owner, pool);

    public void SetFireState(bool on)
    {
        if (InValidFire || on == FireState) return;
        FireState = on;
        NextShotTime = Now;
        Switched(on);
    }

    /// <summary>Firing began or ended.</summary>
    protected virtual void Switched(bool on) { }

    public virtual float GetDamage() => OwnerBh.Atk;

    protected CharacterBehaviour? FindTarget() => OwnerBh.RefGameManager.RefTargetManager.FindBulletTarget(Info, OwnerBh);

    protected Bullet Fire(Vector2 from, Vector2 force)
    {
        var pool = Info.MakesSparks ? BulletPools.Instance.Sparks : LauncherBulletPool;
        var bullet = pool.Pop(from).Bullet;
        bullet.Fire(this, force);
        return bullet;
    }

    protected override void WhenDisabled() => SetFireState(false);
}
