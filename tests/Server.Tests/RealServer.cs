using System.Diagnostics;
using System.Globalization;
using Emberwild.Services;

namespace Emberwild.Server.Tests;

/// <summary>The real program, which can be killed.</summary>
internal static class RealServer
{
    /// <param name="port">to open it where it was before</param>
    public static (Process Server, Invitation Invitation) Start(string folder, int? port = null, params string[] options)
    {
        string program = Path.Combine(AppContext.BaseDirectory, "Emberwild.Server.dll");
        var server = Process.Start(new ProcessStartInfo("dotnet", [program, "--data", folder, "--only", "127.0.0.1", "--port", (port ?? Rig.FreePort.Find()).ToString(CultureInfo.InvariantCulture), .. options])
        {
            RedirectStandardInput = true, RedirectStandardOutput = true,
            Environment = { ["DOTNET_EnableDiagnostics"] = "0" },
        })!;
        while (server.StandardOutput.ReadLine() is { } line)
            if (line.Trim().Split("--server ") is ["", var text] && Invitation.Read(text) is { } invitation) return (server, invitation);
        throw new InvalidOperationException("The server didn't start");
    }

    /// <summary>In peace, as Ctrl+C does.</summary>
    public static void Close(Process server, int signal = Signals.Terminate)
    {
        if (OperatingSystem.IsWindows())
        {
            server.Kill();
            return;
        }
        Signals.Send(server, signal);
        if (!server.WaitForExit(TimeSpan.FromMinutes(3)) || server.ExitCode != 0) throw new InvalidOperationException("The server didn't end in peace");
    }
}
