using Emberwild.Desktop;
using Emberwild.Engine;
using SDL;
using static SDL.SDL3;

namespace Emberwild.Benchmarks;

/// <summary>Draws worlds as the game's window does, on the graphics card if there is one, but without a display.</summary>
internal sealed unsafe class Display : IDisposable
{
    private readonly SDL_Window* window;
    private readonly Surface surface;

    public Display(int width = 1280, int height = 720)
    {
        var log = new Log();
        log.Written += static (level, text) => { if (level != LogLevel.Info) Console.Error.WriteLine(text); };
        SystemMemory.ReturnAtOnce();
        SDL_SetHint(SDL_HINT_VIDEO_DRIVER, "offscreen");
        SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO);
        CardSurface.Prepare();
        if (CardSurface.MayBeThere) window = SDL_CreateWindow("Benchmark", width, height, SDL_WindowFlags.SDL_WINDOW_OPENGL);
        if (window is not null && CardSurface.TryOpen(window, Graphics, log) is { } card)
        {
            surface = card;
            return;
        }
        if (window is not null) SDL_DestroyWindow(window);
        window = SDL_CreateWindow("Benchmark", width, height, 0);
        surface = new PixelSurface(window, Graphics, log);
    }

    public GraphicsResources Graphics { get; } = new() { Zoom = 1 };

    public void Draw(World world) => surface.Draw(world.Screen);

    public void Dispose()
    {
        surface.Dispose();
        SDL_DestroyWindow(window);
        SDL_Quit();
    }
}
