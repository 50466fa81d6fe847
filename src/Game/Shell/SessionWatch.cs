namespace Emberwild.Game;

/// <summary>
/// Ends the player's stay when an operator, maintenance or another device says so, and passes on what the services
/// have to tell. Whatever comes before the game has begun waits until then; a loss is remembered until it was read.
/// </summary>
public sealed class SessionWatch : MonoSingleton<SessionWatch>, IUpdate
{
    private const float SecondsBetweenNotices = 1;
    private const string UnreadKey = "UnreadNotices";

    private readonly List<IDisposable> listeners = [];
    private Json orders = Json.Null;
    private bool ended;
    private double nextNotice;
    private NoticeKind? shown;

    /// <summary>What the player has yet to read.</summary>
    private readonly List<NoticeKind> unread = [];

    /// <summary>The answers come with the first frames of the game, or whenever the operators change their mind.</summary>
    public void ListenToOperators(DatabaseReference configuration)
    {
        EndListening();
        listeners.Add(configuration.Child("TEST_VERSION").Listen(static answer => BackendClient.Instance.TakeLists(answer.Value)));
        listeners.Add(configuration.Child("AOS_CLIENT_VERSION").Listen(answer => orders = answer.Failed ? orders : answer.Value));
    }

    protected override void Init()
    {
        foreach (string kind in World.Get<Preferences>().GetText(UnreadKey).Split(';'))
            if (EnumUtils.TryParse(kind, out NoticeKind known)) unread.Add(known);
    }

    public void Tell(NoticeKind kind, string detail)
    {
        World.Log.Warn($"{kind}: {detail}");
        if (unread.Contains(kind)) return;
        unread.Add(kind);
        Remember();
    }

    /// <summary>Only of a loss: the rest may have passed by the next start.</summary>
    private void Remember() =>
        World.Get<Preferences>().Set(UnreadKey, string.Join(';', unread.Where(static kind => kind is NoticeKind.BackupRestored or NoticeKind.StartedEmpty)));

    public void Update()
    {
        if (World.Find<IServices>()?.TakeNotice() is { } notice) Take(notice);
        if (ended) return;
        bool isOlder = BackendClient.Instance.Hold == Hold.WorldIsOlder;
        // Whoever hasn't begun yet has nothing that would be lost.
        if (isOlder && !ApplicationManager.Init) ApplicationManager.RestartApp();
        if (!ApplicationManager.Init || GameManager.Instance.NetWorkDisConnect) return;
        if (isOlder) LeaveOlderWorld();
        else if (ReasonToLeave() is { } reason) End(reason);
        else if (World.Clock.Now >= nextNotice) PassOn();
    }

    private void Take(Notice notice)
    {
        if (notice.Kind != NoticeKind.WorldIsOlder)
        {
            Tell(notice.Kind, notice.Detail);
            return;
        }
        bool hadLeft = BackendClient.Instance.Hold == Hold.HasLeft;
        BackendClient.Instance.LetGo(Hold.WorldIsOlder);
        // She was told to quit, and only finds out at her next start.
        if (hadLeft) _ = BackendClient.Instance.BackUpLast();
    }

    private void LeaveOlderWorld()
    {
        ended = true;
        Halt();
        OlderWorld.Leave();
    }

    private string? ReasonToLeave()
    {
        string player = BackendClient.Instance.GetUserId();
        if (BackendClient.Instance.PlaysElsewhere) return LocalizeText.Translate("다른 기기에서 로그인 되었습니다.");
        if (IsSentAway(player)) return LocalizeText.Translate("운영자에 의해 퇴장 당하였습니다.");
        if (orders["DISCONNECT"].AsInt > 0 && !BackendClient.Instance.MaintenanceAllowList.Contains(player))
            return $"{LocalizeText.Translate("서버 점검중 입니다.")}\n{orders["MESSAGE"].AsText}".TrimEnd();
        return RemoteConfiguration.IsUpdateRequired(orders["VER"].AsText, World.Get<SystemInfo>().Version) ? LocalizeText.Translate("새 버전 업데이트 필요.") : null;
    }

    /// <summary>Orders name one player at a time. Whose computer slept meanwhile is still on the list.</summary>
    private bool IsSentAway(string player) => player.Length > 0
        && (orders["USER_KICK"].AsText == player || BackendClient.Instance.UserMessages.TryGetValue(player, out var window) && window.ContainsNow());

    private void End(string reason)
    {
        ended = true;
        BackendClient.Instance.SaveLast();
        Halt();
        UIManager.Instance.ShowForceDisconnectPopupMessage(reason);
    }

    private static void Halt()
    {
        GameManager.Instance.EndGame();
        // The dark screen would go on saying that the dragons fight.
        if (SleepMode.InstanceOrNone is { IsAsleep: true } sleep) sleep.Unlock();
        UIManager.Instance.BlockESC = true;
    }

    /// <summary>A notice that finds no room waits for the next turn. It is read once its popup is gone.</summary>
    private void PassOn()
    {
        nextNotice = World.Clock.Now + SecondsBetweenNotices;
        if (shown is { } read && World.Root.GetBelow<PopupMessage>() is null)
        {
            shown = null;
            unread.Remove(read);
            Remember();
        }
        if (shown is not null || unread.Count == 0 || UIManager.SomebodySpeaks) return;
        if (UIManager.Instance.ShowPopupMessage(LocalizeText.Translate($"UI/Notice_{unread[0]}"))) shown = unread[0];
    }

    private void EndListening()
    {
        foreach (var listener in listeners) listener.Dispose();
        listeners.Clear();
    }

    protected override void WhenDestroyed() => EndListening();
}
