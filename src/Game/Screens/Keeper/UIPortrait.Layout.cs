/*
 * Lays out the portrait screen: a scrolling wall of portraits on the right, and on the left a
 * panel with the chosen one, its condition and the button that puts it to use. Build only places
 * the widgets and attaches the button; SetPortraitInfo fills the panel whenever a portrait is
 * clicked.
 */
namespace Emberwild.Game;

public sealed partial class UIPortrait
{
    public static readonly Template Template = new(nameof(UIPortrait), static () => new UIPortrait().Build());

    /// <summary>
    /// Cells must match the 192 x 153 that UIPortraitItem draws itself in. Four take 768 of the
    /// 800, and the height shows a little over four rows.
    /// </summary>
    private readonly InfinityScrollView<Portrait> list = new(static () => new UIPortraitItem(), name: "Portraits")
    {
        LineCount = 4, CellSize = new(192, 153), Spacing = default, Box = Box.At(442, 66, 800, 654),
    };
    private readonly PortraitPicture picture = new PortraitPicture().At(198, 166, 236);
    private readonly Picture tick = new Picture("IconLock").At(30, 46, 34);
    private readonly Label title = new Label("screenTitle") { Colour = "goldLight" }.At(198, 332, 0.5f, 360);
    private readonly Label tooltip = new("body") { Colour = "cream", Align = 0.5f, AlignDown = 0, Box = Box.At(24, 354, 348, 60) };
    /// <summary>
    /// Starts at 56, clear of the tick, which ends at 47. At a line height of 25 the box holds
    /// three lines.
    /// </summary>
    private readonly Label condition = new("body") { LineHeight = 25, Box = Box.At(56, 6, 290, 80) };
    private readonly ActionButton change = new(Look.Gold, T("UI/Portrait_Change"), name: "Change") { Box = Box.At(40, 532, 316, 68) };

    /// <summary>Portraits hang on a wall of the Nest; the chosen one stands here.</summary>
    private ScreenGround Build()
    {
        change.Do = OnClickChange;
        var ground = new ScreenGround(this, T("UI/Portrait_Title"), new Page
        {
            Children =
            {
                new Panel
                {
                    Box = Box.At(24, 80, 396, 620),
                    Children =
                    {
                        new Glow("#FFE38A", 0.7f).Around(198, 170, 180, 170), new Rays("#FFF3C0", 0.25f).Around(198, 170, 190), picture, title, tooltip,
                        new Panel("PanelDeep") { Box = Box.At(20, 420, 356, 92), Children = { tick, condition } }, change,
                    },
                },
                list,
            },
        }, "Incubator");
        (ground.Land.Scale, ground.Land.Middle) = (new(1.5f), new(0.47f, 0.25f));
        // At index 1 it lies behind the page; added at the end it would come after everything
        // already there.
        ground.Children.Insert(1, new Fill("#2A130866"));
        return ground;
    }
}
