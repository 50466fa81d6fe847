namespace Emberwild.Game;

/// <summary>The way back to a backup: either the game begins anew with it, or nothing has changed and the player hears why.</summary>
internal static class BackupLoading
{
    private static GameManager Game => GameManager.Instance;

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
        var loading = BackendClient.Instance.DownloadCloudSaveAsync();
        yield return loading;
        UIManager.AllBlock(false);
        if (!loading.IsCompletedSuccessfully)
        {
            if (fights) Game.ResumeGame();
            failed(Explain(loading.Exception?.InnerException));
            yield break;
        }
        // What this game still counts belongs to nobody.
        ApplicationManager.Init = QuestTracker.Instance.IsTracking = false;
        while (!UIManager.Instance.ShowPopupBlockMessage(LocalizeText.Translate("LOADGAME_SUCCESS"), ApplicationManager.RestartApp)) yield return null;
    }

    /// <summary>The key of what the player is told.</summary>
    public static string Explain(Exception? error)
    {
        if (error is NotBackedUpException { InnerException: var reason }) return ExplainMissing(reason);
        World.Current.Log.Warn($"The backup isn't loaded: {error?.Message}");
        return (error as ServiceException)?.Error switch
        {
            ServiceError.Damaged => "UI/CloudSave_Damaged",
            ServiceError.Newer => "새 버전 업데이트 필요.",
            _ => "UI/CloudSave_NotLoaded",
        };
    }

    /// <summary>The same of a folder that can't be looked into.</summary>
    public static string ExplainUnseen(Exception error) => IsFolderMissing(error) ? "UI/CloudSave_NoFolder" : Explain(error);

    private static bool IsFolderMissing(Exception? error) => error is TimeoutException or ServiceException { Error: ServiceError.Unavailable };

    /// <summary>The same of a backup that couldn't be made.</summary>
    public static string ExplainMissing(Exception? error)
    {
        World.Current.Log.Warn($"No backup was made: {error?.Message}");
        if (IsFolderMissing(error)) return "UI/CloudSave_NoFolder";
        return error is ServiceException { Error: ServiceError.Damaged } ? "UI/CloudSave_Unread" : "UI/CloudSave_Failed";
    }
}
