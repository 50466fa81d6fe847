using Emberwild.Services;

namespace Emberwild.Backend;

internal sealed class LocalDatabases(LocalBackend backend, Session session, IAccounts accounts, LocalCoupons coupons) : IDatabases
{
    // With await the answer would come a frame later, or on another thread.
    public Task<DatabaseAnswer> ReadAsync(DatabaseQuery query) => session.ReadAsync(documents =>
    {
        Check(query.At);
        backend.Faults.Strike(write: false);
        return documents.Find(query);
    }, places: query.Member is null ? [PlaceOf(query.At)] : []).ContinueWith(read =>
        read.IsCompletedSuccessfully ? read.Result : Watch.Failure(read.Exception!.InnerException!),
        CancellationToken.None, TaskContinuationOptions.ExecuteSynchronously, TaskScheduler.Default);

    public Task WriteAsync(WriteBatch batch)
    {
        string account = accounts.Current?.Id ?? "";
        Write[] writes = [.. batch.Writes], conditions = [.. batch.Conditions];
        var used = coupons.UsedWith(writes);
        var written = session.WriteAsync(documents =>
        {
            Store(documents, account, conditions, writes);
            foreach (var coupon in used) Coupons.Note(documents, coupon, backend.ReadClock().Ticks);
            return true;
        }, durable: batch.Durable, databases: writes.Select(write => write.At.Database).ToHashSet(),
            places: PlacesOf(conditions, writes));
        if (used.Length > 0) written.ContinueWith(_ => coupons.Return(used), CancellationToken.None,
            TaskContinuationOptions.NotOnRanToCompletion | TaskContinuationOptions.ExecuteSynchronously, TaskScheduler.Default);
        return written;
    }

    /// <summary>What <see cref="Store"/> reads and writes.</summary>
    public Place[] PlacesOf(Write[] conditions, Write[] writes) =>
        [.. writes.Concat(conditions).Select(static write => PlaceOf(write.At)),
            .. writes.SelectMany(write => backend.FindCommunity(write.At.Database)?.Places ?? [])];

    /// <summary>Within a transaction: all of it, or none when it throws.</summary>
    public void Store(Documents documents, string account, Write[] conditions, Write[] writes)
    {
        foreach (var (at, json) in conditions)
        {
            Check(at);
            if (documents.Read(at.Database, at.Keys).ToString() != json) throw new ServiceException(ServiceError.Outdated, $"\"{at}\" has changed");
        }
        foreach (var (at, json) in writes)
        {
            Check(at);
            if (at.Keys.Count == 0) throw new ServiceException(ServiceError.Refused, "A whole database can't be replaced");
            var (keys, value) = (at.Keys, Json.Parse(json));
            if (backend.FindCommunity(at.Database) is { } community) (keys, value) = community.Sign(documents, account, session.House?.ToString(), keys, value, backend.ReadClock().Ticks);
            documents.Write(at.Database, keys, value);
        }
    }

    public IDisposable Listen(DatabaseQuery query, Action<DatabaseAnswer> changed)
    {
        var hearer = new Hearer<DatabaseAnswer>(session, changed);
        session.Listen(query, (now, error) =>
        {
            if (error is null) backend.Watches.Join(query, hearer, now, static query => new ValueWatch(query));
            else hearer.Tell(() => Watch.Failure(error));
        });
        return hearer;
    }

    public IDisposable ListenToChildren(DatabaseQuery query, Action<ChildEvent> changed)
    {
        var hearer = new Hearer<ChildEvent>(session, changed);
        session.Listen(query, (now, error) =>
        {
            if (error is null) backend.Watches.Join(query, hearer, now, static query => new ChildWatch(query));
        });
        return hearer;
    }

    public void DiscardWrites(string database) => session.Discard(database);
    public string NewKey() => backend.NewKey();

    private static Place PlaceOf(DatabaseReference at) => new(at.Database, at.Path);

    public static void Check(DatabaseReference at)
    {
        if (!at.IsValid || at.Database.StartsWith('*')) throw Refusal(at);
    }

    public static ServiceException Refusal(DatabaseReference at) => new(ServiceError.Refused, $"There is no place \"{at}\"");
}
