using Emberwild.Services;

namespace Emberwild.Backend;

/// <summary>One clock for each region, at a fixed offset without summer time.</summary>
/// <param name="asked">what else happens whenever a game looks at the clock</param>
internal sealed class LocalClock(LocalBackend backend, Session session, Action asked) : IServerClock
{
    public static readonly TimeSpan KoreanTime = TimeSpan.FromHours(9);

    public bool IsReachable => !backend.Faults.ClockIsDown;

    public Task<ClockReading> AskAsync(string endpoint)
    {
        asked();
        if (Http.Address(endpoint) is { } address) return Http.AskTimeAsync(session, address);
        TimeSpan? offset = endpoint == Endpoints.Clock(Endpoints.Korea) ? KoreanTime : endpoint == Endpoints.Clock(Endpoints.Global) ? TimeSpan.Zero : null;
        return session.ReadAsync(_ =>
        {
            if (offset is not { } known || !IsReachable) throw new ServiceException(ServiceError.Unavailable, $"The clock \"{endpoint}\" doesn't answer");
            var now = backend.ReadClock();
            return now with { Ticks = now.Ticks + known.Ticks };
        });
    }
}
