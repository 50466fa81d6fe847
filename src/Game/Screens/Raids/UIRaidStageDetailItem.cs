/*
 * Builds a button for one room of the player's raid, in one of two forms picked by whether the
 * room is asleep. Picture and name are common to both; Awake adds the description, level and a
 * hint, and Sleeping adds the level and the portrait and name of whoever cleared it. Everything is
 * fixed at construction, so a changed room needs a new item.
 */
namespace Emberwild.Game;

/// <summary>A room of the player's raid in a few words; one that sleeps tells who sang for it. 472 x 148.</summary>
public sealed class UIRaidStageDetailItem : Button
{
    /// <summary>
    /// The player's own room is tested first, so one that is both hers and asleep gets the selected
    /// look and not the done look.
    /// </summary>
    public UIRaidStageDetailItem(RaidStage room, string name) : base(room.IsMine ? "ListRowSelected" : room.IsAsleep ? "ListRowDone" : "ListRow", name)
    {
        // Without a table row the button stays empty and has no action.
        if (StagesData.Instance.GetRaidStageInfo(room.STAGE_TEMPLATE_ID) is not { } row) return;
        // The room's state is read at the click, not when the button is built. An awake room opens
        // the whole raid, not just this room.
        Do = () =>
        {
            if (room.IsAsleep) GameUtils.Refuse("이미 처치된 보스입니다.");
            else UIRaidStage.Open(RaidData.Instance.myRaidData);
        };
        Children.Add(
        [
            new FramedPicture(row.Img) { Focus = new(0.5f, 0.6f), IsNight = room.IsAsleep, Box = Box.At(14, 14, 176, 120) },
            new Label("label", Named(row.NameKey)) { Colour = room.IsAsleep && !room.IsMine ? "muted" : null, Zoom = 0.92f }.At(206, 28, 0, 256),
            .. room.IsAsleep ? Sleeping(room) : Awake(room, row),
        ]);
    }

    private static Tag Level(RaidStage room) =>
        new("SubTab", "labelSmall", 30) { Ink = "goldLight", Words = T("UI/RaidStage_Level", Numbers.Whole(room.STAGE_LEVEL)) };

    /// <summary>
    /// The last line shows either that the weak point was found or, until then, the number of
    /// dragons from the table row.
    /// </summary>
    private static Widget[] Awake(RaidStage room, RaidRoundInfo row) =>
    [
        new Label("caption", Named(row.DescKey)) { Wraps = true, AlignDown = 0, LineHeight = 20, Colour = "creamSoft", Box = Box.At(206, 42, 256, 60) },
        new Row
        {
            Gap = 6, Box = Box.At(204, 106, 260, 30),
            Children =
            {
                Level(room),
                room.RAID_STAGE_STATUS == ERaidStageStatus.RAID_STAGE_STATUS_WEAK_POINT_FOUND
                    ? [new Picture("IconSearch") { Box = Box.At(0, 0, 24, 24) }, new Label("labelSmall", T("UI/RaidStage_Weak")) { Colour = "good" }]
                    : (Widget[])[new Tag("SubTab", "labelSmall", 30) { Words = T("UI/RaidStage_UseDragons", row.UseDragon) }],
            },
        },
    ];

    /// <summary>
    /// The portrait falls back to BasicPortrait when the table does not know the one stored with
    /// the room.
    /// </summary>
    private static Widget[] Sleeping(RaidStage room) =>
    [
        new Picture("IconMoonSleep").At(102, 74, 58), new Row { Box = Box.At(204, 50, 260, 30), Children = { Level(room) } },
        new PortraitPicture { Icon = PortraitsData.Instance.GetPortraitInfo(room.CLEAR_USER_PORTRAIT)?.icon_img ?? "BasicPortrait" }.At(226, 111, 48),
        new Label("label", room.IsMine ? T("UI/Raid_Mine") : T("UI/Raid_Theirs", VillageTables.NameOf(room.CLEAR_USER_NICK)))
        {
            Plain = true, Colour = room.IsMine ? "good" : "info",
        }.At(258, 111, 0, 204),
    ];
}
