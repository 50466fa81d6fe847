using Emberwild.Services;
using Microsoft.Data.Sqlite;

namespace Emberwild.Backend;

/// <summary>Carries out work on the stored documents, each batch as one transaction, and tells the listeners. One thread at a time.</summary>
internal sealed class Vault(SaveFile? file, TimeProvider time, SteadyClock clock, Faults faults, Action<Notice> notify)
{
    private const int Retries = 2;
    private static readonly TimeSpan RetryPause = TimeSpan.FromMilliseconds(250);
    private static readonly TimeSpan BackupInterval = TimeSpan.FromMinutes(10);

    private readonly ManualResetEventSlim hurry = new();
    private readonly List<Listener> listeners = [];
    private Store store = null!;
    private Documents documents = null!;
    private Exception? broken;
    private long lastBackup;
    private bool changed, full;

    public static ServiceException Closed() => new(ServiceError.Unavailable, "The services are closed");

    /// <summary>Also again, after it failed.</summary>
    public void Open()
    {
        lastBackup = time.GetTimestamp();
        broken = null;
        try
        {
            store?.Dispose();
            store = file?.Open() ?? Store.Open(":memory:");
            documents = new Documents(store);
            clock.Start(documents.Clock);
            var seed = new Job(Configuration.Seed, error => broken = error) { Writes = true };
            broken = TryCommit([seed]) ?? broken;
        }
        catch (Exception e)
        {
            broken = e as ServiceException ?? new ServiceException(ServiceError.StorageFailed, e.Message, e);
        }
    }

    public void Execute(List<Job> jobs)
    {
        if (broken is not null) Open();
        if (broken is not null)
        {
            foreach (var job in jobs) job.Tell(broken);
            return;
        }
        if (TryCommit(jobs) is not null) ExecuteSingly(jobs);
        if (time.GetElapsedTime(lastBackup) > BackupInterval) Backup();
    }

    /// <summary>Only from within an outcome, so that nobody hears of what isn't stored yet.</summary>
    public void AddListener(Listener listener)
    {
        listeners.Add(listener);
        listener.Refresh(documents);
    }

    public void LimitPages(long pages) => store.LimitPages(pages);

    /// <summary>Ends the pauses between attempts. From any thread.</summary>
    public void HurryUp() => hurry.Set();

    public void Close()
    {
        if (broken is null) Backup();
        broken = Closed();
        store?.Dispose();
        file?.Dispose();
    }

    /// <summary>After a failure each job gets its own chance, in order: an older value must never come after a newer one.</summary>
    private void ExecuteSingly(List<Job> jobs)
    {
        int retries = Retries;
        foreach (var job in jobs)
        {
            while (TryCommit([job]) is { } error)
            {
                if (retries-- > 0)
                {
                    store.Shrink();
                    if (file is not null) hurry.Wait(RetryPause);
                    continue;
                }
                if (error.Error == ServiceError.StorageFull && !full) notify(new Notice(NoticeKind.StorageFull, error.Message));
                full |= error.Error == ServiceError.StorageFull;
                job.Tell(error);
                break;
            }
        }
    }

    /// <summary>Returns why nothing was stored, or null once each job knows its outcome.</summary>
    private ServiceException? TryCommit(List<Job> jobs)
    {
        documents.Changes.Clear();
        try
        {
            store.Begin(jobs.Exists(job => job.Durable));
            foreach (var job in jobs) Run(job);
            if (documents.Changes.Count > 0)
            {
                documents.Clock = clock.Save();
                faults.StrikeCommit();
            }
            store.Commit();
        }
        catch (Exception e) when (e is SqliteException or ServiceException)
        {
            store.Rollback();
            return e is SqliteException failure ? Store.Translate(failure) : (ServiceException)e;
        }

        foreach (var job in jobs) job.Tell(job.Error);
        if (documents.Changes.Count > 0) TellListeners();
        return null;
    }

    private void Run(Job job)
    {
        int before = documents.Changes.Count;
        job.Error = null;
        try
        {
            if (job.Writes) store.AllOrNothing(() => job.Run(documents));
            else job.Run(documents);
        }
        catch (Exception e) when (e is not SqliteException)
        {
            documents.Changes.RemoveRange(before, documents.Changes.Count - before);
            job.Error = e as ServiceException ?? new ServiceException(ServiceError.Refused, e.Message, e);
        }
    }

    private void TellListeners()
    {
        changed = true;
        full = false;
        listeners.RemoveAll(listener => listener.HasEnded);
        foreach (var listener in listeners)
            if (documents.Changes.Exists(listener.Concerns)) listener.Refresh(documents);
    }

    private void Backup()
    {
        lastBackup = time.GetTimestamp();
        if (file is null || !changed) return;
        try
        {
            file.Backup(store);
            changed = false;
            // Now the file alone knows no less than its backup, whatever becomes of the log.
            store.Shrink();
        }
        catch (Exception e) when (e is SqliteException or ServiceException or IOException or UnauthorizedAccessException)
        {
            // The older backups are still there, and the next turn tries again.
        }
    }
}
