/*
 * Lays out the relic shop: the dealer, the picked relics and two buy buttons on the left, the
 * scrolling list with the relic on show below it on the right. The field initialisers make the
 * widgets; the constructor ties the buttons to their handlers and hangs everything in the tree.
 * List, slots and prices are not filled here but by Initialize, which has to run on each opening.
 */
namespace Emberwild.Game;

public sealed partial class UIRelicShop
{
    private readonly InfinityScrollView<Relic> scrollView = new(static () => new UIRelicItem(hasGauge: false), name: "Relics")
    {
        CellSize = new(98), Spacing = new(8.5f, 10), Margin = new(12, 12), LineCount = 6, EmptyNotice = "", Box = Box.At(8, 10, 668, 382),
    };

    /// <summary>
    /// One slot per allowed pick, five to a row: index 7 lands at x 22 + 2 * 99.5 = 221 and y 64 +
    /// 1 * 92 = 156. Two rows end at 240, above the buttons at 266; a third would run into them.
    /// </summary>
    private readonly UIRelicShopItem[] listRelicShopItem = [.. Enumerable.Range(0, RelicSummon.MostPicks)
        .Select(static i => new UIRelicShopItem($"Pick{i}") { Box = Box.At(22 + i % 5 * 99.5f, 64 + i / 5 * 92, 88, 84) })];

    private readonly SpineForUI dealer = new("Dealer") { Box = Box.At(124, 424) };
    private readonly Label count = new("heading") { Colour = "muted" }, tmpLv = new Label("hudSmall").At(72, 146, 0.5f);
    private readonly PayableButton refPayableBtn = new(T("UI/RelicShop_One"), "One", Look.Blue) { Box = Box.At(20, 266, 232, 62) };
    private readonly PayableButton ref10PayableBtn = new(T("UI/RelicShop_Ten"), "Ten") { Box = Box.At(264, 266, 250, 62) };
    private readonly SwitchButton add = new("ListRow", "ListRowSelected", "Add") { Box = Box.Pinned(1, 0, -16, 8, 164, 42) };
    private readonly Picture tick = new Picture("CheckOff").At(22, 21, 29), relicItem = new Picture().At(72, 78, 104);
    private readonly RelicInfoUI refRelicInfoUI;
    private readonly Widget onObject, emptyObject = new EmptyNote(T("UI/Relic_Empty"));

    public UIRelicShop() : base(nameof(UIRelicShop))
    {
        // Made here because it needs relicItem, and a field initialiser can't read another
        // instance field.
        refRelicInfoUI = new(relicItem) { FreeEnd = 174, Box = Box.At(142, 10, 490, 144) };
        onObject = new Panel("PanelDeep")
        {
            Box = Box.At(16, 400, 648, 168), Children = { new Glow("#FFE3A0", 0.5f).Around(72, 80, 78, 70), relicItem, tmpLv, refRelicInfoUI, add },
        };
        add.Children.Add([tick, new Label("label", T("UI/RelicShop_Picked")).At(42, 21, 0, 114)]);
        add.Do = OnClickAdd;
        refPayableBtn.Buy = HandleBtnGacha;
        ref10PayableBtn.Buy = HandleBtn10Gacha;
        dealer.SetScale(0.82f);
        Children.Add(
        [
            dealer, new Speech(T("UI/RelicShop_Hint")) { Box = Box.At(216, 122, 336, 112) },
            new Panel
            {
                Box = Box.At(24, 354, 532, 346),
                Children =
                {
                    new Row { Gap = 14, Box = Box.At(24, 14, 340, 36), Children = { new Label("heading", T("UI/RelicShop_Picked")), count } },
                    new ActionButton(Look.Blue, T("UI/RelicShop_Clear"), "IconUndo", "Clear") { Do = OnClickClear, Box = Box.At(358, 10, 154, 44) },
                    listRelicShopItem, refPayableBtn, ref10PayableBtn,
                },
            },
            new Panel { Box = Box.At(576, 118, 680, 582), Children = { scrollView, onObject, emptyObject } },
        ]);
    }
}
