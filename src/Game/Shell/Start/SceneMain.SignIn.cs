namespace Emberwild.Game;

public sealed partial class SceneMain
{
    private ELoginType loginType;

    /// <summary>Goes on with the account of the last time, or lets the player choose until one works.</summary>
    private Steps SignIn()
    {
        if (RememberedAccount() is { } account)
        {
            Backend.SetUser(account);
            yield break;
        }
        while (true)
        {
            yield return Wait.For(Choose());
            if (loginType == ELoginType.Apple) yield return Wait.For(AppleAuthHandler.Instance.SignInWithApple(tryQuickLogin: true));
            var answer = Authenticate(loginType);
            yield return answer;
            if (answer is { IsCompletedSuccessfully: true, Result: true }) break;
            Preferences.Set(PrefsKeys.LastLogin, nameof(ELoginType.None));
            string key = UILogin.TroubleThere ?? (loginType == ELoginType.GooglePlayGames && !PlatformGameService.Instance.IsAuthenticated
                ? "계정 인증 과정에서 문제가 발생 했습니다." : "FIREBASE_AUTH_FAIL_NOTI");
            yield return Wait.For(Ask(LocalizeText.Translate(key), static () => { }, null));
        }
        if (FriendServer.FindChosen(Preferences) is not null) FriendServer.Accept(Preferences);
        Preferences.Set(PrefsKeys.AlreadyInstalled, 1);
        // She may have waited at the title until the server opened.
        yield return Wait.For(Insist(ReadConfiguration));
    }

    /// <summary>None when nobody is signed in, or when the player is to choose again after a failure.</summary>
    private static Account? RememberedAccount()
    {
        if (FriendServer.IsNew(Preferences)) return null;
        var account = Backend.GetAuth().Current;
        if (account is null or { IsAnonymous: true }) return account;
        return EnumUtils.ParseOrDefault<ELoginType>(Preferences.GetText(PrefsKeys.LastLogin)) is ELoginType.None or ELoginType.Debug ? null : account;
    }

    private Steps Choose()
    {
        loginType = ELoginType.None;
        ScreenFader.HideStart(company: !FriendServer.IsNew(Preferences));
        UILogin? choice;
        while ((choice = UIManager.Open<UILogin>(UILogin.Template)) is null) yield return null;
        UIManager.BlockClose(true);
        choice.LoginCB = SelectLoginType;
        choice.SetActiveLoginButton(true);
        yield return Wait.Until(() => loginType != ELoginType.None);
    }

    private void SelectLoginType(ELoginType kind)
    {
        UIManager.BlockClose(false);
        loginType = kind;
        Preferences.Set(PrefsKeys.LastLogin, kind.ToString());
    }

    private Task<bool> Authenticate(ELoginType kind) => kind switch
    {
        ELoginType.Guest => Backend.AuthAsGuest(),
        ELoginType.GooglePlayGames => AuthGooglePlayGame(),
        ELoginType.Google => Backend.AuthGoogle(),
        ELoginType.Apple => Backend.AuthApple(),
        _ => Task.FromResult(AuthDebug()),
    };

    /// <summary>The games service vouches for the player; then the backend is asked with its code, also when it knew the player before.</summary>
    private async Task<bool> AuthGooglePlayGame()
    {
        // A code has brought her in already.
        if (Backend.IsSignedIn) return true;
        if (Backend.ChosenAdventure is { } adventure) return await Backend.AuthWithAdventure(adventure);
        var games = PlatformGameService.Instance;
        if (!games.IsAuthenticated && !await games.SignInAsync()) return false;
        if (await Backend.AuthWithGPGS(games.ServerAuthCode)) return true;
        games.SignOut();
        return false;
    }

    /// <summary>A typed id proves nothing about who the player is.</summary>
    private bool AuthDebug()
    {
        if (World.Find<SystemInfo>() is not { IsDebugBuild: true }) return false;
        Backend.ApplyDebugLoginId();
        return Backend.GetUserId().Length > 0;
    }
}
