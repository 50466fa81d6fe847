/*
 * Passes changes between servers through PostgreSQL's notifications. Tell only makes the command:
 * the saving server runs it inside its transaction, so the news goes out with the commit or not at
 * all. On the other side ListenAsync keeps a connection waiting until Dispose, replaces a lost
 * one, and calls heard from its own task.
 */
using Emberwild.Backend;
using Npgsql;

namespace Emberwild.Server;

/// <summary>Hears what other servers change, on a connection of its own.</summary>
internal sealed class Ear : IDisposable
{
    /// <summary>
    /// pg_notify takes less than 8000 bytes. A path is cut to 1000 characters at most, which are no
    /// more than 3000 bytes in UTF-8.
    /// </summary>
    private const int LongestPlace = 4000;
    private static readonly TimeSpan Pause = TimeSpan.FromMilliseconds(250);

    private readonly CancellationTokenSource closing = new();
    private readonly string settings, server;
    private readonly Action<IReadOnlyCollection<Place>> heard;
    private readonly Task listening;

    public Ear(string source, string server, Action<IReadOnlyCollection<Place>> heard)
    {
        (this.server, this.heard) = (server, heard);
        settings = new NpgsqlConnectionStringBuilder(source) { Pooling = false, Timeout = 3, KeepAlive = 10 }.ToString();
        listening = Task.Run(ListenAsync);
    }

    /// <summary>Tells the others.</summary>
    public static NpgsqlBatchCommand? Tell(string server, IEnumerable<Row> changed)
    {
        string[] news = [.. changed.Where(static row => !row.At.IsHidden || Community.Remembers(row.At)).Select(row => $"{server}\n{row.At.Database}\n{Shorten(row.At).Path}")];
        return news is [] ? null : new("SELECT pg_notify('changed', news) FROM unnest($1) news") { Parameters = { new() { Value = news } } };
    }

    public void Dispose()
    {
        // The task still uses the token, so it must have ended before closing is disposed.
        closing.Cancel();
        listening.Wait();
        closing.Dispose();
    }

    private async Task ListenAsync()
    {
        while (!closing.IsCancellationRequested)
        {
            try
            {
                await using var line = new NpgsqlConnection(settings);
                line.Notification += (_, told) => Hear(told.Payload);
                await line.OpenAsync(closing.Token);
                // Listening starts before Anywhere is reported. The other way round, a change
                // between the two would be missed.
                await using (var command = new NpgsqlCommand("LISTEN changed", line)) await command.ExecuteNonQueryAsync(closing.Token);
                // What was told before is lost.
                heard([Place.Anywhere]);
                while (true) await line.WaitAsync(closing.Token);
            }
            catch (Exception e) when (e is NpgsqlException or IOException or InvalidOperationException or OperationCanceledException)
            {
                // ContinueWith swallows the cancellation, so the loop ends by its condition and
                // Wait in Dispose doesn't throw.
                await Task.Delay(Pause, closing.Token).ContinueWith(static _ => { }, TaskScheduler.Default);
            }
        }
    }

    private void Hear(string news)
    {
        // A server's own news comes back to it as well, and is dropped here.
        if (news.Split('\n') is [var from, var database, var path] && from != server) heard([new Place(database, path)]);
    }

    /// <summary>Whoever hears of a place above looks there as well.</summary>
    private static Place Shorten(Place at)
    {
        while (at.Path.Length > LongestPlace / 4) at = at.Parent;
        return at;
    }
}
