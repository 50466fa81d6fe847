using Emberwild.Desktop;
using Emberwild.Engine;
using SDL;
using static SDL.SDL3;

namespace Emberwild.Benchmarks;

/// <summary>Draws worlds through OpenGL as the game's window does, without a display.</summary>
internal sealed unsafe class Card : IDisposable
{
    private readonly SDL_Window* window;
    private readonly CardSurface surface;

    public Card(int width = 1280, int height = 720)
    {
        var log = new Log();
        log.Written += static (level, text) => { if (level != LogLevel.Info) Console.Error.WriteLine(text); };
        NativeMemory.ReturnAtOnce(256 << 10);
        SDL_SetHint(SDL_HINT_VIDEO_DRIVER, "offscreen");
        SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO);
        CardSurface.Prepare();
        window = SDL_CreateWindow("Benchmark", width, height, SDL_WindowFlags.SDL_WINDOW_OPENGL);
        if (window is null) throw new InvalidOperationException($"OpenGL is missing, on Linux the package libegl1: {SDL_GetError()}");
        surface = CardSurface.TryOpen(window, Graphics, log) ?? throw new InvalidOperationException("Skia can't use this OpenGL.");
    }

    public GraphicsResources Graphics { get; } = new() { Zoom = 1 };

    /// <summary>The processor does its work, and the program's memory is the card's.</summary>
    public bool IsProgram => surface.Renderer.Contains("llvmpipe", StringComparison.Ordinal) || surface.Renderer.Contains("softpipe", StringComparison.Ordinal);

    /// <summary>What lies on it.</summary>
    public long Bytes => Graphics.Bytes + surface.CachedBytes;

    public void Draw(World world) => surface.Draw(world.Screen);

    public void Dispose()
    {
        surface.Dispose();
        SDL_DestroyWindow(window);
        SDL_Quit();
    }
}
