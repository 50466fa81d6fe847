using System.Runtime.InteropServices;

namespace Emberwild.Desktop;

/// <summary>The memory that pictures and drivers ask the system for.</summary>
internal static partial class NativeMemory
{
    private const int LargeFrom = -3;

    /// <summary>
    /// Linux keeps what was given back for later, up to blocks of 32 MB, and pictures that come and go leave it full of
    /// holes. From this size on it goes back to the system at once.
    /// </summary>
    public static void ReturnAtOnce(int size)
    {
        if (!OperatingSystem.IsLinux()) return;
        try { SetOption(LargeFrom, size); }
        catch (EntryPointNotFoundException) { /* another library than glibc, which keeps nothing */ }
    }

    [LibraryImport("libc", EntryPoint = "mallopt")]
    private static partial int SetOption(int option, int value);
}
