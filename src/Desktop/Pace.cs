namespace Emberwild.Desktop;

/// <summary>
/// Says when frames and drawings are due. Frames follow each other at equal distances from the start, so rounding never
/// adds up; a drawing belongs to every frame or to every second one. Times are ticks of a clock with this frequency.
/// </summary>
internal sealed class Pace(long frequency, long now)
{
    private const int FramesPerSecond = 60;

    private long start = now, frames, drawn = -1;

    public int FramesPerDrawing { get; set; } = 1;

    /// <summary>How many frames must run now. What is beyond the most is dropped: the game falls behind instead of choking.</summary>
    public int TakeFrames(long now, int most)
    {
        long due = (now - start) * FramesPerSecond / frequency - frames;
        if (due <= 0) return 0;
        if (due > most)
        {
            start += (due - most) * frequency / FramesPerSecond;
            due = most;
        }
        frames += due;
        return (int)due;
    }

    /// <summary>Whether the frames since the last drawing ask for another one.</summary>
    public bool TakeDrawing()
    {
        long wanted = frames / FramesPerDrawing;
        if (wanted == drawn) return false;
        drawn = wanted;
        return true;
    }

    /// <summary>Nanoseconds until the next frame that will be drawn.</summary>
    public long Wait(long now)
    {
        long next = (frames / FramesPerDrawing + 1) * FramesPerDrawing;
        long at = start + (next * frequency + FramesPerSecond - 1) / FramesPerSecond;
        return Math.Max(0, (long)((at - now) * (1e9 / frequency)));
    }
}
