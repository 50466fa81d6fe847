using System.Diagnostics;

namespace Emberwild.Game;

/// <summary>How and on which server the player wants to play. The choice itself signs nobody in.</summary>
public sealed partial class UILogin : ZelmarUI
{
    /// <summary>Lies over the title, not over the battle.</summary>
    public override bool ShowsBattle => true;

    public Action<ELoginType>? LoginCB { get; set; }

    /// <summary>There is one way in: the game account of this computer, which is found again after signing out.</summary>
    public void SetActiveLoginButton(bool show)
    {
        SelectLoginGroup.Active = show;
        ShowServers(false);
        RefreshServerButton();
    }

    public void OnClickLoginGooglePlay() => Choose(ELoginType.GooglePlayGames);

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

    /// <summary>A press anywhere else puts the list away.</summary>
    private void ShowServers(bool on) => SelectGroup.Active = Elsewhere.Active = on;

    public void OnClickConfirmSelectServer(EServerRegion server)
    {
        BackendClient.Instance.SetServerId((int)server);
        ShowServers(false);
        RefreshServerButton();
    }

    private void Choose(ELoginType kind)
    {
        LoginCB?.Invoke(kind);
        Close();
    }

    private void RefreshServerButton()
    {
        var chosen = (EServerRegion)BackendClient.Instance.GetServerId();
        ServerName.Words = Texts.T($"UI/Server_{chosen}");
        foreach (var (server, row) in Servers) row.State = server == chosen ? RowState.Selected : RowState.Open;
    }
}
