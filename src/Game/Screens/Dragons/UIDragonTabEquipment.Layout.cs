/*
 * Builds the equipment page: the dragon with its properties and worn pieces on one side, and a
 * panel with the pieces to choose from on the other. Below the list are the details of a piece,
 * its wearer and the buttons to wear it or take it off. Build connects clicks in the list, on the
 * worn pieces and on the two buttons to their handlers, and then puts the tree together. It keeps
 * the wearer, the wardrobe and the whole ground in fields for use after building.
 */
namespace Emberwild.Game;

public sealed partial class UIDragonTabEquipment
{
    public static readonly Template Template = new(nameof(UIDragonTabEquipment), static () => new UIDragonTabEquipment().Build());

    private readonly CharacterStage stage = new(0.94f) { Box = Box.At(298, 508) };
    private readonly CharacterProperty property = new() { Box = Box.At(28, 84, 180, 130) };
    private readonly WornEquipment worn = new() { Box = Box.At(24, 556, 532, 144) };
    /// <summary>
    /// Seven cells of 86 with six gaps of 6.5 take 641 of the 664 in width, so a wider cell or gap
    /// needs a smaller LineCount.
    /// </summary>
    private readonly InfinityScrollView<Equipment> scrollView = new(static () => new UIEquipmentItem(), name: "Pieces")
    {
        CellSize = new(86, 90), Spacing = new(6.5f, 8), Margin = new(12, 10), LineCount = 7, Box = Box.At(8, 8, 664, 262),
    };
    private readonly EquipmentInfoUI info = new() { Box = Box.At(0, 0, 648, 236) };
    private readonly Medal wearerFace = new("", "SkillSlotGold", 74) { Box = Box.Around(54, 278, 74, 74) };
    private readonly Label wearerName = new Label("label").At(102, 288, 0, 196);
    /// <summary>
    /// Shares its box with takeOff, so one of the two at most should be visible at a time.
    /// </summary>
    private readonly ActionButton wear = new(Look.Gold, T("장착"), "IconMenuEquip", "Wear") { Sound = "", Box = Box.At(308, 246, 324, 62) };
    private readonly ActionButton takeOff = new(Look.Blue, T("해제"), "IconUndo", "TakeOff") { Sound = "", Box = Box.At(308, 246, 324, 62) };
    private readonly EmptyNote empty = new(T("UI/DragonEquipment_Empty"),
        fill: new(Look.Gold, T("UI/PassReward_Shop"), "IconMenuShop", "Shop") { Do = static () => ShortcutManager.Instance.GotoShop(0) });
    /// <summary>
    /// Null until Build assigns them, as is ground below; nothing may use them earlier.
    /// </summary>
    private Widget wearer = null!, wardrobe = null!;
    private ScreenGround ground = null!;

    private ScreenGround Build()
    {
        scrollView.OnClickItem += SetEquipmentInfo;
        worn.Click = ShowWorn;
        wear.Do = Wear;
        takeOff.Do = TakeOff;
        wearer = new Widget
        {
            Children = { wearerFace, new Label("labelSmall", T("UI/DragonEquipment_Wearer")) { Colour = "muted" }.At(102, 264, 0, 196), wearerName },
        };
        // Groups the list and the details, so that they can be shown or hidden as one beside the
        // empty note in the same panel.
        wardrobe = new Widget
        {
            Children = { scrollView, new Panel("PanelDeep") { Box = Box.At(16, 282, 648, 324), Children = { info, wearer, wear, takeOff } } },
        };
        return ground = new(this, T("UI/DragonEquipment_Title"), new Page
        {
            Children = { stage, property, worn, new Panel { Box = Box.At(576, 80, 680, 620), Children = { wardrobe, empty } } },
        });
    }
}
