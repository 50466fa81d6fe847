using Emberwild.Services;

namespace Emberwild.Server;

/// <summary>How much one player may send. A start asks for a lot at once; whoever goes on like that is served more slowly, and nobody else notices.</summary>
internal sealed class Allowance(TimeProvider time)
{
    private const double Most = 300, EachSecond = 20, BytesForOne = 16 << 10, ForFrame = 5, ForLine = 20, ForAccount = 50;

    private double left = Most;
    private long last = time.GetTimestamp();

    public async Task TakeAsync(Json message, int bytes, CancellationToken stop)
    {
        long now = time.GetTimestamp();
        left = Math.Min(Most, left + time.GetElapsedTime(last, now).TotalSeconds * EachSecond) - PriceOf(message) - bytes / BytesForOne;
        last = now;
        if (left < 0) await Task.Delay(TimeSpan.FromSeconds(-left / EachSecond), stop);
    }

    /// <summary>What everybody hears, or what stays for good, costs more.</summary>
    private static double PriceOf(Json message) => message["do"].AsText switch
    {
        "guest" or "signIn" or "useCode" => ForAccount,
        "write" when message["writes"].Any(static write => Rights.IsCommunity(write[0].AsText)) => ForLine,
        _ => message.Has("frame") ? ForFrame : 1,
    };
}
