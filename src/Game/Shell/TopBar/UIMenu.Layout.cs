namespace Emberwild.Game;

public sealed partial class UIMenu
{
    public static readonly Template Template = Of(Features.Menu);

    /// <summary>The name of the button that brings it.</summary>
    public const string Opener = "OpenMenu";

    private const int LeastColumns = 4, MostRows = 4;
    private const float DoorWide = 78, DoorHigh = 98, DoorGap = 5, RowGap = 10;
    private const float MenuSides = 35, MenuTitle = 78, VisitorHigh = 102, AboveDoors = 118, HighestMenu = 628, FixedHigh = 82;

    private Canvas view = null!;
    private Panel menu = null!;
    private Locker[] doors = null!;
    private Grid grid = null!;
    private Row fixedRow = null!;
    private Locker openMenu = null!;
    private ObjectSlider fixedDoors = null!;

    /// <summary>A menu with doors to these.</summary>
    public static Template Of(IEnumerable<Feature> features) => new(nameof(UIMenu), () => new UIMenu().Build(features));

    private Node Build(IEnumerable<Feature> features)
    {
        doors = [.. features.Select(one => new Locker(one, HandleLocker))];
        SliderArray = [new ObjectSlider { PositionOffset = new(420, 0), Speed = 15, EaseType = Ease.OutCubic }];
        fixedDoors = new ObjectSlider { PositionOffset = new(0, 120), Speed = 6, EaseType = Ease.OutCubic, AutoPlay = true };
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
                                Fixed(Features.DragonManagement),
                                Fixed(Features.Summon),
                                Fixed(Features.Shop),
                                (openMenu = new Locker(new("IconMenu", "UI/Menu_Open"), _ => HandleBtnOpen(), FixedHigh, 38) { Name = Opener }),
                            },
                        }),
                        (menu = new Panel(name: "Menu")
                        {
                            Active = false, Touchable = true, Components = { SliderArray[0] },
                            Children =
                            {
                                new Label("heading", T("UI/Menu_Title")).At(24, 31),
                                new Button("BtnClose", "CloseMenu") { Do = HandleBtnClose, Box = Box.AroundPin(1, 0, -28, 30, 50, 50) },
                                (grid = new Grid
                                {
                                    Cell = new(DoorWide, DoorHigh), Gap = new(DoorGap, RowGap), Box = Box.Across(62, 430, 17, 13), Children = { doors },
                                }),
                                (AdventEnter = new UIAdventDungeonMenu(() => Enter(Features.AdventDungeon)) { Box = Box.Pinned(0.5f, 1, 0, -16, 328, 98) }),
                            },
                        }),
                    },
                }),
            },
        };
    }

    private Locker Fixed(Feature feature) => new(feature, HandleLocker, FixedHigh);
}
