using System.Net.WebSockets;
using Emberwild.Backend.Tests;
using Emberwild.Services;

namespace Emberwild.Server.Tests;

/// <summary>A line on which anything can be said, also what no game says.</summary>
internal sealed class BareLine : IDisposable
{
    private readonly ClientWebSocket socket = new();
    private readonly Messages messages;
    private Stream stream = Stream.Null;

    /// <summary>Waited for ahead, as a game does: only whoever listens gives signs of life, and a busy computer may leave a line alone for long.</summary>
    private Task<(Json Message, int Length)?> next = null!;

    private BareLine() => messages = new Messages(socket, 8 << 20);

    public static async Task<BareLine> OpenAsync(Invitation server)
    {
        var line = new BareLine();
        var way = new SocketsHttpHandler { PlaintextStreamFilter = (context, _) => ValueTask.FromResult(line.stream = context.PlaintextStream) };
        way.SslOptions.RemoteCertificateValidationCallback = static (_, _, _, _) => true;
        await line.socket.ConnectAsync(new Uri($"wss://127.0.0.1:{server.Port}{Wire.Path}"), new HttpMessageInvoker(way), TestContext.Current.CancellationToken);
        _ = line.messages.SendAllAsync(TestContext.Current.CancellationToken);
        line.Listen();
        return line;
    }

    /// <summary>And says who she is.</summary>
    public static async Task<BareLine> GreetAsync(Invitation server, string secret, string run)
    {
        var line = await OpenAsync(server);
        await line.AskAsync($$"""{"version":1,"secret":"{{secret}}","word":"{{server.Word}}","run":"{{run}}"}""");
        return line;
    }

    public void Say(string message) => messages.Send(System.Text.Encoding.UTF8.GetBytes(message));

    /// <summary>A message that doesn't end yet.</summary>
    public ValueTask BeginAsync(string text) =>
        socket.SendAsync(System.Text.Encoding.UTF8.GetBytes(text).AsMemory(), WebSocketMessageType.Text, false, TestContext.Current.CancellationToken);

    /// <summary>Signs of life, which no websocket sends by itself as often as that.</summary>
    public ValueTask PingAsync(int times) => stream.WriteAsync(Enumerable.Repeat<byte[]>([0x89, 0x80, 0, 0, 0, 0], times).SelectMany(static ping => ping).ToArray());

    private void Listen() => next = messages.ReceiveAsync(8 << 20, TestContext.Current.CancellationToken);

    /// <summary>Null once the server has closed the line.</summary>
    public async Task<Json?> HearAsync()
    {
        var heard = await next.WaitAsync(Player.Patience);
        if (heard is not null) Listen();
        return heard?.Message;
    }

    /// <summary>Hears what comes next, or that nothing ever will.</summary>
    public async Task<bool> IsOpenAsync()
    {
        try { return await HearAsync() is not null; }
        catch (Exception e) when (Messages.IsCut(e)) { return false; }
    }

    public async Task<Json> AskAsync(string message)
    {
        Say(message);
        return (await HearAsync())!;
    }

    public void Dispose() => socket.Dispose();
}
