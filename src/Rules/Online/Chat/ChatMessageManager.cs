namespace Emberwild.Game;

/// <summary>
/// The public chat: its latest lines, whom the player doesn't want to hear, and what the operators have to say.
/// A line counts as said when it comes back from the community.
/// </summary>
public sealed class ChatMessageManager : MonoSingleton<ChatMessageManager>
{
    private const int Window = 60;

    private readonly List<IDisposable> listeners = [];

    /// <summary>What those have said who are muted, in case she wants to hear them again.</summary>
    private readonly List<ChatMessageData> unheard = [];

    private static DatabaseReference Root => BackendClient.Instance.GetCommunityRootReference();
    private static DatabaseReference Chat => Root.Child("COMMUNITY", "CHAT");
    private static User Me => UserData.Instance.ThisUser;

    /// <summary>What was said, the latest last.</summary>
    public List<ChatMessageData> LIST_MESSAGE_DATA { get; } = [];

    /// <summary>Names of those whose lines aren't shown, in the order they were muted.</summary>
    public List<string> LIST_BLACK_LIST { get; } = [];

    public string CHAT_NOTICE { get; private set; } = "";
    public string INGAME_NOTICE { get; private set; } = "";

    /// <summary>Somebody has said something, or a line has gone.</summary>
    public Action<ChatMessageData>? ACTION_ADD { get; set; }
    public Action<ChatMessageData>? ACTION_REMOVE { get; set; }

    /// <summary>Listens from here on. Asked again, it begins anew.</summary>
    public void InitData()
    {
        EndListening();
        RemoveWhere(static _ => true);
        unheard.Clear();
        _ = LoadBlackList();
        listeners.Add(World.Get<IServices>().Databases.ListenToChildren(Chat.Child("NORMAL").Last(Window), OnChatChanged));
        listeners.Add(Root.Child("COMMUNITY", "INGAMENOTICE").Listen(OnIngameNoticeChanged));
        listeners.Add(Root.Child("COMMUNITY", "CHATNOTICE")
            .Listen(answer => CHAT_NOTICE = answer.Value.Has("NOTICE") ? answer.Value["NOTICE"].AsText : CHAT_NOTICE));
    }

    /// <summary>Says something to everybody. It isn't waited for, and what can't be stored wasn't said.</summary>
    public void Say(string text)
    {
        SettingData.Instance.GetStringFilter(text, out string filtered);
        var line = Json.Object();
        (line["SENDER"], line["USER_ID"], line["MESSAGE"], line["PORTRAIT"]) = (Me.Name, Me.Uid, filtered, Me.PortraitID);
        if (RankingSystemManager.Instance.GetMyRanking(ERankingType.TOTAL_MAX_STAGE)?.CurrentRankingInfo is { } place)
            line["SCORE"] = place.SCORE == 0 ? 0L : place.RANKING;
        _ = Store(Chat.Child("NORMAL", Stored.Text(TimeServerManager.Instance.CURRENT_TICKS)), line);
    }

    /// <summary>Mutes somebody: her lines go at once, and no more come.</summary>
    public void SendBlackList(string userId, string nickname)
    {
        if (userId.Length == 0 || nickname.Length == 0 || LIST_BLACK_LIST.Contains(nickname)) return;
        LIST_BLACK_LIST.Add(nickname);
        HideMuted();
        StoreBlackList(userId);
    }

    /// <summary>Her lines are back at once.</summary>
    public void RemoveBlackList(string userId, string nickname)
    {
        if (userId.Length == 0 || !LIST_BLACK_LIST.Remove(nickname)) return;
        StoreBlackList(userId);
        ChatMessageData[] back = [.. unheard.Where(line => line.Sender == nickname)];
        if (back.Length == 0) return;
        unheard.RemoveAll(back.Contains);
        LIST_MESSAGE_DATA.AddRange(back);
        LIST_MESSAGE_DATA.Sort(static (one, other) => one.Key.CompareTo(other.Key));
        ACTION_ADD?.Invoke(LIST_MESSAGE_DATA[^1]);
    }

    private bool IsMuted(ChatMessageData line) => LIST_BLACK_LIST.Contains(line.Sender);

    private void HideMuted()
    {
        unheard.AddRange(LIST_MESSAGE_DATA.Where(IsMuted));
        RemoveWhere(IsMuted);
    }

    private void StoreBlackList(string userId)
    {
        var list = Json.Object();
        list["BLACK_USER_ID"] = Json.Array(LIST_BLACK_LIST.Select(static name => (Json)name));
        _ = Store(Chat.Child("BLACK_LIST", userId), list);
    }

    private async Task LoadBlackList()
    {
        var answer = await Chat.Child("BLACK_LIST", Me.UserUid).ReadAsync();
        if (answer.Value["BLACK_USER_ID"] is not { Kind: JsonKind.Array } names) return;
        LIST_BLACK_LIST.Clear();
        LIST_BLACK_LIST.AddRange(names.Select(static name => name.AsText));
        HideMuted();
    }

    private static async Task Store(DatabaseReference at, Json value)
    {
        try { await at.SetAsync(value); }
        catch (Exception e) when (e is ServiceException or OperationCanceledException) { World.Current.Log.Warn($"The chat doesn't take this: {e.Message}"); }
    }

    private void OnChatChanged(ChildEvent change)
    {
        if (change.Value.Kind != JsonKind.Object) return;
        var line = new ChatMessageData(change.Key, change.Value);
        if (change.Change == ChildChange.Removed)
        {
            RemoveWhere(one => one.Key == line.Key);
            unheard.RemoveAll(one => one.Key == line.Key);
        }
        else if (change.Change == ChildChange.Added && IsMuted(line)) unheard.Add(line);
        else if (change.Change == ChildChange.Added) Add(line);
    }

    private void Add(ChatMessageData line)
    {
        LIST_MESSAGE_DATA.Add(line);
        ACTION_ADD?.Invoke(line);
        while (LIST_MESSAGE_DATA.Count > Window) RemoveAt(0);
    }

    private void RemoveWhere(Func<ChatMessageData, bool> gone)
    {
        for (int i = LIST_MESSAGE_DATA.Count - 1; i >= 0; i--)
            if (gone(LIST_MESSAGE_DATA[i])) RemoveAt(i);
    }

    private void RemoveAt(int index)
    {
        var line = LIST_MESSAGE_DATA[index];
        LIST_MESSAGE_DATA.RemoveAt(index);
        ACTION_REMOVE?.Invoke(line);
    }

    private void OnIngameNoticeChanged(DatabaseAnswer answer)
    {
        if (answer.Value.Kind != JsonKind.Object) return;
        if (answer.Value.Has("MESSAGE")) INGAME_NOTICE = answer.Value["MESSAGE"].AsText;
        World.Find<IMessages>()?.ShowNotice(answer.Value["SHOW"].AsInt != 0, INGAME_NOTICE);
    }

    private void EndListening()
    {
        foreach (var listener in listeners) listener.Dispose();
        listeners.Clear();
    }

    protected override void WhenDestroyed() => EndListening();
}
