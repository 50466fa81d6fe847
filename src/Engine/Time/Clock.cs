namespace Emberwild.Engine;

/// <summary>Counts ticks of 1/300 s: a frame has five, a physics step six, so nothing drifts. The speed of the game is a matter of its rules.</summary>
public sealed class Clock
{
    public const float FrameSeconds = 1 / 60f;
    public const float StepSeconds = 0.02f;
    private const int TicksPerSecond = 300, TicksPerFrame = 5, TicksPerStep = 6;

    private long steps;

    public long Frame { get; private set; }

    /// <summary>Seconds of a frame. All are equal, so there is nothing to smooth.</summary>
    public float Delta => FrameSeconds;

    public double Now => Frame * TicksPerFrame / (double)TicksPerSecond;
    public float Time => (float)Now;

    /// <summary>Goes on by one frame and returns how many physics steps fall into it.</summary>
    internal int NextFrame()
    {
        Frame++;
        int due = (int)(Frame * TicksPerFrame / TicksPerStep - steps);
        steps += due;
        return due;
    }
}
