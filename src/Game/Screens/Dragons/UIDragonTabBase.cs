namespace Emberwild.Game;

/// <summary>A page about one side of a dragon or a lord. It tells whoever opened it when something has changed.</summary>
public abstract class UIDragonTabBase : ZelmarUI
{
    public PlayableCharacter? Character { get; private set; }
    private Action<PlayableCharacter>? onChangeCharacter;

    /// <param name="changed">hears of everything that is changed there</param>
    public static void Open(Template template, PlayableCharacter shown, Action<PlayableCharacter> changed)
    {
        if (UIManager.Open<UIDragonTabBase>(template, underTopbar: true) is not { } page) return;
        page.onChangeCharacter = changed;
        page.SetInfo(shown);
    }

    /// <summary>A stranger's page becomes that of the player's own dragon when he hatches meanwhile.</summary>
    public sealed override void OnPreStart() => Repeat(0.5f, () => { if (DragonsData.Instance.HatchedSince(Character) is { } own) SetInfo(own); });

    protected virtual void SetInfo(PlayableCharacter character)
    {
        Character = character;
        Refresh();
        UIManager.Instance.ShowPurses();
    }

    protected abstract void Refresh();

    /// <summary>This page and those below show what has become of it.</summary>
    protected void Changed()
    {
        Refresh();
        UIManager.Instance.ShowPurses();
        onChangeCharacter?.Invoke(Character!);
    }

    /// <summary>A great step: once it is saved, there is a feast.</summary>
    protected void Celebrate(ESummonSubInfoType step)
    {
        Changed();
        UIManager.WhenSaved(() => UIManager.Open<UISummonResult>(UISummonResult.Template)?.SetInfo(ESummonResultType.Dragon, Character, step));
    }
}
