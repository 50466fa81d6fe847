/*
 * Checks the backend's clock against a computer time that moves only when a test moves it. The
 * constructor hands that time to the backend, and Ask and SinceStart turn the clock's answers into
 * ticks and into the distance from Start. The clock remembers the latest time it told, so the
 * tests of steps back depend on the order of Ask, Set and Advance.
 */
using Emberwild.Services;

namespace Emberwild.Backend.Tests;

public class ClockTests
{
    private static readonly DateTimeOffset Start = new(2026, 3, 1, 20, 0, 0, TimeSpan.Zero);
    private readonly ManualTime time = new(Start);
    private readonly LocalBackend backend;
    private readonly Player player;

    public ClockTests()
    {
        backend = LocalBackend.InMemory(time);
        player = new Player(backend);
    }

    private long Ask(string region = "100") => player.Wait(player.Services.Clock.AskAsync(Endpoints.Clock(region))).Ticks;
    /// <summary>
    /// Works only for region 100, whose offset is zero; region 1 would add nine hours.
    /// </summary>
    private TimeSpan SinceStart() => new(Ask() - Start.UtcTicks);

    [Fact]
    public void Each_region_has_its_own_fixed_offset()
    {
        Assert.Equal(new DateTime(2026, 3, 2, 5, 0, 0), new DateTime(Ask("1")));
        Assert.Equal(new DateTime(2026, 3, 1, 20, 0, 0), new DateTime(Ask("100")));
        Assert.Equal(ServiceError.Unavailable, player.Refusal(player.Services.Clock.AskAsync("elsewhere")));
        backend.Faults.ClockIsDown = true;
        Assert.False(player.Services.Clock.IsReachable);
        Assert.Equal(ServiceError.Unavailable, player.Refusal(player.Services.Clock.AskAsync(Endpoints.Clock("1"))));
    }

    [Fact]
    public void After_a_small_step_back_the_clock_goes_on_slowly_until_the_computer_has_caught_up()
    {
        Ask();
        time.Set(Start.AddMinutes(-2));
        // The clock has already told Start, so it stands there and doesn't go back two minutes.
        Assert.Equal(TimeSpan.Zero, SinceStart());
        time.Advance(TimeSpan.FromMinutes(2));
        // The computer is at Start again after two minutes, and the clock went at half speed: one
        // minute.
        Assert.Equal(TimeSpan.FromMinutes(1), SinceStart());
        time.Advance(TimeSpan.FromMinutes(4));
        // Half speed would give three minutes, but the computer is at four by now and has caught
        // up.
        Assert.Equal(TimeSpan.FromMinutes(4), SinceStart());
        Assert.Null(player.Services.TakeNotice());
    }

    [Fact]
    public void After_a_large_step_back_the_clock_follows_and_says_so_once()
    {
        time.Set(Start.AddYears(10));
        Ask();
        time.Set(Start);
        Assert.Equal([TimeSpan.Zero, TimeSpan.Zero], [SinceStart(), SinceStart()]);
        Assert.Equal(NoticeKind.ClockWentBack, player.Services.TakeNotice()?.Kind);
        Assert.Null(player.Services.TakeNotice());
    }
}
