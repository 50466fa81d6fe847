namespace Emberwild.Backend;

/// <summary>A computer's clock that tests move.</summary>
public sealed class ManualTime(DateTimeOffset start) : TimeProvider
{
    private readonly Lock gate = new();
    private DateTimeOffset now = start;
    private long passed;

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
