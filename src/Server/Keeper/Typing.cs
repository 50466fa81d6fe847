using System.Runtime.InteropServices;
using System.Text;
using Microsoft.Win32.SafeHandles;

namespace Emberwild.Server;

/// <summary>
/// Lines that are typed into the server's window, or come from elsewhere to its standard input. In the background of a terminal it must
/// not even try to read: the system would stop the program.
/// </summary>
internal static partial class Typing
{
    private const int Input = 0, Patience = 1000, GetFlags = 1, ClosedForOthers = 1;
    private const short Readable = 1;

    /// <summary>Each as it is typed, until there can be no more.</summary>
    public static async IAsyncEnumerable<string> ReadAsync()
    {
        if (IsClosed) yield break;
        // Elsewhere the terminal itself knows best how a line is typed, and the console's own reader takes that over.
        using var reader = OperatingSystem.IsWindows() ? Console.In : new StreamReader(new FileStream(new SafeFileHandle(Input, ownsHandle: false), FileAccess.Read), Encoding.UTF8);
        while (await Task.Factory.StartNew(() => ReadLine(reader), TaskCreationOptions.LongRunning) is { } line) yield return line;
    }

    private static string? ReadLine(TextReader reader)
    {
        try
        {
            while (!OperatingSystem.IsWindows() && !Console.IsInputRedirected && !IsTypedTo()) { }
            return reader.ReadLine();
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException) { return null; }
    }

    /// <summary>Waits a moment for it.</summary>
    private static bool IsTypedTo()
    {
        var wanted = new Poll { File = Input, Wanted = Readable };
        return poll(ref wanted, IsInForeground ? 1u : 0, Patience) > 0 && IsInForeground;
    }

    /// <summary>Then something of the program's own may lie in its place, and nobody else may read from that. No started program inherits such a thing.</summary>
    private static bool IsClosed => !OperatingSystem.IsWindows() && fcntl(Input, GetFlags) is < 0 or ClosedForOthers;

    private static bool IsInForeground => GetForeground(Input) == GetGroup();

    [StructLayout(LayoutKind.Sequential)]
    private struct Poll
    {
        public int File;
        public short Wanted, Found;
    }

    [LibraryImport("libc")] private static partial int poll(ref Poll files, nuint count, int milliseconds);
    [LibraryImport("libc")] private static partial int fcntl(int file, int command);
    [LibraryImport("libc", EntryPoint = "tcgetpgrp")] private static partial int GetForeground(int file);
    [LibraryImport("libc", EntryPoint = "getpgrp")] private static partial int GetGroup();
}
