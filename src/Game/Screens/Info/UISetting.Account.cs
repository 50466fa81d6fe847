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

    private void OnClickLogOut()
    {
        if (Client.IsGuestUser) Run(AskGuest());
        else LogOutConfirmed();
    }

    /// <summary>Only a backup can bring a guest back.</summary>
    private static Steps AskGuest()
    {
        UIManager.AllBlock(true);
        var backedUp = Client.IsBackedUpAsync();
        yield return backedUp;
        UIManager.AllBlock(false);
        GameUtils.Ask(LocalizeText.Translate(backedUp.Result ? "UI/Setting_GuestReturns" : "GUEST_LOGOUT_NOTI"), LogOutConfirmed);
    }

    private static void LogOutConfirmed() => UIManager.Instance.Run(LogOut());

    /// <summary>Nobody leaves before everything is saved, and backed up if it has been before. Meanwhile nothing is won that would be lost.</summary>
    private static Steps LogOut()
    {
        UIManager.AllBlock(true);
        MiniLoading.Instance.ShowMiniLoading();
        GameManager.Instance.PauseGame();
        RollingCurrencyController.Instance.CreditAll();
        GameManager.Instance.StopSaveRequestCoroutine();
        var saved = Client.SaveAllModified();
        yield return Wait.For(saved, UIManager.LongestSave);
        if (saved is not { IsCompletedSuccessfully: true, Result: true })
        {
            StayAfter("UI/Setting_NotSaved");
            yield break;
        }
        var backedUp = Client.RenewCloudSaveAsync();
        yield return backedUp;
        if (!backedUp.IsCompletedSuccessfully)
        {
            StayAfter("UI/Setting_NotBackedUp");
            yield break;
        }
        // From here on there is nobody whose game could be saved.
        ApplicationManager.Init = QuestTracker.Instance.IsTracking = false;
        PlatformGameService.Instance.SignOut();
        yield return Client.SignOut();
        World.Current.Get<Preferences>().Set(PrefsKeys.LastLogin, nameof(ELoginType.None));
        ApplicationManager.RestartApp();
    }

    private static void StayAfter(string trouble)
    {
        GameManager.Instance.ResumeGame();
        MiniLoading.Instance.HideMiniLoading();
        UIManager.AllBlock(false);
        GameUtils.Say(trouble);
    }
}
