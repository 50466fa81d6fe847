using System.Buffers;
using System.Net.WebSockets;
using System.Threading.Channels;

namespace Emberwild.Services;

/// <summary>One websocket as a line of JSON objects. What goes out waits in order, and whoever can't keep up is let go.</summary>
/// <param name="most">bytes that may wait</param>
public sealed class Messages(WebSocket socket, int most)
{
    private const int FirstBuffer = 16 << 10;

    private readonly Channel<ReadOnlyMemory<byte>> waiting = Channel.CreateUnbounded<ReadOnlyMemory<byte>>(new UnboundedChannelOptions { SingleReader = true });
    private int bytes;

    public void Send(ReadOnlyMemory<byte> message)
    {
        if (Interlocked.Add(ref bytes, message.Length) > most) socket.Abort();
        else waiting.Writer.TryWrite(message);
    }

    /// <summary>Sends until the line is cut.</summary>
    public async Task SendAllAsync(CancellationToken stop)
    {
        try
        {
            await foreach (var message in waiting.Reader.ReadAllAsync(stop).ConfigureAwait(false))
            {
                await socket.SendAsync(message, WebSocketMessageType.Text, true, stop).ConfigureAwait(false);
                Interlocked.Add(ref bytes, -message.Length);
            }
        }
        catch (Exception e) when (IsCut(e)) { socket.Abort(); }
    }

    /// <summary>Null once the other side has closed the line.</summary>
    /// <exception cref="FormatException">It isn't JSON, or longer than it may be.</exception>
    public async Task<(Json Message, int Length)?> ReceiveAsync(int longest, CancellationToken stop)
    {
        // Nothing is held for a player while nothing comes.
        if ((await socket.ReceiveAsync(Memory<byte>.Empty, stop).ConfigureAwait(false)).MessageType == WebSocketMessageType.Close) return null;
        byte[] buffer = ArrayPool<byte>.Shared.Rent(FirstBuffer);
        try
        {
            int length = 0;
            while (true)
            {
                var part = await socket.ReceiveAsync(buffer.AsMemory(length), stop).ConfigureAwait(false);
                if (part.MessageType == WebSocketMessageType.Close) return null;
                length += part.Count;
                if (length > longest) throw new FormatException("The message is too long");
                if (part.EndOfMessage) return (Json.Parse(buffer.AsSpan(0, length)), length);
                if (length == buffer.Length) buffer = Grow(buffer);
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
    public static bool IsCut(Exception e) => e is OperationCanceledException or WebSocketException or IOException or ObjectDisposedException or HttpRequestException;
}
