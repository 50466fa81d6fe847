using Emberwild.Services;

namespace Emberwild.Backend;

/// <summary>Brings answers to the thread of one game, until that ends.</summary>
internal class Mailbox(Action<Action> post)
{
    private volatile bool ended;
    public bool HasEnded => ended;
    public void End() => ended = true;

    public void Post(Action action) => post(() =>
    {
        if (!ended) action();
    });

    /// <summary>An answer that needs no stored data, yet comes as late as any other.</summary>
    public Task<T> AnswerAsync<T>(Func<T> answer)
    {
        var completion = new TaskCompletionSource<T>();
        Post(() => completion.SetResult(answer()));
        return completion.Task;
    }

    /// <summary>For files outside of the game's own folder: their disk may be slow or far away, and must hold up nothing else.</summary>
    public Task<T> RunAsideAsync<T>(Func<T> work)
    {
        var completion = new TaskCompletionSource<T>();
        Task.Run(() =>
        {
            try
            {
                T result = work();
                Post(() => completion.SetResult(result));
            }
            catch (Exception e)
            {
                var error = e as ServiceException ?? new ServiceException(ServiceError.StorageFailed, e.Message, e);
                Post(() => completion.SetException(error));
            }
        });
        return completion.Task;
    }
}
