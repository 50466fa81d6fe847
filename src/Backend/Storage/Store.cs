using System.Numerics;
using System.Runtime.InteropServices;
using System.Text;
using Emberwild.Services;
using Microsoft.Data.Sqlite;

namespace Emberwild.Backend;

/// <summary>
/// The rows of one SQLite file: JSON texts by database and path. SQLite notices damage to its own structure only,
/// so each row carries a checksum, and the total of all checksums and saves tells when a row has vanished.
/// </summary>
internal sealed class Store : IDisposable
{
    private const long Version = 2;
    private static readonly string[] Tables =
    [
        "CREATE TABLE document(database TEXT, path TEXT, data BLOB, sum INTEGER, PRIMARY KEY(database, path)) WITHOUT ROWID",
        "CREATE TABLE state(total INTEGER, saves INTEGER DEFAULT 1)",
    ];

    private readonly SqliteConnection connection;
    private bool durable, changed;
    private long added;

    private Store(string file)
    {
        var source = new SqliteConnectionStringBuilder { DataSource = file, Pooling = false, DefaultTimeout = 1 };
        connection = new SqliteConnection(source.ToString());
    }

    /// <summary>How many commits it holds that changed something, over all sessions.</summary>
    public long Saves { get; private set; }

    /// <summary>Hears of each of them, and whether it is safe from a power cut.</summary>
    public Action<long, bool>? Saved { get; set; }

    /// <summary>Hears when all of them are in the file itself, and none in its log.</summary>
    public Action<long>? Settled { get; set; }

    /// <summary>Opens a sound file or makes a new one. Throws when the file is damaged, newer than this program or in use.</summary>
    /// <param name="least">With fewer saves it isn't what was saved last. 0 where there may be none yet.</param>
    public static Store Open(string file, long least = 0)
    {
        try { return TryOpen(file, least); }
        catch (ServiceException e) when (IsUnreadable(e))
        {
            // Something may have been in the way. What can't be read a second time is damaged.
            try { return TryOpen(file, least); }
            catch (ServiceException again) when (IsUnreadable(again)) { throw Damaged(again.Message); }
        }
    }

    /// <summary>How many saves a file holds without its log, or null where that can't be read. Whether it is sound isn't looked at.</summary>
    public static long? CountWithoutLog(string file)
    {
        var source = new SqliteConnectionStringBuilder { DataSource = new Uri(Path.GetFullPath(file)).AbsoluteUri + "?immutable=1", Mode = SqliteOpenMode.ReadOnly, Pooling = false };
        try
        {
            using var connection = new SqliteConnection(source.ToString());
            connection.Open();
            using var command = connection.CreateCommand();
            command.CommandText = "SELECT saves FROM state";
            return command.ExecuteScalar() as long?;
        }
        catch (SqliteException) { return null; }
    }

    private static Store TryOpen(string file, long least)
    {
        var store = new Store(file);
        try
        {
            store.connection.Open();
            store.LeaveLog(true);
            // Exclusive: a second game on the same file would write its own state over this one's.
            store.Ask("PRAGMA locking_mode=EXCLUSIVE");
            long version = store.ReadVersion();
            store.Ask("PRAGMA journal_mode=WAL");
            store.Ask("PRAGMA synchronous=NORMAL");
            store.Ask("PRAGMA temp_store=MEMORY");
            store.Prepare(version, least);
            store.LeaveLog(false);
            return store;
        }
        catch (Exception e)
        {
            store.Dispose();
            if (e is SqliteException failure) throw Translate(failure, opening: true);
            if (e is InvalidCastException or InvalidOperationException) throw Damaged("The file holds values of another kind: " + e.Message);
            throw;
        }
    }

    /// <summary>Closing usually moves the log into the file. One that is set aside or too new stays as it is.</summary>
    private void LeaveLog(bool leave) =>
        SQLitePCL.raw.sqlite3_db_config(connection.Handle, SQLitePCL.raw.SQLITE_DBCONFIG_NO_CKPT_ON_CLOSE, leave ? 1 : 0, out _);

    private long ReadVersion()
    {
        // It stands in two places, so that a wrong bit doesn't make a file newer.
        long version = (long)Ask("PRAGMA user_version")!, again = (long)Ask("PRAGMA application_id")!;
        if (version != again && (version, again) != (1, 0)) throw Damaged($"The file has two versions, {version} and {again}");
        return version <= Version ? version : throw new ServiceException(ServiceError.Newer, $"The file has version {version}, this program knows {Version}");
    }

    private void Prepare(long version, long least)
    {
        if (Ask("PRAGMA integrity_check") is not "ok") throw Damaged("The file's structure is damaged");
        if (version == 0 && least == 0 && (long)Ask("SELECT count(*) FROM sqlite_master")! == 0) Create();
        if (version == 1) CountSaves();
        if (Ask("SELECT group_concat(sql, ';') FROM sqlite_master WHERE sql NOT NULL") is not string tables || tables != string.Join(';', Tables))
            throw Damaged("The file's tables aren't those of a save");
        foreach (var _ in Rows("SELECT database, path, data, sum FROM document")) { }
        if (Ask("SELECT (SELECT ifnull(sum(sum), 0) FROM document) + saves = total FROM state") is not 1L)
            throw Damaged("The file lacks some of its content");
        Saves = (long)Ask("SELECT saves FROM state")!;
        if (Saves < least) throw Damaged($"The file holds {Saves} of {least} saves");
    }

    /// <summary>Files of the first version didn't.</summary>
    private void CountSaves()
    {
        Do("BEGIN EXCLUSIVE");
        Do("ALTER TABLE state ADD COLUMN saves INTEGER DEFAULT 1");
        Do("UPDATE state SET total = total + saves");
        SetVersion();
        Do("COMMIT");
    }

    private void Create()
    {
        Do("BEGIN EXCLUSIVE");
        foreach (string table in Tables) Do(table);
        Do("INSERT INTO state VALUES(0, 0)");
        SetVersion();
        Do("COMMIT");
    }

    private void SetVersion()
    {
        Do($"PRAGMA user_version={Version}");
        Do($"PRAGMA application_id={Version}");
    }

    public byte[]? Get(string database, string path) =>
        Rows("SELECT database, path, data, sum FROM document WHERE database = $1 AND path = $2", database, path)
            .Select(row => row.Data).FirstOrDefault();

    /// <summary>All rows under a path, which isn't among them. The empty path stands for the whole database.</summary>
    public List<(string Path, byte[] Data)> Below(string database, string path) =>
        (path.Length == 0
            ? Rows("SELECT database, path, data, sum FROM document WHERE database = $1", database)
            : Rows("SELECT database, path, data, sum FROM document WHERE database = $1 AND path > $2 AND path < $3",
                database, path + "/", path + "0")) // "0" follows "/"
        .ToList();

    /// <summary>The paths of the rows under another in which these bytes occur.</summary>
    public List<string> Holding(string database, string path, byte[] bytes)
    {
        using var command = path.Length == 0
            ? Command("SELECT path FROM document WHERE database = $1 AND instr(data, $2) > 0", database, bytes)
            : Command("SELECT path FROM document WHERE database = $1 AND path > $2 AND path < $3 AND instr(data, $4) > 0",
                database, path + "/", path + "0", bytes);
        using var reader = command.ExecuteReader();
        var found = new List<string>();
        while (reader.Read()) found.Add(reader.GetString(0));
        return found;
    }

    /// <summary>How many rows lie under a path.</summary>
    public int Count(string database, string path)
    {
        using var command = Command("SELECT count(*) FROM document WHERE database = $1 AND path > $2 AND path < $3", database, path + "/", path + "0");
        return (int)(long)command.ExecuteScalar()!;
    }

    public void Put(string database, string path, ReadOnlyMemory<byte> data)
    {
        Subtract(database, path);
        long sum = Sum(database, path, data.Span);
        Do("REPLACE INTO document VALUES($1, $2, $3, $4)", database, path, data.ToArray(), sum);
        added += sum;
        changed = true;
    }

    public void Delete(string database, string path)
    {
        if (!Subtract(database, path)) return;
        Do("DELETE FROM document WHERE database = $1 AND path = $2", database, path);
        changed = true;
    }

    /// <summary>Reads the row first, so that a damaged one is left as it is. False when there is none.</summary>
    private bool Subtract(string database, string path)
    {
        if (Get(database, path) is not { } old) return false;
        added -= Sum(database, path, old);
        return true;
    }

    public void Begin(bool lasting)
    {
        if (durable != lasting) Ask("PRAGMA synchronous=" + (lasting ? "FULL" : "NORMAL"));
        (durable, changed, added) = (lasting, false, 0);
        Do("BEGIN");
    }

    public void Commit()
    {
        if (changed) Do("UPDATE state SET saves = saves + 1, total = total + 1 + $1", added);
        Do("COMMIT");
        if (changed) Saved?.Invoke(++Saves, durable);
    }

    public void Rollback()
    {
        // Some failures have ended the transaction already.
        try { Do("ROLLBACK"); }
        catch (SqliteException) { }
    }

    /// <summary>From now on it counts as if so much had been saved.</summary>
    public void CountAs(long saves)
    {
        Do("UPDATE state SET total = total - saves + $1, saves = $1", saves);
        Saves = saves;
    }

    /// <summary>Gives back the room that the log of newest changes takes on the disk.</summary>
    public void Shrink()
    {
        try
        {
            if (Ask("PRAGMA wal_checkpoint(TRUNCATE)") is 0L) Settled?.Invoke(Saves);
        }
        catch (SqliteException) { } // on a full disk this can fail as well; the write that comes next tells
    }

    public void LimitPages(long pages) => Ask($"PRAGMA max_page_count={pages}");

    /// <summary>Begins a copy, which takes in what is saved meanwhile.</summary>
    public StoreCopy CopyTo(string file)
    {
        var copy = new Store(file);
        copy.connection.Open();
        // Its way to the disk takes long. Whoever finishes it sees to that.
        copy.Ask("PRAGMA synchronous=OFF");
        copy.Ask("PRAGMA journal_mode=OFF");
        return new StoreCopy(connection, copy.connection);
    }

    public void Dispose() => connection.Dispose();

    private static bool IsUnreadable(ServiceException e) => e.InnerException is SqliteException
    {
        SqliteExtendedErrorCode: SQLitePCL.raw.SQLITE_IOERR_READ or SQLitePCL.raw.SQLITE_IOERR_SHORT_READ,
    };

    private static ServiceException Damaged(string message) => new(ServiceError.Damaged, message);

    /// <param name="opening">Statements that always work fail while opening: the file isn't what it was.</param>
    public static ServiceException Translate(SqliteException e, bool opening = false) => new(e.SqliteErrorCode switch
    {
        SQLitePCL.raw.SQLITE_FULL => ServiceError.StorageFull,
        SQLitePCL.raw.SQLITE_BUSY or SQLitePCL.raw.SQLITE_LOCKED => ServiceError.InUse,
        SQLitePCL.raw.SQLITE_CORRUPT or SQLitePCL.raw.SQLITE_NOTADB => ServiceError.Damaged,
        SQLitePCL.raw.SQLITE_ERROR when opening => ServiceError.Damaged,
        _ => ServiceError.StorageFailed,
    }, e.Message, e);

    private IEnumerable<(string Path, byte[] Data)> Rows(string sql, params object[] values)
    {
        using var command = Command(sql, values);
        using var reader = command.ExecuteReader();
        while (reader.Read())
        {
            string database = reader.GetString(0), path = reader.GetString(1);
            var data = reader.GetFieldValue<byte[]>(2);
            if (Sum(database, path, data) != reader.GetInt64(3))
                throw Damaged($"The checksum of {database}:{path} is wrong");
            yield return (path, data);
        }
    }

    private static long Sum(string database, string path, ReadOnlySpan<byte> data) =>
        Crc(Crc(uint.MaxValue, Encoding.UTF8.GetBytes(database + "\n" + path + "\n")), data);

    private static uint Crc(uint crc, ReadOnlySpan<byte> bytes)
    {
        var words = MemoryMarshal.Cast<byte, ulong>(bytes);
        foreach (ulong word in words) crc = BitOperations.Crc32C(crc, word);
        foreach (byte rest in bytes[(words.Length * sizeof(ulong))..]) crc = BitOperations.Crc32C(crc, rest);
        return crc;
    }

    private void Do(string sql, params object[] values)
    {
        using var command = Command(sql, values);
        command.ExecuteNonQuery();
    }

    private object? Ask(string sql)
    {
        using var command = Command(sql);
        return command.ExecuteScalar();
    }

    private SqliteCommand Command(string sql, params object[] values)
    {
        var command = connection.CreateCommand();
        command.CommandText = sql;
        for (int i = 0; i < values.Length; i++) command.Parameters.AddWithValue($"${i + 1}", values[i]);
        return command;
    }
}
