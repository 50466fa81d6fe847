/*
 * Builds the page for raising relics: the chosen relic with its details on the left and the
 * scrolling shelf on the right. The constructor wires the level button to HandleBtnLvUp, but the
 * shelf stays unfilled until Initialize is called. Then either onObject or emptyObject is shown,
 * depending on whether the player has relics.
 */
namespace Emberwild.Game;

public sealed partial class UIRelicEnhance
{
    private const int InLine = 6;

    private readonly InfinityScrollView<Relic> scrollView;
    private readonly Picture relicItem = new Picture { Middle = new(0.5f, 1) }.At(290, 244, 214);
    private readonly RelicInfoUI refRelicInfoUI;
    private readonly ProgressBar refProgressBar = new("BarFillBlue") { Box = Box.At(146, 164, 366, 24) };
    private readonly PayableButton refPayableBtn = new(T("UI/Relic_LevelUp"), "LevelUp") { Sound = "", Box = Box.At(20, 214, 492, 66) };
    private readonly EffectView refVFX = new("RelicUp") { Waits = true, Zoom = 1.5f, Box = Box.At(290, 244) };
    private readonly Widget onObject, emptyObject;
    /// <summary>
    /// Counts the cells created so far, not the relics shown.
    /// </summary>
    private int made;

    public UIRelicEnhance() : base(nameof(UIRelicEnhance))
    {
        // The first cell of every six, numbers 0, 6, 12 and so on, gets 640 and the rest get 0.
        // This must use the same InLine as LineCount, or the special cells would not stand at the
        // start of a line.
        scrollView = new(() => new UIRelicItem(hasGauge: true, made++ % InLine == 0 ? 640 : 0), name: "Relics")
        {
            CellSize = new(94, 114), Spacing = new(11.5f, 34), Margin = new(16, 18), LineCount = InLine, EmptyNotice = "", Box = Box.Fill(8, 10, 6, 8),
        };
        // Gets the large picture from above as well, so this panel and the display over the shelf
        // share one widget.
        refRelicInfoUI = new(relicItem) { Box = Box.At(20, 14, 492, 134) };
        refPayableBtn.Step = HandleBtnLvUp;
        onObject = new Widget
        {
            Children =
            {
                new Glow("#FFC63C", 0.9f).Around(290, 236, 230, 170), new Rays("#FFF3C8", 0.45f).Around(290, 236, 250),
                relicItem, refVFX,
                new Panel
                {
                    Box = Box.At(24, 392, 532, 308),
                    Children = { refRelicInfoUI, new Label("label", T("UI/Relic_Copies")).At(24, 176, 0, 116), refProgressBar, refPayableBtn },
                },
            },
        };
        // OpenShop is looked up at the press, because the owner sets it only after this
        // constructor has run. While it is null the press does nothing.
        emptyObject = new EmptyNote(T("UI/Relic_Empty"), fill: new(Look.Gold, T("UI/Relic_TabSummon"), name: "Fill") { Do = () => OpenShop?.Invoke() });
        Children.Add(
        [
            new Panel("Shelf") { Box = Box.At(130, 344, 320, 34) }, onObject,
            new Panel { Box = Box.At(576, 118, 680, 582), Children = { scrollView, emptyObject } },
        ]);
    }
}
