using Emberwild.Backend;
using Emberwild.Services;

namespace Emberwild.Server;

/// <summary>Which writes of a game are stored, kept in the same transaction as each of them, until the game has heard of it.</summary>
internal static class Receipts
{
    private const string Database = "*receipts";

    /// <summary>No game waits for so many answers at once.</summary>
    private const int Most = 500;

    public static Place Of(string seat) => new(Database, seat);

    /// <summary>This start of a game was here before.</summary>
    public static bool Knows(Documents documents, string seat, string run) => documents.Read(Database, seat)["run"].AsText == run;

    /// <summary>From here on nothing counts that an older game has sent.</summary>
    public static void Begin(Documents documents, string seat, string run)
    {
        if (documents.Read(Database, seat)["run"].AsText != run) Write(documents, seat, run, []);
    }

    public static void Forget(Documents documents, string seat, string run)
    {
        if (documents.Read(Database, seat)["run"].AsText == run) documents.Write(Database, [seat], Json.Null);
    }

    /// <summary>Of all lines of a computer that has no account any more.</summary>
    public static void Forget(Documents documents, string device)
    {
        for (int number = 0; number < Seat.Most; number++) documents.Write(Database, [Seat.NameOf(device, number)], Json.Null);
    }

    /// <summary>False when it is stored already. One that failed before later ones were stored fails for good: it is older than they are.</summary>
    /// <param name="answered">the game needs no receipts up to here</param>
    public static bool Take(Documents documents, string seat, string run, long number, long answered)
    {
        var receipts = documents.Read(Database, seat);
        if (receipts["run"].AsText != run) throw Seat.Replaced();
        long[] stored = [.. receipts["stored"].Select(static one => one.AsLong)];
        if (stored.Contains(number)) return false;
        if (stored.Any(later => later > number)) throw new ServiceException(ServiceError.StorageFailed, "This couldn't be stored, and something later was");
        Write(documents, seat, run, stored.Where(one => one > answered).Append(number).TakeLast(Most));
        return true;
    }

    private static void Write(Documents documents, string seat, string run, IEnumerable<long> stored)
    {
        var receipts = Json.Object();
        (receipts["run"], receipts["stored"]) = (run, Json.Array(stored.Select(static one => (Json)one)));
        documents.Write(Database, [seat], receipts);
    }
}
