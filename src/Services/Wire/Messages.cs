using System.Buffers;
using System.Net.WebSockets;
using System.Threading.Channels;

namespace Emberwild.Services;

/// <summary>One websocket as a line of JSON objects. What goes out waits in order, and whoever can't keep up is let go.</summary>
/// <param name="most">bytes that may wait</param>
public sealed class Messages(WebSocket socket, int most)
{
    private const int FirstBuffer = 16 << 10, ValueBytes = 300;

    private readonly Channel<ReadOnlyMemory<byte>> waiting = Channel.CreateUnbounded<ReadOnlyMemory<byte>>(new UnboundedChannelOptions { SingleReader = true });
    private int bytes, kept;

    /// <summary>Of a server.</summary>
    public Backlog.Share? Backlog { get; init; }

    /// <summary>In one message that comes.</summary>
    public int MostValues { get; init; } = int.MaxValue;

    public void Send(ReadOnlyMemory<byte> message)
    {
        if (!waiting.Writer.TryWrite(message)) return;
        Backlog?.Add(message.Length);
        if (Interlocked.Add(ref bytes, message.Length) > most) socket.Abort();
    }

    /// <summary>Sends until the line is cut.</summary>
    public async Task SendAllAsync(CancellationToken stop)
    {
        try
        {
            await foreach (var message in waiting.Reader.ReadAllAsync(stop).ConfigureAwait(false))
            {
                try { await socket.SendAsync(message, WebSocketMessageType.Text, true, stop).ConfigureAwait(false); }
                finally { Forget(message); }
            }
        }
        catch (Exception e) when (IsCut(e)) { socket.Abort(); }
        waiting.Writer.TryComplete();
        while (waiting.Reader.TryRead(out var unsent)) Forget(unsent);
    }

    private void Forget(ReadOnlyMemory<byte> message)
    {
        Interlocked.Add(ref bytes, -message.Length);
        Backlog?.Remove(message.Length);
    }

    /// <summary>Of what comes in. A message may have to wait until it is worked on, and counts until the next one is asked for.</summary>
    private void Keep(int size)
    {
        Backlog?.Add(size - kept);
        kept = size;
    }

    /// <summary>Null once the other side has closed the line.</summary>
    /// <exception cref="FormatException">It isn't JSON, or longer than it may be.</exception>
    public async Task<(Json Message, int Length)?> ReceiveAsync(int longest, CancellationToken stop)
    {
        // Nothing is held for a player while nothing comes.
        Keep(0);
        if ((await socket.ReceiveAsync(Memory<byte>.Empty, stop).ConfigureAwait(false)).MessageType == WebSocketMessageType.Close) return null;
        byte[] buffer = ArrayPool<byte>.Shared.Rent(FirstBuffer);
        int length = 0;
        try
        {
            while (true)
            {
                var part = await socket.ReceiveAsync(buffer.AsMemory(length), stop).ConfigureAwait(false);
                if (part.MessageType == WebSocketMessageType.Close) return null;
                length += part.Count;
                if (length > longest) throw new FormatException("The message is too long");
                if (part.EndOfMessage)
                {
                    int left = MostValues;
                    var message = Json.Parse(buffer.AsSpan(0, length), ref left);
                    Keep(length * sizeof(char) + (MostValues - left) * ValueBytes);
                    return (message, length);
                }
                if (length < buffer.Length) continue;
                buffer = Grow(buffer);
                Keep(buffer.Length);
            }
        }
        finally { ArrayPool<byte>.Shared.Return(buffer); }
    }

    private static byte[] Grow(byte[] buffer)
    {
        byte[] larger = ArrayPool<byte>.Shared.Rent(buffer.Length * 2);
        buffer.CopyTo(larger, 0);
        ArrayPool<byte>.Shared.Return(buffer);
        return larger;
    }

    /// <summary>What a lost line throws, whichever side lost it.</summary>
    public static bool IsCut(Exception e) =>
        e is OperationCanceledException or WebSocketException or IOException or ObjectDisposedException or HttpRequestException;
}
