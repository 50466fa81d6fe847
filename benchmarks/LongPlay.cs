using Emberwild.Desktop;

namespace Emberwild.Benchmarks;

/// <summary>What the program holds after hours. Most of them pass quickly, since nobody looks.</summary>
internal static class LongPlay
{
    private const int Hours = 2, SecondsSeen = 60;

    public static IEnumerable<Row> Measure()
    {
        using var card = new Card();
        using var arena = Fight.On(card, SecondsSeen);
        double before = Megabytes();
        arena.Seconds(Hours * 3600);
        arena.Player.FrameEnded = () => card.Draw(arena.World);
        arena.Seconds(SecondsSeen);
        arena.Player.FrameEnded = null;
        double after = Megabytes();
        yield return Row.AtMost("Memory in the battle", before, 350, "MB", "0");
        yield return Row.AtMost($"Memory {Hours} hours later", after, Math.Min(350, before * 1.1), "MB", "0");
    }

    private static double Megabytes() => Environment.WorkingSet / 1048576.0;
}
