namespace Emberwild.Game;

/// <summary>The level of a dragon or a lord, how far it may rise now, and the button that raises it. 532 x 144.</summary>
public sealed class LevelUpBtnUI : Picture
{
    private readonly Label level = new("numberBig"), limit = new("labelSmall") { Colour = "muted", Zoom = 0.88f }, spares = new("labelSmall");
    private readonly Picture grade = new() { Box = Box.At(0, 0, 0, 34) };
    private readonly LevelUpButton button = new() { Box = Box.At(202, 68, 312, 60) };

    public LevelUpBtnUI() : base("Panel", nameof(LevelUpBtnUI)) => Children.Add(
    [
        new Label("labelSmall", T("레벨")) { Colour = "muted" }.At(24, 26),
        new Row { Gap = 6, Box = Box.At(24, 36, 172, 40), Children = { level, limit } },
        new Row { Gap = Space.Small, Box = Box.At(22, 88, 172, 36), Children = { grade, spares } },
        new RadioButton(T("UI/DragonManagement_OneLevel"), T("UI/DragonManagement_HundredLevels"))
        {
            OnSwitch = button.SelectMode, Box = Box.At(202, 14, 312, 42),
        },
        button,
    ]);

    /// <summary>It rose; the levels are bought already.</summary>
    public Action<PlayableCharacter>? OnChangeCharacter { get => button.OnChangeCharacter; set => button.OnChangeCharacter = value; }

    /// <summary>By how much its values rose, and whether that was a great step.</summary>
    public Action<StatBlock, bool>? Gained { get => button.Gained; set => button.Gained = value; }

    public void SetInfo(PlayableCharacter shown)
    {
        int most = shown is Dragon ? DragonsData.Instance.GetLimitLv(shown) : MiscellaneousData.Instance.CharacterLevelLimitInfo.lv;
        level.Text = Numbers.Whole(shown.Lv);
        limit.Active = grade.Active = shown is Dragon;
        spares.Active = shown is Dragon || !DragonsData.Instance.IsMaxLevel(shown);
        limit.Words = T("UI/DragonManagement_LevelLimit", Numbers.Whole(most));
        spares.Words = Words.From(() => shown is Dragon
            ? $"{LocalizeText.Translate("UI/DragonManagement_Spares")}  {Numbers.Whole(shown.Stack)}"
            : $"{Tinted(LocalizeText.Translate("UI/LordManagement_NextStage"), "muted")}  {Tinted(Numbers.Whole(most), "warn")}");
        grade.Sprite = shown.IconEvol;
        button.SetInfo(shown);
    }
}
