/*
 * Builds the menu: a fixed row of quick doors pinned to the lower right, and a panel with the grid
 * of doors that starts hidden. Build makes the grid's doors and the sliders first, because the
 * tree takes them in, then nests row and panel in one overlay canvas and fills the fields on the
 * way. Doors to features share HandleLocker, while opening, closing and the advent dungeon have
 * handlers of their own.
 */
namespace Emberwild.Game;

public sealed partial class UIMenu
{
    /// <summary>
    /// Each use makes a new UIMenu, which builds the node around itself and joins it as a
    /// component.
    /// </summary>
    public static readonly Template Template = new(nameof(UIMenu), static () => new UIMenu().Build());

    /// <summary>
    /// The order here is the order in the grid, four to a row: with no door hidden, Shop is the
    /// eleventh and so the third in the third row.
    /// </summary>
    private static readonly (EContents Contents, string Icon, string Text)[] Doors =
    [
        (EContents.DragonManagement, "IconMenuDragon", "UI/Contents_DragonManagement"), (EContents.LordManagement, "IconMenuLord", "UI/Contents_LordManagement"),
        (EContents.Summon, "IconMenuSummon", "UI/Contents_Summon"), (EContents.DragonMix, "IconMenuMix", "UI/Contents_DragonMix"),
        (EContents.DragonEggs, "IconMenuIncubation", "UI/Contents_DragonEggs"), (EContents.Relic, "IconMenuRelic", "UI/Contents_Relic"),
        (EContents.AttrStage, "IconMenuAttrStage", "UI/Contents_AttrStage"), (EContents.Expedition, "IconMenuExpedition", "UI/Contents_Expedition"),
        (EContents.RiftDungeon, "IconMenuRift", "UI/Contents_RiftDungeon"), (EContents.Regression, "IconMenuRegression", "UI/Contents_Regression"),
        (EContents.Shop, "IconMenuShop", "UI/Contents_Shop"), (EContents.Dictionary, "IconMenuBook", "UI/Contents_Dictionary"),
        (EContents.Quest, "IconMenuQuest", "UI/Contents_Quest"), (EContents.Raid, "IconMenuRaid", "UI/Contents_Raid"),
        (EContents.Statistics, "IconMenuStatistics", "UI/Contents_Statistics"), (EContents.Setting, "IconMenuSetting", "UI/Contents_Setting"),
    ];

    private const int Columns = 4;
    /// <summary>
    /// Four columns take 4 * 78 + 3 * 5 = 327 of the grid's width of 332, and four rows 4 * 98 + 3
    /// * 10 = 422 of its height of 430. A fifth row would need a higher grid.
    /// </summary>
    private const float DoorWide = 78, DoorHigh = 98, DoorGap = 5, RowGap = 10;
    private const float MenuSides = 35, MenuTitle = 78, VisitorHigh = 102, AboveDoors = 118, HighestMenu = 628;

    /// <summary>
    /// This and the fields below are null until Build has run.
    /// </summary>
    private Canvas view = null!;
    private Panel menu = null!;
    private Locker[] doors = null!;
    private Row fixedRow = null!;
    private Locker fixedSummon = null!, fixedShop = null!, openMenu = null!;
    private ObjectSlider fixedDoors = null!;

    private Node Build()
    {
        // The array and the grid hold the same objects, so a change to a door in the array shows
        // in the menu.
        doors = [.. Doors.Select(door => new Locker(door.Contents, door.Icon, door.Text, HandleLocker))];
        // Must exist before the tree is made, since the panel takes SliderArray[0] as its
        // component.
        SliderArray = [new ObjectSlider { PositionOffset = new(420, 0), Speed = 15, EaseType = Ease.OutCubic }];
        // The row is 82 high and 18 from the edge, 100 together, so an offset of 120 takes it
        // wholly out of view. Unlike the panel's slider, this one has AutoPlay set.
        fixedDoors = new ObjectSlider { PositionOffset = new(0, 120), Speed = 6, EaseType = Ease.OutCubic, AutoPlay = true };
        // Canvas, panel and advent button all start inactive. The panel needs both itself and the
        // canvas active to be seen, and the advent button needs the panel as well.
        return new Node
        {
            Components = { this },
            Children =
            {
                (view = new Canvas(nameof(UIMenu), DrawOrder.Overlay)
                {
                    Active = false,
                    Children =
                    {
                        (fixedRow = new Row
                        {
                            Gap = Space.Small, Box = Box.Pinned(1, 1, -22, -18, 0, 82), Components = { fixedDoors },
                            Children =
                            {
                                Fixed(EContents.DragonManagement, "IconMenuDragon", "UI/Game_Dragons", HandleLocker),
                                (fixedSummon = Fixed(EContents.Summon, "IconMenuSummon", "UI/Game_Summon", HandleLocker)),
                                (fixedShop = Fixed(EContents.Shop, "IconMenuShop", "UI/Game_Shop", HandleLocker)),
                                (openMenu = Fixed(EContents.None, "IconMenu", "UI/Menu_Open", _ => HandleBtnOpen())),
                            },
                        }),
                        (menu = new Panel(name: "Menu")
                        {
                            Active = false, Touchable = true, Components = { SliderArray[0] },
                            Children =
                            {
                                new Label("heading", T("UI/Menu_Title")).At(24, 31),
                                new Button("BtnClose", "CloseMenu") { Do = HandleBtnClose, Box = Box.AroundPin(1, 0, -28, 30, 50, 50) },
                                new Grid { Columns = Columns, Cell = new(DoorWide, DoorHigh), Gap = new(DoorGap, RowGap), Box = Box.At(17, 62, 332, 430), Children = { doors } },
                                (AdventEnter = new Button("FrameStageDark", nameof(AdventEnter))
                                {
                                    Active = false, Do = () => Enter(EContents.AdventDungeon), Box = Box.Pinned(0, 1, 17, -16, 328, 98),
                                    Children =
                                    {
                                        new Label("labelSmall", T("UI/AdventDungeonMenu_Title")) { Colour = "goldLight" }.At(131, 20, 0, 180),
                                        new Picture("IconArrowRight").At(309, 49, 24),
                                    },
                                }),
                            },
                        }),
                    },
                }),
            },
        };
    }

    /// <summary>
    /// Makes a door as high as the fixed row. The one that opens the menu passes EContents.None,
    /// which stands for no feature and fails CheckCondition, so it calls HandleBtnOpen and ignores
    /// the locker it is given.
    /// </summary>
    private static Locker Fixed(EContents contents, string icon, string text, Action<Locker> enter) => new(contents, icon, text, enter, high: 82);
}
