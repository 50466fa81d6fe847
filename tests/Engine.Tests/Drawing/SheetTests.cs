using Emberwild.Rig;
using SkiaSharp;

namespace Emberwild.Engine.Tests;

public sealed class SheetTests
{
    private const int Size = 32;

    [Fact]
    public void WithoutACardPicturesFollowTheSizeOfTheWindow()
    {
        using var folder = new TemporaryFolder();
        string file = folder.At("stripes.webp");
        using (var stripes = new SKBitmap(Size, Size))
        {
            for (int x = 0; x < Size; x++)
                for (int y = 0; y < Size; y++) stripes.SetPixel(x, y, x % 2 == 0 ? SKColors.White : SKColors.Black);
            using var data = stripes.PeekPixels().Encode(new SKWebpEncoderOptions(SKWebpEncoderCompression.Lossless, 100))!;
            File.WriteAllBytes(file, data.ToArray());
        }
        var graphics = new GraphicsResources();
        using var sheet = Sheet.Load(file, wholeFrom: 1, graphics: graphics);
        // Read in half the size, black and white have become grey.
        foreach (var (zoom, sharp) in ((float, bool)[])[(0.5f, false), (1, true), (0.25f, false)])
        {
            graphics.Zoom = zoom;
            Assert.True(SpinWait.SpinUntil(() => HasStripes(sheet) == sharp, TimeSpan.FromSeconds(10)), $"Stripes at a zoom of {zoom}: {!sharp}");
        }
    }

    private static bool HasStripes(Sheet sheet)
    {
        using var target = new SKBitmap(Size, Size);
        using var canvas = new SKCanvas(target);
        using var painter = new Painter(gpu: false);
        painter.Begin(canvas, Affine.Identity);
        painter.Draw(sheet, new Sprite { Matrix = Affine.Identity, Cell = SKRect.Create(Size, Size), Colour = SKColors.White });
        painter.End();
        return target.GetPixel(10, 10).Red - target.GetPixel(11, 10).Red > 200;
    }
}
