namespace Emberwild.Game;

/// <summary>What the operators tell all running games.</summary>
public sealed partial class BackendClient
{
    /// <summary>Versions of the game that play on the test servers.</summary>
    public string[] TestVersions { get; private set; } = [];

    /// <summary>Ids of those who may enter during maintenance.</summary>
    public List<string> MaintenanceAllowList { get; } = [];

    /// <summary>Who is shut out for a while, by id.</summary>
    public Dictionary<string, ServerTimeWindow> UserMessages { get; } = [];

    public string TimeServerUrl { get; private set; } = "";
    public string GlobalTimeServerUrl { get; private set; } = "";
    public string GameServerHost { get; private set; } = "";
    public string LogServerUrl { get; private set; } = "";
    public string GlobalLogServerUrl { get; private set; } = "";

    /// <summary>1 asks for films that are made for tests.</summary>
    public int AdTest { get; private set; }

    /// <summary>The page where players meet.</summary>
    public string CommunityLinkUrl { get; private set; } = "";

    /// <summary>What is missing or empty stays as it was.</summary>
    public void TakeConfiguration(Json json)
    {
        string Text(string key, string before) => json[key].AsText is { Length: > 0 } text ? text : before;
        (TimeServerUrl, GlobalTimeServerUrl) = (Text("TIME_SERVER", TimeServerUrl), Text("GLO_TIME_SERVER", GlobalTimeServerUrl));
        (LogServerUrl, GlobalLogServerUrl) = (Text("LOG_SERVER", LogServerUrl), Text("GLO_LOG_SERVER", GlobalLogServerUrl));
        (GameServerHost, CommunityLinkUrl) = (Text("GAME_SERVER", GameServerHost), Text("DISCORD_ADDRESS", CommunityLinkUrl));

        if (json.Has("AD_TEST")) AdTest = json["AD_TEST"].AsInt;
        if (json["TEST_LIST"].AsText is { Length: > 0 } tests) TestVersions = Split(tests);
        TakeLists(json);
    }

    /// <summary>Who may stay and who may not, also while she plays.</summary>
    public void TakeLists(Json json)
    {
        if (json["WHITE_LIST"].AsText is { Length: > 0 } white)
        {
            MaintenanceAllowList.Clear();
            MaintenanceAllowList.AddRange(Split(white).Distinct());
        }
        if (!json.Has("BLACK_LIST")) return;
        UserMessages.Clear();
        foreach (var entry in json["BLACK_LIST"]) ParseUserMessages(entry);
    }

    /// <summary>One entry may name several players. The first entry for a player counts.</summary>
    public void ParseUserMessages(Json entry)
    {
        foreach (string id in Split(entry["USER_ID"].AsText))
            UserMessages.TryAdd(id, new ServerTimeWindow(id, entry["MESSAGE"].AsText,
                GameUtils.ParseDate(entry["START_TIME"].AsText), GameUtils.ParseDate(entry["END_TIME"].AsText)));
    }

    private static string[] Split(string list) => list.Split(';', StringSplitOptions.RemoveEmptyEntries);
}
