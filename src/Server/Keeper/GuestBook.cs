using Emberwild.Backend;
using Emberwild.Services;

namespace Emberwild.Server;

/// <summary>Tells of everybody who comes and goes. Somebody whose line was cut, or who starts her game anew, has never been gone.</summary>
internal sealed class GuestBook(LocalServices services, LocalBackend backend, Guests guests)
{
    private static readonly TimeSpan BetweenLooks = TimeSpan.FromSeconds(1), Absence = TimeSpan.FromSeconds(20);

    /// <summary>When each account that has come was last here.</summary>
    private readonly Dictionary<string, long> seen = [];

    public async Task KeepAsync(Action<string> tell, CancellationToken closing)
    {
        for (; !closing.IsCancellationRequested; await Task.Delay(BetweenLooks, closing).ContinueWith(static _ => { }, TaskScheduler.Default))
        {
            // While nothing can be read, somebody else tells of it.
            try { await LookAsync(tell); }
            catch (ServiceException) { }
        }
    }

    private async Task LookAsync(Action<string> tell)
    {
        string[] here = guests.Playing;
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
