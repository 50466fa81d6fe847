using SkiaSharp;

namespace Emberwild.Game;

/// <summary>Juno and three of the player's dragons are out there. Once they are back, the lower part opens the door.</summary>
public sealed class ExpeditionAway : Widget
{
    private static readonly SKRect Ground = new(110, 376, 980, 402);

    private readonly Button cell = new("Panel", "Meet") { Stretches = true, Box = Box.At(24, 512, 1232, 188) };

    /// <param name="meet">they are home</param>
    /// <param name="arrived">they come home just now</param>
    public ExpeditionAway(ExpeditionInfo row, Action meet, Action arrived) : base(nameof(ExpeditionAway))
    {
        var land = (EAttr)row.Group;
        var region = new Label("label", Words.From(() => EnumUtils.GetAttrRegionName(land))).At(60, 27);
        bool back = ExpeditionData.Instance.CanCollect;
        cell.Sprite = back ? "ListRowSelected" : "Panel";
        cell.Do = meet;
        cell.Children.Add([.. Place(row), .. Goods(row), .. back ? Home(meet) : OnTheWay(arrived)]);
        Children.Add(
        [
            new FramedPicture(row.Background) { Box = Box.At(36, 84, 1208, 414) },
            new Widget
            {
                Clips = true, ClipRadius = 16, Box = Box.At(36, 84, 1208, 414), Children = { Strollers.Hunt(Ground, (214, 390), (520, 400), (826, 390)) },
            },
            new Panel(UISpriteName.GetStageFrame(land))
            {
                Box = Box.At(54, 102, region.Measure(0).X + 82, 54), Children = { new Picture(row.Img).At(30, 26, 44), region },
            },
            cell,
        ]);
    }

    private static Widget[] Place(ExpeditionInfo row) =>
    [
        new Label("screenTitle", Named(row.NameKey)).At(26, 34, 0, 560),
        new Label("body", Named(row.DescKey)) { Wraps = true, AlignDown = 0, Box = Box.At(26, 56, 550, 56) },
        new Panel("PanelDeep")
        {
            Box = Box.At(20, 120, 420, 52),
            Children =
            {
                new Label("labelSmall", T("UI/Expedition_BigSuccess")) { Colour = "muted" }.At(18, 26, 0, 170), UIExpeditionGridItem.Luck(row, 192, 26),
            },
        },
    ];

    private static IEnumerable<Widget> Goods(ExpeditionInfo row) =>
    [
        .. row.Rewards.Select(static (reward, i) => new UICommonItem(reward) { Box = Box.At(606 + i * 92, 18, 84, 84) }),
        new Label("caption", T("UI/Common_Rewards")).At(740, 120, 0.5f, 260),
        new Widget
        {
            Active = row.SuccessReward.Id != 0,
            Children =
            {
                new Label("heading", "+") { Colour = "good", Zoom = 1.2f }.At(892, 60, 0.5f), new Glow("#9BEA7C", 0.5f).Around(948, 60, 62, 62),
                new UICommonItem(row.SuccessReward) { Box = Box.At(906, 18, 84, 84) },
                new Label("caption", T("UI/Expedition_BigPresent")).At(948, 120, 0.5f, 130),
            },
        },
    ];

    private static Widget[] Home(Action meet) =>
    [
        new Label("heading", T("UI/Expedition_Back")) { Colour = "good" }.At(1110, 40, 0.5f, 210),
        new ActionButton(Look.Green, T("UI/Expedition_Collect"), "IconGift", "Collect") { Do = meet, Box = Box.At(1006, 74, 206, 84) },
    ];

    private static Widget[] OnTheWay(Action arrived) =>
    [
        new Picture("IconClock").At(1110, 42, 50),
        new Label("numberBig")
        {
            Colour = "warn", Zoom = 0.84f, Components = { new Countdown(static () => ServerTime.Now + ExpeditionData.Instance.TimeLeft, arrived) },
        }.At(1110, 92, 0.5f, 210),
        new ActionButton(Look.Blue, T("UI/Expedition_Running")) { Disabled = true, Box = Box.At(1012, 122, 196, 50) },
    ];
}
