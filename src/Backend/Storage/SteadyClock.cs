using Emberwild.Services;

namespace Emberwild.Backend;

/// <summary>
/// The computer's UTC time, but never a little earlier than before, not even over a restart: after a small step
/// back it runs at half speed until the computer has caught up. After a large one it follows and says so.
/// </summary>
internal sealed class SteadyClock(TimeProvider time, Action<Notice> notify)
{
    private static readonly TimeSpan SmallStep = TimeSpan.FromMinutes(5);
    private readonly Lock gate = new();
    private long last, stamp;

    /// <summary>Goes on from the last time that was stored.</summary>
    public void Start(long stored)
    {
        lock (gate) (last, stamp) = (stored, time.GetTimestamp());
    }

    public long Now()
    {
        lock (gate)
        {
            long system = time.GetUtcNow().UtcTicks;
            long passed = time.GetElapsedTime(stamp).Ticks;
            stamp = time.GetTimestamp();
            if (last - system > SmallStep.Ticks)
            {
                notify(new Notice(NoticeKind.ClockWentBack, $"The clock went back by {TimeSpan.FromTicks(last - system)}"));
                last = system;
            }
            return last = Math.Max(system, last + passed / 2);
        }
    }
}
