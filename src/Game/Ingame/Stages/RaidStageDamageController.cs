/*
 * Launches pooled beams and drives those that are out. The pool and the beam's values are made at
 * the first MakeDamager; until then UpdateController and ForceRelease do nothing. WaveManager asks
 * for beams during a boss wave, and GameManager passes on the seconds of each frame.
 */
using System.Numerics;

namespace Emberwild.Game;

/// <summary>Sends beams across the field where the rules of a round say so.</summary>
public sealed class RaidStageDamageController : Component
{
    private const float Edge = 24, HighestBeam = 6;

    private RaidStageDamagerPool? pool;
    private RaidStageDamageInfo info = null!;

    public void MakeDamager()
    {
        if (pool is null) MakePool();
        // Each beam has its right end at x 24 and a random height between -6 and 6.
        pool!.Pop(new Vector2(Edge, World.Random.Range(-HighestBeam, HighestBeam))).RaidStageDamage.Fire(info);
    }

    private void MakePool()
    {
        var settings = ActorsData.Instance;
        info = RaidStageDamageInfo.From(settings.Settings(nameof(RaidStageDamage)));
        pool = new RaidStageDamagerPool
        {
            Template = RaidStageDamage.Template,
            PoolParent = EPoolParent.RaidStageBulletPool,
            InitialPoolCount = settings.Settings("Pools")[nameof(RaidStageDamage)].AsInt,
        };
        Node.Add(pool);
        pool.Initialize();
    }

    public void UpdateController(float seconds)
    {
        // Without a pool the comparison with null is false, so the loop doesn't start.
        for (int i = 0; i < pool?.Pool.Count; i++)
            if (!pool.Pool[i].InPool) pool.Pool[i].RaidStageDamage.UpdateDamager(seconds);
    }

    /// <summary>Ends all beams.</summary>
    public void ForceRelease()
    {
        for (int i = 0; i < pool?.Pool.Count; i++)
            if (!pool.Pool[i].InPool) pool.Pool[i].RaidStageDamage.EndDamager();
    }
}
