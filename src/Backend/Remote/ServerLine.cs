using System.Diagnostics;
using System.Net.Security;
using System.Net.WebSockets;
using System.Security.Cryptography;
using Emberwild.Services;

namespace Emberwild.Backend;

/// <summary>
/// The game's end of the line to a server. When the line is cut it is made anew, and what was asked waits: it is sent
/// again in its order, and the server knows which writes it has. All but the line itself runs on the game's thread.
/// </summary>
/// <param name="greet">who the game is, said first on each line</param>
internal sealed class ServerLine(Invitation server, Func<Json> greet, Mailbox mailbox)
{
    private const int MostWaiting = 64 << 20;
    private static readonly TimeSpan LongestPause = TimeSpan.FromSeconds(4), Patience = TimeSpan.FromSeconds(10), Loyalty = TimeSpan.FromSeconds(5);

    private readonly CancellationTokenSource end = new();
    private readonly OrderedDictionary<long, Question> open = [];
    private readonly Dictionary<long, (Json Question, Action<Json> Told)> listeners = [];
    private Messages? messages;
    private long lastId, lastStored;

    public bool IsUp => messages is not null;

    /// <summary>Others of the same world, for when the server stays away: each knows which writes are stored.</summary>
    public IReadOnlyCollection<Invitation> StandIns { get; set; } = [];

    /// <summary>The server has said who is signed in and what time it is.</summary>
    public Action<Json> Welcomed { get; set; } = static _ => { };

    /// <summary>Tells of each end of the line, also of one that never came about.</summary>
    public Action<ServiceException> Lost { get; set; } = static _ => { };

    /// <summary>What comes without a question.</summary>
    public Action<Json> Heard { get; set; } = static _ => { };

    public void Start() => Task.Run(KeepAsync);
    public void End() => end.Cancel();

    /// <param name="waits">Whether it outlives the line. Otherwise it fails with it, or when no answer comes.</param>
    public Task<T> AskAsync<T>(Json question, Func<Json, T> read, bool waits = false)
    {
        var answer = new TaskCompletionSource<T>();
        Ask(question, reply => answer.SetResult(read(reply)), error => answer.SetException(error), waits);
        return answer.Task;
    }

    /// <summary>One that nobody needs any more can be taken back until it was sent.</summary>
    public Question Ask(Json question, Action<Json> done, Action<Exception> failed, bool waits)
    {
        question["id"] = ++lastId;
        var asked = new Question(lastId, question.ToUtf8(), done, failed, waits);
        if (asked.Text.Length > Wire.LongestMessage)
        {
            // The server would cut the line, and after each cut it would be sent again.
            mailbox.Post(() => failed(new ServiceException(ServiceError.Refused, "This is more than a server takes at once")));
            return asked;
        }
        open.Add(asked.Id, asked);
        if (messages is not null) Send(asked);
        if (!waits)
            Task.Delay(Patience * 2, end.Token).ContinueWith(_ => mailbox.Post(() => Drop(asked, Down())), TaskContinuationOptions.OnlyOnRanToCompletion);
        return asked;
    }

    /// <summary>Whatever was written before this is answered. The server needn't remember it.</summary>
    public long Answered => open.Count > 0 ? open.GetAt(0).Key - 1 : lastId;

    /// <summary>The last write of which the server has said that it is stored. Told from any thread.</summary>
    public long Stored => Interlocked.Read(ref lastStored);
    public void NoteStored(Question write) => Interlocked.Exchange(ref lastStored, Math.Max(lastStored, write.Id));

    public void Drop(Question question, Exception why)
    {
        if (open.Remove(question.Id)) question.Failed(why);
    }

    /// <summary>Begins again with each new line.</summary>
    public long Listen(Json question, Action<Json> told)
    {
        question["id"] = ++lastId;
        listeners.Add(lastId, (question, told));
        messages?.Send(question.ToUtf8());
        return lastId;
    }

    public void EndListening(long id)
    {
        if (!listeners.Remove(id)) return;
        var question = Wire.Ask("unlisten");
        question["listener"] = id;
        Tell(question);
    }

    /// <summary>Lost when the line is down.</summary>
    public void Tell(Json message) => messages?.Send(message.ToUtf8());

    private void Send(Question question)
    {
        question.Sent = true;
        messages!.Send(question.Text);
    }

    private async Task KeepAsync()
    {
        long cut = 0;
        for (int attempt = 1; !end.IsCancellationRequested; attempt++)
        {
            ServiceException error;
            try
            {
                using var socket = await ConnectAsync(Stopwatch.GetElapsedTime(cut) < Loyalty ? [server] : [server, .. StandIns]).ConfigureAwait(false);
                var line = new Messages(socket, MostWaiting);
                using var stop = CancellationTokenSource.CreateLinkedTokenSource(end.Token);
                var sending = line.SendAllAsync(stop.Token);
                try
                {
                    error = await TalkAsync(line, () => attempt = 0).ConfigureAwait(false);
                }
                finally
                {
                    await stop.CancelAsync().ConfigureAwait(false);
                    await sending.ConfigureAwait(false);
                }
            }
            catch (ServiceException e) { error = e; }
            catch (Exception e) when (Messages.IsCut(e) || e is FormatException) { error = Down(e); }
            if (attempt == 0) cut = Stopwatch.GetTimestamp();
            mailbox.Post(() => Lose(error));
            await Task.Delay(PauseAfter(attempt), end.Token).ContinueWith(static _ => { }, TaskScheduler.Default).ConfigureAwait(false);
        }
    }

    /// <summary>A server may be away for days.</summary>
    internal static TimeSpan PauseAfter(int attempts) => TimeSpan.FromMilliseconds(Math.Min(100 * Math.Pow(2, attempts), LongestPause.TotalMilliseconds));

    /// <summary>To the first that answers.</summary>
    private async Task<ClientWebSocket> ConnectAsync(Invitation[] servers)
    {
        foreach (var one in servers.SkipLast(1))
        {
            try { return await ConnectAsync(one).ConfigureAwait(false); }
            catch (Exception e) when (Messages.IsCut(e) || e is ServiceException) { }
        }
        return await ConnectAsync(servers[^1]).ConfigureAwait(false);
    }

    private async Task<ClientWebSocket> ConnectAsync(Invitation server)
    {
        var socket = new ClientWebSocket();
        socket.Options.Proxy = null;
        (socket.Options.KeepAliveInterval, socket.Options.KeepAliveTimeout) = (Patience, Patience);
        // The server made its certificate itself: only the fingerprint of the invitation proves that it is the one.
        bool isStranger = false;
        socket.Options.RemoteCertificateValidationCallback = (_, certificate, _, _) =>
            !(isStranger = certificate?.GetCertHashString(HashAlgorithmName.SHA256) != server.Fingerprint);
        using var limit = CancellationTokenSource.CreateLinkedTokenSource(end.Token);
        limit.CancelAfter(Patience);
        try
        {
            await socket.ConnectAsync(new UriBuilder("wss", server.Host, server.Port, Wire.Path).Uri, limit.Token).ConfigureAwait(false);
            return socket;
        }
        catch (Exception e)
        {
            socket.Dispose();
            if (isStranger) throw new ServiceException(ServiceError.Stranger, "Whoever answers isn't the server of the invitation", e);
            throw;
        }
    }

    /// <summary>Returns why the talk is over.</summary>
    private async Task<ServiceException> TalkAsync(Messages line, Action welcomed)
    {
        line.Send(greet().ToUtf8());
        if (await line.ReceiveAsync(Wire.LongestMessage, end.Token).ConfigureAwait(false) is not ({ } welcome, _)) return Down();
        if (welcome.Has("error")) return Wire.ReadError(welcome);
        welcomed();
        mailbox.Post(() => Begin(line, welcome));
        while (await line.ReceiveAsync(int.MaxValue, end.Token).ConfigureAwait(false) is ({ } message, _)) mailbox.Post(() => Take(message));
        return Down();
    }

    private void Begin(Messages line, Json welcome)
    {
        messages = line;
        Welcomed(welcome);
        foreach (var question in open.Values.ToArray()) Send(question);
        foreach (var (question, _) in listeners.Values.ToArray()) line.Send(question.ToUtf8());
    }

    /// <summary>What waits for a better line waits in vain once a newer game plays, or the world is older than what waits.</summary>
    private void Lose(ServiceException error)
    {
        messages = null;
        foreach (var question in open.Values.Where(one => !one.Waits || error.Error is ServiceError.Outdated or ServiceError.Older).ToArray()) Drop(question, error);
        Lost(error);
    }

    private void Take(Json message)
    {
        if (message.Has("told"))
        {
            if (listeners.TryGetValue(message["told"].AsLong, out var listener)) listener.Told(message);
        }
        else if (!message.Has("id")) Heard(message);
        else if (open.Remove(message["id"].AsLong, out var question))
        {
            if (message.Has("error")) question.Failed(Wire.ReadError(message));
            else question.Done(message["ok"]);
        }
    }

    private static ServiceException Down(Exception? cause = null) =>
        new(ServiceError.Unavailable, "The server doesn't answer" + (cause is null ? "" : $": {cause.GetBaseException().Message}"), cause);

    internal sealed record Question(long Id, ReadOnlyMemory<byte> Text, Action<Json> Done, Action<Exception> Failed, bool Waits)
    {
        public bool Sent { get; set; }
    }
}
