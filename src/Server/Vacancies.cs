using Emberwild.Backend;
using Emberwild.Services;

namespace Emberwild.Server;

/// <summary>
/// Accounts in which nothing was ever played: no save, no code for another computer, no step into the community. On a full server
/// they give up their places one by one, and whoever comes back to hers begins anew.
/// </summary>
internal sealed class Vacancies(LocalBackend backend)
{
    private const string Accounts = LocalAccounts.Database;
    private const int MostLooks = 20;

    /// <summary>The first save comes seconds after the account, and may be held up by a bad line.</summary>
    private static readonly TimeSpan Beginning = TimeSpan.FromMinutes(10);

    /// <summary>All names are gone through, and everybody waits for it.</summary>
    private static readonly TimeSpan BetweenSearches = TimeSpan.FromMinutes(10);

    private readonly Queue<string> unplayed = [];
    private long? searched;

    public bool MakeRoom(Documents documents)
    {
        if (ClearOne(documents)) return true;
        if (searched is { } last && backend.Time.GetElapsedTime(last) < BetweenSearches) return false;
        searched = backend.Time.GetTimestamp();
        unplayed.Clear();
        var played = Rights.FindPlayed(documents).ToHashSet();
        foreach (string account in documents.KeysWith("\""u8.ToArray(), Accounts, "users"))
            if (!played.Contains(account)) unplayed.Enqueue(account);
        return ClearOne(documents);
    }

    private bool ClearOne(Documents documents)
    {
        for (int looks = Math.Min(MostLooks, unplayed.Count); looks > 0; looks--)
        {
            string account = unplayed.Dequeue();
            var user = documents.Read(Accounts, "users", account);
            if (user.IsNull || HasPlayed(documents, account)) continue;
            if (Clear(documents, account, user)) return true;
            unplayed.Enqueue(account);
        }
        return false;
    }

    /// <returns>false for whoever has only just begun, or is here right now</returns>
    private bool Clear(Documents documents, string account, Json user)
    {
        if (Math.Abs(backend.ReadClock().Ticks - user["made"].AsLong) < Beginning.Ticks
            || Computers.Clear(documents, account, computer => Seat.IsTaken(documents, computer)) is not { } computers) return false;
        foreach (string one in computers) Receipts.Forget(documents, one);
        return true;
    }

    private bool HasPlayed(Documents documents, string account)
    {
        bool isKnown = Rights.HasPlayed(documents, account) || Coupons.HasUsedAny(documents, account);
        backend.LetCommunities(community => isKnown |= community.Knows(documents, account));
        return isKnown;
    }
}
