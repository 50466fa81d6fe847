using System.Diagnostics;
using Emberwild.Engine;

namespace Emberwild.Desktop;

/// <summary>Notes for the log how quickly the game started, and from time to time how evenly it is drawn and what it holds.</summary>
internal sealed class PlayReport(GraphicsResources graphics, Log log, DateTimeOffset since)
{
    private const int PicturesInReport = 36_000;
    private static readonly TimeSpan Late = TimeSpan.FromMilliseconds(33.4);

    private long last, pictures, late;
    private TimeSpan longest;
    private bool begun;

    public void PictureShown(int framesPerDrawing)
    {
        long now = Stopwatch.GetTimestamp();
        pictures++;
        if (!begun)
        {
            begun = true;
            log.Info($"First picture after {(TimeProvider.System.GetUtcNow() - since).TotalMilliseconds:F0} ms");
        }
        else if (last != 0)
        {
            var gap = Stopwatch.GetElapsedTime(last, now);
            if (gap > Late * framesPerDrawing) late++;
            if (gap > longest) longest = gap;
        }
        last = now;
        if (pictures >= PicturesInReport) Write();
    }

    /// <summary>The next picture isn't late, however long it takes to come.</summary>
    public void Unseen() => last = 0;

    public void Write()
    {
        log.Info($"{pictures} pictures, {late} of them late, the latest after {longest.TotalMilliseconds:F0} ms; "
            + $"{Environment.WorkingSet >> 20} MB, {GC.GetTotalMemory(false) >> 20} MB of them objects; pictures for {graphics.Bytes >> 20} MB on the card");
        (pictures, late, longest) = (0, 0, default);
    }
}
