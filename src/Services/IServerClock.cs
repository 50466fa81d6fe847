namespace Emberwild.Services;

/// <summary>The time all rules go by: ticks of 100 nanoseconds since the year 1, in the server's own time zone.</summary>
/// <param name="WentBack">The clock had to go back a long way since the last reading: pay nothing for the time between.</param>
public readonly record struct ClockReading(long Ticks, bool WentBack);

public interface IServerClock
{
    /// <summary>Whether the clock can be reached at all, whatever the computer's network does.</summary>
    bool IsReachable { get; }

    /// <summary>Asks the clock of an endpoint. Faults when it doesn't answer.</summary>
    Task<ClockReading> AskAsync(string endpoint);
}
