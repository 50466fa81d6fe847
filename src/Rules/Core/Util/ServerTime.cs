namespace Emberwild.Game;

/// <summary>The time by which the game's rules go: the server's, once somebody follows it.</summary>
public static class ServerTime
{
    private sealed record Source(Func<DateTime> Now, Func<TimeSpan> Moved);

    /// <summary>Until a clock is set, the computer's own universal time.</summary>
    public static DateTime Now => World.Current.Find<Source>()?.Now() ?? World.Current.SystemTime().UtcDateTime;

    /// <summary>The same without how far somebody has set the clock, so that only time that passes is paid.</summary>
    public static DateTime Passed => Now - (World.Current.Find<Source>()?.Moved() ?? TimeSpan.Zero);

    /// <summary>For the running world.</summary>
    /// <param name="moved">how far the clock was set forward in all</param>
    public static void Follow(Func<DateTime> clock, Func<TimeSpan>? moved = null) =>
        World.Current.Provide(new Source(clock, moved ?? (static () => TimeSpan.Zero)));

    /// <summary>Both moments themselves are outside.</summary>
    public static bool IsBetween(DateTime start, DateTime end) => start < Now && Now < end;
}
