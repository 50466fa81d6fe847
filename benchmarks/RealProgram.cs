using System.Diagnostics;
using System.Globalization;
using Emberwild.Backend;
using Emberwild.Engine;
using Emberwild.Rig;

namespace Emberwild.Benchmarks;

/// <summary>The program as the player starts it, on a computer that knows her. It has no display, or a virtual one.</summary>
internal sealed class RealProgram : IDisposable
{
    private const int Starts = 5, SettlingSeconds = 100, HiddenSeconds = 20;
    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(60);

    private readonly TemporaryFolder data = new();

    private RealProgram()
    {
        var preferences = new Preferences(data.Path);
        using var backend = LocalBackend.Open(data.At("saves.db"));
        using var player = NewGame.Start(backend, preferences);
        foreach (string name in (string[])["Terms", "Privacy", "Start", "SetOff"]) player.Tap(name);
        player.AwaitBattle();
        player.Seconds(60);
        preferences.Flush().Wait();
    }

    private string Log => data.At("emberwild.log");

    public static IEnumerable<Row> MeasureStarts()
    {
        using var program = new RealProgram();
        double[] title = new double[Starts], battle = new double[Starts];
        for (int i = 0; i < Starts; i++)
        {
            using var running = program.Start();
            title[i] = program.Await("The title opens", running);
            battle[i] = program.Await("The battle begins", running);
            End(running);
        }
        Array.Sort(title);
        Array.Sort(battle);
        yield return Row.AtMost("From the start to the title", title[Starts / 2], 1.5, "s");
        yield return Row.AtMost("From the start to the running battle", battle[Starts / 2], 5, "s");
    }

    /// <summary>With its window hidden the program should cost hardly more than the fight itself.</summary>
    public static IEnumerable<Row> MeasureHidden()
    {
        using var program = new RealProgram();
        using var display = Run("Xvfb", null, "-displayfd", "1", "-screen", "0", "1400x800x24", "-nolisten", "tcp");
        string number = ":" + display.StandardOutput.ReadLine();
        using var running = program.Start(number);
        program.Await("The battle begins", running);
        using (var tool = Run("xdotool", number, "search", "--onlyvisible", "--name", "^Emberwild$", "windowunmap", "--sync")) tool.WaitForExit();
        double fight = Simulation.ShareOfProcessor();
        // At first the runtime still translates what runs often.
        Pass(SettlingSeconds);
        running.Refresh();
        var (clock, before) = (Stopwatch.StartNew(), running.TotalProcessorTime);
        Pass(HiddenSeconds);
        running.Refresh();
        double share = (running.TotalProcessorTime - before) / clock.Elapsed;
        End(running);
        End(display);
        yield return Row.AtMost("Hidden, of one processor beside the fight", (share - fight) * 100, 1, "%");
    }

    private static void Pass(double seconds) => Task.Delay(TimeSpan.FromSeconds(seconds)).Wait();

    private Process Start(string? display = null)
    {
        File.Delete(Log);
        return Run(Path.Combine(AppContext.BaseDirectory, "Emberwild.Desktop"), display, "--data", data.Path, "--silent", "--size", "1280x720");
    }

    private static Process Run(string program, string? display, params string[] words)
    {
        var start = new ProcessStartInfo(program, words) { RedirectStandardOutput = true };
        start.Environment["DISPLAY"] = display;
        start.Environment["SDL_VIDEO_DRIVER"] = display is null ? "offscreen" : "x11";
        return Process.Start(start)!;
    }

    private static void End(Process process)
    {
        process.Kill();
        process.WaitForExit();
    }

    /// <summary>Seconds from the start of the program until it notes this.</summary>
    private double Await(string note, Process running)
    {
        string? line = null;
        if (!SpinWait.SpinUntil(() => (line = Lines().FirstOrDefault(one => one.EndsWith(note, StringComparison.Ordinal))) is not null, Patience))
            throw new TimeoutException($"The program never said \"{note}\".");
        var noted = DateTime.ParseExact(line![..23], "yyyy-MM-dd HH:mm:ss.fff", CultureInfo.InvariantCulture, DateTimeStyles.AssumeUniversal | DateTimeStyles.AdjustToUniversal);
        return (noted - running.StartTime.ToUniversalTime()).TotalSeconds;
    }

    private string[] Lines()
    {
        try { return File.ReadAllLines(Log); }
        catch (IOException) { return []; }
    }

    public void Dispose() => data.Dispose();
}
