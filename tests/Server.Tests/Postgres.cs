using System.Diagnostics;
using System.Globalization;
using Emberwild.Backend.Tests;
using Npgsql;

namespace Emberwild.Server.Tests;

/// <summary>A real PostgreSQL with a folder and a port of its own, reachable from this computer only, gone after the tests.</summary>
public sealed class Postgres : IAsyncLifetime
{
    private readonly string folder = Directory.CreateTempSubdirectory("postgres").FullName;
    private readonly int port = Rig.FreePort.Find();
    private Process? server;
    private int databases;

    private string Data => Path.Combine(folder, "data");
    private string Source(string database) => $"Host=127.0.0.1;Port={port};Username=emberwild;Database={database}";

    public async ValueTask InitializeAsync()
    {
        if (FindPrograms() is null) return;
        // PostgreSQL refuses to run as root.
        if (Environment.IsPrivilegedProcess) Run("chown", "postgres", folder);
        using (var made = Start("initdb", "--pgdata", Data, "--username=emberwild", "--auth=trust", "--encoding=UTF8", "--no-locale", "--no-sync")) await Finish(made);
        await OpenAsync();
    }

    /// <summary>A new database, named so that <see cref="NpgsqlConnection"/> finds it.</summary>
    public string Create()
    {
        if (server is null) Assert.Skip("This test wants a real database: install the package postgresql.");
        string name = "test" + ++databases;
        Do($"CREATE DATABASE {name}");
        return Source(name);
    }

    public void Do(string sql)
    {
        using var connection = new NpgsqlConnection($"{Source("postgres")};Pooling=false;Command Timeout={Player.Patience.TotalSeconds}");
        connection.Open();
        using var command = new NpgsqlCommand(sql, connection);
        command.ExecuteNonQuery();
    }

    /// <summary>As if somebody had ended all its processes at once, without a word.</summary>
    public void Kill()
    {
        server!.Kill(entireProcessTree: true);
        server.WaitForExit();
        server.Dispose();
    }

    public async Task OpenAsync()
    {
        // What is killed here is the program, never the computer: nothing has to reach the disk.
        server = Start("postgres", "-D", Data, "-p", port.ToString(CultureInfo.InvariantCulture), "-c", "listen_addresses=127.0.0.1", "-c", "unix_socket_directories=",
            "-c", "fsync=off", "-c", "shared_buffers=16MB", "-c", "log_min_messages=fatal");
        // Whoever finds the pipe full waits, and keeps what it has locked.
        server.ErrorDataReceived += static (_, _) => { };
        server.BeginErrorReadLine();
        for (var waited = Stopwatch.StartNew(); ; await Task.Delay(50))
        {
            try
            {
                Do("SELECT 1");
                return;
            }
            catch (NpgsqlException) when (waited.Elapsed < Player.Patience && !server.HasExited) { }
        }
    }

    public async ValueTask DisposeAsync()
    {
        if (server is not null)
        {
            using var stop = Start("pg_ctl", "stop", "--pgdata", Data, "--mode=immediate", "--silent");
            await Finish(stop);
            await server.WaitForExitAsync();
            server.Dispose();
        }
        Directory.Delete(folder, recursive: true);
    }

    private static async Task Finish(Process program)
    {
        string said = await program.StandardError.ReadToEndAsync();
        await program.WaitForExitAsync();
        Assert.True(program.ExitCode == 0, said);
    }

    private static Process Start(string program, params string[] words)
    {
        program = Path.Combine(FindPrograms()!, program);
        string[] user = Environment.IsPrivilegedProcess ? ["setpriv", "--reuid=postgres", "--regid=postgres", "--clear-groups"] : [];
        string[] all = [.. user, program, .. words];
        return Process.Start(new ProcessStartInfo(all[0], all[1..]) { RedirectStandardOutput = true, RedirectStandardError = true, WorkingDirectory = "/" })!;
    }

    private static void Run(string program, params string[] words)
    {
        using var run = Process.Start(program, words);
        run.WaitForExit();
    }

    /// <summary>Debian keeps them out of the way, a folder for each version.</summary>
    private static string? FindPrograms() => Directory.Exists("/usr/lib/postgresql")
        ? Directory.GetDirectories("/usr/lib/postgresql").Select(static version => Path.Combine(version, "bin")).Where(static bin => File.Exists(Path.Combine(bin, "initdb"))).Max()
        : null;
}
