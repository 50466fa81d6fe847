using System.Collections.Concurrent;
using Emberwild.Services;

namespace Emberwild.Backend;

/// <summary>The built-in services: accounts and databases of this computer in one file, inside the program.</summary>
public sealed class LocalBackend : IDisposable
{
    private static readonly TimeSpan ClosingLimit = TimeSpan.FromSeconds(5);
    private readonly ConcurrentQueue<Notice> notices = new();
    private readonly SteadyClock clock;
    private readonly IRows rows;
    private readonly Vault vault;
    private readonly Worker worker;
    private readonly Lock gate = new();
    private readonly Dictionary<string, Community> communities;
    private long lastKey;

    private LocalBackend(ComputerTime time, bool ownThread, Func<LocalBackend, IRows> makeRows)
    {
        Time = time;
        clock = new SteadyClock(time, notices.Enqueue);
        rows = makeRows(this);
        vault = new Vault(rows, clock, Faults, notices.Enqueue);
        communities = new Dictionary<string, TimeSpan>
        {
            [Endpoints.Community(Endpoints.Korea)] = LocalClock.KoreanTime, [Endpoints.TestCommunity] = LocalClock.KoreanTime,
            [Endpoints.Community(Endpoints.Global)] = TimeSpan.Zero,
        }.ToDictionary(static one => one.Key, one => new Community(one.Key, one.Value, () => Village));
        worker = new Worker(vault, Faults, ownThread);
    }

    public Faults Faults { get; } = new();

    /// <summary>Who lives beside the players. Given before a game connects.</summary>
    public Village Village { get; set; } = Village.Empty;

    /// <summary>Beyond these nobody new is let in, unless somebody else's can go.</summary>
    public int MostAccounts { get; set; } = int.MaxValue;

    /// <summary>Lets one go, if there is any.</summary>
    internal Func<Documents, bool> MakeRoom { get; set; } = static _ => false;

    /// <summary>The computer's clocks, which the server's clock follows.</summary>
    public ComputerTime Time { get; }

    /// <summary>Returns at once; the file is opened on a thread of its own. Each session's Ready tells how that went.</summary>
    public static LocalBackend Open(string file, ComputerTime? time = null) =>
        Open(backend => new StoreRows(new SaveFile(file, backend.Time, backend.notices.Enqueue), backend.Time), time);

    /// <summary>With rows that lie elsewhere.</summary>
    internal static LocalBackend Open(Func<LocalBackend, IRows> makeRows, ComputerTime? time) => new(time ?? new ComputerTime(), ownThread: true, makeRows);

    /// <summary>Keeps all in memory and does its work within each call, so that answers come in the same order every time.</summary>
    public static LocalBackend InMemory(ComputerTime? time = null) =>
        new(time ?? new ComputerTime(), ownThread: false, static backend => new StoreRows(null, backend.Time));

    /// <summary>
    /// The services for one running game. Several may be connected: each device remembers an account of its own,
    /// and the player is who the games service vouches for.
    /// </summary>
    /// <param name="post">Runs an action later, on the thread that owns the game. Called from any thread.</param>
    public IServices Connect(Action<Action> post, string device = "desktop", string player = "player")
    {
        if (!Account.IsValidId(device) || !Account.IsValidId(player)) throw new ArgumentException("Names hold letters, digits, \"-\" and \"_\" only");
        return new LocalServices(this, new Session(worker, Faults, post), device, player);
    }

    /// <summary>Lets a test wait until all that was handed over is done. Returns at once while <see cref="Faults.Hold"/> delays it.</summary>
    public void Settle()
    {
        if (Faults.IsHolding) return;
        using var done = new ManualResetEventSlim();
        worker.Add(new Job(static _ => { }, _ => done.Set()));
        done.Wait(ClosingLimit);
    }

    /// <summary>
    /// Waits until all that was handed over is done, at most for the limit, and ends the services.
    /// Answers that were still under way reach a game only if it goes on taking them.
    /// </summary>
    public bool Close(TimeSpan limit) => worker.Close(limit);

    public void Dispose() => Close(ClosingLimit);

    internal Notice? TakeNotice() => notices.TryDequeue(out var notice) ? notice : null;

    /// <summary>Why what was to be stored last isn't, if it isn't.</summary>
    internal ServiceException? Trouble => vault.Trouble;
    internal ClockReading ReadClock() => clock.Now();
    internal Community? FindCommunity(string name) => communities.GetValueOrDefault(name);
    internal Watches Watches => vault.Watches;

    /// <summary>Its name among those that share what is stored. Empty for the only one.</summary>
    internal string Server => rows.Server;

    /// <summary>Another server has changed something: whoever listens here hears of it. Nobody does before the worker is there.</summary>
    internal void Hear(IReadOnlyCollection<Place> changes)
    {
        // Nobody can listen to what is only kept in mind.
        Place[] heard = [.. changes.Where(static change => !Community.Remembers(change))];
        if (heard is not []) worker?.Add(new Job(documents => documents.Changes.AddRange(heard), static _ => { }) { Writes = true });
        foreach (var change in changes.Where(static change => change == Place.Anywhere || Community.Remembers(change)))
            worker?.Add(new Job(documents => LetCommunities(community => community.Hear(documents, change)), static _ => { }));
    }

    internal void LetCommunities(Action<Community> act)
    {
        foreach (var community in communities.Values) act(community);
    }

    internal string NewKey()
    {
        lock (gate) return $"{lastKey = Math.Max(lastKey + 1, clock.Now().Ticks):x16}{rows.Server}";
    }

    /// <summary>Lets tests fill the disk.</summary>
    internal void LimitPages(long pages) => worker.Add(new Job(_ => ((StoreRows)rows).LimitPages(pages), _ => { }));
}
