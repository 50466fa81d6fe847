namespace Emberwild.Game;

/// <summary>The time by which the game's rules go: the server's, once somebody follows it.</summary>
public static class ServerTime
{
    private sealed record Source(Func<DateTime> Now);

    /// <summary>Until a clock is set, the computer's own universal time.</summary>
    public static DateTime Now => World.Current.Find<Source>()?.Now() ?? World.Current.SystemTime().UtcDateTime;

    /// <summary>For the running world.</summary>
    public static void Follow(Func<DateTime> clock) => World.Current.Provide(new Source(clock));

    /// <summary>Both moments themselves are outside.</summary>
    public static bool IsBetween(DateTime start, DateTime end) => start < Now && Now < end;
}
