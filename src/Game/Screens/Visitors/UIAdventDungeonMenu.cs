namespace Emberwild.Game;

/// <summary>The visitor of the month looks into the menu, for whoever is far enough to meet her. 328 x 98.</summary>
public sealed class UIAdventDungeonMenu : Button
{
    private readonly FigureView visitor = new() { Animation = "fly", Zoom = 0.42f, Box = Box.At(58, 105) };
    private readonly Label tmpName = new("labelSmall") { Wraps = true, LineHeight = 19, Colour = "cream", Box = Box.At(131, 28, 168, 42) };
    private readonly Label tmpEndTime = new Label("labelSmall").At(131, 80, 0, 172);
    private AdventDungeonInfo? shown;

    public UIAdventDungeonMenu(Action enter) : base("FrameStageDark", "AdventEnter")
    {
        (Active, Do) = (false, enter);
        tmpEndTime.Add(new Countdown(() => shown?.EndTime ?? default,
            words: left => shown is { Stays: true } ? LocalizeText.Translate("UI/AdventDungeon_Stays") : left));
        Children.Add(
        [
            new Widget { Clips = true, ClipRadius = 14, Box = Box.At(3, 3, 124, 92), Children = { visitor } },
            new Label("labelSmall", T("UI/AdventDungeonMenu_Title")) { Colour = "goldLight" }.At(131, 20, 0, 180), tmpName, tmpEndTime,
            new Picture("IconArrowRight").At(309, 49, 24),
        ]);
    }

    /// <summary>Asked every second: she may have left, or somebody else has come.</summary>
    public void Refresh()
    {
        var row = AdventDungeonData.Instance.GetOpenAdventDungeonInfo();
        Active = row is not null && ShortcutManager.Instance.CheckCondition(EContents.AdventDungeon, showToast: false);
        if (row is null || row == shown) return;
        shown = row;
        tmpName.Words = Named(row.NameKey);
        if (StagesData.Instance.GetAdventDungeonStageInfo(row.StageId) is { } stage && MonstersData.Instance.FindTableInfo(stage.Boss) is { } boss)
            (visitor.Skin, visitor.Figure) = (boss.useSkin ? boss.attrStr : "", boss.code);
    }
}
