using Emberwild.Engine;
using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Emberwild.Desktop.Tests;

public unsafe class CardSurfaceTests
{
    private sealed class Patch(Sheet sheet) : Widget("Patch")
    {
        protected override void Draw(Painter painter) =>
            painter.Draw(sheet, new Sprite { Matrix = Affine.Zoom(100, 100), Cell = SKRect.Create(4, 4), Colour = SKColors.White });
    }

    [Fact]
    public void ALostContextIsMadeAnewWithThePicturesOnIt()
    {
        SDL_SetHint(SDL_HINT_VIDEO_DRIVER, "offscreen");
        if (!SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO)) Assert.Skip($"Wants OpenGL without a display (package libegl1): {SDL_GetError()}");
        CardSurface.Prepare();
        var window = SDL_CreateWindow("Test", 320, 180, SDL_WindowFlags.SDL_WINDOW_OPENGL);
        if (window is null) Assert.Skip($"Wants OpenGL without a display (package libegl1): {SDL_GetError()}");

        using var picture = SKSurface.Create(new SKImageInfo(4, 4));
        picture.Canvas.Clear(SKColors.Red);
        using var sheet = new Sheet(picture.Snapshot());
        using var world = new World();
        var patch = new Patch(sheet);
        world.Root.Children.Add(new Canvas("All", DrawOrder.World) { Children = { patch } });
        using var surface = CardSurface.TryOpen(window, new GraphicsResources(), world.Log, acceptProgram: true)!;

        for (int round = 0; round < 3; round++)
        {
            patch.Active = true;
            for (int i = 0; i < 3; i++) Assert.True(surface.Draw(world.Screen));
            Assert.Equal(0xFF0000FF, Pixel());
            patch.Active = false;
            Assert.True(surface.Remake());
            Assert.True(surface.Draw(world.Screen));
            Assert.Equal(0xFF000000, Pixel());
        }
    }

    private static uint Pixel()
    {
        uint colour;
        ((delegate* unmanaged[Cdecl]<int, int, int, int, int, int, uint*, void>)SDL_GL_GetProcAddress("glReadPixels"))(20, 160, 1, 1, 0x1908, 0x1401, &colour);
        return colour;
    }
}
