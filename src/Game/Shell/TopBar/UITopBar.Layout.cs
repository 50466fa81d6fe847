namespace Emberwild.Game;

public sealed partial class UITopBar
{
    public static readonly Template Template = new("TopBar", static () => new UITopBar().Build());

    private const int Further = 4;

    private readonly Label level = new("hudSmall") { Align = 0.5f };
    private Canvas bar = null!;
    private Widget userInfo = null!;
    private readonly PortraitPicture portrait = new() { Icon = "BasicPortrait", Box = Box.Fill(12, 11, 12, 13) };
    private Row purses = null!;
    private Purse gold = null!, diamond = null!;
    private Purse[] further = null!;

    private Node Build()
    {
        further = [.. Enumerable.Range(0, Further).Select(static _ => new Purse { Active = false })];
        return new Node
        {
            Components = { this },
            Children =
            {
                (bar = new Canvas("TopBar", DrawOrder.TopBar)
                {
                    Active = false,
                    Children =
                    {
                        (userInfo = new Widget("UserInfo")
                        {
                            Children =
                            {
                                new Button("SkillSlotGold", "Portrait") { Do = GotoStatistics, Box = Box.Around(52, 50, 80, 80), Children = { portrait } },
                                new Picture("LevelTag") { Box = Box.At(28, 72, 48, 26), Children = { level } },
                            },
                        }),
                        (purses = new Row
                        {
                            Gap = Space.Small,
                            Children = { (gold = new Purse { Buy = GotoGoldShop }), (diamond = new Purse { Buy = GotoDiaShop }), further },
                        }),
                    },
                }),
            },
        };
    }
}
