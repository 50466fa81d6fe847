using Emberwild.Services;

namespace Emberwild.Backend;

/// <summary>
/// The computer's UTC time, but never a little earlier than before, not even over a restart: after a small step
/// back it runs at half speed until the computer has caught up. After a large step it follows, and keeps count of
/// how far it was moved. Only the computer's clock tells how long it was off: if that is set forward later, it was behind.
/// </summary>
internal sealed class SteadyClock(ComputerTime time, Action<Notice> notify)
{
    private static readonly TimeSpan SmallStep = TimeSpan.FromMinutes(5);
    private readonly Lock gate = new();
    private long last, moved, uptime;
    private bool wasOff;

    private long Computer => time.GetUtcNow().UtcTicks;
    private long Uptime => time.GetElapsedTime(0).Ticks;

    /// <summary>Goes on from what <see cref="Save"/> gave.</summary>
    public void Start(Json stored)
    {
        lock (gate)
        {
            (last, moved, uptime) = (stored["time"].AsLong, stored["moved"].AsLong, stored["uptime"].AsLong);
            wasOff = stored["wasOff"].AsBool;
            if (time.Boot.Length > 0 && stored["boot"].AsText == time.Boot) return;
            wasOff = last > 0;
            // The computer was off, and only its clock tells for how long. A clock that was set back may be right again.
            long off = Computer - last;
            if (moved < 0 && off >= -moved) off += moved;
            uptime = Uptime - Math.Max(0, off);
        }
    }

    public Json Save()
    {
        var now = Now();
        var json = Json.Object();
        json["time"] = now.Ticks;
        json["moved"] = now.Moved.Ticks;
        lock (gate) (json["uptime"], json["wasOff"]) = (uptime, wasOff);
        json["boot"] = time.Boot;
        return json;
    }

    public ClockReading Now()
    {
        lock (gate)
        {
            long computer = Computer, passed = Uptime - uptime;
            uptime += passed;
            long step = computer - last - passed;
            if (Math.Abs(step) <= SmallStep.Ticks) last = Math.Max(computer, last + passed / 2);
            else
            {
                if (step < 0) notify(new Notice(NoticeKind.ClockWentBack, $"The clock went back by {TimeSpan.FromTicks(-step)}"));
                moved += step;
                last = computer;
                if (!wasOff || step < 0) return Reading();
                // Set right: this much longer it was off. Once, or anybody could make a day of every minute.
                moved -= Math.Clamp(moved, 0, step);
                wasOff = false;
            }
            return Reading();
        }
    }

    private ClockReading Reading() => new(last, TimeSpan.FromTicks(moved));
}
