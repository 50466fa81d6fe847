namespace Emberwild.Game;

/// <summary>What runs a scene.</summary>
public abstract class ZelmarScene : Component
{
    protected virtual void Init() { }

    protected sealed override void Wake() => Init();
}
