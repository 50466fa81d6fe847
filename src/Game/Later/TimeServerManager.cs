namespace Emberwild.Game;

/// <summary>The server's clock, asked once. Stands in until it is asked again and again and small steps are evened out.</summary>
public sealed class TimeServerManager : MonoSingleton<TimeServerManager>
{
    private TimeSpan ahead;

    public bool IsTimeReceived { get; private set; }

    public void InitData()
    {
        IsTimeReceived = false;
        ServerTime.Follow(() => World.SystemTime().UtcDateTime + ahead);
    }

    /// <summary>Completes when the clock is known.</summary>
    public async Task Received()
    {
        var reading = await World.Get<IServices>().Clock.AskAsync(Endpoints.Clock(BackendClient.Instance.GetRegionCode()));
        ahead = new DateTime(reading.Ticks) - World.SystemTime().UtcDateTime;
        IsTimeReceived = true;
    }

    public bool IsValidTime() => IsTimeReceived && World.Get<IServices>().Clock.IsReachable;
}
