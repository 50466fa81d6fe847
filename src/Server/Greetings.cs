namespace Emberwild.Server;

/// <summary>
/// Those of one house to whom the server has yet to prove itself, which costs it more than all that comes later. Whoever came last is
/// answered first: she has most patience left, and whoever has none comes again.
/// </summary>
internal sealed class Greetings(TimeProvider time)
{
    /// <summary>So many come back at once after a cut, and as many more with each second.</summary>
    private const double AtOnce = 40;

    private static readonly TimeSpan BetweenLooks = TimeSpan.FromMilliseconds(25);

    private readonly Lock gate = new();
    private readonly LinkedList<TaskCompletionSource<bool>> waiting = [];
    private readonly Allowance answers = new(time, AtOnce, AtOnce);
    private bool looks;

    public bool AreForgotten => answers.IsWhole;

    /// <summary>Costs nothing when she has gone before it is her turn.</summary>
    /// <returns>false then</returns>
    public async Task<bool> WaitAsync(CancellationToken gone)
    {
        LinkedListNode<TaskCompletionSource<bool>> turn;
        lock (gate)
        {
            if (waiting.Count == 0 && answers.TryPay(1)) return true;
            turn = waiting.AddLast(new TaskCompletionSource<bool>(TaskCreationOptions.RunContinuationsAsynchronously));
            if (!looks) _ = LetInAsync();
            looks = true;
        }
        using var leaving = gone.Register(() =>
        {
            lock (gate) turn.List?.Remove(turn);
            turn.Value.TrySetResult(false);
        });
        return await turn.Value.Task;
    }

    private async Task LetInAsync()
    {
        while (true)
        {
            await Task.Delay(BetweenLooks);
            lock (gate)
            {
                while (waiting.Last is { } next && answers.TryPay(1))
                {
                    waiting.RemoveLast();
                    next.Value.SetResult(true);
                }
                looks = waiting.Count > 0;
                if (!looks) return;
            }
        }
    }
}
