using System.Runtime.InteropServices;

namespace Emberwild.Engine;

/// <summary>The memory that pictures and drivers ask the system for.</summary>
public static partial class SystemMemory
{
    private const int KeptAtEnd = -1, LargeFrom = -3, MostHeaps = -8;
    private const int Large = 256 << 10, Reserve = 64 << 20;

    /// <summary>
    /// Linux keeps what was given back for later, up to blocks of 32 MB, and pictures that come and go leave it full of
    /// holes. Large blocks shall go back to the system at once.
    /// </summary>
    public static void ReturnAtOnce()
    {
        if (!OperatingSystem.IsLinux()) return;
        try
        {
            SetOption(LargeFrom, Large);
            // What each picture borrows and gives back must not go through the system.
            SetOption(KeptAtEnd, Reserve);
            // Else each thread that ever decoded something keeps a heap of its own.
            SetOption(MostHeaps, 2);
        }
        catch (EntryPointNotFoundException) { /* another library than glibc, which keeps nothing */ }
    }

    /// <summary>Gives back the holes, too.</summary>
    public static void ReturnFree()
    {
        if (!OperatingSystem.IsLinux()) return;
        try { Trim(0); }
        catch (EntryPointNotFoundException) { /* as above */ }
    }

    [LibraryImport("libc", EntryPoint = "malloc_trim")]
    private static partial int Trim(nint kept);

    [LibraryImport("libc", EntryPoint = "mallopt")]
    private static partial int SetOption(int option, int value);
}
