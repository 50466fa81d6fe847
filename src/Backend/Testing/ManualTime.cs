namespace Emberwild.Backend;

/// <summary>A computer's clocks that tests move. Each one is a computer that was just started.</summary>
public sealed class ManualTime(DateTimeOffset start) : ComputerTime
{
    private readonly Lock gate = new();
    private DateTimeOffset now = start;
    private long passed;

    /// <summary>How far local time is ahead, summer time included.</summary>
    public TimeSpan Zone { get; set; }

    public override TimeZoneInfo LocalTimeZone => TimeZoneInfo.CreateCustomTimeZone("local", Zone, null, null);
    public override string Boot { get; } = Guid.NewGuid().ToString();

    public override long TimestampFrequency => TimeSpan.TicksPerSecond;
    public override DateTimeOffset GetUtcNow() { lock (gate) return now; }
    public override long GetTimestamp() { lock (gate) return passed; }

    /// <summary>Time passes.</summary>
    public void Advance(TimeSpan time)
    {
        lock (gate)
        {
            now += time;
            passed += time.Ticks;
        }
    }

    /// <summary>Somebody sets the clock, forwards or back, and no time passes.</summary>
    public void Set(DateTimeOffset time) { lock (gate) now = time; }
}
