namespace Emberwild.Server;

/// <summary>
/// Those of one house who want new accounts, in the order in which they first asked. Whoever's line is cut while she waits finds her
/// place again, and meanwhile keeps nobody waiting.
/// </summary>
/// <param name="accounts">how many the house may still have</param>
internal sealed class Newcomers(TimeProvider time, Allowance accounts)
{
    private const int Most = 500;
    private static readonly TimeSpan Absence = TimeSpan.FromSeconds(3), Memory = TimeSpan.FromMinutes(10);

    private readonly Lock gate = new();

    /// <summary>When each computer last asked.</summary>
    private readonly OrderedDictionary<string, long> waiting = [];

    /// <summary>A house full may begin at once again, so no place in the line is worth anything.</summary>
    public bool AreForgotten => accounts.IsWhole;

    /// <summary>Whether it is her turn. Until then she asks again every second.</summary>
    public bool LetIn(string computer)
    {
        lock (gate)
        {
            if (!waiting.ContainsKey(computer))
                foreach (var (other, _) in waiting.Where(one => time.GetElapsedTime(one.Value) > Memory).ToArray()) waiting.Remove(other);
            if (waiting.Count < Most || waiting.ContainsKey(computer)) waiting[computer] = time.GetTimestamp();
            if (waiting.TakeWhile(one => one.Key != computer).Any(one => time.GetElapsedTime(one.Value) < Absence) || !accounts.TryPay(1)) return false;
            waiting.Remove(computer);
            return true;
        }
    }
}
