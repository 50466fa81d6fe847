/*
 * Builds what the raid screen shows: QuietPage without a raid, RaidPage with one. The widgets hold
 * the state of the moment they are made, so RefreshPage empties page and fills it anew when the
 * snapshot in shown no longer fits. In between, CountDown only rewrites texts, which is why
 * remainTime and btnDiscover are kept as fields. RaidPage works out over and won once and passes
 * them down, so that door, light, friends and reward agree.
 */
namespace Emberwild.Game;

public sealed partial class UIRaid
{
    public static readonly Template Template = new(nameof(UIRaid), static () => new UIRaid().Build());

    private readonly Widget page = new("Raid");
    /// <summary>
    /// Set by Door. CountDown writes to it only while a raid is running.
    /// </summary>
    private Tag? remainTime;
    /// <summary>
    /// Null until a page with a discover button has been built, hence the ?. in CountDown.
    /// </summary>
    private ActionButton? btnDiscover;

    private ScreenGround Build() => new(this, T("UI/Raid_Title"), new Page { Children = { page } }) { Help = EContents.Raid };

    /// <summary>
    /// The dot is set only while building. It keeps up with the coupon because CouponWaits belongs
    /// to the snapshot that Follow compares.
    /// </summary>
    private static Button Tile(string icon, Words text, Action open, Box place, string name, bool waits = false) => new("MenuTile", name)
    {
        Do = open, Box = place,
        Children =
        {
            new Picture(icon) { Box = Box.Centre(0, 56, 0, -10) },
            new Label("hudSmall", text) { Align = 0.5f, Box = Box.AcrossFoot(8, 24, 6, 6) }, new RedDot { Active = waits },
        },
    };

    /// <summary>
    /// Two tiles with 12 between them: from x 984 with width 128, the second starts at 1124 and
    /// ends at 1252.
    /// </summary>
    private static Widget[] Tiles(float x, float y, float width) =>
    [
        Tile("IconHeart", T("UI/Raid_Help"), UIRaidHelpList.Open, Box.At(x, y, width, 112), "HelpOthers", Raids.CouponWaits),
        Tile("IconMenuStory", T("UI/Raid_Book"), static () => UIRaidCouponBook.Open(), Box.At(x + width + 12, y, width, 112), "Book"),
    ];

    /// <summary>
    /// The text given here is seen only when there is no wait; otherwise CountDown writes the
    /// remaining time over it. When the wait ends, MustWait changes in the snapshot, and the
    /// rebuilt page has an enabled button with its own text again.
    /// </summary>
    private ActionButton DiscoverButton(Words text, Box place) =>
        btnDiscover = new(Look.Gold, text, MustWait ? "IconClock" : "IconSearch", "Discover") { Do = MakeRaidTemp, Disabled = MustWait, Box = place };

    /// <summary>
    /// The index i tells the two sleepers apart: 0 lies on the left, 1 on the right and flipped,
    /// each with a shadow beneath. The cast gives the inner collection a type, which SelectMany
    /// could not infer by itself.
    /// </summary>
    private Widget[] QuietPage() =>
    [
        new Glow("#BFA8FF", 0.35f).Around(640, 330, 420, 250),
        new FigureView("pillowcloud") { Zoom = 1.06f, Box = Box.At(640, 484) },
        .. Strollers.Codes(2).SelectMany(static (code, i) => (Widget[])
        [
            new Glow("#07152A", 0.7f).Around(i == 0 ? 376 : 909, 536, 62, 12), Sleeper.Make(code + "_01", i == 0 ? 380 : 905, 540, 0.9f, flipped: i == 1),
        ]),
        new Label("display", T("UI/Raid_None")).At(640, 128, 0.5f, 700),
        new Label("hud", T("UI/Raid_NoneHint")) { Colour = "creamSoft" }.At(640, 172, 0.5f, 760),
        DiscoverButton(T("UI/Raid_Discover"), Box.At(470, 566, 340, 70)), .. Tiles(984, 566, 128),
    ];

    private Widget[] RaidPage()
    {
        bool over = Mine.IsOver, won = Raids.CanCollect;
        // Comes from the snapshot, so RefreshPage has to set shown before it builds the page.
        int asleep = shown.Asleep, all = Mine.LIST_STAGE_INFO.Count;
        // Rooms stand 158 apart and are 148 high: three start at 56, 214 and 372 and end at 520,
        // above the button at 542. A fourth would run into it.
        return
        [
            Door(over, won), RewardPanel(over, won),
            new Panel
            {
                Box = Box.At(752, 80, 504, 620),
                Children =
                {
                    new Label("heading", T("UI/RaidStage_Title")).At(24, 32, 0, 300),
                    new Label("label", T("UI/Common_OfTotal", asleep, all)) { Colour = asleep == all ? "good" : "muted" }.At(480, 32, 1, 120),
                    Mine.LIST_STAGE_INFO.Select(static (room, i) => new UIRaidStageDetailItem(room, $"Room{i}") { Box = Box.At(16, 56 + i * 158, 472, 148) }),
                    new ActionButton(over ? Look.Blue : Look.Gold, T("UI/Raid_Stages"), "IconMenuRaid", "Rooms")
                    {
                        Do = static () => UIRaidStage.Open(Mine), Box = Box.At(94, 542, 316, 64),
                    },
                },
            },
        ];
    }

    private FramedPicture Door(bool over, bool won)
    {
        var row = Raids.GetRaidInfo(Mine.RAID_INFO_TEMPLATE_KEY);
        remainTime = new("SubTab", "label", 34, icon: !over ? "IconClock" : Mine.IsTimeOver ? "IconCheck" : "IconMoonSleep") { Ink = over ? "good" : "warn" };
        // While the raid runs the tag has no words yet; CountDown, which RefreshPage calls
        // straight after building, fills in the time.
        if (over) remainTime.Words = T(Mine.IsTimeOver ? "탐험완료" : "UI/Raid_AllAsleep");
        return new(row?.Img ?? "")
        {
            Focus = new(0.5f, 0.62f), Box = Box.At(24, 84, 712, 392),
            Children =
            {
                new Widget
                {
                    Clips = true, ClipRadius = 16, Children = { Light(over, won), new Panel("ShadeTop") { Box = Box.Across(0, 110) }, Friends(over, won) },
                },
                new Label("display", Named(row?.NameKey ?? "")) { Zoom = 0.8f }.At(356, 38, 0.5f, 652),
                new Row
                {
                    Gap = 12, Along = 0.5f, Box = Box.Across(66, 34),
                    Children =
                    {
                        new Tag("SubTab", "labelSmall", 34, icon: "IconMenuRaid") { Ink = "goldLight", Words = T("UI/Raid_Grade", Mine.GRADE) }, remainTime,
                    },
                },
            },
        };
    }

    private static Widget[] Light(bool over, bool won) => !over ? [] :
    [
        new Fill(won ? "#0C1440A0" : "#0C144078"), new Glow(won ? "#FFD98A" : "#BFA8FF", 0.55f).Around(356, 250, 330, 190),
        new Rays("#FFE9B0", 0.3f) { Active = won }.Around(356, 250, 420),
    ];

    /// <summary>They wander about before the door, cheer when there is something to collect, and console when there isn't.</summary>
    private static IEnumerable<Widget> Friends(bool over, bool won)
    {
        if (!over) return Strollers.Make(130, 12, (190, 372), (356, 380), (524, 370));
        if (won) return Strollers.Make(0, 0, (190, 374), (356, 382), (524, 372)).Select(static one => { one.Animation = "pose"; return one; });
        return [.. Strollers.Make(0, 0, (126, 374), (590, 374)), new Speech(T("UI/Raid_NoneMine")) { Box = Box.At(176, 176, 360, 106) }];
    }

    /// <summary>
    /// The collect button has the same handler for Do and Refuse: OnClickGetReward tries to collect
    /// and, if there is nothing, says why, so the disabled button still answers.
    /// </summary>
    private Panel RewardPanel(bool over, bool won)
    {
        var reward = Raids.Reward;
        // Not simply the opposite of won: a raid still running has nothing to collect yet, but
        // isn't lost.
        bool lost = over && !won;
        var panel = new Panel
        {
            Box = Box.At(24, 492, 712, 208),
            Children =
            {
                new Label("heading", T("UI/Common_Rewards")).At(24, 30), new Glow("#FFC63C", 0.9f) { Active = won }.Around(87, 117, 96, 90),
                new UICommonItem(reward) { Opacity = lost ? 0.5f : 1, Box = Box.At(24, 54, 126, 126) },
                new Picture("IconLock") { Active = lost }.At(87, 112, 54),
                new Label("heading", Words.From(() => ItemsData.Instance.GetItemName(reward.Id)))
                {
                    Wraps = true, AlignDown = 0, Colour = lost ? "muted" : null, Box = Box.At(168, 58, 200, 60),
                },
                new ActionButton(Look.Green, T("UI/Common_Collect"), won ? "IconGift" : over ? "IconLock" : "IconClock", "Collect")
                {
                    Do = OnClickGetReward, Refuse = OnClickGetReward, Disabled = !won,
                    Box = Box.At(166, 122, 206, 58), Children = { new RedDot { Active = won } },
                },
                Tiles(392, 18, 144),
            },
        };
        // The place below the tiles has three uses: a note after a win, the way to the next dream
        // after a loss, and giving up while the raid runs.
        if (won)
            panel.Children.Add(new Label("caption", T("UI/Raid_CollectCloses"))
            {
                Wraps = true, Align = 0.5f, Colour = "creamSoft", Box = Box.At(392, 142, 300, 50),
            });
        else if (lost) panel.Children.Add(DiscoverButton(T("UI/Raid_NextDream"), Box.At(392, 140, 300, 56)));
        else panel.Children.Add(new ActionButton(Look.Red, T("UI/Raid_GiveUp"), name: "GiveUp") { Do = GiveUpRaid, Box = Box.At(392, 146, 300, 46) });
        return panel;
    }
}
