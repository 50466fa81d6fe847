using Emberwild.Engine;
using SkiaSharp;

namespace Emberwild.Engine.Tests;

public sealed class StripedFrameTests
{
    [Fact]
    public void StripesJoinWithoutASeam()
    {
        // Not a multiple of any number of cores, and a second size to make the stripes anew.
        using var frame = new StripedFrame();
        foreach (int height in new[] { 101, 67 })
        {
            var info = new SKImageInfo(60, height, SKColorType.Rgba8888, SKAlphaType.Premul);
            using SKBitmap direct = new(info), striped = new(info);
            using (var canvas = new SKCanvas(direct)) Paint(canvas, height);
            Paint(frame.Begin(60, height), height);
            frame.End(info, striped.GetPixels(), striped.RowBytes);
            Assert.Equal(direct.Pixels, striped.Pixels);
        }
    }

    private static void Paint(SKCanvas canvas, int height)
    {
        canvas.Clear(SKColors.White);
        using var paint = new SKPaint { Color = SKColors.DarkBlue };
        for (int y = 0; y < height; y += 3) canvas.DrawRect(y % 20, y, 30, 2, paint);
    }
}
