using Emberwild.Backend;
using Emberwild.Game;
using Emberwild.Services;

namespace Emberwild.Server;

/// <summary>By what a player knows her adventures apart, where her computer was let into several.</summary>
internal static class Adventures
{
    /// <summary>The one played last comes first. One that can't be read is among them: a backup may lead on from there.</summary>
    public static async Task<Json> FindAsync(LocalServices services, Computer computer)
    {
        var found = new List<Adventure>();
        // One by one, so that nobody else waits for all of them.
        foreach (var account in await services.Session.ReadAsync(documents => computer.FindKnown(documents).ToArray()))
        {
            var player = Json.Null;
            try { player = (await services.Session.ReadAsync(documents => documents.Find(new(FindSave(services, documents, Endpoints.Global, account.Id))))).Value; }
            catch (ServiceException e) when (e.Error == ServiceError.Damaged) { }
            var statistics = new Statistics();
            statistics.FromJson(player["UserStat"]);
            found.Add(new(account.Id, player["Name"].AsText is { Length: > 0 } name ? name : User.Numbered, statistics.BestHighestStage));
        }
        return Wire.Write(found);
    }

    /// <summary>Where a player's save lies.</summary>
    public static DatabaseReference FindSave(LocalServices services, Documents documents, string region, string account)
    {
        int shard = documents.Read(Endpoints.Login(region), "LOGIN", account, region)["DB_INDEX"].AsInt;
        return services.Databases.Root(Endpoints.Shard(region, shard)).Child("userdatas", account);
    }
}
