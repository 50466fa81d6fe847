using Emberwild.Services;

namespace Emberwild.Backend;

/// <summary>Brings work of one game to the worker and the outcomes back to the game's thread.</summary>
internal sealed class Session(Worker worker, Faults faults, Action<Action> post) : Mailbox(post)
{
    public Task<T> ReadAsync<T>(Func<Documents, T> work, Action<T>? first = null) => Run(work, first, (run, tell) => new Job(run, tell));

    public Task<T> WriteAsync<T>(Func<Documents, T> work, Action<T>? first = null, bool durable = true, IReadOnlySet<string>? databases = null) =>
        Run(work, first, (run, tell) => new Job(documents =>
        {
            faults.Strike(write: true);
            run(documents);
        }, tell) { Writes = true, Durable = durable, Owner = this, Databases = databases ?? new HashSet<string>() });

    /// <summary>Work of the services themselves, which no fault meant for the player's data concerns.</summary>
    public Task<T> ServeAsync<T>(Func<Documents, T> work, Action<T> first) => Run(work, first, static (run, tell) => new Job(run, tell) { Writes = true });

    public void Listen(Listener listener, Action<Listener> add) => worker.Add(new Job(_ => { }, error =>
    {
        if (error is null) add(listener);
        else listener.Fail(error);
    }));

    public void Discard(string database) => worker.Discard(this, database);

    /// <param name="first">Takes the result in before anybody who waits for the task.</param>
    private Task<T> Run<T>(Func<Documents, T> work, Action<T>? first, Func<Action<Documents>, Action<Exception?>, Job> makeJob)
    {
        var completion = new TaskCompletionSource<T>();
        T result = default!;
        worker.Add(makeJob(documents => result = work(documents), error => Post(() =>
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
