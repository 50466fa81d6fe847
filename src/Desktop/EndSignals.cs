using System.Runtime.InteropServices;

namespace Emberwild.Desktop;

/// <summary>The system asks the program to end: the game saves first.</summary>
internal sealed class EndSignals : IDisposable
{
    private readonly PosixSignalRegistration[] heard;
    private volatile bool came;

    public EndSignals() => heard = [Listen(PosixSignal.SIGTERM), Listen(PosixSignal.SIGINT), Listen(PosixSignal.SIGHUP)];

    private PosixSignalRegistration Listen(PosixSignal signal) => PosixSignalRegistration.Create(signal, context =>
    {
        context.Cancel = !AtOnce;
        came = true;
    });

    public bool Came => came;

    /// <summary>Nobody could answer now, so the program just ends.</summary>
    public bool AtOnce { get; set; }

    public void Dispose() { foreach (var signal in heard) signal.Dispose(); }
}
