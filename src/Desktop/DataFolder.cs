using Emberwild.Engine;

namespace Emberwild.Desktop;

/// <summary>The folder of settings and saves. Two games at once would write over each other, so the second one doesn't start.</summary>
internal sealed class DataFolder : IDisposable
{
    private readonly FileStream? held;

    /// <exception cref="StartException">Another game uses it.</exception>
    public DataFolder(string path, Log log)
    {
        string file = System.IO.Path.Combine(path, "in-use");
        try
        {
            Directory.CreateDirectory(path);
            held = new FileStream(file, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
            Path = path;
        }
        catch (IOException) when (File.Exists(file))
        {
            throw new StartException("Emberwild is already running.");
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Problem = $"Emberwild can't write into {path}. You can play, but nothing will be kept.";
            log.Warn($"{Problem} {e.Message}");
        }
    }

    /// <summary>Nothing when it can't be written: then all is kept in memory.</summary>
    public string? Path { get; }

    /// <summary>What the player must know about it.</summary>
    public string? Problem { get; }

    public void Dispose() => held?.Dispose();
}
