using SkiaSharp;

namespace Emberwild.Engine;

/// <summary>
/// Draws a frame without a graphics card, on all cores: the picture is recorded first and then drawn in horizontal
/// stripes, each by a thread of its own. For a <see cref="Painter"/> made with gpu = false.
/// </summary>
public sealed class StripedFrame : IDisposable
{
    private readonly SKPictureRecorder recorder = new();
    private readonly SKSurface?[] stripes = new SKSurface?[Math.Clamp(Environment.ProcessorCount, 1, 16)];
    private (SKImageInfo Info, nint Pixels, int RowBytes) target;

    public SKCanvas Begin(int width, int height) => recorder.BeginRecording(SKRect.Create(width, height));

    /// <summary>Draws what was recorded into these pixels.</summary>
    public void End(SKImageInfo info, nint pixels, int rowBytes)
    {
        using var picture = recorder.EndRecording();
        int high = (info.Height + stripes.Length - 1) / stripes.Length;
        if (target != (info, pixels, rowBytes)) Aim(info, pixels, rowBytes, high);
        Parallel.For(0, stripes.Length, i =>
        {
            if (stripes[i] is not { } stripe) return;
            stripe.Canvas.Save();
            stripe.Canvas.Translate(0, -i * high);
            stripe.Canvas.DrawPicture(picture);
            stripe.Canvas.Restore();
        });
    }

    private void Aim(SKImageInfo info, nint pixels, int rowBytes, int high)
    {
        target = (info, pixels, rowBytes);
        for (int i = 0; i < stripes.Length; i++)
        {
            stripes[i]?.Dispose();
            int top = i * high;
            stripes[i] = top >= info.Height ? null : SKSurface.Create(info.WithSize(info.Width, Math.Min(high, info.Height - top)), pixels + top * rowBytes, rowBytes);
        }
    }

    public void Dispose()
    {
        recorder.Dispose();
        foreach (var stripe in stripes) stripe?.Dispose();
    }
}
