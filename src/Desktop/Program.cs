using Emberwild.Desktop;
using Emberwild.Engine;
using Emberwild.Game;
using static SDL.SDL3;

Options options;
try { options = Options.Read(args); }
catch (FormatException e)
{
    Console.Error.WriteLine($"{e.Message}\n{Options.Help}");
    return 2;
}

var log = new Log();
AppDomain.CurrentDomain.UnhandledException += (_, e) => log.Error("The game ends", e.ExceptionObject as Exception);
try
{
    using var data = new DataFolder(options.Data);
    using var file = new LogFile(options.Data, log);
    using var shell = new Shell(options, log, GameStart.Fill);
    shell.Run();
    return 0;
}
catch (StartException e)
{
    Console.Error.WriteLine(e.Message);
    unsafe { SDL_ShowSimpleMessageBox(SDL.SDL_MessageBoxFlags.SDL_MESSAGEBOX_ERROR, "Emberwild", e.Message, null); }
    return 1;
}
