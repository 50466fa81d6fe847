using Emberwild.Rig;

namespace Emberwild.Benchmarks;

/// <summary>What the program holds after hours. Most of them pass quickly, since nobody looks.</summary>
internal static class LongPlay
{
    private const int SecondsSeen = 30;

    public static IEnumerable<Row> Measure()
    {
        using var display = new Display();
        using var arena = Fight.On(display, SecondsSeen);
        double first = PlayAnHour(arena, display);
        yield return Row.AtMost("Memory after an hour", first, 300, "MB", "0");
        yield return Row.AtMost("An hour later", PlayAnHour(arena, display), Math.Min(300, first * 1.1), "MB", "0");
    }

    private static double PlayAnHour(BattleArena arena, Display display)
    {
        arena.Seconds(3600);
        arena.Player.FrameEnded = () => display.Draw(arena.World);
        arena.Seconds(SecondsSeen);
        arena.Player.FrameEnded = null;
        return Environment.WorkingSet / 1048576.0;
    }
}
