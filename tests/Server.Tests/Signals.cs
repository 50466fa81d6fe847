using System.Diagnostics;
using System.Globalization;
using System.Runtime.InteropServices;

namespace Emberwild.Server.Tests;

/// <summary>Asks programs to end. Not every system has a program for that.</summary>
internal static partial class Signals
{
    /// <summary>SIGINT isn't among them: whoever starts the tests in the background makes all they start deaf to it.</summary>
    public const int HangUp = 1, Terminate = 15;

    /// <summary>Programs started with nohup live on when their window is closed, and so do those that they start.</summary>
    public static bool IsDeaf(Process program, int signal) => OperatingSystem.IsLinux()
        && File.ReadLines($"/proc/{program.Id}/status").First(static line => line.StartsWith("SigIgn:", StringComparison.Ordinal)) is var line
        && (ulong.Parse(line.AsSpan(line.IndexOf('\t') + 1), NumberStyles.HexNumber, CultureInfo.InvariantCulture) >> (signal - 1) & 1) == 1;

    public static void Send(Process program, int signal)
    {
        if (Kill(program.Id, signal) != 0) throw new InvalidOperationException("The program can't be reached");
    }

    [LibraryImport("libc", EntryPoint = "kill")]
    private static partial int Kill(int program, int signal);
}
