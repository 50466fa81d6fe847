using Emberwild.Engine;
using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Emberwild.Desktop;

/// <summary>Draws on all cores of the processor, where there is no usable graphics card.</summary>
internal sealed unsafe class PixelSurface : Surface
{
    private readonly GraphicsResources graphics;
    private readonly Log log;
    private readonly Painter painter = new(gpu: false);
    private readonly StripedFrame frame = new();

    public PixelSurface(SDL_Window* window, GraphicsResources graphics, Log log) : base(window)
    {
        (this.graphics, this.log) = (graphics, log);
        // Otherwise the finished picture goes through OpenGL, which some program then does in place of a card.
        SDL_SetHint(SDL_HINT_FRAMEBUFFER_ACCELERATION, "0"u8);
    }

    protected override bool Draw(ScreenView screen, int width, int height)
    {
        var pixels = SDL_GetWindowSurface(Window);
        if (pixels is null)
        {
            log.Warn($"The window can't be drawn: {SDL_GetError()}");
            return true;
        }
        graphics.BeginFrame(screen.Scale);
        var info = new SKImageInfo(pixels->w, pixels->h, SKColorType.Bgra8888, SKAlphaType.Premul);
        Paint(screen, painter, frame.Begin(info.Width, info.Height), log);
        frame.End(info, pixels->pixels, pixels->pitch);
        SDL_UpdateWindowSurface(Window);
        return true;
    }

    public override void Dispose()
    {
        painter.Dispose();
        frame.Dispose();
    }
}
