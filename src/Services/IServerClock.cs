namespace Emberwild.Services;

/// <summary>The time all rules go by.</summary>
public interface IServerClock
{
    /// <summary>Whether the clock can be reached at all, whatever the computer's network does.</summary>
    bool IsReachable { get; }

    /// <summary>
    /// Asks the clock of an endpoint: ticks of 100 nanoseconds since the year 1, in the server's own time zone.
    /// Faults when it doesn't answer.
    /// </summary>
    Task<long> AskAsync(string endpoint);
}
