namespace Emberwild.Services;

/// <summary>
/// Everything one running game asks of the world outside. All answers and listener calls arrive on the thread
/// that owns the game, and no call waits. Disposing it ends its listeners; answers still under way are dropped.
/// </summary>
public interface IServices : IDisposable
{
    /// <summary>Completes when the services can be used and the remembered account is known, or faults. Asked after a fault, it tries anew.</summary>
    Task Ready { get; }

    IAccounts Accounts { get; }
    IDatabases Databases { get; }
    IServerClock Clock { get; }
    IGamesService Games { get; }
    ICommunityServer Community { get; }
    ILogServer Log { get; }
    ICouponServer Coupons { get; }
    IStore Store { get; }
    IAds Ads { get; }
    IBackups Backups { get; }

    /// <summary>The next thing the player should hear of, or null. Ask now and then.</summary>
    Notice? TakeNotice();
}
