namespace Emberwild.Game;

/// <summary>
/// Whom the player has chosen on the field: what is on it now, its next level, and the way to its page. Beside it the button
/// that has all of them give everything.
/// </summary>
public sealed partial class SelectDragonInfoUI : Panel
{
    private const int Few = 3;
    private const float EffectSeconds = 1, EffectWay = 50, RefreshSeconds = 0.25f, LightSeconds = 1;

    private CharacterBehaviour? shown;
    private Tween? refreshing;
    private double brightUntil;

    /// <summary>The player wants to switch the all-out mode.</summary>
    public Action? BulletUp { get; set; }

    public void SetSelect(CharacterBehaviour? dragon)
    {
        if (dragon?.CharData is not { } character)
        {
            SetClear();
            return;
        }
        shown = dragon;
        dragonIcon.Figure = character.IconCharacter;
        dragonName.Words = Words.From(() => character.Name);
        dragonInfo.Active = true;
        page.Active = character is Dragon || ShortcutManager.Instance.Leads(EContents.LordManagement);
        Fit();
        levelUp.SetInfo((PlayableCharacter)character);
        WriteLevel((PlayableCharacter)character);
        signs.Active = false;
        WriteBuffs();
    }

    /// <summary>Nobody is chosen: there is more to see of the land.</summary>
    public void SetClear()
    {
        shown = null;
        dragonInfo.Active = false;
        Fit();
    }

    private void WriteLevel(PlayableCharacter character) => level.Text = Numbers.Whole(character.Lv);

    /// <summary>The player has more or less of something that is spent here.</summary>
    public void RefreshWallet(ECurrency currency)
    {
        if (currency == ECurrency.YellowStone) RefreshYellowStoneCount();
    }

    private void ShowLevelUp(StatBlock gain, bool isGreat)
    {
        if (!shown.Exists() || !isGreat && World!.Clock.Now < brightUntil) return;
        brightUntil = World!.Clock.Now + LightSeconds;
        VFXController.Instance.Trigger(isGreat ? "LevelUpBig" : "LevelUp", shown.Position, shown.Attr, shown);
    }

    private void OpenPage()
    {
        var shortcuts = ShortcutManager.Instance;
        var dragon = shown?.CharData as Dragon;
        if (!shortcuts.CheckCondition(dragon is null ? EContents.LordManagement : EContents.DragonManagement, showToast: true)) return;
        if (dragon is null) shortcuts.Open(EContents.LordManagement, () => SetSelect(shown));
        else UIDragonManagement.Open([.. GameManager.Instance.CharacterBhList.Select(static one => one.CharData).OfType<Dragon>()],
            dragon, () => SetSelect(shown));
    }

    /// <summary>In a hot fight this changes faster than anybody can read, so some changes are shown together.</summary>
    public void RefreshBuffStat(CharacterBehaviour? dragon)
    {
        if (dragon is null) SetClear();
        else if (refreshing is not { IsRunning: true }) refreshing = this.Delayed(RefreshSeconds, WriteBuffs);
    }

    private void WriteBuffs()
    {
        if (!shown.Exists()) return;
        var buffs = shown.RefBuffController;
        string names = buffs.GetBuffInfoString().TrimEnd();
        buffInfo.Words = names.Length > 0 ? names : T("UI/SelectDragon_NoStatus");
        var statuses = buffs.Displayed;
        // They come and go all the time: it is to be read calmly.
        signs.Active = signs.Active && statuses.Length > Few || buffInfo.Measure(buffInfo.Box.Size.X).Y > buffInfo.Box.Size.Y;
        buffInfo.Active = !signs.Active;
        if (signs.Active) signs.Show(statuses);
    }

    /// <param name="on">everybody gives everything</param>
    public void RefreshBulletState(bool on)
    {
        powerUp.Active = tick.Active = on;
        allOut.Sprite = on ? "BtnRoundGold" : "BtnRound";
        RefreshYellowStoneCount();
    }

    public void RefreshYellowStoneCount()
    {
        stones.Text = ItemFace.Short(UserData.Instance.Currency(ECurrency.YellowStone));
        Fit();
    }

    /// <summary>One stone less: it rises from the button.</summary>
    public void StartShowDisCountEffect()
    {
        useCount.StopMotions();
        useCount.Position = default;
        useCount.Opacity = 1;
        useCount.Active = true;
        useCount.MoveTo(new(0, -EffectWay), EffectSeconds).Then(() => useCount.Active = false);
        useCount.FadeTo(0, EffectSeconds / 3).Delay(EffectSeconds * 2 / 3);
    }
}
