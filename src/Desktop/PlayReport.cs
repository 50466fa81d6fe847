using System.Diagnostics;
using Emberwild.Engine;

namespace Emberwild.Desktop;

/// <summary>Notes for the log how quickly the game started and how evenly it was drawn.</summary>
internal sealed class PlayReport(Log log)
{
    private static readonly TimeSpan Late = TimeSpan.FromMilliseconds(33.4);

    private long last, pictures, late;
    private TimeSpan longest;

    public void PictureShown(int framesPerDrawing)
    {
        long now = Stopwatch.GetTimestamp();
        if (pictures++ == 0)
        {
            using var process = Process.GetCurrentProcess();
            log.Info($"First picture after {(TimeProvider.System.GetUtcNow() - process.StartTime.ToUniversalTime()).TotalMilliseconds:F0} ms");
        }
        else if (last != 0)
        {
            var gap = Stopwatch.GetElapsedTime(last, now);
            if (gap > Late * framesPerDrawing) late++;
            if (gap > longest) longest = gap;
        }
        last = now;
    }

    /// <summary>The next picture isn't late, however long it takes to come.</summary>
    public void Unseen() => last = 0;

    public void End() => log.Info($"{pictures} pictures, {late} of them late, the latest after {longest.TotalMilliseconds:F0} ms");
}
