/*
 * Runs one transaction at a time on a single connection: Open once, then Begin, any reads, and
 * Commit or Rollback. Begin only notes the BEGIN in opening, and Ask sends it together with the
 * first commands, so a transaction that asks nothing never reaches PostgreSQL. In a writing
 * transaction Get, Below and Commit put the locks they lack ahead of their own commands. The
 * fields opening, writes and locks describe the current transaction, so calls must not overlap.
 */
using System.Data.Common;
using System.Globalization;
using Emberwild.Backend;
using Emberwild.Services;
using Npgsql;

namespace Emberwild.Server;

/// <summary>
/// Rows that several servers share in one PostgreSQL. A transaction whose places
/// are known ahead costs two round trips, however much it holds.
/// </summary>
/// <param name="server">no two may have the same name</param>
/// <param name="heard">hears what others change</param>
internal sealed class PostgresRows(string source, string server, TimeProvider time, Action<IReadOnlyCollection<Place>> heard) : IRows
{
    /// <summary>
    /// The lock lets servers that start together make the tables one after another. It lasts for
    /// the whole batch, which PostgreSQL runs as one transaction. Open splits this at each
    /// semicolon, so none may stand within a statement.
    /// </summary>
    private const string Tables = """
        SELECT pg_advisory_xact_lock(2, 0);
        CREATE TABLE IF NOT EXISTS document(database text COLLATE "C", path text COLLATE "C", data bytea NOT NULL, PRIMARY KEY(database, path));
        CREATE TABLE IF NOT EXISTS server(name text PRIMARY KEY, mark text NOT NULL)
        """;

    /// <summary>
    /// In the order of "C", '0' comes right after '/', so this range of the primary key holds just
    /// what begins with the path and a slash. For "a" it finds "a/b", but not "a", "ab" or "a0".
    /// </summary>
    private const string WithinAll = "d.path <> ''", Within = "d.path > (p.path || '/') COLLATE \"C\" AND d.path < (p.path || '0') COLLATE \"C\"";
    /// <summary>
    /// OFFSET 0 in Find keeps PostgreSQL from merging the inner query into a plain join.
    /// </summary>
    private static readonly string FindAt = Find("d.path = p.path COLLATE \"C\""), FindBelow = Find(Within), FindAll = Find(WithinAll);
    private static readonly TimeSpan Pause = TimeSpan.FromMilliseconds(250);

    private readonly Line line = new(source, server, time);
    private readonly Locks locks = new();
    private Ear? ear;
    private string? opening;
    private bool writes;

    public string Server => server;

    /// <summary>
    /// The backend hears of other servers' changes from the ear's task, not from the thread that
    /// runs a transaction.
    /// </summary>
    public static LocalBackend OpenBackend(string source, string server, ComputerTime time) =>
        LocalBackend.Open(backend => new PostgresRows(source, server, time, backend.Hear), time);

    public void Open()
    {
        line.Open();
        // A BEGIN left over here would put the tables into a transaction that nobody commits.
        opening = null;
        Ask([.. Tables.Split(';').Select(static sql => new NpgsqlBatchCommand(sql))]);
        ear ??= new Ear(source, server, heard);
    }

    public IReadOnlyCollection<Row> Begin(Intent intent)
    {
        line.Open();
        locks.Forget();
        writes = intent.Writes;
        // Plain BEGIN normally means read committed: each command sees what was stored before it
        // started, so a read after the locks sees what their last holder saved. Under repeatable
        // read the view would date from before the wait.
        opening = writes ? "BEGIN" : "BEGIN ISOLATION LEVEL REPEATABLE READ READ ONLY";
        if (intent.Places.Count == 0) return [];
        // An empty path is locked but not read ahead, since Within finds nothing useful for it.
        Place[] places = [.. intent.Places.Where(static place => place.Path.Length > 0)];
        return Ask(Lock(intent.Places.Select(static place => (place, true))),
            With(FindAt, places.SelectMany(static place => place.Upwards()).Distinct()), With(FindBelow, places));
    }

    // Whoever looks at what belongs to many keeps nobody from changing what lies below.
    public byte[]? Get(Place at) => Ask(Lock([(at, at.IsNarrow)]), With(FindAt, [at])).Select(static row => row.Json).FirstOrDefault();
    /// <summary>
    /// The place is taken alone even though this only reads, so no other server can add or remove
    /// rows below it meanwhile.
    /// </summary>
    public IReadOnlyCollection<Row> Below(Place at) => Ask(Lock([(at, true)]), With(at.Path.Length == 0 ? FindAll : FindBelow, [at]));

    public IReadOnlyCollection<Place> Holding(Place at, ReadOnlyMemory<byte> bytes)
    {
        // The NULL stands in the column of the data: Ask still gets its three columns, but no
        // contents travel. No lock is taken.
        var find = With("SELECT d.database, d.path, NULL::bytea FROM unnest($1, $2) p(database, path), document d "
            + $"WHERE d.database = p.database COLLATE \"C\" AND {(at.Path.Length == 0 ? WithinAll : Within)} AND position($3 in d.data) > 0", [at]);
        find.Parameters.Add(new() { Value = bytes.ToArray() });
        return [.. Ask(find).Select(static row => row.At)];
    }

    /// <summary>The number comes as a row like all others.</summary>
    public int Count(Place at) => int.Parse(Ask(With("SELECT count(*)::text, '', NULL::bytea FROM unnest($1, $2) p(database, path), document d "
        + $"WHERE d.database = p.database COLLATE \"C\" AND {Within}", [at]))[0].At.Database, CultureInfo.InvariantCulture);

    public void Commit(IReadOnlyCollection<Row> changed)
    {
        if (changed.Count == 0)
        {
            // If opening is still there, nothing was sent and there is nothing to end.
            if (opening is null) Ask(new NpgsqlBatchCommand("COMMIT"));
            return;
        }
        // Stored in the same transaction as the rows, so finding it later proves that they were
        // stored too.
        string mark = Guid.NewGuid().ToString("N");
        Row[] put = [.. changed.Where(static row => row.Json is not null)];
        // Each place may come only once in changed, for PostgreSQL refuses to update a row twice
        // in one such statement.
        var store = With("INSERT INTO document SELECT * FROM unnest($1, $2, $3) ON CONFLICT (database, path) DO UPDATE SET data = excluded.data",
            put.Select(static row => row.At));
        store.Parameters.Add(new() { Value = put.Select(static row => row.Json!).ToArray() });
        try
        {
            // Locks come first, for places that Begin didn't name. All up to COMMIT goes in one
            // batch, and an error in one command keeps the later ones from running.
            Ask(Lock(changed.Select(static row => (row.At, true))), store,
                With("DELETE FROM document d USING unnest($1, $2) p(database, path) "
                    + "WHERE d.database = p.database COLLATE \"C\" AND d.path = p.path COLLATE \"C\"",
                    changed.Where(static row => row.Json is null).Select(static row => row.At)),
                new NpgsqlBatchCommand("INSERT INTO server VALUES($1, $2) ON CONFLICT (name) DO UPDATE SET mark = excluded.mark")
                {
                    Parameters = { new() { Value = server }, new() { Value = mark } },
                },
                Ear.Tell(server, changed), new NpgsqlBatchCommand("COMMIT"));
        }
        catch (NpgsqlException e) when (e is not PostgresException || !line.IsUp)
        {
            // No answer came, so it may be stored all the same.
            line.Drop();
            // If the mark is found, the commit counts as done and the caller never learns of the
            // lost line.
            if (!line.WasStored(mark)) throw;
        }
    }

    public void Rollback()
    {
        // Either BEGIN was never sent, or the connection is gone and its transaction ends with it.
        if (opening is not null || !line.IsUp) return;
        try { Ask(new NpgsqlBatchCommand("ROLLBACK")); }
        catch (NpgsqlException) { line.Drop(); }
    }

    public void Recover() => line.Wait(Pause);
    public void Tend() { }
    /// <summary>
    /// Stays in force: from then on Recover returns at once and the line stops retrying.
    /// </summary>
    public void HurryUp() => line.HurryUp();

    /// <summary>
    /// The order of the cases matters: the general PostgresException must come after the particular
    /// ones. Whatever isn't an answer from PostgreSQL itself counts as unavailable.
    /// </summary>
    public ServiceException Explain(DbException e) => new(e switch
    {
        PostgresException { SqlState: PostgresErrorCodes.DiskFull } => ServiceError.StorageFull,
        // It says goodbye when it is stopped, when it starts again, and when one of its processes has died.
        PostgresException { SqlState: [ '5', '7', 'P', .. ] } => ServiceError.Unavailable,
        PostgresException => ServiceError.StorageFailed,
        _ => ServiceError.Unavailable,
    }, e.Message, e);

    public void Dispose()
    {
        // Ends the listening first, and waits for it. There is no ear if Open never got that far.
        ear?.Dispose();
        line.Dispose();
    }

    /// <summary>Each place is looked up by itself. As a plain join, larger groups read the whole table.</summary>
    private static string Find(string where) => "SELECT d.* FROM unnest($1, $2) p(database, path) CROSS JOIN LATERAL " +
        $"(SELECT d.database, d.path, d.data FROM document d WHERE d.database = p.database COLLATE \"C\" AND {where} ORDER BY d.path OFFSET 0) d";

    private static NpgsqlBatchCommand With(string sql, IEnumerable<Place> places)
    {
        // Read once, so that both arrays match item by item. Callers add their further values from
        // $3 on.
        Place[] all = [.. places];
        return new(sql)
        {
            Parameters = { new() { Value = all.Select(static at => at.Database).ToArray() }, new() { Value = all.Select(static at => at.Path).ToArray() } },
        };
    }

    /// <summary>Who only reads sees one moment, and waits for nobody.</summary>
    private NpgsqlBatchCommand? Lock(IEnumerable<(Place, bool)> places) => writes ? locks.Want(places) : null;

    /// <summary>Does all in one round trip, and begins the transaction with it if that is still to be done.</summary>
    private List<Row> Ask(params ReadOnlySpan<NpgsqlBatchCommand?> commands)
    {
        var found = new List<Row>();
        using var batch = line.Batch();
        if (opening is not null) batch.BatchCommands.Add(new(opening));
        foreach (var command in commands)
            if (command is not null) batch.BatchCommands.Add(command);
        // Cleared before sending, as after a failure nobody knows whether BEGIN arrived. One
        // ROLLBACK too many only earns a warning.
        opening = null;
        // A broken or closed connection may also show as one of the two exceptions caught below.
        // As NpgsqlException they reach the handlers in Commit and Rollback.
        try
        {
            using var reader = batch.ExecuteReader();
            do
            {
                // Locks and notifications answer with one column and are passed over. Still each
                // result is visited, because an error in a later command shows only when the
                // reader gets there.
                while (reader.Read())
                    if (reader.FieldCount == 3)
                        found.Add(new Row(new Place(reader.GetString(0), reader.GetString(1)), reader.IsDBNull(2) ? null : reader.GetFieldValue<byte[]>(2)));
            } while (reader.NextResult());
            return found;
        }
        catch (Exception e) when (e is InvalidOperationException or IOException) { throw new NpgsqlException(e.Message, e); }
    }
}
