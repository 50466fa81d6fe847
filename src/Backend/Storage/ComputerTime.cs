using System.Runtime.InteropServices;

namespace Emberwild.Backend;

/// <summary>The computer's clocks: the one that anybody can set, and the time since the computer was started, asleep or awake.</summary>
public partial class ComputerTime : TimeProvider
{
    private const int LinuxBootTime = 7, MacMonotonic = 6;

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

    private static string ReadBoot()
    {
        try { return File.ReadAllText("/proc/sys/kernel/random/boot_id").Trim(); }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException) { return ""; }
    }

    [LibraryImport("libc", EntryPoint = "clock_gettime")]
    private static partial int GetTime(int clock, out Moment time);

    private readonly record struct Moment(long Seconds, long Nanoseconds);
}
