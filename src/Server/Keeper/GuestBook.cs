using Emberwild.Backend;
using Emberwild.Services;

namespace Emberwild.Server;

/// <summary>
/// Tells of everybody who comes and goes. Somebody whose line was cut, or who starts her game anew, has never been gone. Whoever was here
/// within a day is noted: she may have to be sent away after she has left.
/// </summary>
internal sealed class GuestBook(LocalServices services, LocalBackend backend, Guests guests)
{
    private const string Visits = "visits";
    private const int MostNoted = 200, MostTold = 30;
    private static readonly TimeSpan BetweenLooks = TimeSpan.FromSeconds(1), Absence = TimeSpan.FromSeconds(20);

    /// <summary>When each account that has come was last here.</summary>
    private readonly Dictionary<string, long> seen = [];

    private string[] present = [];

    /// <summary>Who has left last, within a day.</summary>
    public async Task<string[]> FindGoneAsync(string[] here)
    {
        var visits = await services.Session.ReadAsync(static documents => documents.Read(Doorkeeper.Book, Visits));
        return [.. visits.Members.Where(one => Math.Abs(backend.ReadClock().Ticks - one.Value.AsLong) < TimeSpan.TicksPerDay && !here.Contains(one.Key))
            .Select(static one => one.Key).TakeLast(MostTold)];
    }

    public async Task KeepAsync(Action<string> tell, CancellationToken closing)
    {
        for (; !closing.IsCancellationRequested; await Task.Delay(BetweenLooks, closing).ContinueWith(static _ => { }, TaskScheduler.Default))
        {
            // While nothing can be read, somebody else tells of it.
            try { await LookAsync(tell); }
            catch (ServiceException) { }
        }
    }

    /// <summary>That they were here just now.</summary>
    public async Task NoteAsync(string[] accounts)
    {
        if (accounts is []) return;
        try
        {
            await services.Session.WriteAsync(documents =>
            {
                var visits = Json.Object();
                foreach (var (account, when) in documents.Read(Doorkeeper.Book, Visits).Members.Where(one => !accounts.Contains(one.Key))
                    .Concat(accounts.Select(account => KeyValuePair.Create(account, (Json)backend.ReadClock().Ticks))).TakeLast(MostNoted)) visits[account] = when;
                documents.Write(Doorkeeper.Book, [Visits], visits);
                return true;
            }, durable: false);
        }
        catch (ServiceException) { } // on a full disk nobody is noted, and told of all the same
    }

    private async Task LookAsync(Action<string> tell)
    {
        string[] here = guests.Playing;
        await NoteAsync([.. here.Except(present), .. present.Except(here)]);
        present = here;
        foreach (string account in here.Where(seen.ContainsKey)) seen[account] = backend.Time.GetTimestamp();
        string[] came = [.. here.Where(account => !seen.ContainsKey(account))],
            left = [.. seen.Where(one => backend.Time.GetElapsedTime(one.Value) > Absence).Select(static one => one.Key)];
        if (came.Length + left.Length == 0) return;
        // Whoever has only just begun is called something a moment later.
        var names = await People.FindNamesAsync(services, backend, [.. came, .. left]);
        came = [.. came.Where(names.ContainsKey)];
        foreach (string account in came) seen[account] = backend.Time.GetTimestamp();
        foreach (string account in left) seen.Remove(account);
        Tell(came, "come");
        Tell(left, "gone");

        // After a long night hundreds may come at once.
        void Tell(string[] accounts, string what)
        {
            const int Most = 10;
            if (accounts.Length == 0) return;
            string some = string.Join(", ", accounts.Take(Most).Select(account => names.GetValueOrDefault(account, "Somebody")));
            tell($"{some}{(accounts.Length > Most ? $" and {accounts.Length - Most} more" : "")} {(accounts.Length == 1 ? "has" : "have")} {what}.");
        }
    }
}
