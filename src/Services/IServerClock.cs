namespace Emberwild.Services;

/// <param name="Ticks">of 100 nanoseconds since the year 1, in the server's own time zone</param>
/// <param name="Moved">how far the clock was set forward in all, less than nothing when back: time that never passed</param>
public readonly record struct ClockReading(long Ticks, TimeSpan Moved);

/// <summary>The time all rules go by.</summary>
public interface IServerClock
{
    /// <summary>Whether the clock can be reached at all, whatever the computer's network does.</summary>
    bool IsReachable { get; }

    /// <summary>Asks the clock of an endpoint. Faults when it doesn't answer.</summary>
    Task<ClockReading> AskAsync(string endpoint);
}
