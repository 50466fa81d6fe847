using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Emberwild.Server.Tests;

/// <summary>Asks programs to end. Not every system has a program for that.</summary>
internal static partial class Signals
{
    /// <summary>SIGINT isn't among them: whoever starts the tests in the background makes all they start deaf to it.</summary>
    public const int HangUp = 1, Terminate = 15;

    public static void Send(Process program, int signal)
    {
        if (Kill(program.Id, signal) != 0) throw new InvalidOperationException("The program can't be reached");
    }

    [LibraryImport("libc", EntryPoint = "kill")]
    private static partial int Kill(int program, int signal);
}
