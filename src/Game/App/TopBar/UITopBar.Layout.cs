/*
 * Builds the node tree of the top bar and hands its parts to the component's fields in the same
 * pass. Build creates the component first, so that the initialisers can assign each widget to it
 * while the tree takes shape; until then the fields are null. The canvas and the further purses
 * start inactive and wait for other code to switch them on.
 */
namespace Emberwild.Game;

public sealed partial class UITopBar
{
    /// <summary>
    /// Counts the purses beyond gold and diamond, so the row holds six in all.
    /// </summary>
    private const int Further = 4;

    private Canvas bar = null!;
    private Widget userInfo = null!;
    private RoundIcon portrait = null!;
    private Label level = null!;
    private Row purses = null!;
    private Purse gold = null!, diamond = null!;
    private Purse[] further = null!;

    public static Node Build()
    {
        var ui = new UITopBar();
        // These purses must exist before the tree below, which adds this array to the row.
        ui.further = [.. Enumerable.Range(0, Further).Select(static _ => new Purse { Active = false })];
        return new Node("TopBar")
        {
            Components = { ui },
            Children =
            {
                (ui.bar = new Canvas("TopBar", DrawOrder.TopBar)
                {
                    Active = false,
                    Children =
                    {
                        (ui.userInfo = new Widget("UserInfo")
                        {
                            Children =
                            {
                                (ui.portrait = new RoundIcon("BasicPortrait", "SkillSlotGold", "Portrait") { Do = GotoSettings, Box = Box.Around(52, 50, 80, 80) }),
                                new Picture("LevelTag") { Box = Box.At(28, 72, 48, 26), Children = { (ui.level = new Label("hudSmall") { Align = 0.5f }) } },
                            },
                        }),
                        (ui.purses = new Row
                        {
                            Gap = Space.Small,
                            Children = { (ui.gold = new Purse { Buy = ui.GotoGoldShop }), (ui.diamond = new Purse { Buy = ui.GotoDiaShop }), ui.further },
                        }),
                    },
                }),
            },
        };
    }
}
