using System.Runtime.InteropServices;

namespace Emberwild.Desktop;

/// <summary>
/// Hears when Windows shuts down or signs the player out. It tells that to windows only, and ends the program
/// as soon as the window has answered.
/// </summary>
internal sealed partial class SessionEnd : IDisposable
{
    private const int Procedure = -4;
    private const uint EndSession = 0x16;

    private readonly nint window, before;

    /// <summary>Held for as long as Windows may call it.</summary>
    private readonly Answer answer;

    private delegate nint Answer(nint window, uint message, nint ends, nint reason);

    public SessionEnd(nint window, Action ended)
    {
        this.window = window;
        answer = (at, message, ends, reason) =>
        {
            if (message == EndSession && ends != 0) ended();
            return Pass(before, at, message, ends, reason);
        };
        before = Set(window, Procedure, Marshal.GetFunctionPointerForDelegate(answer));
    }

    public void Dispose() => Set(window, Procedure, before);

    [LibraryImport("user32", EntryPoint = "SetWindowLongPtrW")]
    private static partial nint Set(nint window, int what, nint value);

    [LibraryImport("user32", EntryPoint = "CallWindowProcW")]
    private static partial nint Pass(nint procedure, nint window, uint message, nint ends, nint reason);
}
