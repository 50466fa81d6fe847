/*
 * Lays out the result of a summon: the shop behind, the gathering effect, the relics found, and
 * buttons to buy again or close. SetResult fills the found widget through Make, one cell per
 * relic, and Reveal then brings the cells out in turn. Cells start at opacity 0 and the buttons
 * inactive, so that Reveal decides when they appear.
 */
namespace Emberwild.Game;

public sealed partial class UIRelicSummonResult
{
    public static readonly Template Template = new(nameof(UIRelicSummonResult), static () => new UIRelicSummonResult().Build());

    private readonly EffectView summonVFX = new("RelicGather") { Waits = true, Box = Box.At(640, 320) };
    private readonly Widget found = new();
    private readonly PayableButton refPayableBtn = new(T("UI/RelicShop_One"), "One", Look.Blue) { Box = Box.At(390, 620, 240, 66) };
    private readonly PayableButton refPayableBtnTen = new(T("UI/RelicShop_Ten"), "Ten") { Box = Box.At(646, 620, 250, 66) };
    private readonly Label tmpRelicName = new Label("hudTitle", name: "RelicName").At(640, 500, 0.5f, 900);
    private readonly Panel selected = new("SubTabSelected", "Selected") { Active = false };
    private readonly Widget again;
    private readonly CloseBtn btnClose;

    private UIRelicSummonResult()
    {
        // Its state also steers Back, which hurries the reveal while this is inactive and closes
        // the screen afterwards.
        btnClose = new(Close) { Active = false, Box = Box.AroundPin(1, 0, -58, 56, 56, 56) };
        again = new Widget
        {
            Active = false,
            Children = { new Label("hud", T("UI/RelicResult_Again")) { Colour = "goldLight" }.At(643, 592, 0.5f, 400), refPayableBtn, refPayableBtnTen },
        };
        // The property is read at the click, because the shop sets it only after this constructor
        // has run.
        refPayableBtn.Buy = () => ReGacha(ReBuyAction);
        refPayableBtnTen.Buy = () => ReGacha(ReBuyTenAction);
        var words = new Label("label", T("UI/RelicResult_Picked")) { Box = Box.Fill(42, 0, 18) };
        selected.Children.Add([new Picture("IconCheck").At(26, 21, 24), words]);
        // As wide as the translated words plus 60, which are their margins of 42 for the tick and
        // 18 on the right.
        selected.Box = Box.Around(640, 446, words.Measure(0).X + 60, 42);
    }

    private Widget Build() => new()
    {
        Components = { this }, Touchable = true,
        Children =
        {
            new Place("Shop"), new Fill("#0B0A26B0"), Skipper,
            new Page { Children = { new Rays("#FFE7B0", 0.3f).Around(640, 330, 760), summonVFX, found, selected, tmpRelicName, again } },
            new Ribbon(T("UI/RelicResult_Title")) { Box = Box.Pinned(0.5f, 0, 0, 22, 0, 66) }, btnClose,
        },
    };

    /// <summary>Ten in two rows; a single one large in the middle.</summary>
    private static Box PlaceOf(int index, int count) =>
        count == 1 ? Box.Around(640, 290, 230, 230) : Box.Around(640 + (index % 5 - 2) * 180, 194 + index / 5 * 196, 150, 150);

    /// <summary>What is rare lies in its own light.</summary>
    private static Widget Make(RelicInfo row, int index, int count)
    {
        // Has to match the sizes in PlaceOf.
        float side = count == 1 ? 230 : 150;
        var item = new UIRelicShopItem($"Relic{index}") { Box = Box.At(-side / 2, -side / 2, side, side) };
        item.SetSelectIcon(row.id);
        // Index 7 of ten is centred at x 640 + (2 - 2) * 180 = 640 and y 194 + 196 = 390. Reveal
        // finds the cells by index, so they must be added in the order of the relics.
        var cell = new Widget { Opacity = 0, Box = PlaceOf(index, count) };
        if (row.rank >= ERank.A) cell.Children.Add(new Glow($"rank{row.rank}", 0.85f).Around(side / 2, side / 2, side * 0.92f, side * 0.92f));
        // Rank A has the glow from above but no sparkle, so its effect only carries the item and
        // is told to wait.
        string sparkle = row.rank switch { ERank.S => "SummonIdlePurple", >= ERank.SS => "SummonIdleGold", _ => "" };
        cell.Children.Add(new EffectView(sparkle) { Waits = sparkle.Length == 0, Zoom = side / 188, Box = Box.At(side / 2, side / 2), Children = { item } });
        return cell;
    }
}
