namespace Emberwild.Benchmarks;

/// <summary>How fast a fight goes when nobody looks, as after the computer slept.</summary>
internal static class Simulation
{
    private const int Minutes = 10;

    public static IEnumerable<Row> Measure()
    {
        yield return Row.AtLeast("Average fight, times as fast as real time", 1 / ShareOfProcessor(), 300, "x");
    }

    /// <summary>What the fight alone needs when it goes on at its own speed.</summary>
    public static double ShareOfProcessor()
    {
        using var arena = Fight.Unseen();
        arena.Seconds(60);
        var start = ProcessorTime.Now;
        arena.Seconds(Minutes * 60);
        return (ProcessorTime.Now - start).TotalSeconds / (Minutes * 60);
    }
}
