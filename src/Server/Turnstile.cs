using System.Net;

namespace Emberwild.Server;

/// <summary>Lets so many in at once. Where more wait, houses take turns, so nobody stands behind all that come from elsewhere.</summary>
internal sealed class Turnstile(int most)
{
    private readonly Lock gate = new();
    private readonly OrderedDictionary<IPAddress, Queue<TaskCompletionSource>> waiting = [];
    private int free = most;

    public async Task EnterAsync(IPAddress house, CancellationToken stop)
    {
        var turn = new TaskCompletionSource(TaskCreationOptions.RunContinuationsAsynchronously);
        lock (gate)
        {
            if (free > 0)
            {
                free--;
                return;
            }
            if (!waiting.TryGetValue(house, out var queue)) waiting.Add(house, queue = []);
            queue.Enqueue(turn);
        }
        using var leaving = stop.Register(() => turn.TrySetCanceled(stop));
        await turn.Task;
    }

    public void Leave(int count = 1)
    {
        lock (gate)
            for (; count > 0; count--)
                if (!LetNextIn()) free++;
    }

    private bool LetNextIn()
    {
        while (waiting.Count > 0)
        {
            var (house, queue) = waiting.GetAt(0);
            waiting.RemoveAt(0);
            var next = queue.Dequeue();
            if (queue.Count > 0) waiting.Add(house, queue);
            // Somebody may have gone while she waited.
            if (next.TrySetResult()) return true;
        }
        return false;
    }

    /// <summary>One line, which may be in several times at once.</summary>
    public sealed class Visitor(Turnstile turnstile, IPAddress house)
    {
        private int inside;

        public async Task EnterAsync(CancellationToken stop)
        {
            await turnstile.EnterAsync(house, stop);
            Interlocked.Increment(ref inside);
        }

        public void Leave()
        {
            Interlocked.Decrement(ref inside);
            turnstile.Leave();
        }

        /// <summary>The line has gone, with all that never left by itself.</summary>
        public void LeaveForGood() => turnstile.Leave(inside);
    }
}
