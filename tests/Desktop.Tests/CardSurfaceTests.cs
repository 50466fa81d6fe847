using Emberwild.Backend;
using Emberwild.Engine;
using Emberwild.Game;
using Emberwild.Rig;
using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Emberwild.Desktop.Tests;

public sealed unsafe class CardSurfaceTests : IDisposable
{
    private sealed class Patch(Sheet sheet) : Widget("Patch"), IWritable
    {
        public void Write(string written) { }
        public void Compose(string unfinished, int caret) { }
        public void FocusLost() { }
        public void Press(Key key, bool shift, bool control) { }

        protected override void Draw(Painter painter) =>
            painter.Draw(sheet, new Sprite { Matrix = Affine.Zoom(100, 100), Cell = SKRect.Create(4, 4), Colour = SKColors.White });
    }

    /// <summary>Red where the tests look.</summary>
    private readonly SKImage picture;
    private readonly World world = new();
    private readonly Patch patch;

    public CardSurfaceTests()
    {
        SDL_SetHint(SDL_HINT_VIDEO_DRIVER, "offscreen");
        if (!SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO)) Assert.Skip($"Wants OpenGL without a display (package libegl1): {SDL_GetError()}");
        using var red = SKSurface.Create(new SKImageInfo(4, 4));
        red.Canvas.Clear(SKColors.Red);
        picture = red.Snapshot();
        patch = new Patch(new Sheet(picture));
        world.Root.Children.Add(new Canvas("All", DrawOrder.World) { Children = { patch } });
    }

    public void Dispose()
    {
        world.Dispose();
        picture.Dispose();
    }

    private CardSurface Open(GraphicsResources? graphics = null, int width = 320, int height = 180)
    {
        CardSurface.Prepare();
        var window = SDL_CreateWindow("Test", width, height, SDL_WindowFlags.SDL_WINDOW_OPENGL);
        if (window is null) Assert.Skip($"Wants OpenGL without a display (package libegl1): {SDL_GetError()}");
        var surface = CardSurface.TryOpen(window, graphics ?? new GraphicsResources(), world.Log, acceptProgram: true)!;
        surface.Pause = default;
        return surface;
    }

    [Fact]
    public void ALostContextIsMadeAnewWithThePicturesOnIt()
    {
        using var surface = Open();
        for (int round = 0; round < 3; round++)
        {
            patch.Active = true;
            for (int i = 0; i < 3; i++) Assert.True(surface.Draw(world.Screen));
            Assert.Equal(0xFF0000FF, Pixel());
            patch.Active = false;
            surface.Lose();
            Assert.True(surface.Draw(world.Screen));
            Assert.Equal(0xFF000000, Pixel());
        }
    }

    [Fact]
    public void ADriverMayRefuseForAWhileButNotForEver()
    {
        using var surface = Open();
        surface.Lose();
        using (new Refusal()) for (int i = 0; i < 5; i++) Assert.True(surface.Draw(world.Screen));
        Assert.True(SDL_GL_GetCurrentContext() is null);
        for (int i = 0; i < 3; i++) Assert.True(surface.Draw(world.Screen));
        Assert.Equal(0xFF0000FF, Pixel());

        int drawn = 0;
        for (surface.Lose(); drawn < 100 && surface.Draw(world.Screen); drawn++) surface.Lose();
        Assert.InRange(drawn, 1, 10);
    }

    [Fact]
    public void TheWindowThatFollowsOnALostCardListensToWhoeverWrites()
    {
        using var window = new GameWindow(new Preferences(), (1024, 640), new GraphicsResources(), world.Log, acceptProgram: true);
        var input = new WindowInput(world, window);
        world.Input.Focus = patch;
        input.Update();
        Assert.True(SDL_TextInputActive(window.Handle));
        bool replaced = false;
        window.Replaced += () => replaced = true;
        using (new Refusal())
        {
            SDL_GL_MakeCurrent(window.Handle, null);
            Desk.Until(() =>
            {
                window.Draw(world.Screen);
                return replaced;
            }, "another window");
        }
        input.Update();
        Assert.True(SDL_TextInputActive(window.Handle));
    }

    /// <summary>A card translates its programs at their first use, and the player would wait for each.</summary>
    [Fact]
    public void WhatScreensAreDrawnWithIsReadyBeforeTheyOpen()
    {
        var graphics = new GraphicsResources { Zoom = 1, InHurry = true };
        using var surface = Open(graphics, 1280, 720);
        using var backend = LocalBackend.InMemory();
        NewGame.SignIn(backend);
        using var player = NewGame.Start(backend, NewGame.KnownComputer(), fill: game =>
        {
            game.Provide(graphics);
            GameStart.Fill(game);
        });
        player.FrameEnded = () => { if (player.World.Clock.Frame % 3 == 0) Assert.True(surface.Draw(player.World.Screen)); };
        player.AwaitBattle();
        player.Until(() => player.World.Root.FindBelow(nameof(FirstStrokes)) is null, "the end of the first strokes");
        player.Seconds(1);
        int ready = Programs();
        using var entered = player.World.Enter();
        foreach (var feature in Features.All.Where(static one => one.Leads))
        {
            feature.Open();
            player.Seconds(1);
            UIManager.CloseAll();
            player.Seconds(0.5f);
            Assert.True(Programs() == ready, $"{feature.Screen!.Name} wants {Programs() - ready} more than {ready}");
        }
    }

    private static int Programs()
    {
        var isProgram = (delegate* unmanaged[Cdecl]<uint, byte>)SDL_GL_GetProcAddress("glIsProgram");
        int count = 0;
        for (uint name = 1; name < 3000; name++) count += isProgram(name);
        return count;
    }

    /// <summary>Asks for an OpenGL that no driver has.</summary>
    private sealed class Refusal : IDisposable
    {
        private readonly int version, profile;

        public Refusal()
        {
            version = Change(SDL_GLAttr.SDL_GL_CONTEXT_MINOR_VERSION, 99);
            profile = Change(SDL_GLAttr.SDL_GL_CONTEXT_PROFILE_MASK, (int)SDL_GLProfile.SDL_GL_CONTEXT_PROFILE_CORE);
        }

        private static int Change(SDL_GLAttr what, int value)
        {
            int before;
            SDL_GL_GetAttribute(what, &before);
            SDL_GL_SetAttribute(what, value);
            return before;
        }

        public void Dispose()
        {
            Change(SDL_GLAttr.SDL_GL_CONTEXT_MINOR_VERSION, version);
            Change(SDL_GLAttr.SDL_GL_CONTEXT_PROFILE_MASK, profile);
        }
    }

    private static uint Pixel()
    {
        uint colour;
        ((delegate* unmanaged[Cdecl]<int, int, int, int, int, int, uint*, void>)SDL_GL_GetProcAddress("glReadPixels"))(20, 160, 1, 1, 0x1908, 0x1401, &colour);
        return colour;
    }
}
