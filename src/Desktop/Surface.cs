using Emberwild.Engine;
using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Emberwild.Desktop;

/// <summary>What the game is drawn on inside its window.</summary>
internal abstract unsafe class Surface(SDL_Window* window) : IDisposable
{
    private const int DrawingsBetweenTidying = 3600;

    private int drawings;

    protected SDL_Window* Window => window;

    /// <summary>Draws the screen as it is now and shows it. False: this surface is gone for good.</summary>
    public bool Draw(ScreenView screen)
    {
        int width, height;
        if (!SDL_GetWindowSizeInPixels(window, &width, &height) || width <= 0 || height <= 0) return true;
        screen.Resize(width, height);
        if (++drawings % DrawingsBetweenTidying == 0) Tidy();
        return Draw(screen, width, height);
    }

    protected abstract bool Draw(ScreenView screen, int width, int height);

    /// <summary>Once a minute what is free goes back to the system. That takes some milliseconds.</summary>
    protected virtual void Tidy() => SystemMemory.ReturnFree();

    /// <summary>A failing drawing must not stop the next one.</summary>
    protected static void Paint(ScreenView screen, Painter painter, SKCanvas canvas, Log log)
    {
        try { screen.Draw(painter, canvas); }
        catch (Exception e)
        {
            log.Error("Drawing failed", e);
            painter.End();
        }
    }

    public abstract void Dispose();
}
