namespace Emberwild.Benchmarks;

/// <summary>What a battle leaves for the garbage collector once it has run for a while.</summary>
internal static class SteadyBattle
{
    private const int Minutes = 3;

    public static IEnumerable<Row> Measure()
    {
        using var display = new Display(640, 360);
        using var arena = Fight.On(display, seconds: 120);
        int before = GC.CollectionCount(2);
        long garbage = 0;
        for (int i = 0; i < Minutes * 3600; i++)
        {
            long start = GC.GetAllocatedBytesForCurrentThread();
            arena.World.Frame();
            // Most of what drawing leaves comes from texts that have changed, so fewer drawings leave nearly as much.
            if (i % 4 == 0) display.Draw(arena.World);
            garbage += GC.GetAllocatedBytesForCurrentThread() - start;
        }
        yield return Row.AtMost("Steady battle, garbage in a second", garbage / 60.0 / Minutes / 1024, 10, "KB", "0.0");
        yield return Row.AtMost("Steady battle, full collections", GC.CollectionCount(2) - before, 0, "", "0");
    }
}
