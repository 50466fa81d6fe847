using Emberwild.Backend;
using Emberwild.Services;

namespace Emberwild.Server;

/// <summary>
/// Which of the servers that share a world looks after which database, so that its players spread over machines. What is stored
/// is the same for all: each could do the work of any other.
/// </summary>
internal static class Addresses
{
    private const string Database = "*servers", Key = "addresses";

    /// <summary>
    /// The last server that claims a database has it. What this one claimed before is free again. Each also claims one under its
    /// own name that nobody asks for: so games know who could stand in. All have the same word, and nobody has to be told it.
    /// </summary>
    public static Task AnnounceAsync(LocalServices services, string server, IEnumerable<string> databases, Invitation invitation) =>
        services.Session.ServeAsync(documents =>
        {
            var addresses = Json.Object();
            foreach (var (database, address) in documents.Read(Database, Key).Members)
                if (address["server"].AsText != server) addresses[database] = address;
            foreach (string database in databases.Append("*" + server))
            {
                var address = addresses[database] = Json.Object();
                (address["server"], address["at"]) = (server, (invitation with { Word = "" }).ToString());
            }
            documents.Write(Database, [Key], addresses);
            return true;
        }, static _ => { }, new Place(Database, Key));

    /// <summary>Where a server was announced last.</summary>
    public static Task<Invitation?> FindAsync(LocalServices services, string server) =>
        services.Session.ReadAsync(documents => Invitation.Read(documents.Read(Database, Key)["*" + server]["at"].AsText), null, new Place(Database, Key));

    /// <summary>The databases for which a game needs a line to another server than this one.</summary>
    public static Task<Json> FindOthersAsync(LocalServices services, string server) => services.Session.ReadAsync(documents =>
    {
        var others = Json.Object();
        foreach (var (database, address) in documents.Read(Database, Key).Members)
            if (address["server"].AsText != server) others[database] = address["at"];
        return others;
    }, null, new Place(Database, Key));
}
