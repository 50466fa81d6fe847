using System.Diagnostics;

namespace Emberwild.Game;

/// <summary>How and on which server the player wants to play. The choice itself signs nobody in.</summary>
public sealed partial class UILogin : ZelmarUI
{
    /// <summary>Lies over the title, not over the battle.</summary>
    public override bool ShowsBattle => true;

    public Action<ELoginType>? LoginCB { get; set; }

    /// <summary>Those that the friend's server has for this computer, the one played last first.</summary>
    private Adventure[] adventures = [];

    private static BackendClient Backend => BackendClient.Instance;
    private static Preferences Preferences => World.Current.Get<Preferences>();

    /// <summary>What keeps her out, whatever she has typed. Null when it is something else.</summary>
    public static string? TroubleThere => TroubleOf(Backend.SignInError);

    public static string? TroubleOf(ServiceError? error) => error switch
    {
        ServiceError.Unavailable => "UI/Login_NoAnswer",
        ServiceError.Full => "UI/Login_FriendFull",
        ServiceError.SentAway => "UI/Login_FriendSentAway",
        ServiceError.Uninvited => "UI/Login_FriendNewWord",
        ServiceError.StorageFull => "UI/Login_DiskFull",
        ServiceError.StorageFailed when FriendServer.FindChosen(Preferences) is not null => "UI/Login_FriendCantWrite",
        _ => null,
    };

    protected override void WhenEnabled() => World.Input.KeyPressed += PutListAway;
    protected override void WhenDisabled() => World.Input.KeyPressed -= PutListAway;

    /// <summary>
    /// There is one way in: the game account of this computer, which is found again
    /// after signing out. To a friend's server a code leads as well.
    /// </summary>
    public void SetActiveLoginButton(bool show)
    {
        SelectLoginGroup.Active = show;
        if (Backend.GetAuth().GivesCodes)
        {
            code.Active = true;
            setOff.Box = Box.At(322, 28, 352, 66);
        }
        hint.Words = Texts.T(FriendServer.Find(Preferences) is null ? "UI/Login_Here" : "UI/Login_Restarts");
        if (FriendServer.IsNew(Preferences)) ShowLetter(FriendServer.Find(Preferences)!.Host);
        ShowServers(false);
        RefreshServers();
        Run(FindAdventures());
    }

    public void OnClickLoginGooglePlay() => Choose(ELoginType.GooglePlayGames);

    private void OnClickCode()
    {
        if (UIManager.Open<UILoginCode>(UILoginCode.Template, onStack: false) is { } popup) popup.SignedIn = OnClickLoginGooglePlay;
    }

    /// <summary>For developers, who may be anybody. No button leads here.</summary>
    [Conditional("DEBUG")]
    public void OnClickDebug(string typed)
    {
        string id = typed.Replace(" ", "");
        if (id.Length == 0) return;
        World.Get<Preferences>().Set(BackendClient.DebugKey, id);
        Choose(ELoginType.Debug);
    }

    public void OnClickSelectServer() => ShowServers(!SelectGroup.Active);

    /// <summary>A press anywhere else puts the list away, and so does Escape.</summary>
    private void ShowServers(bool on) => SelectGroup.Active = Elsewhere.Active = on;

    private void PutListAway(Key key)
    {
        if (key is Key.Escape) ShowServers(false);
    }

    /// <summary>The game's own servers need no new start, unless it plays at a friend's.</summary>
    public void OnClickConfirmSelectServer(EServerRegion server)
    {
        Backend.SetServerId((int)server);
        if (FriendServer.FindChosen(Preferences) is not null) Restart(friends: false);
        ShowServers(false);
        RefreshServers();
    }

    /// <summary>Whoever was invited has copied what the friend sent.</summary>
    private void OnClickInvited()
    {
        string copied = World.Get<SystemInfo>().Clipboard;
        if (Invitation.Read(copied) is not { } invitation)
        {
            GameUtils.Refuse(Invitation.IsPiece(copied) ? "UI/Login_HalfInvitation" : "UI/Login_NoInvitation");
            return;
        }
        Follow(invitation);
    }

    private static void Follow(Invitation invitation)
    {
        FriendServer.Invite(Preferences, invitation);
        Restart(friends: true);
    }

    private static void Restart(bool friends)
    {
        FriendServer.Choose(Preferences, friends);
        ApplicationManager.RestartApp();
    }

    private void Choose(ELoginType kind)
    {
        LoginCB?.Invoke(kind);
        Close();
    }

    private Steps FindAdventures()
    {
        var found = Backend.FindAdventures();
        yield return found;
        adventures = found.Result;
        Backend.ChosenAdventure = adventures.Skip(1).FirstOrDefault(static one => one.Account == Backend.ChosenAdventure?.Account);
        RefreshServers();
    }

    /// <param name="adventure">null for the one played last</param>
    private void GoOnWith(Adventure? adventure)
    {
        Backend.ChosenAdventure = adventure;
        ShowServers(false);
        RefreshServers();
    }

    private void RefreshServers()
    {
        bool atFriends = FriendServer.FindChosen(Preferences) is not null;
        var chosen = Backend.ChosenAdventure;
        serverName.Words = chosen is null ? Backend.ServerName : VillageTables.NameOf(chosen.Player);
        serverIcon.Sprite = chosen is null ? IconOf(atFriends) : AdventureIcon;
        foreach (var row in list.Children.ToArray()) row.Destroy();
        AddFriends(atFriends, chosen);
        foreach (var server in (EServerRegion[])[EServerRegion.GLOBAL, EServerRegion.KOR])
            AddRow($"{server}", IconOf(friends: false), T($"UI/Server_{server}"), default, !atFriends && (int)server == Backend.GetServerId(),
                () => OnClickConfirmSelectServer(server));
        FitList();
    }

    /// <summary>The present one goes on with what was played there last. Below it are her other adventures there, then the other servers.</summary>
    private void AddFriends(bool atFriends, Adventure? chosen)
    {
        var all = FriendServer.FindAll(Preferences);
        string NameOf(Invitation one) => all.Count(other => other.Host == one.Host) > 1 ? $"{one.Host}:{one.Port}" : one.Host;
        if (all is not [var present, .. var others]) return;
        var last = adventures is [var first, _, ..] ? T("UI/Login_LastPlayed", first.BestStage, VillageTables.NameOf(first.Player)) : default;
        AddRow("Friends", IconOf(friends: true), NameOf(present), last, atFriends && chosen is null, () =>
        {
            if (atFriends) GoOnWith(null);
            else Restart(friends: true);
        });
        foreach (var (i, one) in adventures.Index().Skip(1))
            AddRow($"Adventure{i}", AdventureIcon, VillageTables.NameOf(one.Player), T("Script/BEST_STAGE_N", one.BestStage),
                one == chosen, () => GoOnWith(one));
        foreach (var (i, other) in others.Index())
            AddRow($"OtherFriends{i}", IconOf(friends: true), NameOf(other), default, false, () => Follow(other));
    }
}
