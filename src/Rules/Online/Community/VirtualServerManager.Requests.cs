/*
 * Builds the bodies of the packets for the community and hands them to SendPacket, which sends
 * them only while the line is open. Answers go to the handler given with the question, and a
 * packet without one is sent with no wait for a reply. SendSelfUserInfo is the exception that
 * handles its own answer: it runs whenever the line opens, and OnEnterGameServerResult spreads the
 * reply over rankings, profile and raid.
 */
namespace Emberwild.Game;

/// <summary>What the game says to the community. The order of the members is part of the form.</summary>
public sealed partial class VirtualServerManager
{
    private static User Me => UserData.Instance.ThisUser;

    public void SendSelfUserInfo()
    {
        // Kept until the reply, so that the profile is taken with the name that was sent, even if
        // the player has been renamed meanwhile.
        string name = Me.Name;
        SendPacket(CommunityPacketId.ENTER_GAME_SERVER, Body(("UUID", Me.UserUid), ("NICKNAME", name)), (_, reply, _) => OnEnterGameServerResult(reply, name));
    }

    public void SendUserInfo(Represent profile) => SendPacket(CommunityPacketId.SYNC_USER_INFO, profile.ToJson());

    public void SendStageScore(string userUid, string name, EAttr attr, int stage) =>
        SendPacket(CommunityPacketId.STAGE_SCORE, Body(("UUID", userUid), ("NICK", name), ("ATTR", (int)attr), ("SCORE", stage)));

    /// <summary>The lists come by themselves, a moment after the reply.</summary>
    public void SendGetAllStageRanking(PacketCompleteHandler answered) =>
        SendPacket(CommunityPacketId.STAGE_RANKING_ALL_INCLUDE_ME, Body(("UUID", Me.UserUid)), answered);

    /// <summary>Proposes what the game has drawn last.</summary>
    public void SendRaidDiscovery(PacketCompleteHandler answered) =>
        SendPacket(CommunityPacketId.RAID_DISCOVER, Body(("RAID_PACKET", new RaidDiscoverPacket(RaidData.Instance.myVirtualRaidData).ToJson())), answered);

    /// <param name="dragons">ids of their rows, in the order of the deck</param>
    public void SendRaidStageStart(int stageIndex, IEnumerable<int> dragons, PacketCompleteHandler answered) => SendPacket(CommunityPacketId.RAID_STAGE_START,
        Body(("UUID", OwnRaid), ("STAGE_INDEX", stageIndex), ("USE_DRAGONS", Json.Array(dragons.Select(static id => (Json)id)))), answered);

    /// <summary>
    /// True means only that the packet went out, not that the result was accepted. If the line is
    /// closed, this handler isn't kept and won't be called.
    /// </summary>
    public bool SendRaidStageEnd(int stageIndex, bool win, PacketCompleteHandler answered) =>
        SendPacket(CommunityPacketId.RAID_STAGE_END, Body(("UUID", OwnRaid), ("STAGE_INDEX", stageIndex), ("CLEAR", win)), answered);

    /// <summary>
    /// The raid is given by the caller, unlike OwnRaid above, and the room's number is called INDEX
    /// here, not STAGE_INDEX.
    /// </summary>
    public void SendRaidHelpStart(long raid, int stageIndex, PacketCompleteHandler answered) =>
        SendPacket(CommunityPacketId.RAID_HELP_START, Body(("UUID", raid), ("INDEX", stageIndex)), answered);

    public bool SendRaidHelpEnd(long raid, int stageIndex, bool win, PacketCompleteHandler answered) =>
        SendPacket(CommunityPacketId.RAID_HELP_END, Body(("UUID", raid), ("INDEX", stageIndex), ("CLEAR", win)), answered);

    public void SendRaidGiveUp(PacketCompleteHandler answered) => SendPacket(CommunityPacketId.RAID_GIVEUP, Body(("UUID", OwnRaid)), answered);

    public void SendRaidHelpRecommendListRefresh(PacketCompleteHandler answered) =>
        SendPacket(CommunityPacketId.RAID_GET_RECOMMEND_LIST, Body(("LEVEL", Me.Lv)), answered);

    /// <summary>
    /// Read at the moment of sending, so myRaidData must already hold the raid that is meant.
    /// </summary>
    private static long OwnRaid => RaidData.Instance.myRaidData.RAID_UUID;

    private static Json Body(params ReadOnlySpan<(string Name, Json Value)> members)
    {
        var body = Json.Object();
        foreach (var (name, value) in members) body[name] = value;
        return body;
    }

    /// <summary>
    /// Rankings are dispatched first, because SyncMyRankData at the end relies on MYRANKING having
    /// been parsed. A missing member is just skipped, but one that is there without being an object
    /// ends the method: with REPRESENT as a plain text, neither the raid nor the rank is looked at.
    /// </summary>
    private void OnEnterGameServerResult(Json reply, string name)
    {
        handlers.Dispatch(reply);
        if (reply.Has("REPRESENT"))
        {
            if (reply["REPRESENT"].Kind != JsonKind.Object) return;
            RepresentData.Instance.Take(reply["REPRESENT"], name);
        }
        if (reply.Has("RAID_PACKET"))
        {
            if (reply["RAID_PACKET"].Kind != JsonKind.Object) return;
            RaidData.Instance.myRaidData.Parse(reply["RAID_PACKET"]);
        }
        if (reply.Has("MYRANKING")) RankingSystemManager.Instance.SyncMyRankData();
    }
}
