/*
 * Checks TimeServerManager, the clock that takes its time from a server and moves on with the
 * frames of the game. The backend's ManualTime stands for the real time, and Pass advances it and
 * plays one frame. Faults lets the server fail or keep its answers back, which shows when the
 * clock stops, when it still counts as valid and when it catches up.
 */
using Emberwild.Backend;

namespace Emberwild.Game.Tests;

public sealed class ServerClockTests : IDisposable
{
    private readonly LocalBackend backend = NewGame.Services();
    private readonly Session session;
    private int caughtUp;

    public ServerClockTests()
    {
        session = new Session(backend);
        session.Do(Clock.InitData);
        // Added after InitData, so the count leaves out whatever the first answer may have raised.
        Clock.CaughtUp += () => caughtUp++;
    }

    private static TimeServerManager Clock => TimeServerManager.Instance;
    private ManualTime Time => (ManualTime)backend.Time;

    public void Dispose() => session.Dispose();

    private void Pass(double seconds)
    {
        Time.Advance(TimeSpan.FromSeconds(seconds));
        session.World.Frame();
    }

    [Fact]
    public void It_stands_still_with_the_game_and_catches_up_when_the_server_answers()
    {
        var start = Clock.NOW;
        // The game's time runs nine hours ahead of UTC.
        Assert.Equal((backend.Time.GetUtcNow().UtcDateTime.AddHours(9), start), (start, ServerTime.Now));
        Pass(9.5);
        Assert.Equal(start.AddSeconds(9.5), Clock.NOW);

        backend.Faults.ClockIsDown = true;
        // Two hours pass in a single step while the server is down. The clock doesn't take them
        // over by itself but stays at 9.5 seconds and is no longer valid.
        Pass(7200);
        session.World.Frame();
        Assert.Equal((start.AddSeconds(9.5), false, 0), (Clock.NOW, Clock.IsValidTime(), caughtUp));

        backend.Faults.ClockIsDown = false;
        for (int i = 0; i < 8; i++) Pass(5);
        // 9.5 + 7200 + 8 × 5 gives 7249.5 seconds: the lost time is made up for in full, and
        // reported once.
        Assert.Equal((start.AddSeconds(7249.5), true, 1), (Clock.NOW, Clock.IsValidTime(), caughtUp));
        Assert.Equal(start.Date.Ticks, Clock.TODAY_DATE_TICKS);
    }

    [Fact]
    public void It_is_trusted_for_two_minutes_without_an_answer()
    {
        backend.Faults.Hold();
        // 24 × 5 gives 120 seconds, which is still valid. The next five go beyond the limit.
        for (int i = 0; i < 24; i++) Pass(5);
        Assert.True(Clock.IsValidTime());
        Pass(5);
        Assert.False(Clock.IsValidTime());
        backend.Faults.Release();
        session.World.Frame();
        Assert.True(Clock.IsValidTime());
    }

    [Fact]
    public void Hours_added_for_a_try_stay_over_further_answers()
    {
        var start = Clock.NOW;
        Clock.AddHour(3);
        // Taking hours away has no effect, so three hours remain and not one.
        Clock.AddHour(-2);
        Assert.True(Clock.IsValidTime());
        for (int i = 0; i < 7; i++) Pass(5);
        session.World.Frame();
        Assert.Equal((start.AddHours(3).AddSeconds(35), true), (Clock.NOW, Clock.IsValidTime()));
    }
}
