/*
 * Tests how Lifecycle notices that the program was away, from jumps of the system time between
 * frames, and how closing waits for its handlers. The world reads its time from a field that the
 * test sets.
 */
namespace Emberwild.Engine.Tests;

public class LifecycleTests
{
    private DateTimeOffset time = new(2026, 5, 1, 20, 0, 0, TimeSpan.Zero);

    private (World, Lifecycle) Start()
    {
        var world = new World { SystemTime = () => time };
        return (world, world.Root.Add(new Lifecycle()));
    }

    [Fact]
    public void OnlyALongGapCountsAsHavingBeenAway()
    {
        var (world, life) = Start();
        var told = new List<string>();
        life.Paused += since => told.Add($"paused {since:HH:mm:ss}");
        life.Resumed += away => told.Add($"back after {away.TotalSeconds}");
        foreach (int seconds in new[] { 0, 9, 3600, -7200, 1 })
        {
            time = time.AddSeconds(seconds);
            world.Frame();
        }
        // Nine seconds are too short to count. The hour is noticed in the frame after it, which
        // reports both the last time seen before the gap and its length. The clock going back two
        // hours counts as nothing.
        Assert.Equal(["paused 20:00:09", "back after 3600"], told);
    }

    [Fact]
    public async Task ClosingWaitsForAllAndAFailingOneStopsNobody()
    {
        var (world, life) = Start();
        var saved = new TaskCompletionSource();
        int errors = 0;
        world.Log.Written += (level, _) => errors += level == LogLevel.Error ? 1 : 0;
        // Registered first, so that its exception would keep the second handler from running if it
        // weren't caught.
        life.Closing += () => throw new IOException("disk full");
        life.Closing += () => saved.Task;
        var closing = life.Close();
        Assert.False(closing.IsCompleted);
        saved.SetResult();
        while (!closing.IsCompleted) world.Frame();
        // False tells that a handler failed, though the other one was still waited for.
        Assert.Equal((false, 1), (await closing, errors));
    }
}
