/*
 * Ties an icon's Active flag to its place in the pool: popping switches its node on, pushing it
 * back switches it off again.
 */
namespace Emberwild.Game;

/// <summary>Icons that are ready to fly.</summary>
public sealed class RollingCurrencyPool : ObjectPool<RollingCurrencyPool, RollingCurrencyPoolObject>;

public sealed class RollingCurrencyPoolObject : PoolObject<RollingCurrencyPool, RollingCurrencyPoolObject>
{
    public RollingCurrency Icon => (RollingCurrency)Instance;

    public override void OnPopped() => Instance.Active = true;
    public override void OnPushed() => Instance.Active = false;
}
