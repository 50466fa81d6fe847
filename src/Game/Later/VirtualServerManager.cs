/*
 * Answers for the community server without a connection: messages that expect no reply are
 * dropped, and the two raid calls invoke their callback before they return, with an empty reply
 * and a result that isn't 0.
 */
namespace Emberwild.Game;

/// <summary>Stands in until players meet on the community server.</summary>
public sealed class VirtualServerManager : MonoSingleton<VirtualServerManager>
{
    public void Initialize() { }
    public void CloseCommunitySocket() { }
    public void SendStageScore(string userUid, string name, EAttr attr, int stage) { }
    public void SendUserInfo(Represent profile) { }
    public void SendRaidStageEnd(int stageIndex, bool win, PacketCompleteHandler answered) => answered(RaidStageEnd, Json.Null, NoServer);
    public void SendRaidHelpEnd(long raid, int stageIndex, bool win, PacketCompleteHandler answered) => answered(RaidHelpEnd, Json.Null, NoServer);

    /// <summary>
    /// Any result but 0 counts as failure to the callback.
    /// </summary>
    private const int RaidStageEnd = 102, RaidHelpEnd = 104, NoServer = 1;
}

/// <param name="result">0 when all is well.</param>
public delegate void PacketCompleteHandler(int packet, Json reply, int result);
