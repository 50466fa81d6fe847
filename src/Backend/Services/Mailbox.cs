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
}
