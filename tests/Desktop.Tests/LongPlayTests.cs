using System.Diagnostics;
using System.Globalization;
using Emberwild.Engine;

namespace Emberwild.Desktop.Tests;

/// <summary>
/// Somebody plays for long, without knowing why: raises dragons, changes her deck, opens and closes whatever there is,
/// and pulls at the window. What the program holds and complains about is noted each minute in artifacts/long-play.txt.
/// EMBERWILD_MINUTES says how long.
/// </summary>
public class LongPlayTests
{
    private const int Settled = 10;
    private const double MostGrowth = 1.15;

    private static readonly (int Width, int Height)[] Sizes = [(1024, 640), (1400, 600), (1400, 788), (1100, 780)];

    private readonly RandomSource dice = new(1);

    [Fact(Explicit = true)]
    public void AnHourOfPlayLeavesNoComplaintAndNoGrowth()
    {
        int minutes = int.Parse(Environment.GetEnvironmentVariable("EMBERWILD_MINUTES") ?? "60", CultureInfo.InvariantCulture);
        string notes = Path.Combine(AppContext.BaseDirectory, "../../../long-play.txt");
        File.Delete(notes);
        using var desk = new Desk();
        desk.Open(Desk.TheGame);
        SignIn(desk);
        var held = new List<double>();
        for (var clock = Stopwatch.StartNew(); held.Count < minutes;)
        {
            PlayARound(desk);
            if (clock.Elapsed.TotalMinutes < held.Count + 1) continue;
            desk.Game!.Refresh();
            held.Add(desk.Game.WorkingSet64 / 1048576.0);
            File.AppendAllText(notes, string.Create(CultureInfo.InvariantCulture, $"minute {held.Count}: {held[^1]:0} MB, processor {desk.Game.TotalProcessorTime.TotalMinutes:0.0} min, complaints {Complaints(desk).Length}\n"));
        }
        desk.PressCross();
        Assert.Equal((0, ""), Desk.End(desk.Game!));
        File.AppendAllLines(notes, Log(desk));
        Assert.Empty(Complaints(desk));
        if (minutes > Settled) Assert.InRange(held[^1], 0, held[Settled] * MostGrowth);
    }

    private static string[] Log(Desk desk) => File.ReadAllLines(Path.Combine(desk.Data, "emberwild.log"));
    private static string[] Complaints(Desk desk) => [.. Log(desk).Where(static line => line.Contains(" Error ") || line.Contains(" Warning "))];

    private static void SignIn(Desk desk)
    {
        foreach (int y in (int[])[317, 407]) desk.Tick(y);
        Desk.Until(() =>
        {
            foreach (var (x, y) in ((int, int)[])[(640, 523), (640, 621)]) Tap(desk, x, y, 2);
            return Log(desk).Any(static line => line.EndsWith("The battle begins"));
        }, "the battle");
    }

    private static void Tap(Desk desk, int x, int y, double then = 0.8)
    {
        desk.Click(x, y);
        Desk.Rest(then);
    }

    private static void Leave(Desk desk, int times = 1)
    {
        for (int i = 0; i < times; i++)
        {
            desk.Press("Escape");
            Desk.Rest(0.8);
        }
    }

    private void PlayARound(Desk desk)
    {
        // News may have come, or the question whether to leave: neither is answered by going.
        Tap(desk, 640, 505);
        Tap(desk, 553, 447);
        switch (dice.Range(0, 6))
        {
            case 0: Raise(desk); break;
            case 1: ChangeDeck(desk); break;
            case 2: Choose(desk); break;
            case 3: Pull(desk); break;
            default: Fight(desk); break;
        }
    }

    private void Raise(Desk desk)
    {
        Tap(desk, 960, 655, 2);
        Tap(desk, 114 + dice.Range(0, 3) * 147, 452, 2);
        for (int i = 0; i < 3; i++) desk.Hold(382, 651, 1.5);
        for (int i = 0; i < 5; i++) Tap(desk, 534, 350);
        Tap(desk, 641, 316);
        Leave(desk, 3);
    }

    private void ChangeDeck(Desk desk)
    {
        Tap(desk, 960, 655, 2);
        Tap(desk, 1135, 250);
        for (int i = 0; i < 3; i++) Tap(desk, 114 + dice.Range(0, 8) * 147, 452);
        Tap(desk, 1135, 250);
        desk.Turn(640, 560, 12);
        Tap(desk, 1212, 344);
        Leave(desk);
    }

    private static void Choose(Desk desk)
    {
        Tap(desk, 52, 52, 2);
        foreach (var (x, y) in ((int, int)[])[(796, 158), (796, 158), (1030, 407), (1180, 407), (570, 570)]) Tap(desk, x, y);
        Leave(desk, 2);
    }

    private void Pull(Desk desk)
    {
        var (width, height) = Sizes[dice.Range(0, Sizes.Length)];
        desk.Resize(width, height);
        Desk.Rest(3);
        for (int i = 0; i < 5; i++) Tap(desk, dice.Range(0, width * 3 / 4), dice.Range(0, height / 2), 0.3);
        desk.Resize(1280, 720);
        Desk.Rest(2);
    }

    private void Fight(Desk desk)
    {
        for (int i = 0; i < 20; i++) Tap(desk, 500 + dice.Range(0, 600), 150 + dice.Range(0, 300), 0.2);
        foreach (int x in (int[])[568, 644]) Tap(desk, x, 646);
        Tap(desk, 250, 646);
        Desk.Rest(10);
    }
}
