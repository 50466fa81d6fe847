using Emberwild.Services;

namespace Emberwild.Backend;

/// <summary>A query whose answer somebody wants to know whenever it changes. It is read once, however many listen.</summary>
internal abstract class Watch(DatabaseQuery query)
{
    public Place At { get; } = new(query.At.Database, query.At.Path);
    public abstract bool IsHeard { get; }

    /// <summary>How much is remembered of what was told last.</summary>
    public abstract int Size { get; }

    /// <summary>Without a member the value means nothing.</summary>
    /// <param name="at">of the other</param>
    public bool Asks(Place at, DatabaseQuery other) => At == at && query.Member == other.Member && query.LastCount == other.LastCount
        && (query.Member is null || query.Value.ToString() == other.Value.ToString());

    public void Refresh(Documents documents) => Take(Answer(documents, query));
    public abstract void Take(DatabaseAnswer now);

    /// <summary>Everybody else has waited so long for those who listen here.</summary>
    public abstract void Owe(TimeSpan time);

    public static DatabaseAnswer Answer(Documents documents, DatabaseQuery query)
    {
        try
        {
            LocalDatabases.Check(query.At);
            return documents.Find(query);
        }
        catch (ServiceException e) { return Failure(e); }
    }

    public static DatabaseAnswer Failure(Exception error) => new(DatabaseOutcome.Failed, Json.Null,
        error as ServiceException ?? new ServiceException(ServiceError.StorageFailed, error.Message, error));
}

internal abstract class Watch<T>(DatabaseQuery query) : Watch(query)
{
    private const int Group = 50;
    private static readonly TimeSpan Breath = TimeSpan.FromMilliseconds(5);

    private readonly List<Hearer<T>> hearers = [];
    private Task telling = Task.CompletedTask;

    public override bool IsHeard => hearers.Exists(static hearer => !hearer.HasEnded);

    /// <summary>Whoever comes hears how things stand, and from then on what changes.</summary>
    public void Join(Hearer<T> hearer, DatabaseAnswer now)
    {
        Take(now);
        foreach (var news in Present()) hearer.Tell(news);
        hearers.Add(hearer);
    }

    public override void Take(DatabaseAnswer now)
    {
        hearers.RemoveAll(static hearer => hearer.HasEnded);
        if (Compare(now).ToArray() is not { Length: > 0 } news) return;
        if (hearers.Count > Group || !telling.IsCompleted) telling = TellCrowdAsync(telling, [.. hearers], news);
        else Tell(hearers, news);
    }

    public override void Owe(TimeSpan time)
    {
        foreach (var hearer in hearers) hearer.Owe(time / hearers.Count);
    }

    /// <summary>Group after group, or everybody's saves would wait while a whole village hears one line of chat.</summary>
    private static async Task TellCrowdAsync(Task before, Hearer<T>[] crowd, Func<T>[] news)
    {
        await before.ConfigureAwait(false);
        foreach (var group in crowd.Chunk(Group))
        {
            Tell(group, news);
            await Task.Delay(Breath).ConfigureAwait(false);
        }
    }

    private static void Tell(IEnumerable<Hearer<T>> hearers, Func<T>[] news)
    {
        foreach (var hearer in hearers)
            foreach (var one in news) hearer.Tell(one);
    }

    protected abstract IEnumerable<Func<T>> Present();

    /// <summary>What differs from what was told last.</summary>
    protected abstract IEnumerable<Func<T>> Compare(DatabaseAnswer now);
}

internal sealed class ValueWatch(DatabaseQuery query) : Watch<DatabaseAnswer>(query)
{
    private (DatabaseOutcome Outcome, string Text, ServiceException? Error)? told;

    public override int Size => told?.Text.Length ?? 0;

    protected override IEnumerable<Func<DatabaseAnswer>> Present()
    {
        var (outcome, text, error) = told!.Value;
        yield return () => new DatabaseAnswer(outcome, text.Length > 0 ? Json.Parse(text) : Json.Null, error);
    }

    protected override IEnumerable<Func<DatabaseAnswer>> Compare(DatabaseAnswer now)
    {
        string text = now.Text;
        if (told is { } before && (before.Outcome, before.Text) == (now.Outcome, text)) return [];
        told = (now.Outcome, text, now.Error);
        return Present();
    }
}

internal sealed class ChildWatch(DatabaseQuery query) : Watch<ChildEvent>(query)
{
    // Texts, because the values themselves belong to the games once they are told.
    private OrderedDictionary<string, string> told = [];

    public override int Size => told.Sum(static child => child.Value.Length);

    protected override IEnumerable<Func<ChildEvent>> Present() => [.. told.Select(static child => Tell(ChildChange.Added, child.Key, child.Value))];

    protected override IEnumerable<Func<ChildEvent>> Compare(DatabaseAnswer now)
    {
        if (now.Failed) return []; // nobody knows what is there: say nothing until it can be read again
        var before = told;
        told = [];
        foreach (var (key, value) in Documents.Children(now.Value)) told[key] = value.ToString();

        return
        [
            .. before.Where(child => !told.ContainsKey(child.Key)).Select(static child => Tell(ChildChange.Removed, child.Key, child.Value)),
            .. told.Where(child => !before.TryGetValue(child.Key, out string? old) || old != child.Value)
                .Select(child => Tell(before.ContainsKey(child.Key) ? ChildChange.Changed : ChildChange.Added, child.Key, child.Value)),
        ];
    }

    private static Func<ChildEvent> Tell(ChildChange change, string key, string text) => () => new ChildEvent(change, key, Json.Parse(text));
}
