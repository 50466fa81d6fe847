namespace Emberwild.Game;

/// <summary>Status bars that are ready to be used. They show themselves when there is something to show.</summary>
public sealed class CharacterStatusUIPool : ObjectPool<CharacterStatusUIPool, CharacterStatusUIPoolObject>;

public sealed class CharacterStatusUIPoolObject : PoolObject<CharacterStatusUIPool, CharacterStatusUIPoolObject>
{
    public CharacterStatusUI Bar { get; private set; } = null!;

    public override void Setup()
    {
        Bar = Instance.Get<CharacterStatusUI>()!;
        Bar.PoolObject = this;
    }

    public override void OnPushed() => Instance.Active = false;
}
