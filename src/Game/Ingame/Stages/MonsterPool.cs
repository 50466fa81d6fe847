/*
 * Lends out monster nodes: a popped one is placed at the given point and switched on, a pushed one
 * is switched off.
 */
using System.Numerics;

namespace Emberwild.Game;

/// <summary>Monsters that wait to come as anybody of their kind.</summary>
public sealed class MonsterPool : ObjectPool<MonsterPool, MonsterPoolObject, Vector2>;

public sealed class MonsterPoolObject : PoolObject<MonsterPool, MonsterPoolObject, Vector2>
{
    public MonsterBehaviour monsterBh { get; private set; } = null!;

    public override void Setup()
    {
        monsterBh = Instance.Get<MonsterBehaviour>()!;
        // The monster gives itself back to the pool through this delegate.
        monsterBh.ReturnToPool = ReturnToPool;
    }

    public override void OnPopped(Vector2 at) => (Instance.Position, Instance.Active) = (at, true);
    public override void OnPushed() => Instance.Active = false;
}
