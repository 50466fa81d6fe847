namespace Emberwild.Game;

/// <summary>Signs in and knows the player, the region and what the operators said. Reading and saving are still to come.</summary>
public sealed class BackendClient : Singleton<BackendClient>
{
    private const string LanguageKey = "selectLanguage", ServerKey = "SelectServerName", DebugKey = "DEBUG_LOGIN_KEY";

    private static IServices Services => World.Current.Get<IServices>();
    private static Preferences Preferences => World.Current.Get<Preferences>();
    private static bool SystemIsKorean => World.Current.Find<SystemInfo>()?.Language == "ko";

    private string regionCode = "1", debugUserId = "";
    private Account? user;

    public ELanguage Language { get; private set; }

    /// <summary>Which of the region's databases holds the player's data; -1 for the one without a number.</summary>
    public int DbIndex { get; set; } = -1;

    public List<string> WhiteList { get; } = [];
    public Dictionary<string, ServerTimeWindow> BlackList { get; } = [];
    public string[] TestVersions { get; set; } = [];

    public Task Initialize() => Services.Ready;
    public IAccounts GetAuth() => Services.Accounts;
    public DatabaseReference GetRootReference() => Services.Databases.Root(Endpoints.Configuration);

    public DatabaseReference GetRegionRootReference() => Services.Databases.Root(
        TestVersions.Contains(World.Current.Find<SystemInfo>()?.Version) ? Endpoints.TestLogin : Endpoints.Login(regionCode));

    public void LoadLanguageSetting()
    {
        if (!Preferences.Has(LanguageKey)) Preferences.Set(LanguageKey, SystemIsKorean ? 0 : 1);
        Language = (ELanguage)Preferences.GetInt(LanguageKey);
        LocalizeText.SetLanguage(Language == ELanguage.KOR ? Localization.Korean : Localization.English);
    }

    public async Task LoadRegion()
    {
        if (!Preferences.Has(ServerKey))
        {
            if (GetAuth().Current is not null) await GetAuth().SignOutAsync();
            SetServerId(SystemIsKorean ? 1 : 100);
        }
        regionCode = $"{GetServerId()}";
    }

    public int GetServerId() => Preferences.GetInt(ServerKey, 1);
    public void SetServerId(int server) => Preferences.Set(ServerKey, server);
    public string GetRegionCode() => regionCode;

    public void SetUser(Account? account) => user = account;
    public string GetUserId() => user?.Id ?? debugUserId;

    public Task<bool> AuthAsGuest() => SignIn(GetAuth().SignInAnonymouslyAsync);

    public async Task<bool> AuthWithGPGS(string serverAuthCode) =>
        serverAuthCode.Length > 0 && await SignIn(() => GetAuth().SignInAsync(Credential.FromGames(serverAuthCode)));

    /// <summary>Accounts of other companies don't exist here.</summary>
    public Task<bool> AuthGoogle() => Task.FromResult(false);
    public Task<bool> AuthApple() => Task.FromResult(false);

    public void ApplyDebugLoginId() => debugUserId = Preferences.GetText(DebugKey);

    private async Task<bool> SignIn(Func<Task<Account>> signIn)
    {
        try
        {
            SetUser(await signIn());
            return true;
        }
        catch (Exception e)
        {
            World.Current.Log.Warn($"Signing in failed: {e.Message}");
            return false;
        }
    }

    /// <summary>Players that are shut out for a while: one entry may name several. The first for an id counts.</summary>
    public void ParseUserMessages(Json entry)
    {
        foreach (string id in entry["USER_ID"].AsText.Split(';', StringSplitOptions.RemoveEmptyEntries))
            BlackList.TryAdd(id, new ServerTimeWindow(id, entry["MESSAGE"].AsText, GameUtils.ParseDate(entry["START_TIME"].AsText), GameUtils.ParseDate(entry["END_TIME"].AsText)));
    }

    /// <summary>Reads everything that is stored for the player. Faults when something couldn't be read.</summary>
    public Task RunLoadingPhases() => Task.CompletedTask;

    /// <summary>Something that must not be lost is still being written.</summary>
    public bool HasPendingSaves => false;

    public Task SaveAllModified() => Task.CompletedTask;
    public void AutoSave() { }
    public void RecordDeviceLogin() { }
    public void SetCurrentScreen(string name) { }
    public void ListenToOperators() { }

    /// <summary>Whether another player bears the name.</summary>
    public Task<bool> CheckNickName(string name) => Task.FromResult(false);
}
