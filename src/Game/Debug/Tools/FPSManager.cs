/*
 * Measures the time between two calls of Update and writes the frame rate into the label on its
 * own node, which must be a Label.
 */
using System.Diagnostics;

namespace Emberwild.Game;

/// <summary>Keeps a label at the frame rate, smoothed and on average.</summary>
public sealed class FPSManager : Component, IUpdate
{
    private const float Weight = 0.1f;

    private long last;
    private float smoothed, sum, frames;

    /// <summary>
    /// Without this new start, the time spent disabled would count as one long frame.
    /// </summary>
    protected override void WhenEnabled() => last = Stopwatch.GetTimestamp();

    public void Update()
    {
        long now = Stopwatch.GetTimestamp();
        Count((float)Stopwatch.GetElapsedTime(last, now).TotalSeconds);
        last = now;
        ((Label)Node).Text = ToString();
    }

    /// <param name="seconds">that a frame took</param>
    public void Count(float seconds)
    {
        // Each frame moves the value a tenth of the way towards itself: from 0.020 s, a frame of
        // 0.030 s leads to 0.021.
        smoothed += (seconds - smoothed) * Weight;
        sum += smoothed;
        frames++;
    }

    public override string ToString() => string.Create(Numbers.Culture, $"{1 / smoothed:F1} (Avg {frames / sum:F1}.)");
}
