/*
 * Lets the player choose who enters a raid room and asks the server before setting off. Open picks
 * the template for her own raid or another's, and Show ties the stage to the start button and to a
 * repeated look by Follow. RaidStart sends the request, and only a good reply in OnReply starts
 * the stage. Meanwhile Follow closes the screen if the room is asleep or the time is over.
 */
namespace Emberwild.Game;

/// <summary>Who goes into a room of a raid. The community server has to agree: somebody else may be in there.</summary>
public sealed class UIRaidDeckSetting(bool myRaid) : UIDeckSetting<RaidDragonDeck>(
    new() { MyRaid = myRaid, Start = new ActionButton(Look.Gold, T("UI/DeckSetting_Start"), "IconMenuRaid", "Start") }, new(EDeckType.RAID_DECK, myRaid))
{
    private const float BetweenLooks = 0.25f;

    // myRaid is fixed in the constructor, so each kind of raid needs its own template.
    private static readonly Template Own = new(nameof(UIRaidDeckSetting), static () => new UIRaidDeckSetting(true).Build());
    private static readonly Template Others = new(nameof(UIRaidDeckSetting), static () => new UIRaidDeckSetting(false).Build());

    private static VirtualServerManager Server => VirtualServerManager.Instance;

    public static void Open(Raid raid, int room, RaidRoundInfo row) =>
        UIManager.Open<UIRaidDeckSetting>(raid == RaidData.Instance.myRaidData ? Own : Others, underTopbar: true)?.Show(raid.RAID_UUID, room, row);

    private void Show(long raid, int room, RaidRoundInfo row)
    {
        var stage = new RaidSideStage(row, raid, room);
        RefDragonDeck.USE_DRAGON_COUNT = row.UseDragon;
        RefDragonDeck.ShowStage(stage, row.Img, row.NameKey);
        // Refuse leads there too, so a disabled button still gets its answer from RaidStart.
        RefDragonDeck.Start!.Do = RefDragonDeck.Start.Refuse = () => RaidStart(stage);
        InitSetting();
        Repeat(BetweenLooks, () => Follow(stage));
    }

    /// <summary>Somebody else may win the room, or its time may run out, while she still thinks about who goes there.</summary>
    private void Follow(RaidSideStage stage)
    {
        // While she edits the deck nothing is closed under her hands; the news waits for a later
        // look.
        if (!Active || RefDragonDeck.IsEditMode) return;
        // Sleep is asked before time, so a room that was won is reported as won even when the time
        // is over as well.
        string news = stage.Room is { IsAsleep: true } room ? LocalizeText.Format("UI/RaidStage_Won", VillageTables.NameOf(room.CLEAR_USER_NICK))
            : RaidData.Instance.Find(stage.Id.Raid) is { IsTimeOver: true } ? LocalizeText.Translate("탐험완료") : "";
        if (news.Length == 0) return;
        Close();
        GameUtils.ShowToast(news);
    }

    private void RaidStart(RaidSideStage stage)
    {
        var dragons = DeckData.Instance.RaidDeck.GetDragonIds();
        if (dragons.Count == 0) GameUtils.Refuse("RIFT_DUNGEON_DRAGON_COUNT");
        else if (UIRaid.IsConnected())
        {
            if (myRaid) Server.SendRaidStageStart(stage.Id.Room, dragons, OnReply);
            else Server.SendRaidHelpStart(stage.Id.Raid, stage.Id.Room, OnReply);
        }

        void OnReply(CommunityPacketId packet, Json reply, int result)
        {
            // Parsed before result is looked at: a refusal may bring news of the raid too, and the
            // test of stage.Room below needs the latest state. A raid that is no longer found
            // counts as not told.
            bool told = RaidData.Instance.Find(stage.Id.Raid)?.Parse(reply["RAID_PACKET"]) == true;
            if (result != 0)
            {
                // A room that sleeps meanwhile is left by itself.
                if (stage.Room is not { IsAsleep: true }) GameUtils.Refuse("error packetResult");
            }
            else if (!told) GameUtils.Refuse("error");
            else if (Running) SetOff(stage);
        }
    }
}
