/*
 * Lays out the incubator screen and connects its parts. The constructor makes three boxes, whose
 * Fill turns to the basket page; Build assembles the tree, subscribes ShowPage to the page buttons
 * and puts the boxes in place. The screen is itself a component of the widget that Build returns.
 * On each switch ShowPage changes what is visible and has StandInPlace move the same boxes between
 * the two sets of positions.
 */
using System.Numerics;

namespace Emberwild.Game;

public sealed partial class UIIncubation
{
    public static readonly Template Template = new(nameof(UIIncubation), static () => new UIIncubation().Build());

    /// <summary>The room stands higher than its picture, so that there is room below the nests. High windows see its floor there.</summary>
    private const float Raised = 36;

    /// <summary>
    /// Fills the strip of 36 that the raised picture leaves open at the foot.
    /// </summary>
    private const string Floor = "#5D3648";

    /// <summary>
    /// StandInPlace reads both by the index of the box, so each needs a point for every box. The
    /// last x beside the panel, 464, stays 112 short of the inventory's left edge at 576.
    /// </summary>
    private static readonly Vector2[] InRoom = [new(400, 544), new(640, 538), new(880, 544)], BesidePanel = [new(116, 554), new(290, 550), new(464, 554)];

    private readonly RadioButton pages = new(T("UI/Incubation_TabIncubators"), T("UI/Incubation_TabEggs")) { Box = Box.At(24, 80, 380, 46) };
    private readonly UIIncubationBox[] boxes;
    private readonly SpineForUI keeper = new("Keeper") { Box = Box.At(142, 712) };
    private readonly Widget company = new();
    private readonly Picture autoMedal = new Picture("HudMedal").At(36, 32, 44), autoSign = new Picture("IconAuto").At(36, 31, 27);
    private readonly Label autoState = new Label("label").At(66, 32, 0, 178);
    private readonly RedDot newArrivals = new() { Active = false };
    private readonly Panel auto = new(name: "Auto") { Box = Box.At(1000, 80, 256, 110) };
    /// <summary>
    /// Hidden until ShowPage is called with the basket page.
    /// </summary>
    private readonly UIIncubationInventory inventory = new() { Active = false, Box = Box.At(576, 80, 680, 620) };

    /// <summary>
    /// The boxes are numbered from 1 to 3, while their indices run from 0 to 2.
    /// </summary>
    private UIIncubation() => boxes = [.. Enumerable.Range(1, 3).Select(number => new UIIncubationBox(number) { Fill = () => pages.Chosen = Basket })];

    private Widget Build()
    {
        keeper.SetScale(0.74f);
        company.Children.Add([keeper, new FigureView("chorong_01") { Zoom = 0.62f, Box = Box.At(1060, 556) }]);
        auto.Children.Add(
        [
            autoMedal, autoSign, autoState,
            new ActionButton(Look.Blue, T("UI/Incubation_AutoList"), "IconMenuDragon", "Arrivals")
            {
                Do = () => UIAutoHatchingGetList.Show(RefreshRedPoint), Box = Box.At(16, 56, 224, 44), Children = { newArrivals },
            },
        ]);
        pages.Switched += ShowPage;
        // Called directly because no switch has happened yet; otherwise the boxes would get their
        // places only at the first change of page.
        StandInPlace();
        return new Widget
        {
            Components = { this }, Touchable = true,
            Children =
            {
                new Fill(Floor), new Place("Incubator") { Box = Box.Fill(0, -Raised, 0, Raised) },
                new Page
                {
                    Children =
                    {
                        new Panel("ShadeBottom") { Opacity = 0.55f, Box = Box.AcrossFoot(-80, 280, -400, -400) }, company, boxes, pages, auto, inventory,
                    },
                },
                new Header(T("UI/Incubation_Title"), Back) { Help = EContents.DragonEggs },
            },
        };
    }
}
