using Emberwild.Backend;
using Emberwild.Game;
using Emberwild.Services;

namespace Emberwild.Server;

/// <summary>By what a player knows her adventures apart, where her computer was let into several.</summary>
internal static class Adventures
{
    /// <summary>The one played last comes first. What was never played, or can't be read, isn't among them.</summary>
    public static async Task<Json> FindAsync(LocalServices services)
    {
        var found = new List<Adventure>();
        // One by one, so that nobody else waits for all of them.
        foreach (var account in await services.Session.ReadAsync(documents => ((LocalAccounts)services.Accounts).FindKnown(documents).ToArray()))
        {
            try
            {
                if (await services.Session.ReadAsync(documents => Find(documents, account.Id)) is { } adventure) found.Add(adventure);
            }
            catch (ServiceException e) when (e.Error == ServiceError.Damaged) { }
        }
        return Wire.Write(found);
    }

    private static Adventure? Find(Documents documents, string account)
    {
        const string Here = Endpoints.Global;
        int shard = documents.Read(Endpoints.Login(Here), "LOGIN", account, Here)["DB_INDEX"].AsInt;
        var player = documents.Read(Endpoints.Shard(Here, shard), "userdatas", account);
        if (player.IsNull) return null;
        var statistics = new Statistics();
        statistics.FromJson(player["UserStat"]);
        return new(account, player["Name"].AsText, statistics.BestHighestStage);
    }
}
