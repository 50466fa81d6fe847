using System.Diagnostics;
using Emberwild.Services;

namespace Emberwild.Backend;

/// <summary>The services of a friend's server. What belongs to this computer stays here: the games account, backups, and news of the village.</summary>
public sealed class RemoteServices : IServices
{
    private readonly Mailbox mailbox;
    private readonly ServerLines lines;
    private readonly ServerLine line;
    private readonly RemoteAccounts accounts;
    private readonly RemoteCommunity community;
    private TaskCompletionSource ready = new();
    private long ahead;
    private Notice? notice;

    /// <param name="secret">Proves to this server who plays, and to those that share its world. No other may ever see it.</param>
    /// <param name="post">Runs an action later, on the thread that owns the game. Called from any thread.</param>
    /// <param name="standIns">others of the same world, as far as earlier games have learned of them</param>
    public RemoteServices(Invitation server, string secret, Action<Action> post, params IReadOnlyCollection<Invitation> standIns)
    {
        mailbox = new Mailbox(post);
        lines = new ServerLines(server, secret, mailbox);
        line = lines.First;
        line.StandIns = standIns;
        (line.Welcomed, line.Lost, line.Heard) = (Welcome, Lose, message => community!.Take(message));
        var games = new LocalGames(mailbox, "player");
        Games = games;
        Accounts = accounts = new RemoteAccounts(lines, games);
        Community = community = new RemoteCommunity(line, mailbox);
        var coupons = new LocalCoupons(mailbox, accounts, IsUsed, () => Now);
        Coupons = coupons;
        Databases = new RemoteDatabases(lines, coupons, () => Now);
        Clock = new RemoteClock(line, mailbox);
        Log = new RemoteLog(line, mailbox);
        Ads = new LocalAds(mailbox, static () => null);
        Backups = new LocalBackups(mailbox, static () => { });
        line.Start();
    }

    /// <summary>Each failed attempt to reach the server counts until the first one that works.</summary>
    public Task Ready
    {
        get
        {
            if (ready.Task.IsFaulted) ready = new();
            if (line.IsUp) ready.TrySetResult();
            return ready.Task;
        }
    }

    /// <summary>Hears who stands in where the server stays away.</summary>
    public Action<IReadOnlyCollection<Invitation>> Learned { get; set; } = static _ => { };

    public IAccounts Accounts { get; }
    public IDatabases Databases { get; }
    public IServerClock Clock { get; }
    public IGamesService Games { get; }
    public ICommunityServer Community { get; }
    public ILogServer Log { get; }
    public ICouponServer Coupons { get; }
    public IStore Store { get; } = new NoStore();
    public IAds Ads { get; }
    public IBackups Backups { get; }

    /// <summary>The server's, in ticks.</summary>
    private long Now => Stopwatch.GetElapsedTime(0).Ticks + ahead;

    public Notice? TakeNotice()
    {
        var taken = notice;
        notice = null;
        return taken;
    }

    public void Dispose()
    {
        mailbox.End();
        lines.End();
    }

    private void Welcome(Json welcome)
    {
        ahead = welcome["now"].AsLong - Stopwatch.GetElapsedTime(0).Ticks;
        lines.Learn(welcome);
        Learned(line.StandIns);
        accounts.Take(Wire.ReadAccount(welcome["account"]));
        ready.TrySetResult();
    }

    private void Lose(ServiceException error)
    {
        community.Lose();
        if (error.Error == ServiceError.Older) notice = new Notice(NoticeKind.WorldIsOlder, error.Message);
        if (!ready.TrySetException(error)) return;
        _ = ready.Task.Exception;
    }

    private Task<bool> IsUsed(UsedCoupon coupon)
    {
        var question = Wire.Ask("coupon");
        (question["endpoint"], question["number"]) = (coupon.Endpoint, coupon.Number);
        return line.AskAsync(question, static used => used.AsBool);
    }
}

/// <summary>Asked while the line is down, it answers once that is back: the game trusts its own clock for two minutes.</summary>
internal sealed class RemoteClock(ServerLine line, Mailbox mailbox) : IServerClock
{
    public bool IsReachable => true;

    public Task<ClockReading> AskAsync(string endpoint)
    {
        if (Http.Address(endpoint) is { } address) return Http.AskTimeAsync(mailbox, address);
        var question = Wire.Ask("clock");
        question["endpoint"] = endpoint;
        return line.AskAsync(question, static now => new ClockReading(now[0].AsLong, TimeSpan.FromTicks(now[1].AsLong)), waits: true);
    }
}
