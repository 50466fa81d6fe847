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

    /// <summary>Large enough to lie in its file in several parts. At two thirds of its size the borders mustn't show either.</summary>
    [Fact]
    public void ALargePictureIsReadAsOne()
    {
        using var folder = new TemporaryFolder();
        const int width = 1200, height = 1812;
        using var picture = new SKBitmap(new SKImageInfo(width, height, SKImageInfo.PlatformColorType, SKAlphaType.Premul));
        using (var canvas = new SKCanvas(picture))
        using (var paint = new SKPaint { Color = SKColors.Orange, StrokeWidth = 30 })
            for (int x = -height; x < width; x += 90) canvas.DrawLine(x, 0, x + height, height, paint);
        SKData Encode(SKPixmap part) => part.Encode(new SKWebpEncoderOptions(SKWebpEncoderCompression.Lossless, 0))!;
        PictureFile.Write(folder.At("parts.webp"), picture.PeekPixels(), Encode);
        using (var whole = Encode(picture.PeekPixels())) File.WriteAllBytes(folder.At("whole.webp"), whole.ToArray());
        Assert.Null(SKBitmap.Decode(folder.At("parts.webp")));
        foreach (int wide in (int[])[width, width * 2 / 3])
        {
            using PictureFile parts = new(folder.At("parts.webp")), whole = new(folder.At("whole.webp"));
            using SKImage one = parts.Read(wide), other = whole.Read(wide);
            Assert.Equal((wide, height * wide / width), (one.Width, one.Height));
            Assert.True(one.PeekPixels().GetPixelSpan().SequenceEqual(other.PeekPixels().GetPixelSpan()), $"{wide} pixels wide it differs");
        }

        byte[] file = File.ReadAllBytes(folder.At("parts.webp"));
        foreach (int length in (int[])[0, 6, 10, file.Length / 2, file.Length - 1])
        {
            File.WriteAllBytes(folder.At("cut.webp"), file[..length]);
            Assert.Throws<InvalidDataException>(() => Sheet.Load(folder.At("cut.webp")));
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
