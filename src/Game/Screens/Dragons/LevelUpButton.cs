namespace Emberwild.Game;

/// <summary>Buys levels for a dragon or a lord: one, one after the other while it is held, or up to a hundred at once.</summary>
public sealed class LevelUpButton : StepButton
{
    private readonly LevelUpScale scale = new();
    private PlayableCharacter? character;
    private int openLevels;

    public LevelUpButton() : base(T("DRAGON_LEVELUP"), "BuyLevel") => Add(scale);

    public PlayableCharacter? Character => character;

    /// <summary>It rose; the levels are bought already.</summary>
    public Action<PlayableCharacter>? OnChangeCharacter { get; set; }

    /// <summary>By how much its values rose, and whether that was a great step.</summary>
    public Action<StatBlock, bool>? Gained { get; set; }

    public void SetInfo(PlayableCharacter? shown)
    {
        character = shown;
        Refresh();
    }

    public override void Refresh()
    {
        if (character is null) return;
        var dragons = DragonsData.Instance;
        openLevels = Growth.GetLevelUpCount(character, Wanted);
        Verb = Wanted == 1 ? T("DRAGON_LEVELUP") : Words.From(() => $"({openLevels}) {LocalizeText.Translate("DRAGON_LEVELUP")}");
        if (dragons.IsMaxLevel(character)) SetMax(T("MAX_LV_WORD"));
        else if (character is Dragon && !dragons.ExistDragon(character.Id)) SetLock(T("UI/Common_NotOwned"));
        else if (openLevels > 0) SetCost(ECurrency.Gold, dragons.GoldForLevelUp100(character, openLevels));
        else if (character is Dragon) SetLock(T("NEED_ELITE_UP"));
        else SetLock(T("LOCK_OPEN_TOOLTIP", MiscellaneousData.Instance.CharacterLevelLimitInfo.highest_stage));
    }

    protected override PlayableCharacter? BuyStep()
    {
        if (character is null) return null;
        var (before, from) = (character.Stat, character.Lv);
        if (!Growth.LevelUp(character, Wanted)) return null;
        scale.Rise(IsHeld);
        // Each full hundred is a feast.
        Gained?.Invoke(character.Stat - before, character.Lv / Many > from / Many);
        Refresh();
        OnChangeCharacter?.Invoke(character);
        return character;
    }

    protected override void WhenLetGo() => scale.End();
}
