/*
 * Holds the game still behind a popup that offers quitting alone: opening it saves, pauses and
 * flags the disconnection, and its button closes it and ends the application.
 */
namespace Emberwild.Game;

/// <summary>The player's stay is over: maintenance, an operator, or another computer. Only quitting is left.</summary>
public sealed partial class PopupForceDisConnect : ZelmarUI
{
    public void SetPopup(string message) => TMPMessage.Text = message;

    public override void OnStart() => AudioController.Instance.PlaySound(ESound.message);

    public void HandleBtnOk()
    {
        Close();
        ApplicationManager.QuitApp();
    }

    protected override void WhenEnabled()
    {
        if (ApplicationManager.Init)
        {
            GameManager.Instance.ForceSave();
            GameManager.Instance.PauseGame();
        }
        GameManager.Instance.NetWorkDisConnect = true;
        UIManager.BlockClose(true);
    }

    /// <summary>
    /// Lifts the block alone; the pause and the flag stay, since HandleBtnOk quits right after
    /// closing.
    /// </summary>
    protected override void WhenDisabled() => UIManager.BlockClose(false);
}
