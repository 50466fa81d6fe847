using Emberwild.Services;
using Microsoft.Data.Sqlite;

namespace Emberwild.Backend;

/// <summary>
/// Makes a backup now and then, a piece between one round of saves and the next, and checks it on another thread:
/// nobody waits for it.
/// </summary>
internal sealed class Backups(SaveFile file, TimeProvider time)
{
    private const int PagesAtOnce = 512;
    private static readonly TimeSpan Interval = TimeSpan.FromMinutes(10);

    private StoreCopy? copy;
    private Task check = Task.CompletedTask;
    private long last = time.GetTimestamp();

    /// <summary>Whether there is something that no backup knows.</summary>
    public volatile bool IsDue;

    public void GoOn(Store store)
    {
        if (!check.IsCompleted || (copy is null && (!IsDue || time.GetElapsedTime(last) <= Interval))) return;
        if (Copy(store, PagesAtOnce) is { } saves) check = Task.Run(() => Finish(saves));
    }

    /// <summary>At the end there is nobody left who could wait.</summary>
    public void Complete(Store store)
    {
        check.Wait();
        if (IsDue && Copy(store, -1) is { } saves) Finish(saves);
        Stop();
    }

    /// <summary>Before the store is closed.</summary>
    public void Stop()
    {
        check.Wait();
        copy?.Dispose();
        copy = null;
    }

    /// <returns>how many saves the copy holds, once it is whole</returns>
    private long? Copy(Store store, int pages)
    {
        last = time.GetTimestamp();
        try
        {
            copy ??= file.BeginBackup(store);
            if (!copy.Step(pages)) return null;
            // Now the file alone knows no less than its backup, whatever becomes of the log.
            store.Shrink();
            IsDue = false;
        }
        catch (Exception e) when (IsPassing(e)) { IsDue = true; }
        copy?.Dispose();
        copy = null;
        return IsDue ? null : store.Saves;
    }

    private void Finish(long saves)
    {
        try { file.FinishBackup(saves); }
        catch (Exception e) when (IsPassing(e)) { IsDue = true; }
    }

    /// <summary>The older backups are still there, and the next turn tries again.</summary>
    private static bool IsPassing(Exception e) => e is SqliteException or ServiceException or IOException or UnauthorizedAccessException;
}
