using System.Diagnostics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Emberwild.Engine;
using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Emberwild.Desktop;

/// <summary>Runs a game in a window: frames at their time whether anybody sees them or not, drawings only when somebody does.</summary>
internal sealed unsafe partial class Shell : IDisposable
{
    private const int MostFramesSeen = 15, MostFramesUnseen = 600;
    private const int UnseenTurn = 100, ClosingTurn = 5;
    private static readonly TimeSpan LongestPoll = TimeSpan.FromMilliseconds(20), LatestWaking = TimeSpan.FromMilliseconds(2);

    private readonly DataFolder data;
    private readonly Log log;
    private readonly GameHost host;
    private readonly GameWindow window;
    private readonly WindowInput input;
    private readonly EndSignals signals;
    private readonly Preferences preferences;
    private readonly Pace pace;
    private readonly PlayReport report;
    private readonly GCHandle self;
    private readonly XReports? reports;
    private SessionEnd? sessionEnd;
    private bool quitting, working, inFrame, begun, screenLit, damageTold;
    private long pollingSince;

    /// <param name="since">when the player asked for the game</param>
    /// <exception cref="StartException">The game can't start here.</exception>
    public Shell(Options options, DataFolder data, Log log, EndSignals signals, Action<World> fill, DateTimeOffset since)
    {
        (this.data, this.log, this.signals) = (data, log, signals);
        // The first paint looks through all fonts of the system, longer than anything else here takes.
        Task.Run(static () => new SKPaint().Dispose());
        preferences = data.Preferences;
        var graphics = new GraphicsResources { Zoom = GameWindow.ExpectedZoom(preferences, options.Size) };
        report = new PlayReport(graphics, log, since);
        var making = Task.Run(() => new GameHost(options, data, log, graphics, fill));
        try
        {
            Initialise();
            window = new GameWindow(preferences, options.Size, graphics, log);
        }
        catch
        {
            making.GetAwaiter().GetResult().Dispose();
            throw;
        }
        try { host = making.GetAwaiter().GetResult(); }
        catch
        {
            window.Dispose();
            throw;
        }
        host.System.Window = window;
        input = new WindowInput(host.World, window);
        pace = new Pace(Stopwatch.Frequency, Stopwatch.GetTimestamp());
        HearSessionEnd();
        window.Replaced += HearSessionEnd;
        if (XReports.AreThere) reports = new XReports(log, LoseDisplay);
        self = GCHandle.Alloc(this);
        SDL_AddEventWatch(&Watch, GCHandle.ToIntPtr(self));
        if ((data.Problem ?? host.Problem) is { } problem) Tell(problem);
    }

    /// <summary>The game ended only to begin anew.</summary>
    public bool Restarts => !quitting && host.Lifecycle.Restarting;

    private static void Initialise()
    {
        SDL_SetAppMetadata("Emberwild", typeof(Shell).Assembly.GetName().Version!.ToString(3), "emberwild");
        SDL_SetHint(SDL_HINT_IME_IMPLEMENTED_UI, "composition"u8);
        SDL_SetHint(SDL_HINT_VIDEO_ALLOW_SCREENSAVER, "1"u8);
        if (!SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO))
            throw new StartException(new($"Emberwild needs a display to open its window, and found none: {SDL_GetError()}",
                $"엠버와일드가 창을 열 화면을 찾지 못했어요: {SDL_GetError()}"));
    }

    private void HearSessionEnd()
    {
        if (!OperatingSystem.IsWindows()) return;
        sessionEnd?.Dispose();
        sessionEnd = new SessionEnd(window.WindowsHandle, EndAtOnce);
    }

    /// <summary>The game stands still until the player has read it.</summary>
    private void Tell(BoxText problem)
    {
        signals.AtOnce = true;
        SDL_ShowSimpleMessageBox(SDL_MessageBoxFlags.SDL_MESSAGEBOX_WARNING, "Emberwild", problem.For(preferences), window.Handle);
        signals.AtOnce = false;
    }

    private void TellOfDamage()
    {
        if (damageTold || !log.HasDamage || saving is not null) return;
        damageTold = true;
        Tell(new("Some files of Emberwild are missing or damaged, so you won't see or hear everything.\nInstall the game again; your dragons are safe.",
            "엠버와일드의 파일 몇 개가 없거나 상해서 다 보이거나 들리지 않을 거예요.\n게임을 다시 설치해 주세요. 용들은 무사해요."));
    }

    public void Run()
    {
        while (!HasEnded())
        {
            Poll();
            Turn();
            TellOfDamage();
            Wait();
        }
    }

    private void Poll()
    {
        SDL_Event e;
        pollingSince = Stopwatch.GetTimestamp();
        while (SDL_PollEvent(&e)) Answer(e);
        pollingSince = 0;
    }

    private void Answer(in SDL_Event e)
    {
        switch (e.Type)
        {
            case SDL_EventType.SDL_EVENT_QUIT or SDL_EventType.SDL_EVENT_WINDOW_CLOSE_REQUESTED:
                quitting = true;
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_MOVED or SDL_EventType.SDL_EVENT_WINDOW_RESIZED:
                window.NotePlace();
                break;
            case SDL_EventType.SDL_EVENT_KEY_DOWN when e.key.key == SDL_Keycode.SDLK_F11:
                if (!e.key.repeat) window.FullScreen = !window.FullScreen;
                break;
            default:
                input.Answer(e);
                host.Loudspeakers?.Answer(e);
                break;
        }
    }

    private void Turn()
    {
        // The clipboard and others make SDL look for events, which may lead here again.
        if (working) return;
        working = true;
        try { Play(window.Visible); }
        finally { working = false; }
    }

    /// <summary>Runs the frames that are due, and draws if it is time.</summary>
    private void Play(bool seen)
    {
        host.Sounds.Unseen = !seen;
        pace.FramesPerDrawing = host.System.FrameRate is > 0 and < 45 ? 2 : 1;
        for (int left = pace.TakeFrames(Stopwatch.GetTimestamp(), seen ? MostFramesSeen : MostFramesUnseen); left > 0; left--) Frame();
        input.Update();
        host.Loudspeakers?.Update();
        LightScreen(seen && host.System.KeepsScreenLit);
        if (!seen) report.Unseen();
        else if (pace.TakeDrawing()) Draw();
    }

    private void Frame()
    {
        inFrame = true;
        host.World.Frame();
        inFrame = false;
    }

    private void Draw()
    {
        window.Draw(host.World.Screen);
        report.PictureShown(pace.FramesPerDrawing);
        if (begun) return;
        begun = true;
        data.WindowStands();
        window.ShowIcon();
        host.Loudspeakers?.Open();
    }

    private void LightScreen(bool lit)
    {
        if (lit == screenLit) return;
        screenLit = lit;
        if (lit) SDL_DisableScreenSaver();
        else SDL_EnableScreenSaver();
    }

    private void Wait()
    {
        if (saving is not null) SDL_WaitEventTimeout(null, ClosingTurn);
        else if (window.Visible)
        {
            host.World.AnswerFor(TimeSpan.FromMicroseconds(pace.Wait(Stopwatch.GetTimestamp()) / 1e3) - LatestWaking);
            SDL_DelayPrecise((ulong)pace.Wait(Stopwatch.GetTimestamp()));
        }
        else SDL_WaitEventTimeout(null, UnseenTurn);
    }

    /// <summary>While a window is dragged or resized, some systems keep the program inside the call for events: this draws meanwhile.</summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static SDLBool Watch(nint data, SDL_Event* e)
    {
        if (e->Type != SDL_EventType.SDL_EVENT_WINDOW_EXPOSED || GCHandle.FromIntPtr(data).Target is not Shell { pollingSince: > 0 } shell) return true;
        // Elsewhere many sizes arrive at once, and only the last one is worth a picture.
        if (Stopwatch.GetElapsedTime(shell.pollingSince) < LongestPoll) return true;
        try { shell.Turn(); }
        catch (Exception error) { shell.log.Error("Drawing while the window changes failed", error); }
        shell.pollingSince = Stopwatch.GetTimestamp();
        return true;
    }

    public void Dispose()
    {
        SDL_RemoveEventWatch(&Watch, GCHandle.ToIntPtr(self));
        sessionEnd?.Dispose();
        self.Free();
        host.World.Dispose();
        window.Dispose();
        host.Dispose();
        SDL_Quit();
        reports?.Dispose();
    }
}
