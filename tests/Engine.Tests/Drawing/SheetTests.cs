/*
 * Follows pictures from their file to the place they are drawn from. The first test changes the
 * zoom and waits until the sheet has been read in a fitting size; the second compares a picture
 * stored in parts with the same one stored whole, and cuts the file short. The last replaces the
 * card with SlowCard to catch a sheet being disposed halfway through its transfer. Larger or
 * smaller pictures arrive some time after the zoom has changed, so the tests ask repeatedly, with
 * a time limit.
 */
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
            // Stripes one pixel wide are the finest detail there is, so they vanish as soon as the
            // picture is read smaller.
            for (int x = 0; x < Size; x++)
                for (int y = 0; y < Size; y++) stripes.SetPixel(x, y, x % 2 == 0 ? SKColors.White : SKColors.Black);
            using var data = stripes.PeekPixels().Encode(new SKWebpEncoderOptions(SKWebpEncoderCompression.Lossless, 100))!;
            File.WriteAllBytes(file, data.ToArray());
        }
        var graphics = new GraphicsResources();
        // With wholeFrom at 1, a zoom of 1 needs all pixels and 0.5 only half as many each way.
        using var sheet = Sheet.Load(file, wholeFrom: 1, graphics: graphics);
        // Read in half the size, black and white have become grey.
        foreach (var (zoom, sharp) in ((float, bool)[])[(0.5f, false), (1, true), (0.25f, false)])
        {
            graphics.Zoom = zoom;
            // The last step, from 1 down to 0.25, shows that a large picture is given up again and
            // not only fetched.
            Assert.True(SpinWait.SpinUntil(() => HasStripes(sheet) == sharp, TimeSpan.FromMinutes(3)), $"Stripes at a zoom of {zoom}: {!sharp}");
        }
    }

    /// <summary>Large enough to lie in its file in several parts. At two thirds of its size the borders mustn't show either.</summary>
    [Fact]
    public void ALargePictureIsReadAsOne()
    {
        using var folder = new TemporaryFolder();
        const int width = 1200, height = 1812;
        using var picture = new SKBitmap(new SKImageInfo(width, height, SKImageInfo.PlatformColorType, SKAlphaType.Premul));
        // Slanting lines cross every possible border between parts, across or down, so a seam or a
        // shifted part changes pixels.
        using (var canvas = new SKCanvas(picture))
        using (var paint = new SKPaint { Color = SKColors.Orange, StrokeWidth = 30 })
            for (int x = -height; x < width; x += 90) canvas.DrawLine(x, 0, x + height, height, paint);
        // In lossless mode the number stands for effort and not for quality, so 0 is quick and
        // still keeps each pixel.
        SKData Encode(SKPixmap part) => part.Encode(new SKWebpEncoderOptions(SKWebpEncoderCompression.Lossless, 0))!;
        PictureFile.Write(folder.At("parts.webp"), picture.PeekPixels(), Encode);
        using (var whole = Encode(picture.PeekPixels())) File.WriteAllBytes(folder.At("whole.webp"), whole.ToArray());
        // An ordinary decoder can't read it, which proves that the file really has the form in
        // parts. Otherwise the comparison below would say nothing.
        Assert.Null(SKBitmap.Decode(folder.At("parts.webp")));
        foreach (int wide in (int[])[width, width * 2 / 3])
        {
            using PictureFile parts = new(folder.At("parts.webp")), whole = new(folder.At("whole.webp"));
            using SKImage one = parts.Read(wide), other = whole.Read(wide);
            // At 800 wide the height is 1812 * 800 / 1200 = 1208, without a remainder.
            Assert.Equal((wide, height * wide / width), (one.Width, one.Height));
            Assert.True(one.PeekPixels().GetPixelSpan().SequenceEqual(other.PeekPixels().GetPixelSpan()), $"{wide} pixels wide it differs");
        }

        byte[] file = File.ReadAllBytes(folder.At("parts.webp"));
        // From an empty file to one that lacks a single byte: each must be refused by Load itself,
        // and not only when the picture is drawn.
        foreach (int length in (int[])[0, 6, 10, file.Length / 2, file.Length - 1])
        {
            File.WriteAllBytes(folder.At("cut.webp"), file[..length]);
            Assert.Throws<InvalidDataException>(() => Sheet.Load(folder.At("cut.webp")));
        }
    }

    /// <summary>The window grows, and the player leaves the land while its larger picture is half on the card.</summary>
    [Fact]
    public void ASheetThatGoesTakesAlongWhatIsStillOnItsWayToTheCard()
    {
        using var folder = new TemporaryFolder();
        using (var picture = new SKBitmap(1000, 1000))
        using (var data = picture.PeekPixels().Encode(new SKWebpEncoderOptions(SKWebpEncoderCompression.Lossless, 0))!) File.WriteAllBytes(folder.At("land.webp"), data.ToArray());
        var card = new SlowCard();
        using var graphics = new GraphicsResources { Zoom = 0.5f };
        graphics.Attach(card);
        var sheet = Sheet.Load(folder.At("land.webp"), wholeFrom: 1, graphics: graphics);
        graphics.Prepare(sheet);
        // Calls BeginFrame again and again until the condition is met, as a running game would,
        // because the transfer moves on from frame to frame.
        void DrawUntil(float zoom, Func<bool> met) => Assert.True(SpinWait.SpinUntil(() =>
        {
            graphics.BeginFrame(zoom);
            return met();
        }, TimeSpan.FromMinutes(1)));
        // The small picture must be complete first. An unfinished texture seen after this belongs
        // to the larger one.
        DrawUntil(0.5f, () => graphics.IsReady(sheet));
        DrawUntil(1, () => card.Unfinished.Count > 0);
        sheet.Dispose();
        graphics.BeginFrame(1);
        // Dropped, not finished, and no bytes may remain counted for either size.
        Assert.Empty(card.Unfinished);
        Assert.Equal(0, graphics.Bytes);
    }

    /// <summary>Each part takes longer than a frame has time.</summary>
    private sealed class SlowCard : ICardMemory
    {
        private uint last;

        /// <summary>
        /// Holds what was reserved but neither finished nor dropped. Numbers start at 1 and aren't
        /// used twice.
        /// </summary>
        public HashSet<uint> Unfinished { get; } = [];

        public uint Reserve(int width, int height, int levels)
        {
            Unfinished.Add(++last);
            return last;
        }

        public void Write(uint texture, int level, SKPixmap pixels, int top, int rows) => Task.Delay(10).Wait();

        public SKImage Finish(uint texture, int width, int height, int levels)
        {
            Unfinished.Remove(texture);
            using var picture = new SKBitmap(width, height);
            // The bitmap can be disposed on return, since FromBitmap copies pixels that aren't
            // marked immutable.
            return SKImage.FromBitmap(picture);
        }

        /// <summary>
        /// Fails for a texture that is already finished or was dropped before, so each may be given
        /// back only once.
        /// </summary>
        public void Drop(uint texture) => Assert.True(Unfinished.Remove(texture));
    }

    private static bool HasStripes(Sheet sheet)
    {
        using var target = new SKBitmap(Size, Size);
        using var canvas = new SKCanvas(target);
        using var painter = new Painter(gpu: false);
        painter.Begin(canvas, Affine.Identity);
        // The cell is given in the units of the full picture, whatever size has been read.
        painter.Draw(sheet, new Sprite { Matrix = Affine.Identity, Cell = SKRect.Create(Size, Size), Colour = SKColors.White });
        painter.End();
        // Column 10 is white and 11 black, a difference of 255 when sharp. Blended to grey, the
        // two are nearly equal.
        return target.GetPixel(10, 10).Red - target.GetPixel(11, 10).Red > 200;
    }
}
