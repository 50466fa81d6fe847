namespace Emberwild.Game;

/// <summary>All shots of a fight.</summary>
public sealed class BulletPools : Singleton<BulletPools>
{
    private BulletPool? sparks;

    /// <summary>In the order in which they were made.</summary>
    public List<BulletPool> All { get; } = [];

    /// <summary>For what only the eye sees. Apart from the others, so that a fight goes the same way without it.</summary>
    public BulletPool Sparks
    {
        get
        {
            if (sparks.Exists()) return sparks;
            sparks = new BulletPool { Template = Bullet.Template, PoolParent = EPoolParent.CommonBulletPool };
            return World.Current.Root.FindBelow(nameof(EPoolParent.CommonBulletPool))!.Add(sparks);
        }
    }

    /// <summary>Moves every shot that flies by one step.</summary>
    public void UpdateBullets(float seconds)
    {
        for (int i = 0; i < All.Count; i++)
        {
            var pool = All[i].Pool;
            for (int j = 0; j < pool.Count; j++) if (!pool[j].InPool) Update(pool[j], seconds);
        }
    }

    /// <summary>One that can't fly on disappears.</summary>
    private static void Update(PooledBullet shot, float seconds)
    {
        try { shot.Bullet.UpdateBullet(seconds); }
        catch (Exception e)
        {
            World.Current.Log.Error($"A shot of {shot.Bullet.OwnerBh.CharData?.Code} failed", e);
            shot.ReturnToPool();
        }
    }

    /// <summary>Takes all shots out of the air.</summary>
    public void ReturnToPoolAll()
    {
        for (int i = 0; i < All.Count; i++)
            foreach (var shot in All[i].Pool) if (!shot.InPool) shot.ReturnToPool();
    }
}
