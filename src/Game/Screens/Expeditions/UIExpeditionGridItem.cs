namespace Emberwild.Game;

/// <summary>A place that Juno could go to. Only its button sends her: she is away for hours. 308 x 616.</summary>
public sealed class UIExpeditionGridItem : Panel
{
    private const float Wide = 308;

    public UIExpeditionGridItem(ExpeditionInfo row, Action<ExpeditionInfo> send, string name = "") : base("Panel", name)
    {
        Children.Add(
        [
            .. Head(row), .. Title(row), .. row.Rewards.Select(static (reward, i) => new UICommonItem(reward) { Box = Box.At(19 + i * 94, 318, 82, 82) }),
        ]);
        Children.Add(
        [
            new Panel("PanelDeep")
            {
                Box = Box.At(14, 412, Wide - 28, 92),
                Children = { new Label("labelSmall", T("UI/Expedition_BigSuccess")) { Colour = "muted" }.At(16, 24, 0, 160), Luck(row, 16, 54) },
            },
            new UICommonItem(row.SuccessReward) { Active = row.SuccessReward.Id != 0, Box = Box.At(Wide - 96, 421, 74, 74) },
            new ActionButton(Look.Gold, T("UI/Expedition_Start"), "IconMenuExpedition", "Send") { Do = () => send(row), Box = Box.AcrossFoot(18, 60, 40, 40) },
        ]);
    }

    private static Widget[] Head(ExpeditionInfo row)
    {
        float saved = ExpeditionData.TimeSaved;
        return
        [
            new Panel(UISpriteName.GetStageFrame((EAttr)row.Group)) { Box = Box.At(12, 12, Wide - 24, 194) },
            new Glow("#FFF4DC", 0.5f).Around(Wide / 2, 110, 112, 90), new Picture(row.Img).At(Wide / 2, 113, 164),
            new Picture(UISpriteName.GetRankIcon(row.Rank)).At(44, 42, 40),
            new Panel("SubTab")
            {
                Box = Box.At(Wide - 130, 22, 108, 32),
                Children = { new Picture("IconClock").At(22, 16, 24), new Label("labelSmall", Minutes(row.Time)).At(70, 16, 0.5f, 66) },
            },
            new Label("hudSmall", Minutes(-saved * row.Time)) { Colour = "good", Active = saved != 0 }.At(Wide - 30, 68, 1),
        ];
    }

    private static Label[] Title(ExpeditionInfo row) =>
    [
        new("heading", Named(row.NameKey)) { Align = 0.5f, AlignDown = 0.5f, Wraps = true, LineHeight = 25, Box = Box.At(16, 211, Wide - 32, 50) },
        new("caption", Named(row.DescKey)) { Align = 0.5f, AlignDown = 0, Wraps = true, Colour = "creamSoft", Box = Box.At(18, 268, Wide - 36, 42) },
    ];

    internal static Words Minutes(float count) => Words.From(() => string.Create(Numbers.Culture, $"{count:0.#}{LocalizeText.Translate("분")}"));

    /// <summary>The chance of a big success, and what the player's bonuses add.</summary>
    internal static Row Luck(ExpeditionInfo row, float x, float middle) => new()
    {
        Gap = Space.Small, Box = Box.At(x, middle - 15, 170, 30),
        Children =
        {
            new Label("number", string.Create(Numbers.Culture, $"{row.SuccessRate:F1}%")) { Colour = "goldLight" },
            new Label("labelSmall", string.Create(Numbers.Culture, $"+{ExpeditionData.Luck:P2}")) { Colour = "good", Active = ExpeditionData.Luck != 0 },
        },
    };
}
