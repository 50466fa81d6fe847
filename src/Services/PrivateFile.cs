namespace Emberwild.Services;

/// <summary>Files that hold secrets: only their owner reads them, and they are there whole or not at all.</summary>
public static class PrivateFile
{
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
