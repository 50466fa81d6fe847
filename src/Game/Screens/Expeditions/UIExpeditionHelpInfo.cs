namespace Emberwild.Game;

/// <summary>What lies behind an open window of the map: what can be found there, or what has to come first. 330 x 436.</summary>
public sealed class UIExpeditionHelpInfo : Widget
{
    private const float Wide = UIExpeditionHelpGridItem.Wide;

    /// <param name="condition">what has to come first; none when the place is open</param>
    public UIExpeditionHelpInfo(ExpeditionInfo row, Words? condition) : base("Details")
    {
        (Clips, ClipRadius) = (true, 16);
        Children.Add([new Fill("panelBottom"), .. Head(row), .. condition is { } first ? Lock(first) : Details(row)]);
    }

    private static Widget[] Head(ExpeditionInfo row) =>
    [
        new Picture(row.HelpOpenImg) { Covers = true, Box = Box.At(0, 0, Wide, 184) },
        new Panel("ShadeBottom") { Opacity = 0.9f, Box = Box.At(0, 100, Wide, 86) },
        new Label("hud", Named(row.NameKey)).At(Wide / 2, 162, 0.5f, Wide - 20),
        new Label("caption", Named(row.DescKey)) { Wraps = true, Align = 0.5f, AlignDown = 0, Colour = "creamSoft", Box = Box.At(14, 192, Wide - 28, 44) },
    ];

    private static IEnumerable<Widget> Details(ExpeditionInfo row) =>
    [
        .. row.Rewards.Select(static (reward, i) => new UICommonItem(reward) { Box = Box.At(25 + i * 96, 240, 86, 86) }),
        new Panel("PanelDeep") { Box = Box.At(12, 340, Wide - 24, 84) },
        new Picture("IconClock").At(38, 362, 26), new Label("label", UIExpeditionGridItem.Minutes(row.Time)).At(58, 362),
        new Label("labelSmall", T("UI/Expedition_BigSuccess")) { Colour = "muted" }.At(26, 402, 0, 118),
        new Label("label", string.Create(Numbers.Culture, $"{row.SuccessRate:F1}%")) { Colour = "goldLight" }.At(218, 402, 1),
        new UICommonItem(row.SuccessReward) { Active = row.SuccessReward.Id != 0, Box = Box.At(Wide - 88, 348, 68, 68) },
    ];

    private static Widget[] Lock(Words condition) =>
    [
        new Picture("IconLock").At(Wide / 2, 286, 64), new Label("label", T("UI/ExpeditionHelp_Locked")).At(Wide / 2, 342, 0.5f, Wide - 40),
        new Label("body", condition) { Wraps = true, Align = 0.5f, AlignDown = 0, Colour = "warn", Box = Box.At(20, 362, Wide - 40, 66) },
    ];
}
