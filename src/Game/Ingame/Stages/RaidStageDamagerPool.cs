/*
 * Lends out beam nodes, placed and switched on when popped and switched off when pushed; the
 * caller must still call Fire.
 */
using System.Numerics;

namespace Emberwild.Game;

/// <summary>Beams that are ready to be sent.</summary>
public sealed class RaidStageDamagerPool : ObjectPool<RaidStageDamagerPool, RaidStageDamager, Vector2>;

public sealed class RaidStageDamager : PoolObject<RaidStageDamagerPool, RaidStageDamager, Vector2>
{
    public RaidStageDamage RaidStageDamage { get; private set; } = null!;

    public override void Setup()
    {
        RaidStageDamage = Instance.Get<RaidStageDamage>()!;
        // The way back: EndDamager returns the beam to the pool through this link.
        RaidStageDamage.PoolObject = this;
    }

    public override void OnPopped(Vector2 at) => (Instance.Position, Instance.Active) = (at, true);
    public override void OnPushed() => Instance.Active = false;
}
