/*
 * Compares pictures by their pixels, drawn in software by a Player's world from the game's own
 * files. Draw shows one picture on a canvas of its own, lets frames pass, paints the screen into a
 * bitmap and takes the canvas away again, so that pictures drawn one after the other in a test
 * don't overlap. Where nothing is painted the bitmap is opaque black, which the tests read as
 * empty.
 */
using Emberwild.Engine;
using Emberwild.Rig;
using SkiaSharp;

namespace Emberwild.Engine.Tests;

public sealed class SpriteTests : IDisposable
{
    private readonly GameFiles files = GameFiles.Find();
    private readonly Player player = new(new World());

    public void Dispose() => player.Dispose();

    [Fact]
    public void Every_drawing_has_its_sprite_and_so_has_every_other_name()
    {
        var sprites = Sprites.Of(player.World);
        foreach (string folder in (string[])["kit", "icons", "battle", "items", "abilities", "pictures"])
        {
            foreach (string file in Directory.GetFiles(files.Asset("ui/" + folder)))
                if (Path.GetExtension(file) is ".svg" or ".webp") Assert.True(sprites.Find(Path.GetFileNameWithoutExtension(file)) is { Width: > 0, Height: > 0 }, file);
            string names = files.Asset($"ui/{folder}/aliases.csv");
            if (!File.Exists(names)) continue;
            // The first line is a heading. After it, column 0 is the other name and column 1 the
            // file it stands for; both must lead to the same cells.
            foreach (string[] line in File.ReadLines(names).Skip(1).Select(l => l.Split(','))) Assert.Equal(sprites.Find(Path.GetFileNameWithoutExtension(line[1]))!.Cells, sprites.Find(line[0])!.Cells);
        }
    }

    /// <summary>The picture alone.</summary>
    private SKBitmap Draw(Picture picture)
    {
        var world = player.World;
        var canvas = new Canvas("Canvas", DrawOrder.Overlay) { Children = { picture } };
        using (world.Enter()) world.Root.Children.Add(canvas);
        // Three frames are the time a picture has to get ready; one that needs longer would be
        // missing from the bitmap.
        player.Frames(3);
        world.Screen.Resize(1280, 720);
        var bitmap = new SKBitmap(1280, 720);
        using (var target = new SKCanvas(bitmap))
        using (var painter = new Painter(gpu: false)) world.Screen.Draw(painter, target);
        using (world.Enter()) canvas.Destroy();
        // Lets the destroyed canvas leave the world before the next picture comes. The caller owns
        // the returned bitmap and disposes of it.
        player.Frames(1);
        return bitmap;
    }

    [Fact]
    public void Frames_keep_their_borders_and_put_their_visible_edge_on_the_rectangle()
    {
        using var small = Draw(new Picture("Panel") { Box = Box.At(100, 100, 120, 100) });
        using var large = Draw(new Picture("Panel") { Box = Box.At(100, 100, 700, 400) });
        for (int i = 0; i < 24; i++)
        {
            // Both boxes start at x = 100, so equal x means equal distance from the edge, from 10
            // outside to 13 inside. A border that was stretched with the box would differ here.
            Assert.Equal(small.GetPixel(90 + i, 105), large.GetPixel(90 + i, 105));           // the upper left corner, shadow included
            // The boxes end at 220 x 200 and 800 x 500, so these are their last rows, walked
            // inwards from the right edge.
            Assert.Equal(small.GetPixel(219 - i, 199), large.GetPixel(799 - i, 499));         // the lower right corner
        }
        // Two pixels outside the box something is still painted, twenty outside nothing is: the
        // picture reaches beyond its rectangle.
        Assert.NotEqual(SKColors.Black, small.GetPixel(98, 150));
        Assert.Equal(SKColors.Black, small.GetPixel(80, 150));
    }

    [Fact]
    public void A_filled_picture_is_cut_off_not_squeezed_and_a_flipped_one_mirrored()
    {
        using var full = Draw(new Picture("BarFillGold") { Box = Box.At(100, 100, 200, 20) });
        using var half = Draw(new Picture("BarFillGold") { Filled = 0.5f, Box = Box.At(100, 100, 200, 20) });
        using var flipped = Draw(new Picture("BarFillGold") { Filled = 0.5f, Flipped = true, Box = Box.At(100, 100, 200, 20) });
        for (int x = 95; x < 305; x++)
        {
            // The box spans 100 to 300, so half of it ends at 200. Up to there the pixels must
            // equal those of the full bar; a squeezed bar would show its right half there too.
            Assert.Equal(x < 200 ? full.GetPixel(x, 110) : SKColors.Black, half.GetPixel(x, 110));
            // 399 - x mirrors around the middle of the box: 100 pairs with 299, so the flipped bar
            // fills from the right.
            Assert.Equal(half.GetPixel(x, 110), flipped.GetPixel(399 - x, 110));
        }
    }

    [Fact]
    public void Pictures_keep_their_proportions_and_large_ones_come_when_they_are_needed()
    {
        using var bitmap = Draw(new Picture("Banner1") { Box = Box.At(100, 100, 500, 400) });
        Assert.NotEqual(SKColors.Black, bitmap.GetPixel(350, 300));
        // This point lies inside the box, 30 below its top, and stays empty because the wide
        // banner is fitted in and not stretched.
        Assert.Equal(SKColors.Black, bitmap.GetPixel(350, 130));
        var icon = new Picture("IconRankSSS").At(100, 100, 40);
        Draw(icon).Dispose();
        // Only one size was given, so the other has to come from the picture's own proportions,
        // which are known after it was drawn.
        Assert.True(icon.Width > icon.Height * 1.2f);
        Assert.Throws<PlayException>(() => Draw(new Picture("NoSuchPicture")));
    }

    [Fact]
    public void In_a_window_the_pictures_of_items_come_with_the_first_that_shows()
    {
        // Must come before the first picture is asked for, so that the picture is fetched with the
        // resources of a window present. It still has only the three frames of Draw to appear.
        player.World.Provide(new GraphicsResources());
        using var bitmap = Draw(new Picture("RelicTrumpet") { Box = Box.At(100, 100, 100, 100) });
        Assert.NotEqual(SKColors.Black, bitmap.GetPixel(150, 150));
    }
}
