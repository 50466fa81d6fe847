using System.Net;

namespace Emberwild.Server;

/// <summary>
/// Those to whom the server has yet to prove itself, which costs it more than all that comes later. So each house has so many answers a
/// second, and all strangers together have few more: however many addresses they have, they keep waiting only each other. Houses take turns,
/// and within a house whoever came last is answered first: she has most patience left, and whoever has none comes again.
/// </summary>
/// <param name="isKnown">whether somebody was let in from a house before</param>
internal sealed class Greetings(TimeProvider time, Func<IPAddress, bool> isKnown)
{
    /// <summary>So many of a house come back at once after a cut, and as many more with each second.</summary>
    private const double House = 40;

    /// <summary>In a second, of all houses. A tenth of them at once: whoever plays meanwhile is to notice nothing.</summary>
    private const double Strangers = 50, Friends = 400, AtOnce = 0.1;

    private static readonly TimeSpan BetweenLooks = TimeSpan.FromMilliseconds(25);

    private readonly Lock gate = new();
    private readonly Ledger<IPAddress, Allowance> houses = new(time, static house => house.IsWhole);
    private readonly Line friends = new(new(time, Friends * AtOnce, Friends)), strangers = new(new(time, Strangers * AtOnce, Strangers));
    private bool looks;

    /// <summary>Costs nothing when she has gone before it is her turn.</summary>
    /// <returns>false then</returns>
    public async Task<bool> WaitAsync(IPAddress house, CancellationToken gone)
    {
        var line = isKnown(house) ? friends : strangers;
        var turn = new TaskCompletionSource<bool>(TaskCreationOptions.RunContinuationsAsynchronously);
        lock (gate)
        {
            if (line.Waiting.Count == 0 && MayEnter(line, house)) return true;
            if (!line.Waiting.TryGetValue(house, out var own)) line.Waiting.Add(house, own = []);
            own.Add(turn);
            if (!looks) _ = LetInAsync();
            looks = true;
        }
        using var leaving = gone.Register(() =>
        {
            lock (gate)
                if (line.Waiting.TryGetValue(house, out var own) && own.Remove(turn) && own.Count == 0) line.Waiting.Remove(house);
            turn.TrySetResult(false);
        });
        return await turn.Task;
    }

    /// <summary>Nothing is remembered of a house before there is an answer left for it.</summary>
    private bool MayEnter(Line line, IPAddress house)
    {
        if (!line.Answers.Has(1) || !houses.Find(house, () => new Allowance(time, House, House)).TryPay(1)) return false;
        line.Answers.Owe(1);
        return true;
    }

    private async Task LetInAsync()
    {
        while (true)
        {
            await Task.Delay(BetweenLooks);
            lock (gate)
            {
                LetIn(friends);
                LetIn(strangers);
                looks = friends.Waiting.Count + strangers.Waiting.Count > 0;
                if (!looks) return;
            }
        }
    }

    /// <summary>Until there is no answer left, or none for any house that waits.</summary>
    private void LetIn(Line line)
    {
        for (int refused = 0; refused < line.Waiting.Count && line.Answers.Has(1);)
        {
            var (house, own) = line.Waiting.GetAt(0);
            line.Waiting.RemoveAt(0);
            bool enters = MayEnter(line, house);
            if (enters)
            {
                own[^1].TrySetResult(true);
                own.RemoveAt(own.Count - 1);
            }
            refused = enters ? 0 : refused + 1;
            if (own.Count > 0) line.Waiting.Add(house, own);
        }
    }

    /// <param name="Answers">for all who wait there</param>
    private sealed record Line(Allowance Answers)
    {
        public OrderedDictionary<IPAddress, List<TaskCompletionSource<bool>>> Waiting { get; } = [];
    }
}
