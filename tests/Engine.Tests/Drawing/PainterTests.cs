/*
 * Holds the two ways in which Painter draws sprites, as images and as vertices, to the same
 * colours. Each case draws on a grey field from a small sheet of two cells, and one pixel in the
 * middle of the cell is compared with a colour worked out by hand. Both ways draw into a bitmap in
 * memory, so no graphics card is needed. A last test sends thousands of sprites in a single call
 * and looks at each pixel.
 */
using Emberwild.Engine;
using SkiaSharp;

namespace Emberwild.Engine.Tests;

public sealed class PainterTests
{
    // Two cells of 8 x 8: red and half clear blue, with clear pixels between them.
    private static Sheet TwoCells()
    {
        using var surface = SKSurface.Create(new SKImageInfo(32, 16, SKImageInfo.PlatformColorType, SKAlphaType.Premul));
        using var paint = new SKPaint { Color = new SKColor(200, 0, 0) };
        surface.Canvas.DrawRect(4, 4, 8, 8, paint);
        paint.Color = new SKColor(0, 0, 200, 128);
        surface.Canvas.DrawRect(20, 4, 8, 8, paint);
        return new Sheet(surface.Snapshot());
    }

    /// <summary>
    /// The cells lie 8 pixels apart with a clear border around them, so a neighbour's colour can't
    /// mix in at the edges when a cell is enlarged.
    /// </summary>
    private static readonly SKRect Red = SKRect.Create(4, 4, 8, 8), Blue = SKRect.Create(20, 4, 8, 8);

    /// <summary>
    /// White leaves the colours of the picture as they are, and the clear default tint adds
    /// nothing. A case thus names only what it is about.
    /// </summary>
    private static Sprite At(float x, float y, SKRect cell, SKColor? colour = null, SKColor tint = default) =>
        new() { Matrix = Affine.Move(x, y), Cell = cell, Colour = colour ?? SKColors.White, Tint = tint };

    /// <summary>What is drawn on a grey field of 40 x 20 units, two pixels each, and the colour in the middle of the cell at (10, 6).</summary>
    public static TheoryData<string, Action<Painter, Sheet>, string> Cases => new()
    {
        { "as it is", (p, s) => p.Draw(s, At(6, 2, Red)), "C80000" },
        { "half clear", (p, s) => p.Draw(s, At(6, 2, Blue)), "323296" },
        { "faded by its colour", (p, s) => p.Draw(s, At(6, 2, Red, SKColors.White.WithAlpha(128))), "963232" },
        { "faded from outside, twice", (p, s) => { p.Push(Affine.Identity, 0.5f); p.Push(Affine.Move(6, 2), 0.5f); p.Draw(s, At(0, 0, Red)); }, "7D4B4B" },
        { "coloured", (p, s) => p.Draw(s, At(6, 2, Red, new SKColor(128, 255, 255))), "640000" },
        { "coloured and large", (p, s) => { p.Push(Affine.Of(-5, -5, 0, 4, 4)); p.Draw(s, At(0, 0, Blue, new SKColor(255, 255, 128))); }, "323264" },
        { "tinted half", (p, s) => p.Draw(s, At(6, 2, Red, tint: SKColors.White.WithAlpha(128))), "E48080" },
        { "tinted and faded", (p, s) => p.Draw(s, At(6, 2, Red, SKColors.White.WithAlpha(128), SKColors.White)), "B2B2B2" },
        { "tinted and coloured", (p, s) => p.Draw(s, At(6, 2, Red, new SKColor(255, 128, 0), SKColors.White)), "FF8000" },
        { "glowing", (p, s) => p.Draw(s, At(6, 2, Red), glow: true), "FF6464" },
        { "glow below a plain one", (p, s) => { p.Draw(s, At(6, 2, Red), glow: true); p.Draw(s, At(6, 2, Red)); }, "C80000" },
        { "outside the clip", (p, s) => { p.PushClip(SKRect.Create(20, 0, 20, 20)); p.Draw(s, At(6, 2, Red)); p.PopClip(); }, "646464" },
        { "after the clip", (p, s) => { p.PushClip(SKRect.Create(20, 0, 20, 20)); p.PopClip(); p.Draw(s, At(6, 2, Red)); }, "C80000" },
        { "turned and stretched", (p, s) => { p.Push(Affine.Of(10, 6, 90, 2, 0.5f)); p.Draw(s, At(-4, -4, Red)); }, "C80000" },
        { "two in one layer", (p, s) => { p.PushLayer(SKRect.Create(40, 20), 0.5f); p.Draw(s, [At(6, 2, Red), At(6, 2, Red)]); p.PopLayer(); }, "963232" },
        { "under a shape", (p, s) => { p.Push(Affine.Move(6, 2)); p.Draw(s, At(0, 0, Red)); Square(p, SKColors.Lime); }, "00FF00" },
        { "over a shape", (p, s) => { p.Push(Affine.Move(6, 2)); Square(p, SKColors.Lime); p.Draw(s, At(0, 0, Red)); }, "C80000" },
    };

    /// <summary>
    /// Drawn in the units pushed last: after a move by (6, 2) it covers the same place as a sprite
    /// at (0, 0). The order between sprites and such shapes has to hold, whichever comes first.
    /// </summary>
    private static void Square(Painter painter, SKColor colour)
    {
        using var paint = new SKPaint { Color = colour };
        painter.Canvas().DrawRect(0, 0, 8, 8, paint);
    }

    [Theory]
    [MemberData(nameof(Cases))]
    public void BothWaysOfDrawingGiveTheSameColours(string what, Action<Painter, Sheet> draw, string expected)
    {
        foreach (bool gpu in new[] { false, true })
        {
            using var sheet = TwoCells();
            using var target = new SKBitmap(new SKImageInfo(100, 60, SKColorType.Rgba8888, SKAlphaType.Premul));
            using var canvas = new SKCanvas(target);
            canvas.Clear(new SKColor(100, 100, 100));
            canvas.Translate(10, 10);       // a canvas may already be moved, like a stripe of a picture
            // A fresh painter for each pass, since many cases push without popping.
            using var painter = new Painter(gpu);
            painter.Begin(canvas, Affine.Zoom(2, 2));
            draw(painter, sheet);
            painter.End();

            // Worked out over a grey of 100. Half clear blue gives 200 / 2 + 100 / 2 = 150, or 96
            // in hex. Fading twice by half leaves a quarter: 200 / 4 + 75 = 125, or 7D. A glow
            // adds, so red stops at 255. The layer fades its two sprites as one, giving 150; faded
            // singly they would reach 175. A full tint replaces the picture's colour before the
            // sprite's own colour multiplies it.
            var want = SKColor.Parse(expected);
            // The canvas is moved by 10, and (10, 6) lies at twice that in pixels, so this is (30,
            // 22).
            var got = target.GetPixel(10 + 20, 10 + 12);
            // The largest difference in one channel; up to 2 is allowed, as the two ways may round
            // differently.
            int off = Math.Max(Math.Abs(got.Red - want.Red), Math.Max(Math.Abs(got.Green - want.Green), Math.Abs(got.Blue - want.Blue)));
            Assert.True(off <= 2, $"{what}, {(gpu ? "vertices" : "images")}: {got} instead of {want}");
            // The field ends at (90, 50), so this pixel beyond it must keep its grey.
            Assert.Equal(new SKColor(100, 100, 100), target.GetPixel(95, 55));
        }
    }

    [Fact]
    public void MoreSpritesThanOneCallTakesAllArrive()
    {
        using var sheet = TwoCells();
        using var target = new SKBitmap(new SKImageInfo(100, 100, SKColorType.Rgba8888, SKAlphaType.Premul));
        using var canvas = new SKCanvas(target);
        using var painter = new Painter(gpu: true);
        var sprites = new Sprite[10_000];
        // One sprite for each pixel: number 4321 goes to column 21, row 43. The cell is a single
        // pixel from inside the red one, away from its clear border.
        for (int i = 0; i < sprites.Length; i++) sprites[i] = At(i % 100, i / 100, SKRect.Create(5, 5, 1, 1));
        painter.Begin(canvas, Affine.Identity);
        painter.Draw(sheet, sprites);
        painter.End();
        // Compared without tolerance, so a sprite that is lost or shifted shows up as a pixel of
        // another colour.
        Assert.All(target.Pixels, p => Assert.Equal(new SKColor(200, 0, 0), p));
    }
}
