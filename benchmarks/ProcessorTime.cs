using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Emberwild.Benchmarks;

/// <summary>What this thread has used of a processor. On a busy machine the time on the wall tells nothing.</summary>
internal static partial class ProcessorTime
{
    private const int OfThread = 3;

    public static TimeSpan Now
    {
        get
        {
            if (!OperatingSystem.IsLinux()) return Stopwatch.GetElapsedTime(0);
            GetTime(OfThread, out var time);
            return new TimeSpan(time.Seconds * TimeSpan.TicksPerSecond + time.Nanoseconds / 100);
        }
    }

    private struct Time
    {
        public long Seconds, Nanoseconds;
    }

    [LibraryImport("libc", EntryPoint = "clock_gettime")]
    private static partial int GetTime(int clock, out Time time);
}
