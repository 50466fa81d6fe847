namespace Emberwild.Engine;

/// <summary>A small file of numbers and names from the build. It begins with the mark of its kind and version.</summary>
internal static class CookedFile
{
    public static void Write(string path, int mark, Action<BinaryWriter> write)
    {
        using var to = new BinaryWriter(File.Create(path));
        to.Write(mark);
        write(to);
    }

    /// <exception cref="InvalidDataException">The file is missing or damaged.</exception>
    public static T Read<T>(string path, int mark, Func<BinaryReader, T> read)
    {
        try
        {
            using var from = new BinaryReader(new MemoryStream(File.ReadAllBytes(path)));
            return from.ReadInt32() == mark ? read(from) : throw new FormatException("It was made by another version.");
        }
        catch (Exception e) when (e is IOException or FormatException or UnauthorizedAccessException)
        {
            throw new InvalidDataException($"Can't read {path}: {e.Message}", e);
        }
    }
}
