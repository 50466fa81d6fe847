namespace Emberwild.Services;

/// <summary>The names of the databases and clocks of a region. Hosted services put their addresses here.</summary>
public static class Endpoints
{
    public const string Korea = "1", Global = "100";

    /// <summary>The database of the remote configuration.</summary>
    public const string Configuration = "";

    public const string TestLogin = "test-login";
    public const string TestCommunity = "test-community";
    public const string TestShardA = "test-shard-a";
    public const string TestShardB = "test-shard-b";

    /// <summary>Where games of a test version send what players gain and spend: nowhere.</summary>
    public const string TestLog = "";

    /// <summary>Where players of all regions meet, and who reads their letters. Empty until somebody does.</summary>
    public const string GlobalMeetingPlace = "", Support = "";

    public static string Login(string region) => "login-" + region;
    public static string Community(string region) => "community-" + region;
    public static string Shard(string region, int number) => $"shard-{region}-{number}";
    public static string Clock(string region) => "clock-" + region;
}
