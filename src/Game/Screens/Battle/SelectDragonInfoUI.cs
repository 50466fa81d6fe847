using System.Numerics;

namespace Emberwild.Game;

/// <summary>
/// Whom the player has chosen on the field: what is on it now, its next level, and the way to its page. Beside it the button
/// that has all of them give everything.
/// </summary>
public sealed class SelectDragonInfoUI : Panel
{
    private const float EffectSeconds = 1, EffectWay = 50, RefreshSeconds = 0.25f, LightSeconds = 1;
    private const int StagesOfHint = 5;
    private const float Wide = 280, High = 118, WithLevel = 170, Narrow = 96;

    private readonly Button dragonInfo = new(name: "Statuses") { Active = false, Do = static () => UIManager.Open(UIGameInfoPopup.Template) };
    private readonly Medal dragonIcon = new("", size: 66) { Box = Box.Around(42, 42, 66, 66) };
    private readonly Button page = new("", "ChosenDragon") { Box = Box.At(6, 6, 74, 96) };
    private readonly Label dragonName = new Label("hudSmall").At(42, 94, 0.5f, 72), level = new("hudSmall") { Align = 0.5f };
    private readonly LevelUpButton levelUp = new() { Box = Box.At(14, 116, 252, 42) };
    private double brightUntil;
    private readonly Label buffInfo = new("caption") { Colour = "cream", Wraps = true, LineHeight = 23, Box = Box.At(84, 6, 112, 106) };
    private readonly Label clearState = new("caption", T("UI/SelectDragon_Hint")) { Colour = "creamSoft", Wraps = true, AlignDown = 0, Box = Box.At(16, 18, 162, 92) };
    private readonly Glow powerUp = new Glow("#FFC63C", 0.9f).Around(48, 40, 46, 46);
    private readonly Label stones = new Label("hudSmall") { Colour = "goldLight" }.At(49, 100, 0, 40);
    private readonly Label useCount = new Label("numberBig", "-1") { Zoom = 0.8f, Active = false }.At(48, 40, 0.5f);
    private readonly Widget allOutCorner = new() { Box = Box.Pinned(1, 0, 0, 0, Narrow, High) };
    private CharacterBehaviour? shown;
    private Tween? refreshing;

    public SelectDragonInfoUI() : base("PanelGlass")
    {
        Touchable = true;
        Box = Box.At(0, 0, Wide, High);
        page.Do = OpenPage;
        levelUp.OnChangeCharacter = WriteLevel;
        levelUp.Gained = ShowLevelUp;
        dragonInfo.Children.Add([dragonIcon, dragonName, new Picture("LevelTag") { Box = Box.At(16, 60, 52, 22), Children = { level } }, page, buffInfo, levelUp]);
        var allOut = new RoundIcon("IconAllOut", "BtnRoundGold", "AllOut") { Box = Box.Around(48, 40, 62, 62) };
        allOut.Pressed += () => BulletUp?.Invoke();
        allOutCorner.Children.Add(
            [powerUp, allOut, new Label("hudSmall", T("UI/Game_AllOut")).At(48, 80, 0.5f, 84), new Picture("IconYellowStoneBig").At(33, 100, 22), stones, useCount]);
        Children.Add([clearState, dragonInfo, allOutCorner]);
        powerUp.Active = false;
    }

    /// <summary>The player wants to switch the all-out mode.</summary>
    public Action? BulletUp { get; set; }

    public void SetSelect(CharacterBehaviour? dragon)
    {
        if (dragon?.CharData is not { } character)
        {
            SetClear();
            return;
        }
        (shown, dragonIcon.Figure, dragonName.Words) = (dragon, character.IconCharacter, Words.From(() => character.Name));
        (dragonInfo.Active, clearState.Active) = (true, false);
        page.Active = character is Dragon || ShortcutManager.Instance.Leads(EContents.LordManagement);
        Fit();
        levelUp.SetInfo((PlayableCharacter)character);
        WriteLevel((PlayableCharacter)character);
        WriteBuffs();
    }

    /// <summary>Has had time to read what one does here.</summary>
    private static bool KnowsField => ToastTipLevelUp.Known && UserData.Instance.BestHighestStage >= StagesOfHint;

    /// <summary>Nobody is chosen. Whoever knows what to do here sees more of the land.</summary>
    public void SetClear()
    {
        shown = null;
        (dragonInfo.Active, clearState.Active) = (false, !KnowsField);
        Fit();
    }

    /// <summary>The stones for the button come from quests and the shop. Until there are any, there is no button either.</summary>
    private void Fit()
    {
        var shortcuts = ShortcutManager.Instance;
        bool useful = powerUp.Active || UserData.Instance.YellowStone > 0 || shortcuts.Leads(EContents.Shop) || shortcuts.Leads(EContents.Quest);
        allOutCorner.Active = useful;
        Active = useful || dragonInfo.Active || clearState.Active;
        buffInfo.Box = Box.At(84, 6, useful ? 112 : 184, 106);
        if (dragonInfo.Active) Box = Box.At(0, 0, Wide, WithLevel);
        else Box = Box.At(0, 0, !clearState.Active ? Narrow : useful ? Wide : Wide - Narrow + Space.Small, High);
    }

    private void WriteLevel(PlayableCharacter character) => level.Text = character.Lv.ToString(Numbers.Culture);

    /// <summary>The player has more or less of something that is spent here.</summary>
    public void RefreshWallet(ECurrency currency)
    {
        if (currency == ECurrency.YellowStone) RefreshYellowStoneCount();
        else if (currency == ECurrency.Gold && shown is not null) levelUp.RefreshGold();
        else if (clearState.Active && KnowsField) SetClear();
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
        if (!shortcuts.CheckCondition(shown?.CharData is Dragon ? EContents.DragonManagement : EContents.LordManagement, showToast: true)) return;
        if (shown?.CharData is Dragon dragon) UIDragonManagement.Open([.. GameManager.Instance.CharacterBhList.Select(static one => one.CharData).OfType<Dragon>()], dragon, () => SetSelect(shown));
        else shortcuts.Open(EContents.LordManagement, () => SetSelect(shown));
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
        string buffs = shown.RefBuffController.GetBuffInfoString().TrimEnd();
        buffInfo.Words = buffs.Length > 0 ? buffs : T("UI/SelectDragon_NoStatus");
    }

    /// <param name="on">everybody gives everything</param>
    public void RefreshBulletState(bool on)
    {
        powerUp.Active = on;
        RefreshYellowStoneCount();
    }

    public void RefreshYellowStoneCount()
    {
        stones.Text = UserData.Instance.Currency(ECurrency.YellowStone).ToString(Numbers.Culture);
        Fit();
    }

    /// <summary>One stone less: it rises from the button.</summary>
    public void StartShowDisCountEffect()
    {
        useCount.StopMotions();
        (useCount.Position, useCount.Opacity, useCount.Active) = (Vector2.Zero, 1, true);
        useCount.MoveTo(new(0, -EffectWay), EffectSeconds).Then(() => useCount.Active = false);
        useCount.FadeTo(0, EffectSeconds / 3).Delay(EffectSeconds * 2 / 3);
    }
}
