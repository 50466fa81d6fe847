namespace Emberwild.Game;

/// <summary>The connection is gone: the battle waits, and goes on by itself when it is back.</summary>
public sealed partial class PopupDisConnect : ZelmarUI
{
    private bool paused;

    public void SetPopup(string message) => TMPMessage.Text = message;

    public override void OnStart() => AudioController.Instance.PlaySound(ESound.message);

    /// <summary>Leaves the game.</summary>
    public void HandleBtnCancel()
    {
        Close();
        ApplicationManager.QuitApp();
    }

    protected override void WhenEnabled()
    {
        paused = ApplicationManager.Init;
        if (paused) GameManager.Instance.PauseGame();
        GameManager.Instance.NetWorkDisConnect = true;
        UIManager.BlockClose(true);
        Run(ReconnectCheckRoutine());
    }

    /// <summary>Resumes only what this popup has paused; others may still hold the battle.</summary>
    protected override void WhenDisabled()
    {
        if (paused) GameManager.Instance.ResumeGame();
        GameManager.Instance.NetWorkDisConnect = false;
        UIManager.BlockClose(false);
    }

    private Steps ReconnectCheckRoutine()
    {
        while (!TimeServerManager.Instance.IsValidTime())
        {
            if (ApplicationManager.Init) GameManager.Instance.DisconnectState();
            yield return GameUtils.GetCachedWait(1);
        }
        Close();
    }
}
