using System.Runtime.InteropServices;
using Emberwild.Engine;
using static SDL.SDL3;

namespace Emberwild.Desktop;

/// <summary>
/// Hears what X reports. By itself it would end the program as soon as SDL asks for something that has just gone, such as
/// the frame that a window manager takes away from a closing window.
/// </summary>
internal sealed partial class XReports : IDisposable
{
    /// <summary>Held for as long as X may call them.</summary>
    private readonly Complaint complaint;
    private readonly Farewell farewell;

    private delegate int Complaint(nint display, in Error error);
    private delegate int Farewell(nint display);

    /// <param name="displayLost">X ends the program as soon as this returns.</param>
    public XReports(Log log, Action displayLost)
    {
        complaint = (nint _, in Error error) =>
        {
            log.Warn($"X refuses request {error.Request} with error {error.Code}");
            return 0;
        };
        farewell = _ =>
        {
            displayLost();
            return 0;
        };
        HearComplaints(Marshal.GetFunctionPointerForDelegate(complaint));
        HearFarewell(Marshal.GetFunctionPointerForDelegate(farewell));
    }

    /// <summary>Whether the window is one of X.</summary>
    public static bool AreThere => SDL_GetCurrentVideoDriver() == "x11";

    public void Dispose()
    {
        HearComplaints(0);
        HearFarewell(0);
    }

    [StructLayout(LayoutKind.Sequential)]
    private readonly struct Error
    {
        private readonly int type;
        private readonly nint display, thing, serial;
        public readonly byte Code, Request;
    }

    [LibraryImport("libX11.so.6", EntryPoint = "XSetErrorHandler")]
    private static partial nint HearComplaints(nint handler);

    [LibraryImport("libX11.so.6", EntryPoint = "XSetIOErrorHandler")]
    private static partial nint HearFarewell(nint handler);
}
