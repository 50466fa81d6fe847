using System.Diagnostics;

namespace Emberwild.Game;

public sealed partial class BackendClient
{
    public const string DebugKey = "DEBUG_LOGIN_KEY";

    private Account? user;
    private string debugUserId = "";

    public IAccounts GetAuth() => Services.Accounts;
    public string GetUserId() => user?.Id ?? debugUserId;
    public bool IsSignedIn => user is not null;
    public bool IsGuestUser => user is { IsAnonymous: true };
    public string GetProviderId() => GetAuth().Current?.ProviderId ?? "";

    /// <summary>Why the last attempt to sign in came to nothing. Unavailable: nobody was there who could have said yes or no.</summary>
    public ServiceError? SignInError { get; private set; }

    /// <summary>With what the player wants to go on at a friend's server. Without a choice it is what she played there last.</summary>
    public Adventure? ChosenAdventure { get; set; }

    /// <summary>None where the server doesn't tell.</summary>
    public async Task<Adventure[]> FindAdventures()
    {
        try { return await GetAuth().FindAdventuresAsync(); }
        catch (ServiceException e)
        {
            World.Current.Log.Warn($"Which adventures are there can't be told: {e.Message}");
            return [];
        }
    }

    /// <summary>What is loaded belongs to whoever was signed in then. Nothing of it is saved for anybody else.</summary>
    public void SetUser(Account? account)
    {
        if (account?.Id != user?.Id) Hold = Hold.None;
        user = account;
        AnalyticsClient.SetUserId(GetUserId());
        AnalyticsClient.SetUserProperty("test", "true");
    }

    public Task<bool> AuthAsGuest() => SignIn(GetAuth().SignInAnonymouslyAsync);

    /// <param name="serverAuthCode">of the games service; without one nobody vouches for the player</param>
    public async Task<bool> AuthWithGPGS(string serverAuthCode) =>
        serverAuthCode.Length > 0 && await SignIn(() => GetAuth().SignInAsync(Credential.FromGames(serverAuthCode)));

    /// <param name="code">that another computer of the player shows</param>
    public Task<bool> AuthWithCode(string code) => SignIn(() => GetAuth().SignInAsync(Credential.FromCode(code)));

    public Task<bool> AuthWithAdventure(Adventure adventure) => SignIn(() => GetAuth().SignInAsync(Credential.FromAdventure(adventure)));

    /// <summary>Google accounts don't exist here.</summary>
    public Task<bool> AuthGoogle() => Task.FromResult(false);

    /// <summary>After <see cref="AppleAuthHandler.SignInWithApple"/>. False at once when that has failed.</summary>
    public async Task<bool> AuthApple() => AppleAuthHandler.Instance is { AppleLoginSuccess: true } apple
        && await SignIn(() => GetAuth().SignInAsync(Credential.FromApple(apple.IdToken, apple.RawNonce, apple.AuthCode)));

    /// <summary>For developers: a typed id proves nothing, so released games don't know this way in.</summary>
    [Conditional("DEBUG")]
    public void ApplyDebugLoginId()
    {
        if (Preferences.GetText(DebugKey) is var id && Account.IsValidId(id)) debugUserId = id;
    }

    private async Task<bool> SignIn(Func<Task<Account>> signIn)
    {
        try
        {
            SignInError = null;
            SetUser(await signIn());
            return true;
        }
        catch (Exception e)
        {
            SignInError = (e as ServiceException)?.Error;
            World.Current.Log.Warn($"Signing in failed: {e.Message}");
            return false;
        }
    }

    /// <summary>A guest who signs out can never come back to her data.</summary>
    public async Task SignOut()
    {
        SetUser(null);
        debugUserId = "";
        await GetAuth().SignOutAsync();
    }

    /// <summary>Gives the player a further way in to the same data.</summary>
    public async Task<ELinkResult> Linking(Credential? credential, ELoginType kind)
    {
        var result = await Link(credential);
        if (result == ELinkResult.SUCCESS) Preferences.Set(PrefsKeys.LastLogin, kind.ToString());
        else if (kind == ELoginType.GooglePlayGames) PlatformGameService.Instance.SignOut();
        return result;
    }

    private async Task<ELinkResult> Link(Credential? credential)
    {
        if (credential is null || GetAuth().Current is null) return ELinkResult.FAIL;
        try
        {
            SetUser(await GetAuth().LinkAsync(credential));
            return ELinkResult.SUCCESS;
        }
        catch (OperationCanceledException) { return ELinkResult.CANCEL; }
        catch (Exception e)
        {
            World.Current.Log.Warn($"Linking the account failed: {e.Message}");
            return e is ServiceException { Error: ServiceError.AlreadyLinked } ? ELinkResult.EXIST_LINK : ELinkResult.FAIL;
        }
    }
}
