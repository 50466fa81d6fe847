namespace Emberwild.Cook;

/// <summary>
/// Tells whoever waits at a terminal how far it is. A build keeps to itself what its tools print, so this writes past it.
/// </summary>
internal sealed class WaitingLine : IDisposable
{
    private const string Erase = "\r\e[K";

    private readonly StreamWriter? terminal = Open();

    public void Show(int done, int all)
    {
        lock (this) terminal?.Write($"{Erase}Drawing the game's pictures: {done} of {all}");
    }

    private static StreamWriter? Open()
    {
        if (OperatingSystem.IsWindows()) return null;       // there a tool of the build has a hidden terminal of its own
        try { return new StreamWriter(new FileStream("/dev/tty", FileMode.Open, FileAccess.Write)) { AutoFlush = true }; }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException) { return null; }
    }

    public void Dispose()
    {
        terminal?.Write(Erase);
        terminal?.Dispose();
    }
}
