namespace Emberwild.Game;

public sealed partial class UIGachaShopResult
{
    public static readonly Template Template = new(nameof(UIGachaShopResult), static () => new UIGachaShopResult().Build());

    private const int InRow = 5;
    private const float MiddleY = 330;

    private readonly EffectView summonVFX = new("SummonGather") { Waits = true, Box = Box.At(640, MiddleY) };
    private readonly Rays summonBackGroundVFX = new Rays("#E9CFFF", 0.3f) { Active = false }.Around(640, 350, 760);
    private readonly Widget cards = new("Cards") { Middle = new(0.5f, MiddleY / ScreenView.LeastHeight) };
    private readonly Label hint = new Label("hud", T("UI/GachaResult_Hint")) { Active = false, Colour = "creamSoft" }.At(640, 598, 0.5f, 500);
    private readonly ActionButton allOpenBtn, closeBtn;

    private UIGachaShopResult()
    {
        allOpenBtn = new(Look.Gold, T("UI/GachaResult_OpenAll"), "IconMenuSummon", "OpenAll")
        {
            Active = false, Sound = "", Do = OnClickAll, Box = Box.At(510, 624, 260, 66),
        };
        closeBtn = new(Look.Gold, T("UI/Common_Close"), name: "Close") { Disabled = true, Do = Back, Box = Box.At(1076, 634, 160, 54) };
    }

    private Widget Build() => new()
    {
        Components = { this }, Touchable = true,
        Children =
        {
            new Place("Summon"), new Fill("#140B3090"), Skipper,
            new Page { Children = { summonBackGroundVFX, summonVFX, cards, hint, allOpenBtn, closeBtn } },
            new Ribbon(T("UI/GachaResult_Title")) { Box = Box.Pinned(0.5f, 0, 0, 16, 0, 64) },
        },
    };

    /// <summary>Up to five lie in one row and are larger then.</summary>
    private void Arrange()
    {
        int count = listResultInfo.Length, rows = (count + InRow - 1) / InRow, inRow = (count + rows - 1) / rows;
        for (int i = 0; i < count; i++)
        {
            int row = i / inRow, here = Math.Min(inRow, count - row * inRow);
            listResultInfo[i].Box = Box.Around(640 + (i % inRow - (here - 1) / 2f) * 192, MiddleY + (row - (rows - 1) / 2f) * 246, 160, 220);
        }
        cards.Scale = new(count == 1 ? 1.45f : rows == 1 ? 1.16f : 1);
    }
}
