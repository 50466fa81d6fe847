/*
 * Shows up to three rooms of one raid as cards and leads from a card to the deck setting for that
 * room. Open hands the raid to the screen and starts Follow, which runs every quarter of a second.
 * Follow redraws through InitPage only when the raid's first room is another one than was last
 * drawn, so the cards keep up with news without being rebuilt on each tick.
 */
namespace Emberwild.Game;

/// <summary>The rooms of a raid, the player's own or somebody else's.</summary>
public sealed class UIRaidStage : ZelmarUI
{
    private static readonly Template Template = new(nameof(UIRaidStage), static () => new UIRaidStage().Build());

    private const int Rooms = 3;
    private const float BetweenLooks = 0.25f;

    private readonly RoomCard[] listRaidStage;
    /// <summary>
    /// An empty raid until Open puts the real one in, so the field is never null.
    /// </summary>
    private Raid raid = new();

    /// <summary>News of a raid brings new ones.</summary>
    private RaidStage? shown;

    private UIRaidStage() =>
        listRaidStage = [.. Enumerable.Range(0, Rooms)
            .Select(i => new RoomCard(T("UI/RaidStage_Deck"), () => OnClickDeckSetting(i), $"Room{i}") { Box = Box.At(24 + i * 416, 96, 400, 590) })];

    private ScreenGround Build() => new(this, T("UI/RaidStage_Title"), new Page { Children = { listRaidStage } });

    public static void Open(Raid raid)
    {
        // A raid without rooms is refused before a screen is opened, which means Follow starts out
        // with a first room to find.
        if (raid.LIST_STAGE_INFO.Count == 0) GameUtils.Refuse("입장 할 수 있는 차원공간이 없습니다.");
        else if (UIManager.Open<UIRaidStage>(Template, underTopbar: true) is { } screen)
        {
            screen.raid = raid;
            screen.Repeat(BetweenLooks, screen.Follow);
        }
    }

    /// <summary>Others win rooms while she looks at them.</summary>
    private void Follow()
    {
        if (raid.LIST_STAGE_INFO.FirstOrDefault() != shown) InitPage();
    }

    private void InitPage()
    {
        // Must be remembered here, or Follow would redraw at each tick.
        shown = raid.LIST_STAGE_INFO.FirstOrDefault();
        // The first room still awake is the next one. With rooms asleep, awake, awake this gives
        // 1; when all sleep it gives -1, which matches no card.
        int next = raid.LIST_STAGE_INFO.FindIndex(static room => !room.IsAsleep);
        for (int i = 0; i < Rooms; i++)
        {
            var room = raid.LIST_STAGE_INFO.ElementAtOrDefault(i);
            listRaidStage[i].Active = room is not null;
            listRaidStage[i].IsNext = i == next;
            // A card whose room has no table row stays active but is not filled anew.
            if (room is not null && RowOf(room) is { } row) listRaidStage[i].Show(row, room.STAGE_LEVEL, StateOf(room));
        }
    }

    private static RaidRoundInfo? RowOf(RaidStage room) => StagesData.Instance.GetRaidStageInfo(room.STAGE_TEMPLATE_ID);

    private static RoomState StateOf(RaidStage room) =>
        room.IsAsleep
            ? RoomState.Asleep
            : room.RAID_STAGE_STATUS == ERaidStageStatus.RAID_STAGE_STATUS_WEAK_POINT_FOUND ? RoomState.WeakSpotFound : RoomState.Open;

    private void OnClickDeckSetting(int index)
    {
        var room = raid.LIST_STAGE_INFO[index];
        // Both checks happen at the click, since a room may have been won or the time have run out
        // after the card was drawn.
        if (room.IsAsleep) GameUtils.Refuse("이미 처치된 보스입니다.");
        else if (raid.IsTimeOver) GameUtils.Refuse("탐험완료");
        else if (RowOf(room) is { } row) UIRaidDeckSetting.Open(raid, index, row);
    }
}
