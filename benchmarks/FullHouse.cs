using System.Diagnostics;
using System.Globalization;
using System.Security.Cryptography;
using System.Threading.Channels;
using Emberwild.Backend;
using Emberwild.Game;
using Emberwild.Rig;
using Emberwild.Server.Tests;
using Emberwild.Services;

namespace Emberwild.Benchmarks;

/// <summary>
/// The real server with as many players as it must bear. Each saves every six seconds what a real game saves; some chat, and some
/// look at the rankings. At the end the server is killed, and everybody looks for what was acknowledged.
/// </summary>
internal static class FullHouse
{
    private const int Players = 2000, AtOnce = 64, Kinds = 3, TalkersEach = 3;
    private static readonly TimeSpan BetweenSaves = TimeSpan.FromSeconds(6), Measured = TimeSpan.FromSeconds(40);

    public static IEnumerable<Row> Measure()
    {
        string folder = Directory.CreateTempSubdirectory("house").FullName;
        string[] secrets = [.. Enumerable.Range(0, Players).Select(static _ => RandomNumberGenerator.GetHexString(64, lowercase: true))];
        var (server, invitation) = RealServer.Start(folder, 0);
        server.Kill();
        server.WaitForExit();
        MoveIn(folder, secrets);
        (server, _) = RealServer.Start(folder, invitation.Port);
        try
        {
            string[] texts = RealSaves();
            Guest[] guests = [.. secrets.Select(secret => new Guest(invitation, secret, texts))];
            Let(guests, static guest => guest.EnterAsync());
            using var closing = new CancellationTokenSource();
            var (watch, before) = (Stopwatch.StartNew(), server.TotalProcessorTime);
            var playing = guests.Select((guest, i) => guest.PlayAsync(i, closing.Token)).ToArray();
            Task.Delay(Measured).Wait();
            server.Refresh();
            double seconds = watch.Elapsed.TotalSeconds, memory = server.WorkingSet64 / 1e6, cores = (server.TotalProcessorTime - before).TotalSeconds / seconds;
            server.Kill();
            server.WaitForExit();
            closing.Cancel();
            (server, _) = RealServer.Start(folder, invitation.Port);
            Task.WaitAll(playing);
            double[] times = [.. guests.SelectMany(static guest => guest.Times).Order()];
            int lost = 0;
            Let(guests, async guest => { if (!await guest.HasAllAsync()) Interlocked.Increment(ref lost); });
            foreach (var guest in guests) guest.Leave();
            return
            [
                Row.AtLeast($"saves a second of {Players} players", times.Length / seconds, 0.8 * Players / BetweenSaves.TotalSeconds, "/s"),
                Row.AtMost("a save at the server, 99 of 100", times[times.Length * 99 / 100], 100, "ms", "0"),
                Row.AtMost("the server's memory", memory, 500, "MB", "0"), Row.AtMost("the server's share of the processor", cores, 4, "cores"),
                Row.AtMost("players who lost an acknowledged save when it was killed", lost, 0, "", "0"),
            ];
        }
        finally
        {
            server.Kill();
            server.WaitForExit();
            Directory.Delete(folder, recursive: true);
        }
    }

    /// <summary>All have been here before. So many new accounts would take hours from one address.</summary>
    public static void MoveIn(string folder, string[] secrets)
    {
        using var backend = LocalBackend.Open(Path.Combine(folder, "saves.db"));
        Task.WaitAll(secrets.Select(secret => backend.Connect(static answer => answer(), Wire.NameOf(secret)).Accounts.SignInAnonymouslyAsync()));
    }

    /// <summary>A crowd, but no stampede.</summary>
    private static void Let(Guest[] guests, Func<Guest, Task> act) =>
        Parallel.ForEachAsync(guests, new ParallelOptions { MaxDegreeOfParallelism = AtOnce }, async (guest, _) => await act(guest)).Wait();

    /// <summary>The largest of what a player of some weeks keeps.</summary>
    private static string[] RealSaves()
    {
        using var player = NewGame.Start(preferences: NewGame.KnownComputer());
        player.Tap("SetOff");
        player.AwaitBattle();
        return player.In(static () =>
        {
            Veteran.Begin();
            return PlayerDomains.All.Select(static domain => domain()).OfType<IPermanentData>().Where(static store => store.SaveKey.Length > 0)
                .Select(static store => store.TakeText()).OrderByDescending(static text => text.Length).Take(Kinds).ToArray();
        });
    }

    private sealed class Guest
    {
        private const string Community = "community-100", Shard = "shard-100-1";
        private readonly Channel<Action> calls = Channel.CreateUnbounded<Action>(new UnboundedChannelOptions { SingleReader = true });
        private readonly Invitation server;
        private readonly string secret;
        private readonly string[] texts;
        private RemoteServices services = null!;
        private readonly string id = Guid.NewGuid().ToString("N");
        private int saved;

        public Guest(Invitation server, string secret, string[] texts)
        {
            (this.server, this.secret, this.texts) = (server, secret, texts);
            _ = WorkAsync();
        }

        public List<double> Times { get; } = [];

        private async Task WorkAsync()
        {
            await foreach (var call in calls.Reader.ReadAllAsync()) call();
        }

        /// <summary>Runs on the player's own queue, as all that touches the services must.</summary>
        private Task<T> Do<T>(Func<Task<T>> ask)
        {
            var done = new TaskCompletionSource<T>(TaskCreationOptions.RunContinuationsAsynchronously);
            calls.Writer.TryWrite(async () =>
            {
                try { done.SetResult(await ask()); }
                catch (Exception e) { done.SetException(e); }
            });
            return done.Task;
        }

        public async Task EnterAsync()
        {
            services = new RemoteServices(server, secret, call => calls.Writer.TryWrite(call));
            while (!await Do(IsReadyAsync)) { }
            await SaveAsync();
            var open = new TaskCompletionSource<bool>(TaskCreationOptions.RunContinuationsAsynchronously);
            await Do(() =>
            {
                services.Databases.ListenToChildren(services.Databases.Root(Community).Child("COMMUNITY", "CHAT", "NORMAL").Last(60), static _ => { });
                services.Community.Open($"wss://{Community}:2021/Community", _ => open.TrySetResult(true), opened => { if (opened) Greet(); });
                return Task.FromResult(true);
            });
            await open.Task;
        }

        private async Task<bool> IsReadyAsync()
        {
            try { await services.Ready; }
            catch (ServiceException) { return false; }
            return true;
        }

        private void Greet()
        {
            var body = Json.Object();
            (body["UUID"], body["NICKNAME"]) = (id, "P" + id[..7]);
            services.Community.Send(new CommunityFrame(CommunityPacketId.ENTER_GAME_SERVER, body).Write());
        }

        public async Task PlayAsync(int number, CancellationToken closing)
        {
            try
            {
                await Task.Delay(BetweenSaves * (number / (double)Players), closing);
                for (int round = 0; !closing.IsCancellationRequested; round++)
                {
                    long start = Stopwatch.GetTimestamp();
                    await SaveAsync();
                    if (!closing.IsCancellationRequested) Times.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
                    // Three lines and three looks at the rankings a second, each time by others.
                    int turn = (number + round * 7) % (Players / (int)BetweenSaves.TotalSeconds);
                    if (turn < TalkersEach) await TalkAsync();
                    else if (turn < 2 * TalkersEach) await Do(() => Task.FromResult(services.Community.Send(new CommunityFrame(CommunityPacketId.STAGE_RANKING_ALL_INCLUDE_ME, Json.Object()).Write())));
                    var rest = BetweenSaves - Stopwatch.GetElapsedTime(start);
                    if (rest > TimeSpan.Zero) await Task.Delay(rest, closing);
                }
            }
            catch (OperationCanceledException) { }
        }

        private async Task TalkAsync()
        {
            long now = (await Do(() => services.Clock.AskAsync("clock-100"))).Ticks;
            var line = Json.Object();
            line["MESSAGE"] = "Is it still early?";
            await Do(async () => { await services.Databases.Root(Community).Child("COMMUNITY", "CHAT", "NORMAL", now.ToString(CultureInfo.InvariantCulture)).SetAsync(line); return true; });
        }

        private Task<bool> SaveAsync() => Do(async () =>
        {
            var (batch, shard) = (new WriteBatch(), services.Databases.Root(Shard));
            for (int i = 0; i < texts.Length; i++) batch.SetRaw(shard.Child($"store{i}", id), texts[i]);
            batch.Set(shard.Child("saved", id), saved + 1);
            await services.Databases.WriteAsync(batch);
            saved++;
            return true;
        });

        /// <summary>All come from one house, so it is a while until she is let in again.</summary>
        public async Task<bool> HasAllAsync()
        {
            DatabaseAnswer answer;
            do answer = await Do(() => services.Databases.Root(Shard).Child("saved", id).ReadAsync());
            while (answer.Failed);
            return answer.Value.AsInt >= saved;
        }

        public void Leave() => services.Dispose();
    }
}
