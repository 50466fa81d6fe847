using Emberwild.Backend;
using Emberwild.Services;

namespace Emberwild.Server;

/// <summary>Which writes of a game are stored, kept in the same transaction as each of them, until the game has heard of it.</summary>
internal static class Receipts
{
    private const string Database = "*receipts";

    public static Place Of(string device) => new(Database, device);

    /// <summary>False when it is stored already. One that failed before later ones were stored fails for good: it is older than they are.</summary>
    /// <param name="answered">the game needs no receipts up to here</param>
    public static bool Take(Documents documents, string device, string run, long number, long answered)
    {
        var receipts = documents.Read(Database, device);
        long[] stored = receipts["run"].AsText == run ? [.. receipts["stored"].Select(static one => one.AsLong)] : [];
        if (stored.Contains(number)) return false;
        if (stored.Any(later => later > number)) throw new ServiceException(ServiceError.StorageFailed, "This couldn't be stored, and something later was");
        var next = Json.Object();
        (next["run"], next["stored"]) = (run, Json.Array(stored.Where(one => one > answered).Append(number).Select(static one => (Json)one)));
        documents.Write(Database, [device], next);
        return true;
    }
}
