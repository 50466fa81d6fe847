namespace Emberwild.Game;

/// <summary>The nodes of a scene that hold pooled things. They bear these names.</summary>
public enum EPoolParent
{
    PoolingObject, CommonBulletPool, BossBulletPool, DragonBulletPool, VFXPool, CharacterUIPool,
    DamageTextPool, CurrencyPool, TutoDropPool, DropEventPool, RaidStageBulletPool,
}
