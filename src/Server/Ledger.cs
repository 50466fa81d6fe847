using System.Collections.Concurrent;

namespace Emberwild.Server;

/// <summary>What is remembered of each who comes, until there is nothing any more that has to be.</summary>
internal sealed class Ledger<TKey, TValue>(TimeProvider time, Func<TValue, bool> isForgotten) where TKey : notnull
{
    private static readonly TimeSpan BetweenSweeps = TimeSpan.FromMinutes(1);

    private readonly ConcurrentDictionary<TKey, TValue> known = [];
    private long swept = time.GetTimestamp();

    public TValue Find(TKey who, Func<TValue> make)
    {
        long last = Interlocked.Read(ref swept);
        if (time.GetElapsedTime(last) > BetweenSweeps && Interlocked.CompareExchange(ref swept, time.GetTimestamp(), last) == last)
            foreach (var one in known)
                if (isForgotten(one.Value)) known.TryRemove(one);
        return known.GetOrAdd(who, static (_, make) => make(), make);
    }
}
