using Emberwild.Services;

namespace Emberwild.Backend;

internal sealed class LocalServices : IServices
{
    private readonly LocalBackend backend;
    private readonly LocalAccounts accounts;
    private Task ready;

    public LocalServices(LocalBackend backend, Session session, string device, string player)
    {
        this.backend = backend;
        Session = session;
        var games = new LocalGames(session, player);
        accounts = new LocalAccounts(backend, session, games, device);
        Games = games;
        Accounts = accounts;
        var community = new LocalCommunity(backend, session, accounts);
        Community = community;
        var coupons = new LocalCoupons(session, accounts,
            coupon => session.ReadAsync(documents => Emberwild.Backend.Coupons.IsUsed(documents, coupon)), () => backend.ReadClock().Ticks);
        Coupons = coupons;
        Databases = new LocalDatabases(backend, session, accounts, coupons);
        Clock = new LocalClock(backend, session, community.CatchUp);
        Log = new HttpLogServer(session);
        Ads = new LocalAds(session, () => backend.Faults.AdFault);
        Backups = new LocalBackups(session, () => backend.Faults.StrikeBackup());
        ready = accounts.RestoreAsync();
    }

    /// <summary>For the server, which stores what its players may.</summary>
    public Session Session { get; }

    /// <summary>The first attempt may have failed before anybody asked. To look at its exception is to know of it.</summary>
    public Task Ready => ready.Exception is null ? ready : ready = accounts.RestoreAsync();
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

    public Notice? TakeNotice() => backend.TakeNotice();
    public void Dispose() => Session.End();
}
