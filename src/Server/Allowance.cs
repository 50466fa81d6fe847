namespace Emberwild.Server;

/// <summary>How much may still be sent. A start asks for a lot at once; whoever goes on like that is served more slowly, and nobody else notices.</summary>
/// <param name="most">that may be sent at once</param>
internal sealed class Allowance(TimeProvider time, double most, double eachSecond)
{
    private readonly Lock gate = new();
    private double taken;
    private long last = time.GetTimestamp();

    /// <summary>Nothing of what was sent has to be remembered any more.</summary>
    public bool IsWhole => Take(0) >= most;

    /// <summary>Waits until there is enough again.</summary>
    public Task PayAsync(double price, CancellationToken stop) =>
        Take(price) is < 0 and var missing ? Task.Delay(TimeSpan.FromSeconds(-missing / eachSecond), stop) : Task.CompletedTask;

    /// <summary>It is done already, and paid for with whatever comes next.</summary>
    public void Owe(double price) => Take(price);

    public bool Has(double price) => Take(0) >= price;

    /// <summary>For what nobody should wait for.</summary>
    public bool TryPay(double price)
    {
        lock (gate) return Has(price) && Take(price) >= 0;
    }

    private double Take(double price)
    {
        lock (gate)
        {
            long now = time.GetTimestamp();
            taken = Math.Max(0, taken - time.GetElapsedTime(last, now).TotalSeconds * eachSecond) + price;
            last = now;
            return most - taken;
        }
    }
}
