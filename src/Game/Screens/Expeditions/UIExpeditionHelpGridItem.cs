namespace Emberwild.Game;

/// <summary>A window of the map, and what lies behind it once it is open. 436 high.</summary>
public sealed class UIExpeditionHelpGridItem : Button
{
    private const float Narrow = 110, Wide = 330, High = 436, Step = 125, PictureWide = 1254, Widening = 0.2f;

    private readonly FramedPicture window;
    private readonly Widget selectObject = new("Details") { Active = false, Clips = true, ClipRadius = 16 }, closed = new();

    public UIExpeditionHelpGridItem(ExpeditionInfo row, int index, Action<UIExpeditionHelpGridItem> clicked) : base(name: $"Place{index}")
    {
        Box = Box.At(0, 0, Narrow, High);
        Do = () => clicked(this);
        var conditions = UserConditionData.Instance;
        bool locked = !conditions.CheckCondition(row.UserConditionId);
        window = new(row.Background) { Focus = new(index * Step / (PictureWide - Narrow), 0.5f), IsNight = locked };
        var words = locked ? Words.From(() => conditions.GetUserConditionDesc(row.UserConditionId)) : Named(row.NameKey);
        closed.Children.Add(
        [
            new Panel("ShadeBottom") { Box = Box.AcrossFoot(0, 170) }, new Picture("IconLock") { Active = locked }.At(Narrow / 2, 150, 56),
            new Label("hudSmall", words) { Wraps = true, Align = 0.5f, AlignDown = 1, LineHeight = 20, Colour = locked ? "warn" : null, Box = Box.Fill(5, 0, 5, 14) },
        ]);
        selectObject.Children.Add([new Fill("panelBottom"), .. Head(row), .. locked ? Lock(words) : Details(row)]);
        Children.Add([window, closed, selectObject]);
    }

    public void SetSelectItem(bool on)
    {
        selectObject.Active = on;
        closed.Active = !on;
        window.Frame = on ? "gold" : "rim";
        float from = Width, to = on ? Wide : Narrow;
        this.Animate(Widening, u => Box = Box.At(0, 0, from + (to - from) * u, High));
    }

    private static Widget[] Head(ExpeditionInfo row) =>
    [
        new Picture(row.HelpOpenImg) { Covers = true, Box = Box.At(0, 0, Wide, 184) }, new Panel("ShadeBottom") { Opacity = 0.9f, Box = Box.At(0, 100, Wide, 86) },
        new Label("hud", Named(row.NameKey)).At(Wide / 2, 162, 0.5f, Wide - 20),
        new Label("caption", Named(row.DescKey)) { Wraps = true, Align = 0.5f, AlignDown = 0, Colour = "creamSoft", Box = Box.At(14, 192, Wide - 28, 44) },
    ];

    private static IEnumerable<Widget> Details(ExpeditionInfo row) =>
    [
        .. row.Rewards.Select(static (reward, i) => new UICommonItem(reward) { Box = Box.At(25 + i * 96, 240, 86, 86) }),
        new Panel("PanelDeep") { Box = Box.At(12, 340, Wide - 24, 84) }, new Picture("IconClock").At(38, 362, 26), new Label("label", UIExpeditionGridItem.Minutes(row.Time)).At(58, 362),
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
