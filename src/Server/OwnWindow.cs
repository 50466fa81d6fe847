using System.Runtime.InteropServices;

namespace Emberwild.Server;

/// <summary>A double click on Windows opens a window for this program alone, which closes with it: nobody could read why.</summary>
internal static partial class OwnWindow
{
    public static void WaitForReader()
    {
        if (!OperatingSystem.IsWindows() || Console.IsInputRedirected || GetConsoleProcessList(new uint[1], 1) != 1) return;
        Console.Error.WriteLine("Enter closes this window.");
        Console.ReadLine();
    }

    [LibraryImport("kernel32.dll")]
    private static partial uint GetConsoleProcessList([Out] uint[] programs, uint room);
}
