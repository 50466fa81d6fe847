/*
 * Draws the pass as a house with three rooms above each other, one per track, and a road below
 * them. The rooms, the doors and the notes over closed rooms stand still, while mListView scrolls
 * the reward steps across all three. TopOf gives the height for rooms, doors and notes alike, so a
 * change there moves them together. Build must run before mListView is used.
 */
namespace Emberwild.Game;

public sealed partial class UIPassReward
{
    public static readonly Template Template = new(nameof(UIPassReward), static () => new UIPassReward().Build());

    /// <summary>The first step's place on the road when nothing is scrolled, and the way to the next.</summary>
    private const float FirstStep = 322, Step = 124, RoadStart = 36, RoadLength = 1208;

    /// <summary>
    /// Indexed by track: 0 is the free one at the bottom, 1 and 2 lie above it.
    /// </summary>
    private static readonly (string Icon, string Text, Colour Wall, string Paper)[] Rooms =
    [
        ("PassDoor", "UI/PassReward_Free", "#27635A", "IconGrade02"),
        ("PassWardrobe", "UI/PassReward_Pass1", "#643A29", "IconHeart"), ("PassAttic", "UI/PassReward_Pass2", "#3F2D6B", "IconStar"),
    ];

    private readonly Picture way = new("BarFillGold") { Box = Box.At(RoadStart + 3, 655, RoadLength - 6, 12) };
    private readonly FigureView ondro = new("ondro_01") { Animation = "fly", Zoom = 0.38f };
    private readonly Label best = new Label("hudSmall").At(RoadStart, 690, 0, 216);
    /// <summary>
    /// The free track needs no note. Its empty widget keeps the index equal to the track number.
    /// </summary>
    private readonly Widget[] buyNotes = [new(), BuyNote(1), BuyNote(2)];
    private InfinityScrollView<PassRewardInfo> mListView = null!;

    /// <summary>Upper edge of a track's room. The house has its door at the bottom.</summary>
    private static float TopOf(int track) => 440 - 178 * track;

    private ScreenGround Build()
    {
        mListView = new(() => new UIPassRewardItem { ClickItemCB = RefreshRooms }, isHorizontal: true, "Steps")
        {
            // The margin comes to 322 - 62 - 244 = 16. With the list starting at 244 and a step
            // 124 wide, the middle of the first step lies at 322, which is FirstStep.
            CellSize = new(Step, 632), Spacing = default, Margin = new(FirstStep - Step / 2 - 244, 0), Box = Box.At(244, 80, 1008, 632),
        };
        // The empty note of track 0 has no button, so the null check passes over it.
        foreach (var note in buyNotes) note.All<ActionButton>().FirstOrDefault()?.Do = OnClickPackageShop;
        return new(this, T("UI/PassReward_Title"), new Page
        {
            Children =
            {
                new Panel { Box = Box.At(24, 80, 1232, 540) },
                new Widget { Clips = true, ClipRadius = 18, Box = Box.At(28, 84, 1224, 532), Children = { PassReward.Tracks.Select(Room) } },
                new Picture("BarTrack") { Box = Box.At(RoadStart, 652, RoadLength, 18) }, way, best,
                mListView, buyNotes, PassReward.Tracks.Select(Door),
                new Widget { Clips = true, TakesInput = false, Box = Box.At(0, 540, 1252, 172), Children = { ondro } },
            },
        });
    }

    private static Widget Room(int track)
    {
        var (_, _, wall, paper) = Rooms[track];
        // TopOf counts from the top of the page, but the rooms lie in a widget that starts at 84,
        // so that is taken off: tracks 0, 1 and 2 get 356, 178 and 0.
        var room = new Widget { Box = Box.At(0, TopOf(track) - 84, 1224, 178), Children = { new Fill(wall) } };
        for (int i = 0; i < 31; i++) room.Children.Add(new Fill("#FFFFFF0A") { Box = Box.At(i * 40, 0, 2, 178) });
        // Scatters the pattern by plain arithmetic, so it looks the same each time. Picture 5 is
        // tilted by 185 % 60 - 30 = -25 degrees and lies at x = 220, y = 26 + 34 + 72 = 132.
        for (int i = 0; i < 30; i++)
            room.Children.Add(new Picture(paper) { Opacity = 0.1f, Rotation = i * 37 % 60 - 30 }.At(20 + i * 40, 26 + i % 2 * 34 + i % 3 * 36, 24));
        room.Children.Add([new Fill("#1A0F10") { Box = Box.At(0, 170, 1224, 8) }, new Fill("#C98A4E") { Box = Box.At(0, 164, 1224, 7) }]);
        return room;
    }

    /// <summary>
    /// Ends at 36 + 204 = 240, just before the list at 244, so the steps do not scroll over the
    /// door.
    /// </summary>
    private static Panel Door(int track) => new("PanelGlass")
    {
        Box = Box.At(36, TopOf(track) + 10, 204, 146),
        Children =
        {
            new Glow("#FFE3A0", 0.5f).Around(102, 54, 80, 60), new Picture(Rooms[track].Icon).At(102, 56, 92),
            new Label("label", T(Rooms[track].Text)).At(102, 119, 0.5f, 184),
        },
    };

    /// <summary>Lies over a room that is still closed.</summary>
    private static Widget BuyNote(int track) => new($"BuyNote{track}")
    {
        Box = Box.At(28, TopOf(track), 1224, 164),
        Children =
        {
            new Fill("#120A2A59") { TakesInput = false },
            new Panel("ToastPill")
            {
                Touchable = true, Box = Box.At(444, 108, 538, 52),
                Children =
                {
                    new Picture("IconLock").At(34, 25, 30), new Label("label", T("UI/PassReward_BuyNote")).At(58, 26, 0, 300),
                    new ActionButton(Look.Gold, T("UI/PassReward_Shop"), name: $"Shop{track}") { Box = Box.At(364, 4, 168, 44) },
                },
            },
        },
    };
}
