namespace Emberwild.Game;

/// <summary>Guests can give their adventure a game account; whoever has one can sign out and finds everything again.</summary>
public sealed partial class UISetting
{
    private static BackendClient Client => BackendClient.Instance;

    private static string AccountText() => LocalizeText.Translate(Client.IsGuestUser ? "게스트 로그인 중" : "구글 플레이 로그인 중");

    private void ShowAccount()
    {
        account.Words = Words.From(AccountText);
        accountKind.Sprite = Client.IsGuestUser ? "IconEgg" : "IconGamepad";
        linking.Active = Client.IsGuestUser || GivesCodes;
        link.Text = T(Client.IsGuestUser ? "UI/Setting_LinkGame" : "UI/AccountCode_Title");
        linkNote.Active = Client.IsGuestUser;
        ArrangeKeeper(linking.Active);
        logOut.Active = Client.IsSignedIn;
    }

    private static bool GivesCodes => Client.GetAuth().GivesCodes;

    private void OnClickGooglePlayLink()
    {
        if (Client.IsGuestUser) Run(Link());
        else UIManager.Open(UIAccountCode.Template);
    }

    private Steps Link()
    {
        UIManager.AllBlock(true);
        var answer = LinkGameAccount();
        yield return answer;
        UIManager.AllBlock(false);
        OnLinkResult(answer.IsCompletedSuccessfully ? answer.Result : ELinkResult.FAIL);
    }

    private static async Task<ELinkResult> LinkGameAccount()
    {
        var games = PlatformGameService.Instance;
        if (await games.SignInAsync()) return await Client.Linking(Credential.FromGames(games.ServerAuthCode), ELoginType.GooglePlayGames);
        games.SignOut();
        return ELinkResult.FAIL;
    }

    private void OnLinkResult(ELinkResult result)
    {
        if (result == ELinkResult.SUCCESS)
        {
            ShowAccount();
            if (GivesCodes) UIManager.Open(UIAccountCode.Template);
        }
        else GameManager.Instance.AddMessageCallback(LocalizeText.Translate(result == ELinkResult.EXIST_LINK ? "EXIST_LINK_ID" : "로그인 실패"));
    }

    /// <summary>Only a backup can bring a guest back.</summary>
    private void OnClickLogOut()
    {
        if (!Client.IsGuestUser) LogOutConfirmed();
        else GameUtils.Ask(LocalizeText.Translate(Client.BackupFolder.Length > 0 ? "UI/Setting_GuestReturns" : "GUEST_LOGOUT_NOTI"), LogOutConfirmed);
    }

    private static void LogOutConfirmed() => Go(BackUpAndLeave());

    /// <summary>Until she has left or is asked something, nothing is won that would be lost.</summary>
    private static void Go(Steps steps)
    {
        UIManager.AllBlock(true);
        MiniLoading.Instance.ShowMiniLoading();
        GameManager.Instance.PauseGame();
        RollingCurrencyController.Instance.CreditAll();
        GameManager.Instance.StopSaveRequestCoroutine();
        UIManager.Instance.Run(steps);
    }

    private static void PlayOn()
    {
        GameManager.Instance.ResumeGame();
        MiniLoading.Instance.HideMiniLoading();
        UIManager.AllBlock(false);
    }

    /// <summary>Everybody leaves with a backup. Where the open folder has none for her, she decides.</summary>
    /// <param name="earlier">of which she knows that only a backup has her latest steps, and leaves all the same</param>
    private static Steps BackUpAndLeave(BackupOutcome? earlier = null)
    {
        var backingUp = Client.UploadCloudSaveAsync();
        yield return backingUp;
        var backup = BackupOutcome.Of(backingUp);
        if (backup.OpenRefused && earlier is null)
        {
            PlayOn();
            string told = backup.Keeper.Length > 0 ? "UI/Backup_Elsewhere" : Client.IsGuestUser ? "GUEST_LOGOUT_NOTI" : "UI/Setting_NoBackup";
            PopupBackupPlaces.Ask(backup, told, LogOutConfirmed, T("UI/Setting_LogOut"), () => Go(SaveAndLeave(backup, earlier: null)));
        }
        else yield return Wait.For(SaveAndLeave(backup, earlier));
    }

    /// <summary>Nobody leaves before everything is saved, unless she knows what is lost. Until she has answered her dragons fight on.</summary>
    private static Steps SaveAndLeave(BackupOutcome backup, BackupOutcome? earlier)
    {
        var saved = Client.SaveAllModified();
        yield return Wait.For(saved, UIManager.LongestSave);
        bool isSaved = saved is { IsCompletedSuccessfully: true, Result: true };
        if (isSaved || earlier is not null)
        {
            // The stick may have gone with the question.
            var latest = backup.Keeper.Length > 0 ? backup : earlier;
            if (!isSaved && latest is { Keeper.Length: > 0 }) PromisedBackups.Add(latest);
            yield return Wait.For(Leave());
        }
        else
        {
            PlayOn();
            string keeper = PopupBackupPlaces.NameOf(backup.Keeper);
            GameUtils.Ask(LocalizeText.Format(keeper.Length > 0 ? "UI/Setting_OnlyBackedUp" : "UI/Setting_NotSaved", keeper), () => Go(BackUpAndLeave(backup)));
        }
    }

    /// <summary>From here on there is nobody whose game could be saved.</summary>
    private static Steps Leave()
    {
        ApplicationManager.Init = QuestTracker.Instance.IsTracking = false;
        PlatformGameService.Instance.SignOut();
        // Whoever keeps her account may not answer any more.
        yield return Wait.For(Client.SignOut(), UIManager.LongestSave);
        World.Current.Get<Preferences>().Set(PrefsKeys.LastLogin, nameof(ELoginType.None));
        ApplicationManager.RestartApp();
    }
}
