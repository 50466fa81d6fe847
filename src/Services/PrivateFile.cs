namespace Emberwild.Services;

/// <summary>Files and folders that concern nobody but their owner. A file is there whole or not at all.</summary>
public static class PrivateFile
{
    /// <summary>One that is there already stays as it is.</summary>
    public static void CreateFolder(string path)
    {
        if (OperatingSystem.IsWindows()) Directory.CreateDirectory(path);
        else Directory.CreateDirectory(path, UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute);
    }

    /// <summary>Keeps a folder for this program alone: two of them would write over each other.</summary>
    /// <param name="sign">the file that says so</param>
    /// <returns>null when another one has it</returns>
    public static FileStream? HoldFolder(string path, string sign = "in-use")
    {
        CreateFolder(path);
        try { return new FileStream(Path.Combine(path, sign), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None); }
        catch (IOException e) when (IsHeldByAnother(e)) { return null; }
    }

    /// <summary>The system's own number of the error: of Linux, macOS, or Windows.</summary>
    private static bool IsHeldByAnother(IOException e) => (e.HResult & 0xFFFF) is 11 or 35 or 32;

    /// <summary>The disk is full, by the system's own number of the error. Windows has two.</summary>
    public static bool HasNoRoom(IOException e) => (e.HResult & 0xFFFF) is var error && (OperatingSystem.IsWindows() ? error is 39 or 112 : error == 28);

    public static void Write(string file, ReadOnlySpan<byte> content)
    {
        string unfinished = file + ".new";
        File.Delete(unfinished);
        var creation = new FileStreamOptions { Mode = FileMode.CreateNew, Access = FileAccess.Write };
        if (!OperatingSystem.IsWindows()) creation.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        using (var stream = new FileStream(unfinished, creation))
        {
            stream.Write(content);
            stream.Flush(flushToDisk: true);
        }
        File.Move(unfinished, file, overwrite: true);
    }
}
