using System.Globalization;
using Emberwild.Engine;
using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Emberwild.Desktop;

/// <summary>The window: where it stands, whether it can be seen, and what is drawn in it.</summary>
internal sealed unsafe class GameWindow : IDisposable
{
    private const int LeastWidth = 1024, LeastHeight = 640;
    private const string PlaceKey = "Window", DensityKey = "WindowDensity";
    private const SDL_WindowFlags Unseen = SDL_WindowFlags.SDL_WINDOW_MINIMIZED | SDL_WindowFlags.SDL_WINDOW_HIDDEN | SDL_WindowFlags.SDL_WINDOW_OCCLUDED;
    private const SDL_WindowFlags Special = Unseen | SDL_WindowFlags.SDL_WINDOW_MAXIMIZED | SDL_WindowFlags.SDL_WINDOW_FULLSCREEN;

    private readonly GraphicsResources graphics;
    private readonly Log log;
    private SDL_Window* window;
    private Surface surface;
    private SDL_Rect place;

    /// <param name="acceptProgram">in place of a graphics card</param>
    /// <exception cref="StartException">There is no display.</exception>
    public GameWindow(Preferences preferences, (int Width, int Height)? size, GraphicsResources graphics, Log log, bool acceptProgram = false)
    {
        (this.graphics, this.log) = (graphics, log);
        var words = preferences.GetText(PlaceKey).Split(' ');
        place = Fit(Remembered(words));
        if (size is { } wanted)
        {
            place = Fit(place with { w = wanted.Width, h = wanted.Height });
            (place.w, place.h) = wanted;
        }
        var state = words is [.., "full"] ? SDL_WindowFlags.SDL_WINDOW_FULLSCREEN : words is [.., "maximised"] ? SDL_WindowFlags.SDL_WINDOW_MAXIMIZED : 0;
        surface = Open(size is null ? state : 0, acceptProgram);
    }

    /// <summary>Another one has taken its place, since the graphics card is gone. What was told to the first one, it doesn't know.</summary>
    public event Action? Replaced;

    public SDL_Window* Handle => window;

    /// <summary>As Windows knows it.</summary>
    public nint WindowsHandle => SDL_GetPointerProperty(SDL_GetWindowProperties(window), SDL_PROP_WINDOW_WIN32_HWND_POINTER, 0);

    private SDL_WindowFlags Flags => SDL_GetWindowFlags(window);
    public bool Visible => (Flags & Unseen) == 0;

    /// <summary>Mouse places times this are pixels.</summary>
    public float Density => SDL_GetWindowPixelDensity(window);

    /// <summary>How large it will probably be. Known before there is a window, so that pictures are read in the right size.</summary>
    public static float ExpectedZoom(Preferences preferences, (int Width, int Height)? size)
    {
        if (size is null && Remembered(preferences.GetText(PlaceKey).Split(' ')) is { } place) size = (place.w, place.h);
        return size is { } known ? ScreenView.ScaleOf(known.Width, known.Height) * preferences.GetFloat(DensityKey, 1) : float.PositiveInfinity;
    }

    private static SDL_Rect? Remembered(string[] words)
    {
        var numbers = new int[4];
        if (words.Length != 5) return null;
        for (int i = 0; i < 4; i++)
            if (!int.TryParse(words[i], NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out numbers[i])) return null;
        return new SDL_Rect { x = numbers[0], y = numbers[1], w = numbers[2], h = numbers[3] };
    }

    /// <summary>Where it stood last time, as far as that is still on a screen; at first three quarters of the main screen.</summary>
    private static SDL_Rect Fit(SDL_Rect? remembered)
    {
        var rect = remembered ?? default;
        SDL_Rect room;
        if (!SDL_GetDisplayUsableBounds(remembered is null ? SDL_GetPrimaryDisplay() : SDL_GetDisplayForRect(&rect), &room))
            return new SDL_Rect { w = 1280, h = 720 };
        if (remembered is null)
        {
            float unit = Math.Max(80, 0.75f * Math.Min(room.w / 16f, room.h / 9f));
            rect = new SDL_Rect { w = (int)(unit * 16), h = (int)(unit * 9) };
        }
        (rect.w, rect.h) = (Math.Clamp(rect.w, 1, room.w), Math.Clamp(rect.h, 1, room.h));
        int right = room.x + room.w - rect.w, bottom = room.y + room.h - rect.h;
        (rect.x, rect.y) = remembered is null
            ? ((room.x + right) / 2, (room.y + bottom) / 2)
            : (Math.Clamp(rect.x, room.x, right), Math.Clamp(rect.y, room.y, bottom));
        return rect;
    }

    private Surface Open(SDL_WindowFlags state, bool acceptProgram)
    {
        CardSurface.Prepare();
        if ((acceptProgram || CardSurface.MayBeThere) && Create(state | SDL_WindowFlags.SDL_WINDOW_OPENGL)
            && CardSurface.TryOpen(window, graphics, log, acceptProgram) is { } card) return card;
        log.Info("Drawing on the processor, since no graphics card can be used");
        return OpenWithoutCard(state);
    }

    private PixelSurface OpenWithoutCard(SDL_WindowFlags state)
    {
        if (window is not null) SDL_DestroyWindow(window);
        if (!Create(state)) throw new StartException(new($"Emberwild can't open its window: {SDL_GetError()}", $"엠버와일드가 창을 열지 못했어요: {SDL_GetError()}"));
        return new PixelSurface(window, graphics, log);
    }

    private bool Create(SDL_WindowFlags flags)
    {
        var properties = SDL_CreateProperties();
        SDL_SetStringProperty(properties, SDL_PROP_WINDOW_CREATE_TITLE_STRING, "Emberwild");
        SDL_SetNumberProperty(properties, SDL_PROP_WINDOW_CREATE_X_NUMBER, place.x);
        SDL_SetNumberProperty(properties, SDL_PROP_WINDOW_CREATE_Y_NUMBER, place.y);
        SDL_SetNumberProperty(properties, SDL_PROP_WINDOW_CREATE_WIDTH_NUMBER, place.w);
        SDL_SetNumberProperty(properties, SDL_PROP_WINDOW_CREATE_HEIGHT_NUMBER, place.h);
        SDL_SetNumberProperty(properties, SDL_PROP_WINDOW_CREATE_FLAGS_NUMBER,
            (long)(flags | SDL_WindowFlags.SDL_WINDOW_RESIZABLE | SDL_WindowFlags.SDL_WINDOW_HIGH_PIXEL_DENSITY));
        window = SDL_CreateWindowWithProperties(properties);
        SDL_DestroyProperties(properties);
        if (window is null) return false;
        SDL_SetWindowMinimumSize(window, LeastWidth, LeastHeight);
        return true;
    }

    /// <summary>
    /// The small picture in the title and the task bar. The window needn't wait for it. Windows takes it from the program,
    /// which has one for each size.
    /// </summary>
    public void ShowIcon()
    {
        if (OperatingSystem.IsWindows()) return;
        using var codec = SKCodec.Create(typeof(GameWindow).Assembly.GetManifestResourceStream("icon.png"));
        using var pixels = new SKBitmap(codec.Info.Width, codec.Info.Height, SKColorType.Rgba8888, SKAlphaType.Unpremul);
        codec.GetPixels(pixels.Info, pixels.GetPixels());
        var surface = SDL_CreateSurfaceFrom(pixels.Width, pixels.Height, SDL_PIXELFORMAT_RGBA32, pixels.GetPixels(), pixels.RowBytes);
        SDL_SetWindowIcon(window, surface);
        SDL_DestroySurface(surface);
    }

    public void Draw(ScreenView screen)
    {
        if (surface.Draw(screen)) return;
        log.Warn("The graphics card doesn't come back: drawing on the processor from now on");
        var state = Flags & (SDL_WindowFlags.SDL_WINDOW_FULLSCREEN | SDL_WindowFlags.SDL_WINDOW_MAXIMIZED);
        surface.Dispose();
        surface = OpenWithoutCard(state);
        ShowIcon();
        Replaced?.Invoke();
    }

    public bool FullScreen
    {
        get => (Flags & SDL_WindowFlags.SDL_WINDOW_FULLSCREEN) != 0;
        set => SDL_SetWindowFullscreen(window, value);
    }

    /// <summary>After it was moved or resized. What the desktop or the player made it for a while isn't its own place.</summary>
    public void NotePlace()
    {
        if ((Flags & Special) != 0) return;
        int x, y, width, height;
        if (SDL_GetWindowPosition(window, &x, &y) && SDL_GetWindowSize(window, &width, &height)) place = new SDL_Rect { x = x, y = y, w = width, h = height };
    }

    public void Hide(Preferences preferences)
    {
        string state = FullScreen ? "full" : (Flags & SDL_WindowFlags.SDL_WINDOW_MAXIMIZED) != 0 ? "maximised" : "normal";
        preferences.Set(PlaceKey, string.Create(CultureInfo.InvariantCulture, $"{place.x} {place.y} {place.w} {place.h} {state}"));
        preferences.Set(DensityKey, Density);
        SDL_HideWindow(window);
    }

    public void Dispose()
    {
        surface.Dispose();
        SDL_DestroyWindow(window);
    }
}
