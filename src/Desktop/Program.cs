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
using var file = new LogFile(log);
try
{
    using var data = new DataFolder(options.Data, log);
    if (data.Path is not null) file.Open(data.Path);
    using var shell = new Shell(options, data, log, GameStart.Fill);
    shell.Run();
    return 0;
}
catch (StartException e)
{
    log.Error(e.Message);
    unsafe { SDL_ShowSimpleMessageBox(SDL.SDL_MessageBoxFlags.SDL_MESSAGEBOX_ERROR, "Emberwild", e.Message, null); }
    return 1;
}
