/*
 * Readies a number's node on its way out of the pool, where a field position becomes one of the
 * overlay, and empties it on its way back.
 */
using System.Numerics;

namespace Emberwild.Game;

/// <summary>Numbers that are ready to be shown.</summary>
public sealed class DamageTextPool : ObjectPool<DamageTextPool, DamageTextPoolObject, Vector2>;

public sealed class DamageTextPoolObject : PoolObject<DamageTextPool, DamageTextPoolObject, Vector2>
{
    public DamageText Text => (DamageText)Instance;

    public override void OnPopped(Vector2 at) => (Instance.Position, Instance.Active) = (FieldOverlay.Place(at), true);

    public override void OnPushed()
    {
        Instance.Active = false;
        // A word left here would be drawn in place of the digits when the text is next used for an
        // amount.
        Text.Clear();
    }
}
