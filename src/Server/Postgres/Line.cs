using System.Data;
using System.Runtime.ExceptionServices;
using Emberwild.Services;
using Npgsql;

namespace Emberwild.Server;

/// <summary>The connection on which one server saves. A lost one is made anew, while PostgreSQL may take its time to start again.</summary>
internal sealed class Line(string source, string server, TimeProvider time) : IDisposable
{
    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(8), PatienceWithNames = TimeSpan.FromSeconds(2),
        Pause = TimeSpan.FromMilliseconds(100), Rest = TimeSpan.FromSeconds(1);

    private readonly ManualResetEventSlim hurry = new();
    private readonly string settings = new NpgsqlConnectionStringBuilder(source)
    {
        // The name tells this program's connections from all others.
        ApplicationName = "emberwild-" + Guid.NewGuid().ToString("N"), Pooling = false, Timeout = 3, MaxAutoPrepare = 40, AutoPrepareMinUsages = 2,
        // A server that freezes or vanishes must not keep the others waiting. Plans are kept from when there were few rows.
        Options = "-c idle_in_transaction_session_timeout=10000 -c tcp_keepalives_idle=10 -c tcp_keepalives_interval=5 "
            + "-c tcp_keepalives_count=3 -c enable_seqscan=off",
    }.ToString();

    private NpgsqlConnection? connection;
    private long? downSince;
    private (long At, Exception Error)? last;

    public bool IsUp => connection is { State: ConnectionState.Open };
    public void HurryUp() => hurry.Set();
    public void Wait(TimeSpan pause) => hurry.Wait(pause);

    public NpgsqlBatch Batch() => new(connection);

    /// <summary>Waits until PostgreSQL is there, unless it has been away for long: then nobody is kept waiting for it.</summary>
    public void Open()
    {
        while (!IsUp)
        {
            if (last is { } recent && IsLongDown && time.GetElapsedTime(recent.At) < Rest) ExceptionDispatchInfo.Throw(recent.Error);
            try
            {
                Connect();
                (downSince, last) = (null, null);
            }
            catch (Exception e) when (e is NpgsqlException or ServiceException)
            {
                Drop();
                downSince ??= time.GetTimestamp();
                last = (time.GetTimestamp(), e);
                if (IsLongDown || hurry.Wait(Pause)) throw;
            }
        }
    }

    /// <summary>The line was lost while it stored something. Until it is known whether that happened, nothing else can.</summary>
    public bool WasStored(string mark)
    {
        while (true)
        {
            try
            {
                Open();
                using var command = new NpgsqlCommand("SELECT mark FROM server WHERE name = $1", connection) { Parameters = { new() { Value = server } } };
                return command.ExecuteScalar() is string stored && stored == mark;
            }
            catch (Exception e) when (e is NpgsqlException or ServiceException && !hurry.Wait(Pause)) { }
        }
    }

    public void Drop()
    {
        connection?.Dispose();
        connection = null;
    }

    public void Dispose() => Drop();

    private bool IsLongDown => downSince is { } since && time.GetElapsedTime(since) > (last?.Error is ServiceException ? PatienceWithNames : Patience);

    private void Connect()
    {
        Drop();
        connection = new NpgsqlConnection(settings);
        connection.Open();
        // A lost connection may still be at work at the other end. What it does is decided once it has gone.
        Ask("SELECT count(pg_terminate_backend(pid, 5000)) FROM pg_stat_activity "
            + "WHERE application_name = current_setting('application_name') AND pid <> pg_backend_pid()");
        if (Ask("SELECT pg_try_advisory_lock(1, hashtext($1))", server) is not true)
            throw new ServiceException(ServiceError.InUse, $"Another server is called {server}");
    }

    private object? Ask(string sql, params string[] values)
    {
        using var command = new NpgsqlCommand(sql, connection);
        foreach (string value in values) command.Parameters.Add(new() { Value = value });
        return command.ExecuteScalar();
    }
}
