namespace Emberwild.Game;

/// <param name="result">0 when all is well.</param>
public delegate void PacketCompleteHandler(CommunityPacketId packet, Json reply, int result);

/// <summary>
/// The line to the community: rankings, profiles and raids go over it. What is asked while it is down is lost, and nobody
/// waits for it. It comes back by itself.
/// </summary>
public sealed partial class VirtualServerManager : MonoSingleton<VirtualServerManager>
{
    private const float BetweenReplies = 0.1f, BetweenChecks = 3;

    /// <summary>After a minute without success it tries less often.</summary>
    private const double EagerSeconds = 60, LazyPause = 10;

    private static readonly TimeSpan BetweenProfiles = TimeSpan.FromMinutes(10);

    private readonly Dictionary<CommunityPacketId, PacketCompleteHandler> pendingCallbacks = [];
    private readonly Queue<CommunityFrame> receivedQueue = [];
    private readonly PacketHandlerTable handlers = new();

    private Routine? connectionCheck, receivePump;
    private bool reconnects, disconnectPopupShown;
    private double lostAt = double.NaN, nextAttempt;
    private long lastRepresentSync;

    private ICommunityServer Server => World.Get<IServices>().Community;

    /// <summary>A developer's trial is no business of others: they would find its stages in the rankings.</summary>
    public bool IsOpen => !BackendClient.Instance.IsTrial && World.Find<IServices>() is { Community.IsOpen: true };

    /// <summary>Connects, and keeps the connection from here on.</summary>
    public void Initialize()
    {
        Reconnect();
        connectionCheck?.Stop();
        receivePump?.Stop();
        connectionCheck = Run(ConnectionCheckRoutine());
        receivePump = Run(ReceivePumpRoutine());
    }

    /// <summary>For whoever leaves: it doesn't come back until it is begun anew.</summary>
    public void CloseCommunitySocket()
    {
        connectionCheck?.Stop();
        receivePump?.Stop();
        World.Find<IServices>()?.Community.Close();
        reconnects = false;
    }

    public static string BuildCommunityUrl(BackendClient backend)
    {
        string host = Endpoints.Community(backend.GetRegionCode() == Endpoints.Global ? Endpoints.Global : Endpoints.Korea);
        if (backend.GameServerHost.Length > 0) host = backend.GameServerHost;
        if (backend.IsTestVersion && backend.GetRegionCode() == Endpoints.Korea) host = Endpoints.TestCommunity;
        return $"wss://{host}:2021/Community";
    }

    /// <summary>Nothing happens while the line is down. An earlier question of the same kind is forgotten.</summary>
    /// <returns>whether it is on its way</returns>
    private bool SendPacket(CommunityPacketId packet, Json body, PacketCompleteHandler? answered = null)
    {
        if (!IsOpen) return false;
        pendingCallbacks.Remove(packet);
        if (answered is not null) pendingCallbacks[packet] = answered;
        bool sent = Server.Send(new CommunityFrame(packet, body).Write());
        reconnects |= !sent;
        return sent;
    }

    private void Reconnect()
    {
        reconnects = false;
        if (!Server.IsOpen) Server.Open(BuildCommunityUrl(BackendClient.Instance), OnSocketMessage, OnSocketChanged);
    }

    private void OnSocketChanged(bool open)
    {
        if (open)
        {
            World.Log.Info("Connected Socket");
            lostAt = double.NaN;
            SendSelfUserInfo();
            return;
        }
        reconnects = true;
        // Attempts follow each other closely: only the first word of a failure is worth a line.
        if (double.IsNaN(lostAt)) World.Log.Info("Closed Socket");
        if (double.IsNaN(lostAt)) lostAt = World.Clock.Now;
        nextAttempt = World.Clock.Now + (World.Clock.Now - lostAt > EagerSeconds ? LazyPause : 0);
    }

    private void OnSocketMessage(string text)
    {
        if (CommunityFrame.Read(text) is { } frame) receivedQueue.Enqueue(frame);
    }

    /// <summary>One at a time, so that a flood of replies never holds a frame up.</summary>
    private Steps ReceivePumpRoutine()
    {
        while (true)
        {
            yield return GameUtils.GetCachedWait(BetweenReplies);
            if (reconnects && World.Clock.Now >= nextAttempt) World.Log.Guard(this, static line => line.Reconnect());
            if (receivedQueue.Count > 0) World.Log.Guard(this, static line => line.Take(line.receivedQueue.Dequeue()));
        }
    }

    private void Take(CommunityFrame frame)
    {
        var body = frame.Body ?? Json.Object();
        if (pendingCallbacks.Remove(frame.Packet, out var answered)) answered(frame.Packet, body, body["PACKET_RESULT"]["RESULT"].AsInt);
        if (frame.Packet == CommunityPacketId.ECHO) handlers.Dispatch(body);
    }

    /// <summary>The battle waits only for the server's clock, never for this line.</summary>
    private Steps ConnectionCheckRoutine()
    {
        yield return GameUtils.GetCachedWait(BetweenChecks);
        lastRepresentSync = TimeServerManager.Instance.CURRENT_TICKS;
        while (true)
        {
            if (TimeServerManager.Instance.IsValidTime()) SyncProfile();
            else if (!disconnectPopupShown && World.Find<IMessages>() is { } messages)
            {
                disconnectPopupShown = true;
                messages.OpenUIDisConnectNetwork(LocalizeText.Translate("네트워크 연결이 끊어졌습니다. 연결 후 게임플레이를 시도해 주세요."), () => disconnectPopupShown = false);
            }
            yield return GameUtils.GetCachedWait(BetweenChecks);
        }
    }

    private void SyncProfile()
    {
        long now = TimeServerManager.Instance.CURRENT_TICKS;
        if (Math.Abs(now - lastRepresentSync) <= BetweenProfiles.Ticks) return;
        lastRepresentSync = now;
        RepresentData.Instance.SetMyRepresentInfo();
        // Neighbours go on with it, and a present waits for its end even after she gave up.
        if (RaidData.Instance.GoesOn) SendSelfUserInfo();
    }
}
