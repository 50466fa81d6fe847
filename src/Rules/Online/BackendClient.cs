namespace Emberwild.Game;

/// <summary>
/// The game's one way to the services: who plays, on which server, what the operators have set,
/// and everything that is stored for the player.
/// </summary>
public sealed partial class BackendClient : Singleton<BackendClient>
{
    private const string LanguageKey = "selectLanguage", ServerKey = "SelectServerName";

    private string regionCode = Endpoints.Korea;

    private static IServices Services => World.Current.Get<IServices>();
    private static Preferences Preferences => World.Current.Get<Preferences>();
    private static string SystemLanguage => World.Current.Find<SystemInfo>()?.Language ?? "";

    public ELanguage Language { get; private set; }

    public Task Initialize() => Services.Ready;

    public void LoadLanguageSetting() => SaveSelectedLanguage(FindLanguage(Preferences, SystemLanguage));

    /// <summary>At the first start the game speaks as the computer does.</summary>
    public static ELanguage FindLanguage(Preferences preferences, string system) =>
        preferences.Has(LanguageKey) ? (ELanguage)preferences.GetInt(LanguageKey) : IsKorean(system) ? ELanguage.KOR : ELanguage.ENG;

    private static bool IsKorean(string language) => language == "ko";

    public void SaveSelectedLanguage(ELanguage language)
    {
        Preferences.Set(LanguageKey, (int)language);
        Language = language;
        LocalizeText.SetLanguage(language == ELanguage.KOR ? Localization.Korean : Localization.English);
    }

    /// <summary>The player's choice of a server counts from here on.</summary>
    public async Task LoadRegion()
    {
        if (!Preferences.Has(ServerKey) && !PlaysAtFriends) await ChooseServer();
        regionCode = Stored.Text(GetServerId());
    }

    /// <summary>
    /// Settings can get lost while the player's data is still there. Then she goes on where it is;
    /// only an account without any data is given up for a new choice.
    /// </summary>
    private async Task ChooseServer()
    {
        if (GetAuth().Current is { } account)
        {
            foreach (var server in Enum.GetValues<EServerRegion>())
            {
                regionCode = Stored.Text((int)server);
                if (await Read(GetRegionRootReference().Child("LOGIN", account.Id)) is null) continue;
                SetServerId((int)server);
                return;
            }
            await SignOut();
        }
        SetServerId((int)(IsKorean(SystemLanguage) ? EServerRegion.KOR : EServerRegion.GLOBAL));
    }

    /// <summary>Friends from everywhere share one world.</summary>
    public int GetServerId() => PlaysAtFriends ? (int)EServerRegion.GLOBAL : Preferences.GetInt(ServerKey, (int)EServerRegion.KOR);
    public void SetServerId(int server) => Preferences.Set(ServerKey, server);
    private static bool PlaysAtFriends => FriendServer.FindChosen(Preferences) is not null;

    /// <summary>What the player calls it.</summary>
    public Words ServerName => FriendServer.FindChosen(Preferences) is { } friend ? friend.Host : Texts.T($"UI/Server_{(EServerRegion)GetServerId()}");

    public string GetRegionCode() => regionCode;

    public void LogScreen(string name) => AnalyticsClient.SetCurrentScreen(name);
}
