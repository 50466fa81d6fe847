using System.Diagnostics;
using System.Text.RegularExpressions;
using Emberwild.Desktop;
using Emberwild.Engine;
using SDL;
using static SDL.SDL3;

namespace Emberwild.Benchmarks;

/// <summary>Plays scenes as the window does, in a window that nobody needs a display for.</summary>
internal sealed unsafe partial class Bench : IDisposable
{
    private const int WarmUp = 300, Measured = 900, Simulated = 6000;

    private readonly SDL_Window* window;

    public Bench()
    {
        SDL_SetHint(SDL_HINT_VIDEO_DRIVER, "offscreen");
        SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO);
        CardSurface.Prepare();
        window = SDL_CreateWindow("Benchmark", 1280, 720, SDL_WindowFlags.SDL_WINDOW_OPENGL);
        if (window is null) throw new InvalidOperationException($"OpenGL is missing, on Linux the package libegl1: {SDL_GetError()}");
    }

    public string Measure(Action<World> fill)
    {
        var log = new Log();
        log.Written += static (level, text) => { if (level != LogLevel.Info) Console.Error.WriteLine(text); };
        var graphics = new GraphicsResources();
        using var host = new GameHost(Options.Read(["--silent", "--seed", "1"]), null, log, new Preferences(), graphics, fill);
        using var surface = CardSurface.TryOpen(window, graphics, log) ?? throw new InvalidOperationException("Skia can't use this OpenGL.");
        var world = host.World;

        world.WaitsForLoads = true;
        for (int i = 0; i < WarmUp || graphics.Waiting > 0; i++)
        {
            world.Frame();
            surface.Draw(world.Screen);
        }
        world.WaitsForLoads = false;

        var updates = new TimeSpan[Measured];
        var recordings = new TimeSpan[Measured];
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < Measured; i++)
        {
            long start = Stopwatch.GetTimestamp();
            world.Frame();
            updates[i] = Stopwatch.GetElapsedTime(start);
            surface.Draw(world.Screen);
            recordings[i] = surface.PaintTime;
        }
        long garbage = (GC.GetAllocatedBytesForCurrentThread() - before) / Measured;

        var alone = new TimeSpan[Simulated];
        for (int i = 0; i < Simulated; i++)
        {
            long start = Stopwatch.GetTimestamp();
            world.Frame();
            alone[i] = Stopwatch.GetElapsedTime(start);
        }
        Array.Sort(alone);
        // The slowest hundredth is where the system took the processor away.
        double speed = 1 / 60.0 / alone.Take(Simulated * 99 / 100).Average(static t => t.TotalSeconds);
        return $"{Spread(updates)}{Spread(recordings)}{garbage,12}{speed,12:F0}";
    }

    private static string Spread(TimeSpan[] times)
    {
        Array.Sort(times);
        return $"{times[times.Length / 2].TotalMilliseconds,8:F2}{times[times.Length * 99 / 100].TotalMilliseconds,8:F2}";
    }

    /// <summary>The middle of five starts of the real program.</summary>
    public static double StartMilliseconds()
    {
        var times = new double[5];
        for (int i = 0; i < times.Length; i++)
        {
            string data = Directory.CreateTempSubdirectory("emberwild-start").FullName, log = Path.Combine(data, "emberwild.log");
            var start = new ProcessStartInfo(Path.Combine(AppContext.BaseDirectory, "Emberwild.Desktop"), ["--data", data, "--silent"]);
            start.Environment["SDL_VIDEO_DRIVER"] = "offscreen";
            using var program = Process.Start(start)!;
            Match said = Match.Empty;
            SpinWait.SpinUntil(() => File.Exists(log) && (said = FirstPicture().Match(File.ReadAllText(log))).Success, TimeSpan.FromSeconds(30));
            program.Kill();
            program.WaitForExit();
            Directory.Delete(data, recursive: true);
            times[i] = said.Success ? double.Parse(said.Groups[1].Value) : double.NaN;
        }
        Array.Sort(times);
        return times[2];
    }

    [GeneratedRegex(@"First picture after (\d+) ms")]
    private static partial Regex FirstPicture();

    public void Dispose()
    {
        SDL_DestroyWindow(window);
        SDL_Quit();
    }
}
