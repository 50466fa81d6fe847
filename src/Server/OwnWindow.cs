using System.Globalization;
using System.Runtime.InteropServices;

namespace Emberwild.Server;

/// <summary>The window in which the server runs: there whoever keeps it reads what happens, perhaps days later.</summary>
internal static partial class OwnWindow
{
    /// <summary>With the day and the time.</summary>
    public static void Say(string text)
    {
        try { Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{TimeProvider.System.GetLocalNow():yyyy-MM-dd HH:mm}  {text}")); }
        catch (IOException) { } // the window was closed: nobody reads it, and the server still ends in peace
    }

    /// <summary>A double click on Windows opens a window for this program alone, which closes with it: nobody could read why.</summary>
    public static void WaitForReader()
    {
        if (!OperatingSystem.IsWindows() || Console.IsInputRedirected || GetConsoleProcessList(new uint[1], 1) != 1) return;
        Console.Error.WriteLine("Enter closes this window.");
        Console.ReadLine();
    }

    [LibraryImport("kernel32.dll")]
    private static partial uint GetConsoleProcessList([Out] uint[] programs, uint room);
}
