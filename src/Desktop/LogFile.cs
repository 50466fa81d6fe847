using System.Globalization;
using Emberwild.Engine;

namespace Emberwild.Desktop;

/// <summary>Writes the log into the data folder, at most two files of a megabyte. The console only hears in a line what went wrong.</summary>
internal sealed class LogFile : IDisposable
{
    private const long Most = 1 << 20;

    private readonly Lock gate = new();
    private string path = "";
    private StreamWriter? writer;

    public LogFile(Log log) => log.Written += Write;

    public void Open(string folder)
    {
        lock (gate)
        {
            path = Path.Combine(folder, "emberwild.log");
            Open();
        }
    }

    private void Open()
    {
        writer?.Dispose();
        writer = null;
        try
        {
            MakeRoom();
            writer = new StreamWriter(path, append: true) { AutoFlush = true };
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Console.Error.WriteLine($"Nothing is logged into {path}: {e.Message}");
        }
    }

    /// <summary>While another program reads the full log, it can't be moved and goes on growing.</summary>
    private void MakeRoom()
    {
        try { if (new FileInfo(path) is { Exists: true, Length: > Most }) File.Move(path, path + ".older", overwrite: true); }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException) { }
    }

    private void Write(LogLevel level, string text)
    {
        lock (gate)
        {
            if (level != LogLevel.Info) Console.Error.WriteLine(text.Split('\n')[0]);
            try
            {
                writer?.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{TimeProvider.System.GetUtcNow():yyyy-MM-dd HH:mm:ss.fff} {level} {text}"));
                if (writer?.BaseStream.Position > Most) Open();
            }
            catch (IOException)
            {
                // A full disk: the log is the first thing the player can do without.
                writer = null;
            }
        }
    }

    public void Dispose() { lock (gate) { writer?.Dispose(); writer = null; } }
}
