namespace Emberwild.Game;

/// <summary>The way back to a backup: either the game begins anew with it, or nothing has changed and the player hears why.</summary>
internal static class BackupLoading
{
    private static GameManager Game => GameManager.Instance;
    private static BackendClient Client => BackendClient.Instance;

    public static Steps Load(Action<string> failed)
    {
        bool fights = ApplicationManager.Init;
        UIManager.AllBlock(true);
        if (fights)
        {
            Game.PauseGame();
            RollingCurrencyController.Instance.CreditAll();
        }
        // A frame, so that it can be seen what is being done.
        yield return null;
        var loading = UIManager.SignWhile(Client.DownloadCloudSaveAsync());
        yield return loading;
        UIManager.AllBlock(false);
        if (!loading.IsCompletedSuccessfully)
        {
            if (fights) Game.ResumeGame();
            var error = loading.Exception?.InnerException;
            failed(Explain(error));
            if (error is NotBackedUpException refused)
                PopupBackupPlaces.Ask(refused.Outcome, "UI/Backup_OwnFirst", () => UIManager.Instance.Run(Load(failed)), T("UI/Common_Cancel"), static () => { });
            yield break;
        }
        // What this game still counts belongs to nobody.
        ApplicationManager.Init = QuestTracker.Instance.IsTracking = false;
        string told = loading.Result is { } own
            ? LocalizeText.Format("UI/Backup_OwnLies", PopupBackupPlaces.NameOf(own.Keeper))
            : LocalizeText.Translate("LOADGAME_SUCCESS");
        while (!UIManager.Instance.ShowPopupBlockMessage(told, ApplicationManager.RestartApp)) yield return null;
    }

    /// <summary>The key of what the player is told. The backup may be sound, and nobody able to store what is in it.</summary>
    private static string Explain(Exception? error)
    {
        World.Current.Log.Warn($"The backup isn't loaded: {error?.Message}");
        bool atFriends = FriendServer.FindChosen(World.Current.Get<Preferences>()) is not null;
        return error switch
        {
            NotBackedUpException => "UI/Backup_OwnFirst",
            ServiceException { Error: ServiceError.Damaged } => "UI/CloudSave_Damaged",
            ServiceException { Error: ServiceError.Newer } => "새 버전 업데이트 필요.",
            ServiceException { Error: ServiceError.StorageFull } => "UI/Login_DiskFull",
            ServiceException { Error: ServiceError.StorageFailed } => atFriends ? "UI/CloudSave_FriendsDisk" : "UI/CloudSave_OwnDisk",
            TimeoutException or ServiceException { Error: ServiceError.Unavailable } when atFriends => "UI/Login_NoAnswer",
            _ => "UI/CloudSave_NotLoaded",
        };
    }

    /// <summary>The same of a folder that can't be looked into.</summary>
    public static string ExplainUnseen(Exception error)
    {
        World.Current.Log.Warn($"No backup can be seen: {error.Message}");
        return error switch
        {
            TimeoutException or ServiceException { Error: ServiceError.Unavailable } => "UI/CloudSave_NoFolder",
            ServiceException { Error: ServiceError.Damaged } => "UI/CloudSave_Damaged",
            _ => "UI/CloudSave_NotLoaded",
        };
    }
}
