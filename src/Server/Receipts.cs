using Emberwild.Backend;
using Emberwild.Services;

namespace Emberwild.Server;

/// <summary>
/// Which writes of a game are stored, kept in the same transaction as each of them, until the game has heard of it. The last one
/// stays: where a game knows of a later one, the world has become older than the game.
/// </summary>
internal static class Receipts
{
    private const string Database = "*receipts";

    /// <summary>No game waits for so many answers at once.</summary>
    private const int Most = 500;

    public static Place Of(string seat) => new(Database, seat);

    /// <summary>This start of a game was here before.</summary>
    public static bool Knows(Documents documents, string seat, string run) => documents.Read(Database, seat)["run"].AsText == run;

    /// <summary>From here on nothing counts that an older game has sent.</summary>
    public static void Begin(Documents documents, Seat seat)
    {
        if (documents.Read(Database, seat.Name)["run"].AsText != seat.Run) Write(documents, seat, []);
    }

    /// <summary>Of a game that has stored nothing.</summary>
    public static void Forget(Documents documents, Seat seat)
    {
        var receipts = documents.Read(Database, seat.Name);
        if (receipts["run"].AsText == seat.Run && receipts["stored"].Count == 0) documents.Write(Database, [seat.Name], Json.Null);
    }

    /// <summary>Of all lines of a computer that has no account any more.</summary>
    public static void Forget(Documents documents, string device)
    {
        for (int number = 0; number < Seat.Most; number++) documents.Write(Database, [Seat.NameOf(device, number)], Json.Null);
    }

    /// <summary>Whoever laid the older world there, and also when only a power cut took the last saves: a game that builds on them would mix two days.</summary>
    /// <param name="name">of the seat that it concerns, which may be another one of the same game</param>
    /// <param name="last">the last write of which the game knows that it is stored</param>
    /// <exception cref="ServiceException">This world lacks it.</exception>
    public static void Check(Documents documents, Seat seat, string name, long last)
    {
        if (last == 0) return;
        var receipts = documents.Read(Database, name);
        bool isOwn = receipts["run"].AsText == seat.Run;
        if (!isOwn && receipts["began"].AsLong > seat.Since) throw Seat.Replaced();
        if (!isOwn || receipts["stored"].All(stored => stored.AsLong < last)) throw IsOlder();
    }

    public static ServiceException IsOlder() => new(ServiceError.Older, "This world is older than the game");

    /// <summary>False when it is stored already. One that failed before later ones were stored fails for good: it is older than they are.</summary>
    /// <param name="answered">the game needs no receipts up to here</param>
    /// <param name="last">the last write of which the game knows that it is stored</param>
    public static bool Take(Documents documents, Seat seat, long number, long answered, long last)
    {
        Check(documents, seat, seat.Name, last);
        var receipts = documents.Read(Database, seat.Name);
        if (receipts["run"].AsText != seat.Run) throw Seat.Replaced();
        long[] stored = [.. receipts["stored"].Select(static one => one.AsLong)];
        if (stored.Contains(number)) return false;
        if (stored.Any(later => later > number)) throw new ServiceException(ServiceError.StorageFailed, "This couldn't be stored, and something later was");
        Write(documents, seat, stored.Where(one => one > answered).Append(number).TakeLast(Most));
        return true;
    }

    private static void Write(Documents documents, Seat seat, IEnumerable<long> stored)
    {
        var receipts = Json.Object();
        (receipts["run"], receipts["began"], receipts["stored"]) = (seat.Run, seat.Since, Json.Array(stored.Select(static one => (Json)one)));
        documents.Write(Database, [seat.Name], receipts);
    }
}
