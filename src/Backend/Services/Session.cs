using System.Diagnostics;
using Emberwild.Services;

namespace Emberwild.Backend;

/// <summary>Brings work of one game to the worker and the outcomes back to the game's thread.</summary>
internal sealed class Session(Worker worker, Faults faults, Action<Action> post) : Mailbox(post)
{
    private const double LongestCounted = 20;
    private long spent;

    /// <summary>Milliseconds for which others have waited since this was last asked. How long the storage itself took doesn't count for much.</summary>
    public int TakeSpent() => (int)(Interlocked.Exchange(ref spent, 0) / TimeSpan.TicksPerMillisecond);

    public Task<T> ReadAsync<T>(Func<Documents, T> work, Action<T>? first = null, params IReadOnlyCollection<Place> places) =>
        Run(work, first, (run, tell) => new Job(run, tell) { Places = places });

    public Task<T> WriteAsync<T>(Func<Documents, T> work, Action<T>? first = null, bool durable = true, IReadOnlySet<string>? databases = null, params IReadOnlyCollection<Place> places) =>
        Run(work, first, (run, tell) => new Job(documents =>
        {
            faults.Strike(write: true);
            run(documents);
        }, tell) { Writes = true, Durable = durable, Owner = this, Databases = databases ?? new HashSet<string>(), Places = places });

    /// <summary>Work of the services themselves, which no fault meant for the player's data concerns.</summary>
    public Task<T> ServeAsync<T>(Func<Documents, T> work, Action<T> first, params IReadOnlyCollection<Place> places) =>
        Run(work, first, (run, tell) => new Job(run, tell) { Writes = true, Places = places });

    /// <param name="join">takes the present answer, or the reason why there is none</param>
    public void Listen(DatabaseQuery query, Action<DatabaseAnswer, Exception?> join)
    {
        DatabaseAnswer now = null!;
        worker.Add(new Job(documents => now = Watch.Answer(documents, query), error => join(now, error)) { Places = [new Place(query.At.Database, query.At.Path)] });
    }

    public void Discard(string database) => worker.Discard(this, database);

    /// <param name="first">Takes the result in before anybody who waits for the task.</param>
    private Task<T> Run<T>(Func<Documents, T> work, Action<T>? first, Func<Action<Documents>, Action<Exception?>, Job> makeJob)
    {
        var completion = new TaskCompletionSource<T>();
        T result = default!;
        worker.Add(makeJob(documents =>
        {
            long start = Stopwatch.GetTimestamp();
            try { result = work(documents); }
            finally { Interlocked.Add(ref spent, TimeSpan.FromMilliseconds(Math.Min(Stopwatch.GetElapsedTime(start).TotalMilliseconds, LongestCounted)).Ticks); }
        }, error => Post(() =>
        {
            if (error is OperationCanceledException) completion.SetCanceled();
            else if (error is not null) completion.SetException(error);
            else
            {
                first?.Invoke(result);
                completion.SetResult(result);
            }
        })));
        return completion.Task;
    }
}
