using System.Net;
using Emberwild.Backend;
using Emberwild.Services;

namespace Emberwild.Server;

/// <summary>
/// What everybody pays for what she asks. Accounts pay for themselves. For newcomers, for the time that everybody else has to wait, and
/// for what would make a new account worth while, the address pays, too, with room for a house full of players. Lines come and go
/// without changing what is left.
/// </summary>
internal sealed class Toll(TimeProvider time)
{
    /// <summary>A byte of what is for everybody costs so much of one of her own: others make it long, with presents above all.</summary>
    public const double ForOpen = 0.25;

    private const int HouseFull = 40;
    private const double AtOnce = 300, EachSecond = 20, ForByte = 1.0 / 1024, ForPlace = 0.1, ForFrame = 5,
        ForList = 50, ForCode = 20;

    /// <summary>Nobody types more than one in two seconds for long, and hardly ever do eight friends of one house all type at once.</summary>
    private const double ForLine = 40, LinesAtOnce = 30, LinesEachSecond = 4;

    /// <summary>In milliseconds: less than half of the time in which everybody's saves are stored. 2000 who play take three quarters of that, and ten hardly any.</summary>
    private const double TimeAtOnce = 1000, TimeEachSecond = 400;

    /// <summary>An account may take so much of what its house may, or one could keep all others there waiting.</summary>
    private const double ForAccount = 0.125;

    /// <summary>Accounts stay for good. A house full may begin, and begin anew; more come in only now and then.</summary>
    private const double NewAtOnce = 3 * HouseFull, NewEachSecond = 0.2;

    private static readonly TimeSpan BetweenLooks = TimeSpan.FromSeconds(1);

    private readonly Ledger<string, Allowance> known = new(time, static one => one.IsWhole);
    private readonly Ledger<IPAddress, Newcomers> newcomers = new(time, static house => house.AreForgotten);

    /// <param name="account">empty while nobody is signed in</param>
    public async Task PayAsync(string account, IPAddress house, Json message, int bytes, CancellationToken stop)
    {
        await Of(account, house).PayAsync(PriceOf(message) + bytes * ForByte, stop);
        if (message["do"].AsText == "useCode") await OfHouse(house).PayAsync(ForCode, stop);
        if (account.Length > 0) await TimeOf(account).PayAsync(0, stop);
        await TimeOf(house).PayAsync(0, stop);
    }

    /// <summary>
    /// Somebody wants a new account, or comes to one with a new computer. Whoever leaves while she waits makes nobody else wait longer,
    /// and finds her place again.
    /// </summary>
    public async Task PayForAccountAsync(IPAddress house, string computer, CancellationToken stop)
    {
        while (!newcomers.Find(house, () => new Newcomers(time, new Allowance(time, NewAtOnce, NewEachSecond))).LetIn(computer))
            await Task.Delay(BetweenLooks, stop);
    }

    /// <summary>A short question may have a long answer, and a short change concern a long record.</summary>
    public void OweBytes(string account, IPAddress house, int bytes) => Of(account, house).Owe(bytes * ForByte);

    /// <param name="spent">for which everybody else had to wait</param>
    public void OweTime(string account, IPAddress house, TimeSpan spent)
    {
        if (account.Length > 0) TimeOf(account).Owe(spent.TotalMilliseconds);
        TimeOf(house).Owe(spent.TotalMilliseconds);
    }

    /// <summary>Everybody hears each line of chat, and only the latest are kept, so a house with many new accounts can't say more than one in which friends talk.</summary>
    public bool MaySpeak(IPAddress house) => Find($"chat {house}", LinesAtOnce, LinesEachSecond).TryPay(1);

    public static bool IsSpeech(Json message) => message["writes"].Any(static write => Rights.IsCommunity(write[0].AsText));

    private Allowance Of(string account, IPAddress house) => account.Length > 0 ? Find(account, 1) : OfHouse(house);
    private Allowance OfHouse(IPAddress house) => Find(house.ToString(), HouseFull);
    private Allowance TimeOf(IPAddress house) => Find($"time {house}", TimeAtOnce, TimeEachSecond);
    private Allowance TimeOf(string account) => Find($"time {account}", TimeAtOnce * ForAccount, TimeEachSecond * ForAccount);

    private Allowance Find(string who, int players) => Find(who, AtOnce * players, EachSecond * players);

    private Allowance Find(string who, double most, double eachSecond) => known.Find(who, () => new Allowance(time, most, eachSecond));

    /// <summary>What everybody hears, what stays for good, what is made of everybody's records and what is long to work out costs more.</summary>
    private static double PriceOf(Json message) => message["do"].AsText switch
    {
        "write" when IsSpeech(message) => ForLine,
        "write" => 1 + (message["writes"].Count + message["conditions"].Count) * ForPlace,
        "makeCode" => ForCode,
        _ => message.Has("frame") ? PriceOf(message["frame"].AsText) : 1,
    };

    private static double PriceOf(string frame) => frame.Length <= Community.LongestFrame && CommunityFrame.Read(frame)?.Packet
        is CommunityPacketId.ENTER_GAME_SERVER or CommunityPacketId.STAGE_RANKING_ALL_INCLUDE_ME or CommunityPacketId.RAID_GET_RECOMMEND_LIST
        ? ForList : ForFrame;
}
