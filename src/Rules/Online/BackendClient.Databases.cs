namespace Emberwild.Game;

/// <summary>Which database holds what. Each server has its own, and five of them share the players' data.</summary>
public sealed partial class BackendClient
{
    public const int Shards = 5;

    /// <summary>Which of the five holds the player's data; -1 until that is known.</summary>
    public int DbIndex { get; set; } = -1;

    public bool IsTestVersion => TestVersions.Contains(World.Current.Find<SystemInfo>()?.Version);

    /// <summary>What the operators have set.</summary>
    public DatabaseReference GetRootReference() => Services.Databases.Root(Endpoints.Configuration);

    /// <summary>Who plays on this server, and where the data is.</summary>
    public DatabaseReference GetRegionRootReference() => Services.Databases.Root(GetLoginDbUrl());

    /// <summary>The player's data.</summary>
    public DatabaseReference GetShardRootReference() => Services.Databases.Root(GetShardUrl(DbIndex));
    public DatabaseReference GetCommunityRootReference() => Services.Databases.Root(GetCommunityDbUrl());

    public string GetLoginDbUrl() => Choose(Endpoints.TestLogin, Endpoints.Login);
    public string GetCommunityDbUrl() => Choose(Endpoints.TestCommunity, Endpoints.Community);

    public string GetShardUrl(int shard) => shard is < 1 or > Shards
        ? Endpoints.Configuration
        : Choose(shard <= 3 ? Endpoints.TestShardA : Endpoints.TestShardB, region => Endpoints.Shard(region, shard));

    /// <summary>Only the Korean server has test databases.</summary>
    private string Choose(string test, Func<string, string> real) => regionCode switch
    {
        Endpoints.Korea when IsTestVersion => test,
        Endpoints.Korea or Endpoints.Global => real(regionCode),
        _ => Endpoints.Configuration,
    };

    /// <summary>Null only when there certainly is no value. Faults when nobody knows.</summary>
    public static async Task<Json?> Read(DatabaseReference at)
    {
        var answer = await at.ReadAsync();
        if (answer.Failed) throw answer.Error!;
        return answer.HasValue ? answer.Value : null;
    }

    /// <summary>Whether a player of this server bears the name. Also true when that can't be found out.</summary>
    public async Task<bool> CheckNickName(string name)
    {
        foreach (string shard in Enumerable.Range(1, Shards).Select(GetShardUrl).Distinct())
        {
            var namesakes = await Services.Databases.ReadAsync(Services.Databases.Root(shard).Child("userdatas").Where("Name", name));
            if (namesakes.Outcome != DatabaseOutcome.NoValue) return true;
        }
        return false;
    }
}
