namespace Emberwild.Game;

/// <summary>Who goes into a room of a raid. The community server has to agree: somebody else may be in there.</summary>
public sealed class UIRaidDeckSetting(bool myRaid) : UIDeckSetting<RaidDragonDeck>(
    new() { MyRaid = myRaid, Start = new ActionButton(Look.Gold, T("UI/DeckSetting_Start"), "IconMenuRaid", "Start") }, new(EDeckType.RAID_DECK, myRaid))
{
    private const float BetweenLooks = 0.25f;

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
        RefDragonDeck.Start!.Do = RefDragonDeck.Start.Refuse = () => RaidStart(stage);
        InitSetting();
        Repeat(BetweenLooks, () => Follow(stage));
    }

    /// <summary>Somebody else may win the room while she still thinks about who goes there.</summary>
    private void Follow(RaidSideStage stage)
    {
        if (!Active || RefDragonDeck.IsEditMode || stage.Room is not { IsAsleep: true } room) return;
        Close();
        GameUtils.ShowToast(LocalizeText.Format("UI/RaidStage_Won", VillageTables.NameOf(room.CLEAR_USER_NICK)));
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
            bool told = RaidData.Instance.Find(stage.Id.Raid)?.Parse(reply["RAID_PACKET"]) == true;
            if (result != 0) TellWhyNot(stage);
            else if (!told) GameUtils.Refuse("error");
            else if (Running) SetOff(stage);
        }
    }

    /// <summary>A room that sleeps meanwhile is left by itself.</summary>
    private static void TellWhyNot(RaidSideStage stage)
    {
        if (RaidData.Instance.Find(stage.Id.Raid) is { IsTimeOver: true }) GameUtils.Refuse("탐험완료");
        else if (stage.Room is { IsAsleep: false, OCCUPY_USER_NICK: { Length: > 0 } name })
            GameUtils.ShowToast(LocalizeText.Format("UI/RaidStage_Taken", VillageTables.NameOf(name)));
        else if (stage.Room is not { IsAsleep: true }) GameUtils.Refuse("error packetResult");
    }
}
