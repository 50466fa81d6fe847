/*
 * Checks screen scaling, box layout, drawing and touch on a real World without a window. Each test
 * makes its own World, puts canvases under its Root while the world is entered, and then reads
 * back positions, pixels or the touches a component heard. Layout is brought up to date with
 * EnsureLayout before positions are read, and the expected numbers rest on a screen of 1280 x 720
 * units.
 */
using System.Numerics;
using Emberwild.Engine;
using SkiaSharp;

namespace Emberwild.Engine.Tests;

public class InterfaceTests
{
    private sealed class Touched : Component, IPressable
    {
        public readonly List<string> Heard = [];
        public void PointerDown(Pointer p) => Heard.Add("down");
        public void PointerUp(Pointer p) => Heard.Add("up");
        public void PointerClick(Pointer p) => Heard.Add("click");
    }

    [Theory]
    [InlineData(1280, 720, 1280, 720, 1)]
    [InlineData(2560, 1080, 1706.6666f, 720, 1.5f)]
    [InlineData(1024, 640, 1280, 800, 0.8f)]
    public void Units_follow_the_height_and_in_narrow_windows_the_width(int w, int h, float width, float height, float scale)
    {
        using var world = new World();
        // 2560 x 1080 scales by 1080 / 720 = 1.5, which leaves 2560 / 1.5 = 1706.67 units across.
        // 1024 x 640 would scale by 0.889 and leave 1152 units, less than 1280, so the width
        // decides: 1024 / 1280 = 0.8, and 640 / 0.8 = 800 units of height.
        world.Screen.Resize(w, h);
        Assert.Equal((width, height, scale), (world.Screen.Width, world.Screen.Height, world.Screen.Scale));
    }

    [Fact]
    public void Boxes_pin_stretch_and_follow_their_content()
    {
        using var world = new World();
        using var entered = world.Enter();
        var corner = new Widget { Box = Box.Pinned(1, 0, -24, 16, 100, 40) };
        var filled = new Widget { Box = Box.Fill(10, 20, 30, 40) };
        var row = new Row { Box = Box.Pinned(0.5f, 1, 0, -10), Gap = 8, Padding = 4, Children = { new Widget { Box = Box.At(0, 0, 50, 20) }, new Widget { Box = Box.At(0, 0, 30, 30) } } };
        var canvas = new Canvas("c", DrawOrder.Overlay) { Children = { corner, filled, row } };
        world.Root.Children.Add(canvas);
        canvas.EnsureLayout();
        // Pinned to the right edge, the box ends 24 units before it: 1280 - 24 - 100 = 1156.
        Assert.Equal((1156, 16), (corner.Left, corner.Top));
        Assert.Equal((10, 20, 1240, 660), (filled.Left, filled.Top, filled.Width, filled.Height));
        // The row measures itself: 50 + 8 + 30 plus twice the padding of 4 is 96, and the highest
        // child with padding is 38. It is then centred at 640 - 48 = 592 and ends 10 above the
        // bottom: 720 - 10 - 38 = 672.
        Assert.Equal((96, 38, 592, 672), (row.Width, row.Height, row.Left, row.Top));
        row.Children.Add(new Widget { Box = Box.At(0, 0, 12, 12) });
        canvas.EnsureLayout();
        Assert.Equal(116, row.Width);
        // Children are centred across the row: 4 + (30 - 12) / 2 = 13.
        Assert.Equal(13, ((Widget)row.Children[2]).Top);
    }

    private sealed class Broken : Widget
    {
        protected override void Draw(Painter painter)
        {
            // The clip is left open on purpose: if it outlived the exception, the next canvas
            // would be cut down to one unit.
            painter.PushClip(new(0, 0, 1, 1));
            throw new InvalidOperationException("no");
        }
    }

    [Fact]
    public void A_widget_that_fails_spoils_only_its_own_canvas()
    {
        using var world = new World();
        using (world.Enter())
        {
            world.Root.Children.Add(new Canvas("bad", DrawOrder.World) { Children = { new Broken() } });
            world.Root.Children.Add(new Canvas("good", DrawOrder.Overlay) { Children = { new Fill("#FF0000") } });
        }
        using var bitmap = new SKBitmap(1280, 720);
        using var canvas = new SKCanvas(bitmap);
        using var painter = new Painter(gpu: false);
        world.Screen.Draw(painter, canvas);
        Assert.Equal((1, SKColors.Red), (world.Log.Errors, bitmap.GetPixel(900, 500)));
    }

    [Fact]
    public void A_touch_reaches_the_topmost_thing_under_it_wherever_it_was_moved()
    {
        using var world = new World();
        using var entered = world.Enter();
        Touched below = new(), above = new();
        var mover = new Widget { Box = Box.At(100, 100, 50, 50), Touchable = true, Components = { above } };
        // Added first but with the higher draw order, so the order of adding can't be what decides
        // who is touched.
        world.Root.Children.Add(new Canvas("popup", DrawOrder.Popups) { Children = { mover } });
        world.Root.Children.Add(new Canvas("hud", DrawOrder.Overlay) { Children = { new Widget { Touchable = true, Components = { below } } } });

        void Tap(float x, float y)
        {
            world.Input.PointerGoesDown(new(x, y));
            world.Input.PointerGoesUp(new(x, y));
            // Sooner, the next one would count as the second half of a double click.
            for (int frame = 0; frame < 30; frame++) world.Frame();
        }
        Tap(120, 120);
        Assert.Equal(["down", "up", "click"], above.Heard);
        mover.Position = new Vector2(300, 0);
        // Scaling is around the centre: (125, 125) moves to (425, 125), and the doubled size
        // covers 375 to 475 across and 75 to 175 down. The point (470, 80) lies inside only if
        // both changes count for touches.
        mover.Scale = new Vector2(2);
        Tap(120, 120);
        Assert.Equal(3, below.Heard.Count);
        Tap(470, 80);
        Assert.Equal(6, above.Heard.Count);
        world.Input.Enabled = false;
        Tap(470, 80);
        Assert.Equal(6, above.Heard.Count);
    }
}
