using Emberwild.Services;
using Microsoft.Data.Sqlite;

namespace Emberwild.Backend;

/// <summary>Trouble that tests bring about.</summary>
public sealed class Faults
{
    private int sparedReads, reads, writes, commits;
    private volatile bool holding, clockIsDown, lineIsDown;

    internal Action Released { get; set; } = () => { };
    internal bool IsHolding => holding;

    /// <summary>The clock can't be reached and doesn't answer.</summary>
    public bool ClockIsDown { get => clockIsDown; set => clockIsDown = value; }

    /// <summary>Why no film can be loaded; null when all is well.</summary>
    public string? AdFault { get; set; }

    /// <summary>Happens in the middle of writing each backup, on the thread that writes it.</summary>
    public Action? BackupUnderWay { get; set; }

    /// <summary>The community can't be reached, and whoever was connected loses the line at the next word.</summary>
    public bool LineIsDown { get => lineIsDown; set => lineIsDown = value; }

    /// <param name="after">so many reads first succeed</param>
    public void FailReads(int count, int after = 0)
    {
        Volatile.Write(ref sparedReads, after);
        Volatile.Write(ref reads, count);
    }

    public void FailWrites(int count) => Volatile.Write(ref writes, count);

    /// <summary>So many attempts to store something find the disk full. A write gives up after its fourth.</summary>
    public void FillDisk(int attempts) => Volatile.Write(ref commits, attempts);

    /// <summary>Delays all work that isn't under way until <see cref="Release"/>.</summary>
    public void Hold() => holding = true;

    public void Release()
    {
        holding = false;
        Released();
    }

    internal void Strike(bool write)
    {
        if (!write && Take(ref sparedReads)) return;
        if (Take(ref write ? ref writes : ref reads)) throw new ServiceException(ServiceError.StorageFailed, "Brought about by a test");
    }

    internal void StrikeBackup()
    {
        Strike(write: true);
        BackupUnderWay?.Invoke();
    }

    internal void StrikeCommit()
    {
        if (Take(ref commits)) throw new SqliteException("Brought about by a test", SQLitePCL.raw.SQLITE_FULL);
    }

    private static bool Take(ref int left)
    {
        if (left <= 0) return false;
        left--;
        return true;
    }
}
