namespace Emberwild.Game;

/// <summary>
/// A friend's server has gone back to an earlier day, and takes nothing more of this game. All that the player has is backed up and
/// offered to her when the game begins anew there.
/// </summary>
internal static class OlderWorld
{
    private static UIManager Windows => UIManager.Instance;

    /// <summary>The game stands still already.</summary>
    public static void Leave()
    {
        RollingCurrencyController.Instance.CreditAll();
        Windows.Run(BackUp());
    }

    private static Steps BackUp()
    {
        var backingUp = UIManager.SignWhile(BackendClient.Instance.BackUpLast());
        yield return backingUp;
        var backup = BackupOutcome.Of(backingUp);
        if (backup.Keeper.Length > 0)
        {
            string told = LocalizeText.Format("UI/OlderWorld", PopupBackupPlaces.NameOf(backup.Keeper));
            while (!Windows.ShowPopupBlockMessage(told, ApplicationManager.RestartApp)) yield return null;
        }
        else while (!Ask(backup)) yield return null;
    }

    private static bool Ask(BackupOutcome backup) => PopupBackupPlaces.Ask(backup, "UI/OlderWorld_NoBackup",
        static () => Windows.Run(BackUp()), T("UI/OlderWorld_Without"), LeaveWithout, insists: true);

    /// <summary>She knows what is lost, so nobody tries again on the way out.</summary>
    private static void LeaveWithout()
    {
        ApplicationManager.Init = false;
        ApplicationManager.RestartApp();
    }
}
