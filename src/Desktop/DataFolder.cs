using Emberwild.Engine;
using Emberwild.Services;

namespace Emberwild.Desktop;

/// <summary>The folder of settings and saves. Two games at once would write over each other, so the second one doesn't start.</summary>
internal sealed class DataFolder : IDisposable
{
    private const int LeastRoom = 256 << 10;

    private readonly FileStream? held;

    /// <exception cref="StartException">Another game uses it, or the disk is full.</exception>
    public DataFolder(string path, Log log)
    {
        try
        {
            held = PrivateFile.HoldFolder(path) ?? throw new StartException("Emberwild is already running.");
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Problem = $"Emberwild can't write into {path}. You can play, but nothing will be kept.";
            log.Warn($"{Problem} {e.Message}");
            return;
        }
        Path = path;
        if (HasRoom(held)) return;
        held.Dispose();
        throw new StartException($"The disk is full, so Emberwild couldn't save. Make some room for {path} and start again.");
    }

    /// <summary>Nothing when it can't be written: then all is kept in memory.</summary>
    public string? Path { get; }

    /// <summary>What the player must know about it.</summary>
    public string? Problem { get; }

    private static bool HasRoom(FileStream file)
    {
        try
        {
            file.Write(new byte[LeastRoom]);
            file.SetLength(0);
            return true;
        }
        catch (IOException) { return false; }
    }

    public void Dispose() => held?.Dispose();
}
