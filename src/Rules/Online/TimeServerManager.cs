namespace Emberwild.Game;

/// <summary>
/// The clock all rules go by. It is the server's, asked every half minute and carried on in between. While the game
/// stands still it stands still as well, and so shows when the player was last there until the server has answered.
/// </summary>
public sealed class TimeServerManager : MonoSingleton<TimeServerManager>, IUpdate
{
    private static readonly TimeSpan BetweenRequests = TimeSpan.FromSeconds(30), Trusted = TimeSpan.FromSeconds(120);

    private string? endpoint;
    private DateTimeOffset lastFrame;
    private TimeSpan sinceRequest, ahead, moved;
    private bool lastRequestFailed, behind;

    public long CURRENT_TICKS { get; private set; }
    public DateTime NOW => new(CURRENT_TICKS);
    public long TODAY_DATE_TICKS => NOW.Date.Ticks;

    /// <summary>The server has answered at least once.</summary>
    public bool INIT_TIME { get; private set; }

    public long LAST_REQUEST_TICKS { get; private set; }

    /// <summary>The clock is right again after the game stood still.</summary>
    public event Action? CaughtUp;

    /// <summary>Starts the clock of the player's server. Faults when it doesn't answer.</summary>
    public async Task InitData()
    {
        INIT_TIME = false;
        endpoint = ChooseEndpoint(BackendClient.Instance);
        lastFrame = World.SystemTime();
        await Ask();
        if (!INIT_TIME) throw new ServiceException(ServiceError.Unavailable, "The server's clock doesn't answer");
    }

    /// <summary>The server of the player's region that knows the time, and the coupons.</summary>
    public static string ChooseEndpoint(BackendClient backend)
    {
        if (backend.IsTestVersion) return Endpoints.Clock(Endpoints.Korea);
        var (configured, usual) = backend.GetRegionCode() switch
        {
            Endpoints.Korea => (backend.TimeServerUrl, Endpoints.Korea),
            Endpoints.Global => (backend.GlobalTimeServerUrl, Endpoints.Global),
            _ => ("", Endpoints.Korea),
        };
        return configured.Length > 0 ? configured : Endpoints.Clock(usual);
    }

    public void Update()
    {
        if (endpoint is null) return;
        var now = World.SystemTime();
        var passed = now - lastFrame;
        lastFrame = now;
        bool steady = passed >= TimeSpan.Zero && passed < Lifecycle.LongestGap;
        behind |= !steady;
        if (steady) CURRENT_TICKS += passed.Ticks;
        sinceRequest += passed;
        if (steady && sinceRequest < BetweenRequests) return;
        sinceRequest = TimeSpan.Zero;
        _ = Ask();
    }

    private async Task Ask()
    {
        try
        {
            var reading = await World.Get<IServices>().Clock.AskAsync(endpoint!);
            if (reading.Ticks >= TimeSpan.TicksPerDay) Accept(reading);
        }
        catch (ServiceException e)
        {
            if (!lastRequestFailed) World.Log.Warn($"The server's clock doesn't answer: {e.Message}");
            lastRequestFailed = true;
        }
    }

    private void Accept(ClockReading reading)
    {
        lastRequestFailed = false;
        CURRENT_TICKS = LAST_REQUEST_TICKS = reading.Ticks + ahead.Ticks;
        moved = reading.Moved;
        if (!INIT_TIME) ServerTime.Follow(() => NOW, () => moved);
        INIT_TIME = true;
        if (!behind) return;
        behind = false;
        CaughtUp?.Invoke();
    }

    /// <summary>Where a server takes nothing more of this game, nobody waits for its clock either.</summary>
    public bool IsValidTime() => BackendClient.Instance.Hold == Hold.WorldIsOlder || World.Get<IServices>().Clock.IsReachable && !lastRequestFailed
        && LAST_REQUEST_TICKS != 0 && CURRENT_TICKS <= LAST_REQUEST_TICKS + Trusted.Ticks;

    /// <summary>For developers: lets the whole game run so many hours ahead.</summary>
    public void AddHour(int hours)
    {
        if (hours < 1) return;
        var more = TimeSpan.FromHours(hours);
        ahead += more;
        CURRENT_TICKS += more.Ticks;
        LAST_REQUEST_TICKS += more.Ticks;
    }
}
