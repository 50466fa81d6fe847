using System.Diagnostics;
using System.Net;
using System.Net.Security;
using System.Net.Sockets;
using System.Net.WebSockets;
using System.Security.Cryptography;
using System.Text;
using Emberwild.Server.Tests;
using Emberwild.Services;

namespace Emberwild.Benchmarks;

/// <summary>Twelve friends save every half second, each from a house of her own, while somebody else does all to keep them waiting.</summary>
internal static class BadGuest
{
    private const int Friends = 12, Accounts = 100, Records = 8, Piece = 3900, Addresses = 30, LinesEach = 60;
    private static readonly TimeSpan BetweenSaves = TimeSpan.FromSeconds(0.5), Begin = TimeSpan.FromSeconds(3), Measured = TimeSpan.FromSeconds(20);
    private static readonly IPAddress Elsewhere = IPAddress.Parse("127.0.0.2");

    public static IEnumerable<Row> Measure()
    {
        string folder = Directory.CreateTempSubdirectory("guest").FullName;
        string[] secrets = [.. Enumerable.Range(0, Friends + Accounts).Select(static _ => RandomNumberGenerator.GetHexString(64, lowercase: true))];
        var (server, invitation) = RealServer.Start(folder, 0);
        RealServer.Close(server);
        FullHouse.MoveIn(folder, secrets);
        (server, _) = RealServer.Start(folder, invitation.Port);
        try
        {
            Line[] Greet(Range which, Func<int, IPAddress> from) => [.. secrets[which].Select((secret, i) => Line.GreetAsync(invitation, from(i), secret).Result)];
            var friends = Greet(..Friends, static i => new IPAddress([127, 0, 1, (byte)(i + 1)]));
            Func<CancellationToken, Task[]> Harm(Func<Line, Task> act) => stop => [.. Greet(Friends.., static _ => Elsewhere).Select(line => line.RepeatAsync(act, stop))];
            return
            [
                MeasureSaves(friends, "nobody means harm", static _ => []),
                MeasureSaves(friends, "somebody changes many records", Harm(static line => line.ChangeAsync())),
                MeasureSaves(friends, "somebody listens again and again", Harm(static line => line.ListenAsync())),
                MeasureSaves(friends, "somebody talks and talks", Harm(static line => line.TalkAsync())),
                MeasureSaves(friends, "strangers knock at thirty doors", stop => [.. Enumerable.Range(0, Addresses * LinesEach)
                    .Select(i => KnockAsync(new IPAddress([127, 0, 2, (byte)(i % Addresses + 1)]), invitation.Port, stop))]),
            ];
        }
        finally
        {
            server.Kill();
            server.WaitForExit();
            Directory.Delete(folder, recursive: true);
        }
    }

    private static Row MeasureSaves(Line[] friends, string what, Func<CancellationToken, Task[]> harm)
    {
        using var stop = new CancellationTokenSource();
        var harming = harm(stop.Token);
        Task.Delay(Begin).Wait();
        var end = Stopwatch.StartNew();
        double[] times = [.. Task.WhenAll(friends.Select(async (friend, i) =>
        {
            var own = new List<double>();
            await Task.Delay(BetweenSaves * i / Friends);
            while (end.Elapsed < Measured)
            {
                long start = Stopwatch.GetTimestamp();
                await friend.SaveAsync();
                own.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
                await Task.Delay(BetweenSaves);
            }
            return own;
        })).Result.SelectMany(static own => own).Order()];
        stop.Cancel();
        Task.WaitAll(harming);
        return Row.AtMost($"a save while {what}", times[times.Length * 99 / 100], 150, "ms", "0");
    }

    /// <summary>Whoever doesn't wait for the answer can do so as often as she likes.</summary>
    private static async Task KnockAsync(IPAddress house, int port, CancellationToken stop)
    {
        while (!stop.IsCancellationRequested)
        {
            try
            {
                using var way = new NetworkStream(await ConnectAsync(house, port, stop), ownsSocket: true);
                using var greeting = new SslStream(way, leaveInnerStreamOpen: true, static (_, _, _, _) => false);
                await greeting.AuthenticateAsClientAsync(new SslClientAuthenticationOptions { TargetHost = "nest" }, stop);
            }
            catch (Exception e) when (Messages.IsCut(e) || e is SocketException or System.Security.Authentication.AuthenticationException) { }
        }
    }

    private static async Task<Socket> ConnectAsync(IPAddress house, int port, CancellationToken stop)
    {
        var socket = new Socket(AddressFamily.InterNetwork, SocketType.Stream, ProtocolType.Tcp) { NoDelay = true };
        try
        {
            socket.Bind(new IPEndPoint(house, 0));
            await socket.ConnectAsync(IPAddress.Loopback, port, stop);
            return socket;
        }
        catch
        {
            socket.Dispose();
            throw;
        }
    }

    /// <summary>Says what a game says, and what no game does.</summary>
    private sealed class Line(WebSocket socket)
    {
        private static readonly string Text = $$"""{\"a\":\"{{new string('x', Piece)}}\"}""";
        private readonly Messages messages = new(socket, Wire.LongestMessage);
        private string account = "";
        private int number;

        public static async Task<Line> GreetAsync(Invitation server, IPAddress house, string secret)
        {
            var socket = new ClientWebSocket();
            var way = new SocketsHttpHandler { ConnectCallback = async (_, stop) => new NetworkStream(await ConnectAsync(house, server.Port, stop), ownsSocket: true) };
            way.SslOptions.RemoteCertificateValidationCallback = static (_, _, _, _) => true;
            await socket.ConnectAsync(new Uri($"wss://127.0.0.1:{server.Port}{Wire.Path}"), new HttpMessageInvoker(way), default);
            var line = new Line(socket);
            _ = line.messages.SendAllAsync(default);
            line.account = (await line.AskAsync($$"""{"version":{{Wire.Version}},"secret":"{{secret}}","word":"{{server.Word}}","run":"1"}"""))["account"][0].AsText;
            for (int i = 0; i < Records; i++) await line.WriteAsync("shard-100-1", $"store{i}/{line.account}", Text);
            return line;
        }

        /// <summary>And leaves.</summary>
        public async Task RepeatAsync(Func<Line, Task> act, CancellationToken stop)
        {
            while (!stop.IsCancellationRequested) await act(this);
            socket.Abort();
        }

        public Task SaveAsync() => WriteAsync("shard-100-1", "store0/" + account, Text);

        /// <summary>Little, in each of her records.</summary>
        public Task ChangeAsync() => AskAsync($$"""{"do":"write","id":{{++number}},"answered":{{number - 1}},"writes":[{{string.Join(',', Enumerable.Range(0, Records)
            .Select(i => $"""["shard-100-1","store{i}/{account}/b","{number}"]"""))}}]}""");

        public Task ListenAsync() => AskAsync($$"""{"do":"listen","id":0,"at":["shard-100-1","store0/{{account}}"]}""");
        public Task TalkAsync() => WriteAsync("community-100", $"COMMUNITY/CHAT/NORMAL/{number}", """{\"MESSAGE\":\"Buy!\"}""");

        private Task WriteAsync(string database, string path, string text) =>
            AskAsync($$"""{"do":"write","id":{{++number}},"answered":{{number - 1}},"writes":[["{{database}}","{{path}}","{{text}}"]]}""");

        private async Task<Json> AskAsync(string message)
        {
            messages.Send(Encoding.UTF8.GetBytes(message));
            return (await messages.ReceiveAsync(Wire.LongestMessage, default))!.Value.Message;
        }
    }
}
