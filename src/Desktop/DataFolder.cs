namespace Emberwild.Desktop;

/// <summary>The folder of settings and saves. Two games at once would write over each other, so the second one doesn't start.</summary>
internal sealed class DataFolder : IDisposable
{
    private readonly FileStream? held;

    /// <exception cref="StartException">Another game uses it.</exception>
    public DataFolder(string path)
    {
        Path = path;
        string file = System.IO.Path.Combine(path, "in-use");
        try
        {
            Directory.CreateDirectory(path);
            held = new FileStream(file, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
        }
        catch (IOException) when (File.Exists(file))
        {
            throw new StartException("Emberwild is already running.");
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Console.Error.WriteLine($"Nothing can be kept in {path}: {e.Message}");
        }
    }

    public string Path { get; }

    public void Dispose() => held?.Dispose();
}
