/*
 * Runs little scripts of closing, opening, waiting, restarting and setting the clock, and adds up
 * the hours that the game pays as time away. Open() starts a backend and a session on the same
 * folder each time, so what one session saved is all the next one knows. Play() lets 100 seconds
 * pass and saves, and Close() disposes of the session before the backend it runs on. The sum in
 * paid goes on over all sessions of a script and is compared at its end.
 */
using Emberwild.Backend;

namespace Emberwild.Game.Tests;

/// <summary>Which hours are paid as time away, whatever happens to the computer and its clocks.</summary>
public sealed class AwayTests : IDisposable
{
    private readonly TemporaryFolder folder = new();
    private readonly Preferences settings = new();
    /// <summary>
    /// Advance() lets time pass, while Set() only puts the clock to another hour. A new instance
    /// with the same hour stands for a restarted computer.
    /// </summary>
    private ManualTime computer = new(new DateTimeOffset(2026, 3, 28, 20, 0, 0, TimeSpan.Zero));
    private LocalBackend? backend;
    private Session? game;
    private double paid;

    private void Open()
    {
        backend = LocalBackend.Open(folder.At("save"), computer);
        game = new Session(backend, settings).Start();
        // Counts no more than the longest time that is paid. In the last script the clock jumps by
        // 8760 hours, and 21 of them are expected.
        UserData.Instance.OfflineRewarded += (time, _) => paid += Math.Min(time.TotalHours, UserData.MaxOfflineTime.TotalHours);
        TimeServerManager.Instance.CaughtUp += () => UserData.Instance.CheckTimeForOfflineReward();
        UserData.Instance.CheckTimeForOfflineReward();
    }

    private void Play()
    {
        // Twenty short steps, as in real play, that must not be taken for an absence. One long
        // step would look like a computer that was asleep.
        for (int i = 0; i < 20; i++)
        {
            computer.Advance(TimeSpan.FromSeconds(5));
            game!.World.Frame();
            backend!.Settle();
        }
        Assert.True(game!.Save());
    }

    private void Close()
    {
        game?.Dispose();
        backend?.Dispose();
        (game, backend) = (null, null);
    }

    public void Dispose()
    {
        Close();
        folder.Dispose();
    }

    [Theory]
    [InlineData("close, 8 hours, open", 8)]
    [InlineData("close, start the computer anew, 8 hours, open", 8)]
    [InlineData("8 hours", 8)] // asleep
    [InlineData("close, summer time, 8 hours, open", 8)]
    [InlineData("clock -5, clock +5", 0)]
    [InlineData("close, clock -5, open, close, clock +5, open", 0)]
    [InlineData("close, start the computer anew, clock -5, open, close, start the computer anew, clock +5, open", 0)]
    [InlineData("clock +8760, clock -8760, 8 hours", 8)]
    [InlineData("close, clock +8760, open, close, clock -8760, open, close, 8 hours, open", 8)]
    [InlineData("close, 3 hours, clock +5, open, clock -5", 3)]
    [InlineData("close, start the computer anew, 8 hours, clock -12, open, clock +12, clock +5", 8)] // behind, and set right
    [InlineData("close, start the computer anew, 8 hours, clock -5, open, close, clock +5, open", 8)]
    // Nobody can tell a clock that was set while the computer was off from an absence, but it is paid once and blocks nothing.
    [InlineData("close, start the computer anew, clock +8760, open, close, clock -8760, open, close, start the computer anew, 8 hours, open", 21 + 8)]
    public void Only_hours_that_passed_without_her_are_paid(string events, double hours)
    {
        Open();
        Play();
        foreach (string happening in events.Split(", "))
        {
            string[] words = happening.Split(' ');
            // Whole phrases are compared first, then "clock" with a signed number. Whatever is
            // left must begin with a number of hours. A restart only replaces the variable, which
            // a running game wouldn't notice, so the scripts close the game before it.
            if (happening == "close") Close();
            else if (happening == "open") Open();
            else if (happening == "summer time") computer.Zone = TimeSpan.FromHours(1);
            else if (happening == "start the computer anew") computer = new ManualTime(computer.GetUtcNow());
            else if (words[0] == "clock") computer.Set(computer.GetUtcNow().AddHours(int.Parse(words[1])));
            else computer.Advance(TimeSpan.FromHours(int.Parse(words[0])));
            // After each event an open game plays on and saves, so it has a chance to pay wrongly
            // or to store a wrong clock.
            if (game is not null) Play();
        }
        Assert.Equal(hours, paid, 0.05);
    }
}
