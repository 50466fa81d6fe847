/*
 * Keeps shots for reuse and lists each living pool in BulletPools, whose UpdateBullets moves only
 * the shots of listed pools.
 */
using System.Numerics;

namespace Emberwild.Game;

/// <summary>Shots that are ready to be fired.</summary>
public sealed class BulletPool : ObjectPool<BulletPool, PooledBullet, Vector2>
{
    protected override void Wake()
    {
        BulletPools.Instance.All.Add(this);
        Initialize();
    }

    protected override void WhenDestroyed()
    {
        BulletPools.Instance.All.Remove(this);
        ClearPool();
    }
}

public sealed class PooledBullet : PoolObject<BulletPool, PooledBullet, Vector2>
{
    public Bullet Bullet { get; private set; } = null!;

    public override void Setup()
    {
        // Ties the shot to its pool entry, which Bullet.ReturnToPool needs.
        Bullet = Instance.Get<Bullet>()!;
        Bullet.PoolObject = this;
    }

    /// <summary>
    /// Placed before it is switched on, so that it doesn't start where it last ended.
    /// </summary>
    public override void OnPopped(Vector2 at) => (Instance.Position, Instance.Active) = (at, true);
    public override void OnPushed() => Instance.Active = false;
}
