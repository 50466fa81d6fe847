namespace Emberwild.Game;

/// <summary>Raises a dragon or a lord: by a level, by one after the other while it is held, or by up to a hundred at once. 532 x 144.</summary>
public sealed partial class LevelUpBtnUI : Picture
{
    /// <summary>As many levels as can be bought at once. Reaching a multiple of it is a feast.</summary>
    private const int Many = 100;

    private PlayableCharacter? character;
    private int wanted = 1;
    private bool refused;

    /// <summary>It rose; the levels are bought already.</summary>
    public Action<PlayableCharacter>? OnChangeCharacter { get; set; }

    /// <summary>By how much its values rose, and whether that was a great step.</summary>
    public Action<StatBlock, bool>? Gained { get; set; }

    public void SetInfo(PlayableCharacter shown)
    {
        character = shown;
        Refresh();
    }

    private void SelectMode(int mode)
    {
        wanted = mode == 0 ? 1 : Many;
        Refresh();
    }

    private void Refresh()
    {
        if (character is null) return;
        var dragons = DragonsData.Instance;
        int open = Growth.LevelsOpen(character, wanted), most = character is Dragon ? dragons.GetLimitLv(character) : MiscellaneousData.Instance.CharacterLevelLimitInfo.lv;
        level.Text = $"{character.Lv}";
        limit.Words = T("UI/DragonManagement_LevelLimit", most);
        spares.Words = Words.From(() => $"{LocalizeText.Translate("UI/DragonManagement_Spares")}  {character.Stack}");
        grade.Sprite = character.IconEvol;
        button.Verb = wanted == 1 ? T("DRAGON_LEVELUP") : Words.From(() => $"({open}) {LocalizeText.Translate("DRAGON_LEVELUP")}");
        if (dragons.IsMaxLevel(character)) button.SetMax(T("MAX_LV_WORD"));
        else if (!IsOwned) button.SetLock(T("UI/Common_NotOwned"));
        else if (open > 0) button.SetCost(ECurrency.Gold, dragons.GoldForLevelUp100(character, open));
        else if (character is Dragon) button.SetLock(T("NEED_ELITE_UP"));
        else button.SetLock(T("LOCK_OPEN_TOOLTIP", MiscellaneousData.Instance.CharacterLevelLimitInfo.highest_stage));
    }

    private bool IsOwned => character is not Dragon || DragonsData.Instance.ExistDragon(character.Id);

    private void OnClickLevelup()
    {
        if (HandleBtnLevelUp()) HandleBtnLevelUpFinish();
        else AudioController.Instance.PlayClickButton();
    }

    /// <summary>Says once why it doesn't go on.</summary>
    private void LevelUpWhileHeld() => refused = refused || !HandleBtnLevelUp();

    private bool HandleBtnLevelUp()
    {
        if (character is null) return false;
        var (before, from) = (character.Stat, character.Lv);
        if (!Growth.LevelUp(character, wanted)) return false;
        AudioController.Instance.PlaySound(ESound.levelup);
        Gained?.Invoke(character.Stat - before, character.Lv / Many > from / Many);
        OnChangeCharacter?.Invoke(character);
        Refresh();
        return true;
    }

    private void HandleBtnLevelUpFinish()
    {
        refused = false;
        IRunningGame.Current?.ForceSave();
    }
}
