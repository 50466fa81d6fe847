using Emberwild.Services;
using Microsoft.Data.Sqlite;

namespace Emberwild.Backend;

/// <summary>Watches a query and tells its game what differs from what it told last.</summary>
internal abstract class Listener(Session session, DatabaseQuery query) : IDisposable
{
    private readonly string path = query.At.Path;
    private volatile bool ended;

    public bool HasEnded => ended || session.HasEnded;
    public void Dispose() => ended = true;

    /// <summary>Whether a change at a place can be seen from here: it lies here, above or below.</summary>
    public bool Concerns((string Database, string Path) change) =>
        change.Database == query.At.Database && (Lies(change.Path, path) || Lies(path, change.Path));

    public void Refresh(Documents documents)
    {
        try
        {
            LocalDatabases.Check(query.At);
            Compare(documents.Find(query));
        }
        catch (ServiceException e) { Fail(e); }
        catch (SqliteException e) { Fail(Store.Translate(e)); }
    }

    public void Fail(Exception error) => Compare(Failure(error));

    public static DatabaseAnswer Failure(Exception error) => new(DatabaseOutcome.Failed, Json.Null,
        error as ServiceException ?? new ServiceException(ServiceError.StorageFailed, error.Message, error));

    protected abstract void Compare(DatabaseAnswer now);

    protected void Tell(Action call) => session.Post(() =>
    {
        if (!ended) call();
    });

    private static bool Lies(string path, string within) =>
        within.Length == 0 || (path + "/").StartsWith(within + "/", StringComparison.Ordinal);
}

internal sealed class ValueListener(Session session, DatabaseQuery query, Action<DatabaseAnswer> changed) : Listener(session, query)
{
    private (DatabaseOutcome, string)? told;

    protected override void Compare(DatabaseAnswer now)
    {
        if (told == (now.Outcome, now.Text)) return;
        told = (now.Outcome, now.Text);
        Tell(() => changed(now));
    }
}

internal sealed class ChildListener(Session session, DatabaseQuery query, Action<ChildEvent> changed) : Listener(session, query)
{
    // Texts, because the values themselves belong to the game once they are told.
    private OrderedDictionary<string, string> told = [];

    protected override void Compare(DatabaseAnswer now)
    {
        if (now.Failed) return; // nobody knows what is there: say nothing until it can be read again
        var before = told;
        told = [];
        foreach (var (key, value) in Documents.Children(now.Value)) told[key] = value.ToString();

        foreach (var (key, text) in before)
            if (!told.ContainsKey(key)) Tell(ChildChange.Removed, key, text);
        foreach (var (key, text) in told)
        {
            if (!before.TryGetValue(key, out string? old)) Tell(ChildChange.Added, key, text);
            else if (old != text) Tell(ChildChange.Changed, key, text);
        }
    }

    private void Tell(ChildChange change, string key, string text) => Tell(() => changed(new ChildEvent(change, key, Json.Parse(text))));
}
