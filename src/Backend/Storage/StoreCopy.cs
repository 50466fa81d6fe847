using Microsoft.Data.Sqlite;
using SQLitePCL;

namespace Emberwild.Backend;

/// <summary>A copy of a store in the making. Between its steps the store is free for saves, which the copy takes in.</summary>
internal sealed class StoreCopy : IDisposable
{
    private readonly SqliteConnection to;
    private readonly sqlite3_backup backup;

    public StoreCopy(SqliteConnection from, SqliteConnection to)
    {
        this.to = to;
        backup = raw.sqlite3_backup_init(to.Handle, "main", from.Handle, "main");
        if (!backup.IsInvalid) return;
        using (to) SqliteException.ThrowExceptionForRC(raw.sqlite3_errcode(to.Handle), to.Handle);
    }

    /// <returns>whether all is copied</returns>
    /// <param name="pages">-1 for all that are left</param>
    public bool Step(int pages)
    {
        int result = raw.sqlite3_backup_step(backup, pages);
        if (result is not (raw.SQLITE_OK or raw.SQLITE_DONE)) SqliteException.ThrowExceptionForRC(result, to.Handle);
        return result == raw.SQLITE_DONE;
    }

    public void Dispose()
    {
        backup.Dispose();
        to.Dispose();
    }
}
