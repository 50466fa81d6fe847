namespace Emberwild.Services;

/// <summary>Databases by name, each one tree of JSON. An object or list without content counts as no value.</summary>
public interface IDatabases
{
    DatabaseReference Root(string database) => DatabaseReference.Root(this, database);

    /// <summary>Never faults: the answer tells a failure from "no value".</summary>
    Task<DatabaseAnswer> ReadAsync(DatabaseQuery query);

    /// <summary>Completes once the batch is stored. When it faults or is cancelled, nothing of it was.</summary>
    Task WriteAsync(WriteBatch batch);

    /// <summary>Calls with what is there now and after every change. Dispose what it returns to end that.</summary>
    IDisposable Listen(DatabaseQuery query, Action<DatabaseAnswer> changed);

    /// <summary>Calls for each child there is and for every later change. Removals come before additions.</summary>
    IDisposable ListenToChildren(DatabaseQuery query, Action<ChildEvent> changed);

    /// <summary>Cancels the batches of this game that touch the database and aren't being stored yet.</summary>
    void DiscardWrites(string database);

    /// <summary>A key that sorts after those made before it.</summary>
    string NewKey();
}
