using SkiaSharp;

namespace Emberwild.Engine;

/// <summary>
/// Draws a frame without a graphics card, on all cores: the picture is recorded first and then drawn in horizontal
/// stripes, which threads take one by one. For a <see cref="Painter"/> made with gpu = false.
/// </summary>
public sealed class StripedFrame : IDisposable
{
    private static readonly int Threads = Math.Clamp(Environment.ProcessorCount, 1, 16);

    private readonly SKPictureRecorder recorder = new();
    // More than threads, since some have more to show than others.
    private readonly SKSurface?[] stripes = new SKSurface?[Threads * 2];
    private readonly SemaphoreSlim work = new(0);
    private readonly ManualResetEventSlim finished = new();
    private (SKImageInfo Info, nint Pixels, int RowBytes) target;
    private SKPicture? picture;
    private int high, next, left;
    private bool disposed;

    public StripedFrame()
    {
        for (int i = 1; i < Threads; i++) new Thread(Help) { Name = "Stripes", IsBackground = true }.Start();
    }

    public SKCanvas Begin(int width, int height) => recorder.BeginRecording(SKRect.Create(width, height));

    /// <summary>Draws what was recorded into these pixels.</summary>
    public void End(SKImageInfo info, nint pixels, int rowBytes)
    {
        if (target != (info, pixels, rowBytes)) Aim(info, pixels, rowBytes);
        picture = recorder.EndRecording();
        finished.Reset();
        left = stripes.Length;
        // A thread that is late from the last frame may begin at once.
        Volatile.Write(ref next, 0);
        if (Threads > 1) work.Release(Threads - 1);
        DrawStripes();
        finished.Wait();
        picture.Dispose();
    }

    private void Help()
    {
        while (true)
        {
            work.Wait();
            if (disposed) return;
            DrawStripes();
        }
    }

    private void DrawStripes()
    {
        for (int i; (i = Interlocked.Increment(ref next) - 1) < stripes.Length;)
        {
            if (stripes[i] is { } stripe)
            {
                stripe.Canvas.Save();
                stripe.Canvas.Translate(0, -i * high);
                stripe.Canvas.DrawPicture(picture);
                stripe.Canvas.Restore();
            }
            if (Interlocked.Decrement(ref left) == 0) finished.Set();
        }
    }

    private void Aim(SKImageInfo info, nint pixels, int rowBytes)
    {
        target = (info, pixels, rowBytes);
        high = (info.Height + stripes.Length - 1) / stripes.Length;
        for (int i = 0; i < stripes.Length; i++)
        {
            stripes[i]?.Dispose();
            int top = i * high;
            stripes[i] = top >= info.Height
                ? null
                : SKSurface.Create(info.WithSize(info.Width, Math.Min(high, info.Height - top)), pixels + top * rowBytes, rowBytes);
        }
    }

    public void Dispose()
    {
        disposed = true;
        work.Release(Threads);
        recorder.Dispose();
        foreach (var stripe in stripes) stripe?.Dispose();
    }
}
