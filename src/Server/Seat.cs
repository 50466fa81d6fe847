using Emberwild.Backend;
using Emberwild.Services;

namespace Emberwild.Server;

/// <summary>
/// One line of a computer's game, which may have one to each of the servers that share a world. Of two games of one computer
/// the newer plays. The older may still hold writes at any of them: they come before whatever the new one brings.
/// </summary>
/// <param name="device">the hash of the computer's secret</param>
/// <param name="number">tells it from the game's lines to other servers</param>
/// <param name="run">tells one start of the game from another</param>
/// <param name="began">when that was; null for just now</param>
/// <param name="stored">by the numbers of the game's lines, the last write that it knows to be stored</param>
internal sealed class Seat(LocalBackend backend, string device, int number, string run, long? began, Json stored)
{
    public const int Most = 16;

    /// <summary>No game may open it, but other servers are told what changes there.</summary>
    private const string Database = "games";

    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(5), Pause = TimeSpan.FromMilliseconds(50);

    private readonly string[] keys = ["computers", device];
    private readonly string line = $"{backend.Server}-{number}";

    private readonly (string Seat, long Last)[] known =
        [.. Enumerable.Range(0, Most).Select(other => (NameOf(device, other), stored[$"{other}"].AsLong)).Where(static one => one.Item2 > 0)];

    private Place Game => new(Database, string.Join('/', keys));
    public string Device => device;
    public string Run => run;
    public long Since { get; } = began ?? backend.ReadClock().Ticks;
    public string Name { get; } = NameOf(device, number);
    public static string NameOf(string device, int number) => number == 0 ? device : $"{device}-{number}";

    public static bool IsTaken(Documents documents, string device) => !documents.Read(Database, "computers", device).IsNull;

    /// <summary>Only the line was cut: the same start of the game had it before.</summary>
    public bool IsBack { get; private set; }

    /// <summary>Whoever has made way for a newer game doesn't come back, or the two would take turns for ever.</summary>
    public bool IsOlderThan(Seat other) => IsOlderThan(other.Run, other.Since);

    public static ServiceException Replaced() => new(ServiceError.Outdated, "A newer game of this computer plays");

    /// <summary>Waits until older games have left, unless their server died with them.</summary>
    /// <param name="leave">called when a newer one comes</param>
    public async Task TakeAsync(LocalServices services, Action leave, CancellationToken stop)
    {
        long came = backend.Time.GetTimestamp();
        while (!await services.Session.ServeAsync(documents => Take(documents, backend.Time.GetElapsedTime(came) < Patience),
            static _ => { }, [Game, Receipts.Of(Name), .. known.Select(static one => Receipts.Of(one.Seat))]))
            await Task.Delay(Pause, stop);
        services.Databases.Listen(new DatabaseQuery(services.Databases.Root(Database).Child(keys)), game =>
        {
            if (game.HasValue && game.Value["run"].AsText != run) leave();
        });
    }

    /// <summary>Stored after all that this line has brought. Nothing is kept of those who come without ever signing in.</summary>
    public Task LeaveAsync(LocalServices services) => services.Session.LeaveAsync(documents =>
    {
        var game = documents.Read(Database, keys);
        // Another server may have stood in meanwhile, and know who she is.
        if (services.Accounts.Current is null && !game["lines"].Keys.Any(other => other != line && other.EndsWith($"-{number}", StringComparison.Ordinal)))
            Receipts.Forget(documents, this);
        if (game["lines"][line].AsText != run) return;
        game["lines"].Remove(line);
        documents.Write(Database, keys, game["lines"].Count > 0 ? game : Json.Null);
    }, Game, Receipts.Of(Name));

    private bool Take(Documents documents, bool waits)
    {
        var (game, lines, before) = (Json.Object(), Json.Object(), documents.Read(Database, keys));
        if (IsOlderThan(before["run"].AsText, before["began"].AsLong)) throw Replaced();
        foreach (var (seat, last) in known) Receipts.Check(documents, this, seat, last);
        foreach (var (other, whose) in before["lines"].Members)
            if (waits || whose.AsText == run) lines[other] = whose;
        IsBack = Receipts.Knows(documents, Name, run);
        lines[line] = run;
        (game["run"], game["began"], game["lines"]) = (run, Since, lines);
        documents.Write(Database, keys, game);
        if (lines.Any(whose => whose.AsText != run)) return false;
        Receipts.Begin(documents, this);
        return true;
    }

    private bool IsOlderThan(string otherRun, long otherBegan) => began is not null && otherRun != run && otherBegan > Since;
}
