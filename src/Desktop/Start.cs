using System.Diagnostics;
using Emberwild.Engine;
using Emberwild.Game;
using SDL;
using static SDL.SDL3;

namespace Emberwild.Desktop;

/// <summary>From the command line to the exit code.</summary>
public static class Start
{
    /// <param name="fill">Puts the game into its new world.</param>
    /// <returns>0 after a game, 1 if it can't start here, 2 for a wrong option.</returns>
    public static int Run(string[] words, Action<World> fill)
    {
        try { return Play(Options.Read(words), fill); }
        catch (OptionException e)
        {
            string help = $"{e.Message}\n{Options.Help}";
            Console.Error.WriteLine(help);
            if (OperatingSystem.IsWindows()) Tell(help);       // where a program with a window has no console
            return 2;
        }
    }

    private static unsafe void Tell(string message) => SDL_ShowSimpleMessageBox(SDL_MessageBoxFlags.SDL_MESSAGEBOX_ERROR, "Emberwild", message, null);

    private static int Play(Options options, Action<World> fill)
    {
        SystemMemory.ReturnAtOnce();
        var log = new Log();
        using var file = new LogFile(log);
        TaskScheduler.UnobservedTaskException += (_, e) => log.Error("Something failed that nobody waited for", e.Exception);
        AppDomain.CurrentDomain.UnhandledException += (_, e) => log.Error("The game ends", e.ExceptionObject as Exception);
        try
        {
            using var data = new DataFolder(options.Data, log);
            if (data.Path is not null) file.Open(data.Path);
            FriendServer.TakeUp(data.Preferences);
            using var signals = new EndSignals();
            using var process = Process.GetCurrentProcess();
            DateTimeOffset since = process.StartTime;
            while (Restarts(options, data, log, signals, fill, since))
            {
                log.Info("The game begins anew");
                // She may have turned away from it.
                options = options with { Server = null };
                since = TimeProvider.System.GetUtcNow();
            }
            return 0;
        }
        catch (StartException e)
        {
            log.Error(e.Message);
            Tell(e.Text.For(new Preferences(options.Data)));
            return 1;
        }
    }

    private static bool Restarts(Options options, DataFolder data, Log log, EndSignals signals, Action<World> fill, DateTimeOffset since)
    {
        using var shell = new Shell(options, data, log, signals, fill, since);
        shell.Run();
        return shell.Restarts;
    }
}
