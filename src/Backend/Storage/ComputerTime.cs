using System.Runtime.InteropServices;

namespace Emberwild.Backend;

/// <summary>The computer's clocks: the one that anybody can set, and the time since the computer was started, asleep or awake.</summary>
public partial class ComputerTime : TimeProvider
{
    private const int LinuxBootTime = 7, MacMonotonic = 6, LinuxThread = 3, MacThread = 16;

    /// <summary>Tells one start of the computer from another. Empty when the system doesn't say.</summary>
    public virtual string Boot { get; } = ReadBoot();

    // On Windows the usual timestamps go on while it sleeps, elsewhere they stand still.
    public override long TimestampFrequency => OperatingSystem.IsWindows() ? base.TimestampFrequency : 1_000_000_000;

    public override long GetTimestamp()
    {
        if (OperatingSystem.IsWindows()) return base.GetTimestamp();
        if (GetTime(OperatingSystem.IsMacOS() ? MacMonotonic : LinuxBootTime, out var time) != 0)
            throw new InvalidOperationException("The system doesn't tell how long it has been running");
        return time.Seconds * TimestampFrequency + time.Nanoseconds;
    }

    /// <summary>How long this thread has worked so far. While it waits, or the computer does something else, that stands still.</summary>
    public static TimeSpan WorkOfThread()
    {
        if (OperatingSystem.IsWindows())
            return GetThreadTimes(GetCurrentThread(), out _, out _, out long system, out long own) ? TimeSpan.FromTicks(system + own) : TimeSpan.Zero;
        return GetTime(OperatingSystem.IsMacOS() ? MacThread : LinuxThread, out var time) == 0
            ? TimeSpan.FromSeconds(time.Seconds) + TimeSpan.FromTicks(time.Nanoseconds / TimeSpan.NanosecondsPerTick) : TimeSpan.Zero;
    }

    private static string ReadBoot()
    {
        try { return File.ReadAllText("/proc/sys/kernel/random/boot_id").Trim(); }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException) { return ""; }
    }

    [LibraryImport("libc", EntryPoint = "clock_gettime")]
    private static partial int GetTime(int clock, out Moment time);

    [LibraryImport("kernel32")]
    private static partial nint GetCurrentThread();

    [LibraryImport("kernel32")]
    [return: MarshalAs(UnmanagedType.Bool)]
    private static partial bool GetThreadTimes(nint thread, out long began, out long ended, out long system, out long own);

    private readonly record struct Moment(long Seconds, long Nanoseconds);
}
