namespace Emberwild.Game;

/// <summary>A page or a tab about one side of a dragon or a lord. It tells whoever opened it when something has changed.</summary>
public abstract class UIDragonTabBase : ZelmarUI
{
    public PlayableCharacter? Character { get; set; }
    public Action<PlayableCharacter>? OnChangeCharacter { get; set; }

    /// <summary>Once, before it shows anybody.</summary>
    public virtual void Initialize() { }

    public virtual void SetInfo(PlayableCharacter character)
    {
        Character = character;
        Refresh();
    }

    public virtual void Refresh() { }
}
