namespace Emberwild.Game;

public sealed partial class UIRiftDungeon
{
    public static readonly Template Template = new(nameof(UIRiftDungeon), static () => new UIRiftDungeon().Build());

    private const int Levels = 6, Rooms = 3;

    private readonly TabRow refTab = new([.. Enumerable.Range(1, Levels).Select(static level => (T("UI/RiftDungeon_Level", level), (Node?)null))])
    {
        Box = Box.At(48, 76, 940, 46),
    };

    // Before the door is open.
    private readonly Widget riftDungeonSummonObject = new("Draw");
    private readonly FramedPicture door = new() { Box = Box.At(44, 138, 640, 392) };
    private readonly Label title = new Label("screenTitle").At(364, 570, 0.5f, 620);
    private readonly Label words = new("body") { Align = 0.5f, AlignDown = 0, Wraps = true, Box = Box.At(64, 592, 600, 46) };
    private readonly RiftRewards rewards = new() { Box = Box.At(708, 158, 524, 350) };
    private readonly PayableButton btnRiftStone = new(name: "DrawRewards"), btnRiftSummon = new(T("UI/RiftDungeon_Open"), "OpenDoor");

    // Behind it.
    private readonly Widget riftDungeonEnterObject = new("Rooms");
    private readonly RoomCard[] listRiftStage;
    private readonly Row listCalcReward = new() { Gap = 10, Box = Box.At(248, 10, 300, 80) };
    private readonly ActionButton btnCalc = new(Look.Green, T("UI/RiftDungeon_Claim"), "IconGift", "Claim") { Box = Box.At(676, 16, 320, 66) };

    private UIRiftDungeon()
    {
        btnRiftStone.Buy = OnClickRefresh;
        btnRiftSummon.Buy = OnClickSummonDungeon;
        btnCalc.Do = OnClickCalculateDungeon;
        listRiftStage = [.. Enumerable.Range(0, Rooms)
            .Select(i => new RoomCard(T("UI/RiftDungeon_Deck"), () => OnClickDeckSetting(i), $"Room{i}") { Box = Box.At(24 + i * 416, 118, 400, 476) })];
    }

    private Widget Build()
    {
        riftDungeonSummonObject.Children.Add(
        [
            new Panel { Box = Box.At(24, 118, 1232, 582) }, rewards, door, title, words, GiveUpButton(Box.At(284, 640, 160, 44)), btnRiftStone, btnRiftSummon,
        ]);
        riftDungeonEnterObject.Children.Add(
        [
            .. listRiftStage,
            new Panel
            {
                Box = Box.At(24, 602, 1232, 100),
                Children =
                {
                    new Label("heading", T("UI/RiftDungeon_Rewards")).At(24, 50, 0, 210), listCalcReward, btnCalc, GiveUpButton(Box.At(1036, 24, 172, 50)),
                },
            },
        ]);
        return new ScreenGround(this, T("UI/RiftDungeon_Title"), new Page { Children = { riftDungeonSummonObject, riftDungeonEnterObject, refTab } })
        {
            Help = EContents.RiftDungeon, Components = { refTab.Pages },
        };
    }

    private ActionButton GiveUpButton(Box place) => new(Look.Red, T("UI/RiftDungeon_GiveUp"), name: "GiveUp") { Do = OnClickGiveUpDungeon, Box = place };

    /// <summary>The large golden button is what comes next: first the draw, then the door.</summary>
    private void PlaceButtons(bool drawn)
    {
        (btnRiftStone.Look, btnRiftSummon.Look) = drawn ? (Look.Blue, Look.Gold) : (Look.Gold, Look.Blue);
        btnRiftStone.Box = drawn ? Box.At(840, 604, 260, 60) : Box.At(800, 472, 340, 78);
        btnRiftSummon.Box = drawn ? Box.At(800, 506, 340, 74) : Box.At(840, 578, 260, 60);
    }
}
