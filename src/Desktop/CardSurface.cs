using System.Diagnostics;
using System.Runtime.InteropServices;
using Emberwild.Engine;
using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Emberwild.Desktop;

/// <summary>Draws on the graphics card through OpenGL. When its context is lost, as some drivers do after sleep, all is made anew.</summary>
internal sealed unsafe class CardSurface : Surface
{
    private const long CacheBytes = 128 << 20, LetterBytes = 16 << 20, IdleMilliseconds = 10_000;
    private const int MostTries = 10, RendererName = 0x1F01;
    private static readonly TimeSpan Steady = TimeSpan.FromMinutes(1);
    private static readonly string[] CardFiles = ["/dev/dri", "/dev/nvidiactl", "/dev/mali0", "/dev/dxg"];
    private static readonly string[] Programs = ["llvmpipe", "softpipe", "swrast", "SwiftShader", "Software", "GDI Generic", "Basic Render"];

    private readonly GraphicsResources graphics;
    private readonly Log log;
    private readonly Painter painter;
    private SDL_GLContextState* context;
    private delegate* unmanaged[Cdecl]<uint> askReset;
    private GRContext? skia;
    private CardFence? fence;
    private GRBackendRenderTarget? target;
    private SKSurface? surface;
    private bool acceptProgram;
    private int tries;
    private long tried;

    private CardSurface(SDL_Window* window, GraphicsResources graphics, Log log) : base(window)
    {
        (this.graphics, this.log) = (graphics, log);
        painter = new Painter(gpu: true, graphics);
    }

    /// <summary>Linux shows graphics cards as files. Where there are none, looking for one would load 70 MB of OpenGL for good.</summary>
    public static bool MayBeThere => !OperatingSystem.IsLinux() || CardFiles.Any(Path.Exists);

    /// <summary>Before the window is opened.</summary>
    public static void Prepare()
    {
        // By itself Skia keeps the shapes of letters in 2 MB: too little for one screen with its outlines.
        SKGraphics.SetFontCacheLimit(LetterBytes);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_STENCIL_SIZE, 8);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_DEPTH_SIZE, 0);
        if (!OperatingSystem.IsMacOS()) return;
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_PROFILE_MASK, (int)SDL_GLProfile.SDL_GL_CONTEXT_PROFILE_CORE);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MAJOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MINOR_VERSION, 2);
    }

    /// <summary>
    /// Nothing if there is no context that Skia can use, or if a program does a card's work: that would be slower than
    /// Skia by itself, and hold twice the memory.
    /// </summary>
    public static CardSurface? TryOpen(SDL_Window* window, GraphicsResources graphics, Log log, bool acceptProgram = false)
    {
        var made = new CardSurface(window, graphics, log) { acceptProgram = acceptProgram };
        if (made.Open()) return made;
        made.Dispose();
        return null;
    }

    /// <summary>Between two tries to come back. After sleep a driver may need seconds, and the last picture stays meanwhile.</summary>
    public TimeSpan Pause { get; set; } = TimeSpan.FromSeconds(1);

    private static string Renderer =>
        Marshal.PtrToStringUTF8(((delegate* unmanaged[Cdecl]<int, nint>)SDL_GL_GetProcAddress("glGetString"))(RendererName)) ?? "";

    private bool Open()
    {
        context = CreateContext(tellsLoss: true);
        if (context is null) context = CreateContext(tellsLoss: false);
        if (context is null || !SDL_GL_MakeCurrent(Window, context)) return false;
        string renderer = Renderer;
        log.Info($"OpenGL is offered by {renderer}");
        if (!acceptProgram && Programs.Any(name => renderer.Contains(name, StringComparison.OrdinalIgnoreCase))) return false;
        SDL_GL_SetSwapInterval(0);
        // X11 hands out stubs for the egl functions, and calling those crashes.
        using var functions = GRGlInterface.Create(static name => name.StartsWith("egl", StringComparison.Ordinal) ? 0 : SDL_GL_GetProcAddress(name));
        skia = functions is null ? null : GRContext.CreateGl(functions);
        if (skia is null) return false;
        skia.SetResourceCacheLimit(CacheBytes);
        askReset = (delegate* unmanaged[Cdecl]<uint>)(SDL_GL_ExtensionSupported("GL_KHR_robustness") ? SDL_GL_GetProcAddress("glGetGraphicsResetStatus") : 0);
        fence = new CardFence();
        graphics.Attach(new CardMemory(skia));
        return true;
    }

    private SDL_GLContextState* CreateContext(bool tellsLoss)
    {
        if (!OperatingSystem.IsMacOS()) SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MAJOR_VERSION, tellsLoss ? 3 : 2);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_RESET_NOTIFICATION, tellsLoss ? SDL_GL_CONTEXT_RESET_LOSE_CONTEXT : SDL_GL_CONTEXT_RESET_NO_NOTIFICATION);
        return SDL_GL_CreateContext(Window);
    }

    protected override bool Draw(ScreenView screen, int width, int height)
    {
        if (skia is null && !Reopen()) return tries < MostTries;
        if (target is null || target.Width != width || target.Height != height) Fit(width, height);
        if (surface is null)
        {
            Lose();
            return true;
        }
        fence!.Wait();
        graphics.BeginFrame(screen.Scale);
        Paint(screen, painter, surface.Canvas, log);
        skia!.Flush();
        fence.Set();
        if (!SDL_GL_SwapWindow(Window) || skia.IsAbandoned || askReset is not null && askReset() != 0) Lose();
        return true;
    }

    /// <summary>Skia keeps the surfaces of everything that ever faded until its cache is full.</summary>
    protected override void Tidy()
    {
        skia?.PurgeUnusedResources(IdleMilliseconds);
        base.Tidy();
    }

    private void Fit(int width, int height)
    {
        surface?.Dispose();
        target?.Dispose();
        target = new GRBackendRenderTarget(width, height, 0, 8, new GRGlFramebufferInfo(0, SKColorType.Rgba8888.ToGlSizedFormat()));
        surface = SKSurface.Create(skia, target, GRSurfaceOrigin.BottomLeft, SKColorType.Rgba8888);
    }

    /// <summary>Gives up the context and everything in it. The next drawings look for a new one.</summary>
    public void Lose()
    {
        log.Info("The graphics card lost its context: everything on it is made anew");
        skia?.AbandonContext();
        Close();
    }

    /// <summary>All tries within a short time count together: a card that comes and goes would flicker for ever.</summary>
    private bool Reopen()
    {
        var since = Stopwatch.GetElapsedTime(tried);
        if (since > Steady) tries = 0;
        if (since < Pause || tries == MostTries) return false;
        (tries, tried) = (tries + 1, Stopwatch.GetTimestamp());
        if (Open()) return true;
        Close();
        return false;
    }

    private void Close()
    {
        graphics.Detach();
        surface?.Dispose();
        target?.Dispose();
        skia?.Dispose();
        if (context is not null) SDL_GL_DestroyContext(context);
        (surface, target, skia) = (null, null, null);
        context = null;
    }

    public override void Dispose()
    {
        painter.Dispose();
        Close();
    }
}
