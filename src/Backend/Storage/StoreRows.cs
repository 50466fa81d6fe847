using System.Data.Common;
using Emberwild.Services;
using Microsoft.Data.Sqlite;

namespace Emberwild.Backend;

/// <summary>Rows in a file of this computer, or in memory when there is none.</summary>
internal sealed class StoreRows(SaveFile? file, TimeProvider time) : IRows
{
    private static readonly TimeSpan Pause = TimeSpan.FromMilliseconds(250);

    private readonly ManualResetEventSlim hurry = new();
    private readonly Backups? backups = file is null ? null : new Backups(file, time);
    private Store? store;
    private bool isOpen;

    public string Server => "";
    private Store Store => store!;

    public void Open()
    {
        Close();
        store = file?.Open() ?? Store.Open(":memory:");
        isOpen = true;
    }

    public IReadOnlyCollection<Row>? Begin(Intent intent)
    {
        Store.Begin(intent.Durable);
        return null;
    }

    public byte[]? Get(Place at) => Store.Get(at.Database, at.Path);
    public IReadOnlyCollection<Row> Below(Place at) => [.. Store.Below(at.Database, at.Path).Select(row => new Row(at with { Path = row.Path }, row.Data))];
    public IReadOnlyCollection<Place> Holding(Place at, ReadOnlyMemory<byte> bytes) =>
        [.. Store.Holding(at.Database, at.Path, bytes.ToArray()).Select(path => at with { Path = path })];

    public int Count(Place at) => Store.Count(at.Database, at.Path);

    public void Commit(IReadOnlyCollection<Row> changed)
    {
        foreach (var (at, json) in changed)
        {
            if (json is null) Store.Delete(at.Database, at.Path);
            else Store.Put(at.Database, at.Path, json);
        }
        Store.Commit();
        if (changed.Count > 0) backups?.IsDue = true;
    }

    public void Rollback() => Store.Rollback();

    public void Recover()
    {
        Store.Shrink();
        if (file is not null) hurry.Wait(Pause);
    }

    public void Tend() => backups?.GoOn(Store);
    public void HurryUp() => hurry.Set();
    public ServiceException Explain(DbException e) =>
        e is SqliteException failure ? Store.Translate(failure) : new ServiceException(ServiceError.StorageFailed, e.Message, e);

    /// <summary>Lets tests fill the disk.</summary>
    public void LimitPages(long pages) => Store.LimitPages(pages);

    public void Dispose()
    {
        if (isOpen)
        {
            backups?.Complete(Store);
            Store.Shrink();
        }
        Close();
        file?.Dispose();
    }

    private void Close()
    {
        isOpen = false;
        backups?.Stop();
        store?.Dispose();
    }
}
