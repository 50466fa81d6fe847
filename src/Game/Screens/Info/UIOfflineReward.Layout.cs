namespace Emberwild.Game;

public sealed partial class UIOfflineReward
{
    public static readonly Template Template = new(nameof(UIOfflineReward), static () => new UIOfflineReward().Build());

    private readonly Label time = new Label("number") { Colour = "value" }.At(580, 31, 1, 300);
    private readonly Label before = new("body"), after = new("body"), repeated = new("body"), efficiency = new("body"), eggs = new("body");
    private readonly Label nap = new("caption", T("UI/OfflineReward_Cap")) { Colour = "muted" };
    private readonly Label limit = new("caption") { Align = 0.5f, AlignDown = 0, Wraps = true, Box = Box.At(346, 290, 280, 60) };
    private readonly Picture further = new("IconArrowDown") { Box = Box.At(0, 0, 14, 14) };
    private readonly UICommonItem reward = new() { Box = Box.At(426, 164, 112, 112) };
    private ActionButton again = null!;
    private Widget eggFact = null!;

    private PopupGround Build() => new(this, new PopupFrame(T("UI/OfflineReward_Title"), 660, 470, Close)
    {
        Box = Box.Centre(660, 470, 0, 40),
        Children =
        {
            new FigureView("clover") { Animation = "pose", Zoom = 0.36f, Box = Box.At(92, 12) },
            new FigureView("tori_01") { Zoom = 0.62f, Flipped = true, Box = Box.At(556, 8) },
            new Panel("PanelDeep")
            {
                Box = Box.At(28, 50, 604, 62),
                Children =
                {
                    new Picture("IconMoonSleep").At(34, 31, 40), time,
                    new Column { Along = 0.5f, Across = 0, Box = Box.At(64, 0, 380, 62), Children = { new Label("label", T("UI/OfflineReward_Away")), nap } },
                },
            },
            new Panel("PanelDeep")
            {
                Box = Box.At(28, 122, 310, 232),
                Children =
                {
                    new Column
                    {
                        Along = 0.5f, Across = 0, Gap = 14, Box = Box.At(17, 0, 290, 232),
                        Children =
                        {
                            Fact("IconMenuStory", before, further, after), Fact("IconRefresh", repeated), Fact("IconSmallGold01", efficiency),
                            (eggFact = Fact("EggWater", eggs)),
                        },
                    },
                },
            },
            new Glow("#FFC63C").Around(482, 190, 130, 110),
            new Label("label", T("UI/OfflineReward_Gold")) { Colour = "goldLight" }.At(482, 142, 0.5f, 260),
            reward,
            limit,
            new Row
            {
                Gap = 18, Along = 0.5f, Box = Box.At(28, 372, 604, 64),
                Children =
                {
                    new ActionButton(Look.Gold, T("UI/OfflineReward_Ok"), name: "Ok") { Do = HandleBtnOk, Box = Box.At(0, 0, 240, 64) },
                    (again = new ActionButton(Look.Green, T("UI/OfflineReward_Again"), "IconMenuAd", "Again")
                    {
                        Do = HandleBtnAD, Box = Box.At(0, 0, 258, 64),
                    }),
                },
            },
        },
    });

    private static Row Fact(string icon, params Widget[] lines)
    {
        var text = new Column { Across = 0 };
        foreach (var line in lines) text.Children.Add(line);
        return new Row { Gap = 12, Children = { new Picture(icon) { Box = Box.At(0, 0, 36, 36) }, text } };
    }
}
