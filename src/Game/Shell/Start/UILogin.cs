using System.Diagnostics;

namespace Emberwild.Game;

/// <summary>How and on which server the player wants to play. The choice itself signs nobody in.</summary>
public sealed partial class UILogin : ZelmarUI
{
    /// <summary>Lies over the title, not over the battle.</summary>
    public override bool ShowsBattle => true;

    public Action<ELoginType>? LoginCB { get; set; }

    private static Preferences Preferences => World.Current.Get<Preferences>();

    protected override void WhenEnabled() => World.Input.KeyPressed += PutListAway;
    protected override void WhenDisabled() => World.Input.KeyPressed -= PutListAway;

    /// <summary>
    /// There is one way in: the game account of this computer, which is found again
    /// after signing out. To a friend's server a code leads as well.
    /// </summary>
    public void SetActiveLoginButton(bool show)
    {
        SelectLoginGroup.Active = show;
        if (BackendClient.Instance.GetAuth().GivesCodes)
        {
            code.Active = true;
            setOff.Box = Box.At(322, 28, 352, 66);
        }
        hint.Words = Texts.T(FriendServer.Find(Preferences) is null ? "UI/Login_Here" : "UI/Login_Restarts");
        if (FriendServer.IsNew(Preferences)) ShowLetter(FriendServer.Find(Preferences)!.Host);
        ShowServers(false);
        RefreshServers();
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
        BackendClient.Instance.SetServerId((int)server);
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

    private void RefreshServers()
    {
        var (friend, chosen) = (FriendServer.Find(Preferences), (EServerRegion)BackendClient.Instance.GetServerId());
        bool atFriends = FriendServer.FindChosen(Preferences) is not null;
        serverName.Words = BackendClient.Instance.ServerName;
        serverIcon.Sprite = IconOf(atFriends);
        foreach (var row in list.Children.ToArray()) row.Destroy();
        if (friend is not null) AddServer("Friends", friend.Host, true, atFriends, () => { if (atFriends) ShowServers(false); else Restart(friends: true); });
        foreach (var server in (EServerRegion[])[EServerRegion.GLOBAL, EServerRegion.KOR])
            AddServer($"{server}", Texts.T($"UI/Server_{server}"), false, !atFriends && server == chosen, () => OnClickConfirmSelectServer(server));
        float height = 20 + (friend is null ? 2 : 3) * (RowHeight + 2) - 2;
        SelectGroup.Box = Box.Pinned(1, 1, -24, -134, Wide, height);
    }
}
