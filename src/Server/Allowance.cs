using Emberwild.Backend;
using Emberwild.Services;

namespace Emberwild.Server;

/// <summary>How much one player may send. A start asks for a lot at once; whoever goes on like that is served more slowly, and nobody else notices.</summary>
internal sealed class Allowance(TimeProvider time)
{
    private const double Most = 300, EachSecond = 20, BytesTaken = 1 << 10, BytesGiven = 4 << 10, ForPlace = 0.1, ForFrame = 5, ForLine = 20, ForList = 50, ForAccount = 50;

    private double left = Most;
    private int owed;
    private long last = time.GetTimestamp();

    /// <param name="spent">milliseconds of everybody's time that earlier messages took</param>
    public async Task TakeAsync(Json message, int bytes, int spent, CancellationToken stop)
    {
        long now = time.GetTimestamp();
        left = Math.Min(Most, left + time.GetElapsedTime(last, now).TotalSeconds * EachSecond) - PriceOf(message) - spent - bytes / BytesTaken - Interlocked.Exchange(ref owed, 0) / BytesGiven;
        last = now;
        if (left < 0) await Task.Delay(TimeSpan.FromSeconds(-left / EachSecond), stop);
    }

    /// <summary>A short question may have a long answer, which is paid with the next one.</summary>
    public void Owe(int bytes) => Interlocked.Add(ref owed, bytes);

    /// <summary>What everybody hears, what stays for good and what is made of everybody's records costs more.</summary>
    private static double PriceOf(Json message) => message["do"].AsText switch
    {
        "guest" or "signIn" or "useCode" => ForAccount,
        "write" when message["writes"].Any(static write => Rights.IsCommunity(write[0].AsText)) => ForLine,
        "write" => 1 + (message["writes"].Count + message["conditions"].Count) * ForPlace,
        _ => message.Has("frame") ? PriceOf(message["frame"].AsText) : 1,
    };

    private static double PriceOf(string frame) => frame.Length <= Community.LongestFrame && CommunityFrame.Read(frame)?.Packet
        is CommunityPacketId.ENTER_GAME_SERVER or CommunityPacketId.STAGE_RANKING_ALL_INCLUDE_ME or CommunityPacketId.RAID_GET_RECOMMEND_LIST ? ForList : ForFrame;
}
