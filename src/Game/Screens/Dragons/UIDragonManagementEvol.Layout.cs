/*
 * Builds the evolution page: the dragon on its stage, and a panel with three ages in a row, the
 * part limit before and after, the two needs and the button that pays. The fields are made empty
 * or with fixed words, and Refresh fills them from the dragon on show. Build connects the button
 * to HandleBtnEvolution and gathers some of the widgets in groups, so that Refresh can hide them
 * together.
 */
namespace Emberwild.Game;

public sealed partial class UIDragonManagementEvol
{
    public static readonly Template Template = new(nameof(UIDragonManagementEvol), static () => new UIDragonManagementEvol().Build());

    private readonly CharacterStage stage = new() { Box = Box.At(298, 520) };
    private readonly CharacterProperty property = new() { Box = Box.At(28, 84, 180, 130) };
    private readonly NamePlate namePlate = new() { Box = Box.At(290, 566) };
    /// <summary>
    /// The ages stand in order of growth, with their places at x 110, 308 and 538. The arrow's
    /// places in Steps, at x 209 and 410, lie between them, so moving an age means moving the arrow
    /// as well.
    /// </summary>
    private readonly UIDragonEvolutionItem[] evolutionArray =
    [
        new(EEvolution.Hatch, 110, 302, 184), new(EEvolution.Hatchling, 308, 282, 184), new(EEvolution.Adult, 538, 260, 232),
    ];
    private readonly Picture arrow = new("BtnRoundGold") { Children = { new Picture("IconArrowRight") { Box = Box.Centre(0, 26, 2, -2) } } };
    private readonly Label before = new("heading") { Colour = "creamSoft", Align = 1, Box = Box.At(230, 0, 110, 62) };
    private readonly Label after = new("numberBig") { Colour = "valueNext", Zoom = 0.9f, Box = Box.At(372, 0, 90, 62) };
    private readonly EvolutionNeed parts = new("IconMenuParts", T("UI/DragonEvolution_Parts")) { Box = Box.At(20, 426, 316, 88) };
    /// <summary>
    /// The icon comes from ITEM_ID_EVOL_STONE_2, the same id by which Refresh counts the stones,
    /// but the name is a text key written out. Another stone needs both changed here.
    /// </summary>
    private readonly EvolutionNeed stones = new(UISpriteName.GetEvolutionStoneIcon(ItemsData.ITEM_ID_EVOL_STONE_2), T("Item/NAME_706002"))
    {
        Box = Box.At(344, 426, 316, 88),
    };
    private readonly PayableButton evolve = new(T("UI/DragonEvolution_Button"), "BuyEvolution") { Box = Box.At(20, 532, 640, 70) };
    /// <summary>
    /// Holds what makes sense only while there is a next age: the present limit, the small arrow
    /// and the hint. Refresh switches it off for a fully grown dragon, while the label after stays
    /// outside it and goes on showing the final limit.
    /// </summary>
    private readonly Widget growth = new() { Box = Box.Fill() };

    private ScreenGround Build()
    {
        evolve.Buy = HandleBtnEvolution;
        growth.Children.Add(
        [
            before, new Picture("IconArrowRight").At(356, 31, 20),
            new Label("caption", T("UI/DragonEvolution_Hint")) { Colour = "creamSoft", LineHeight = 20, Wraps = true, Box = Box.At(466, 0, 168, 62) },
        ]);
        var partLimit = new Panel("PanelDeep")
        {
            Box = Box.At(20, 352, 640, 62),
            Children = { new Picture("IconMenuParts").At(34, 31, 40), new Label("label", T("UI/DragonEvolution_PartLimit")).At(62, 31, 0, 190), growth, after },
        };
        return new(this, T("UI/DragonEvolution_Title"), new Page
        {
            Children =
            {
                stage, property, namePlate,
                new Panel
                {
                    Box = Box.At(576, 80, 680, 620),
                    Children =
                    {
                        new Widget
                        {
                            // Clips keeps the glow and the rays within this rounded box of 664 by
                            // 330, behind the ages.
                            Clips = true, ClipRadius = 18, Box = Box.At(8, 8, 664, 330),
                            Children = { new Glow("#FFD75E", 0.75f).Around(530, 148, 150, 170), new Rays("#FFF3C8", 0.5f).Around(530, 148, 180) },
                        },
                        evolutionArray, arrow, partLimit, parts, stones, evolve,
                    },
                },
            },
        });
    }
}
