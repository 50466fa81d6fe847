/*
 * Wraps the stream of an upgraded HTTP connection and charges an allowance for control frames and
 * for unfinished pieces of messages. CountAsync replaces the upgrade feature, so it must run
 * before anything accepts the websocket. Each ReadAsync lets Count follow the frame headers in the
 * bytes, changing none, and pays before it hands them on. Writing goes straight through.
 */
using System.Buffers.Binary;
using Microsoft.AspNetCore.Http.Features;

namespace Emberwild.Server;

/// <summary>
/// A websocket answers signs of life and takes in messages that come in pieces without a word to whoever listens, so these are paid for
/// here. Games send each message as a whole, and a sign of life every ten seconds.
/// </summary>
internal sealed class PaidFrames(Stream line, Allowance allowance) : Stream
{
    private const double AtOnce = 20, EachSecond = 1;
    private const int Shortest = 2, Mask = 4, Whole = 0x80, Control = 0x08, Masked = 0x80;

    /// <summary>
    /// Room for the longest header: 2 bytes, 8 of length and 4 of mask.
    /// </summary>
    private readonly byte[] head = new byte[Shortest + sizeof(ulong) + Mask];
    /// <summary>
    /// Header bytes gathered so far. Like left, the payload still to skip, it outlasts a read,
    /// which may end in the middle of a frame.
    /// </summary>
    private int known;
    private long left;

    /// <summary>Of each line that becomes a websocket.</summary>
    public static Task CountAsync(HttpContext context, RequestDelegate next, TimeProvider time)
    {
        if (context.Features.Get<IHttpUpgradeFeature>() is { } upgrade) context.Features.Set<IHttpUpgradeFeature>(new Upgrade(upgrade, time));
        return next(context);
    }

    private sealed class Upgrade(IHttpUpgradeFeature upgrade, TimeProvider time) : IHttpUpgradeFeature
    {
        public bool IsUpgradableRequest => upgrade.IsUpgradableRequest;
        /// <summary>
        /// Each connection gets an allowance of its own, so none uses up another's.
        /// </summary>
        public async Task<Stream> UpgradeAsync() => new PaidFrames(await upgrade.UpgradeAsync(), new Allowance(time, AtOnce, EachSecond));
    }

    public override async ValueTask<int> ReadAsync(Memory<byte> buffer, CancellationToken stop = default)
    {
        int length = await line.ReadAsync(buffer, stop);
        // The caller gets the bytes only once they are paid for, and until then reads no more from
        // this line.
        if (Count(buffer.Span[..length]) is > 0 and var frames) await allowance.PayAsync(frames, stop);
        return length;
    }

    /// <returns>how many frames begin there that are no whole message</returns>
    private int Count(ReadOnlySpan<byte> bytes)
    {
        int frames = 0;
        while (bytes.Length > 0)
        {
            if (left > 0)
            {
                int skipped = (int)Math.Min(left, bytes.Length);
                left -= skipped;
                bytes = bytes[skipped..];
                continue;
            }
            head[known++] = bytes[0];
            bytes = bytes[1..];
            if (known < Shortest) continue;
            // Up to 125 is the length itself; 126 and 127 say that 2 or 8 bytes of length follow.
            // So 0x81 0xFE 0x01 0x00 and 4 bytes of mask announce 256 bytes.
            int length = head[1] & ~Masked, more = length switch { 126 => sizeof(ushort), 127 => sizeof(ulong), _ => 0 };
            if (known < Shortest + more + ((head[1] & Masked) > 0 ? Mask : 0)) continue;
            // The last piece has the Whole bit and costs nothing: a message in three pieces counts
            // two, a ping one.
            if ((head[0] & Whole) == 0 || (head[0] & Control) > 0) frames++;
            left = more switch
            {
                0 => length,
                sizeof(ushort) => BinaryPrimitives.ReadUInt16BigEndian(head.AsSpan(Shortest)),
                _ => BinaryPrimitives.ReadInt64BigEndian(head.AsSpan(Shortest)),
            };
            known = 0;
        }
        return frames;
    }

    public override ValueTask WriteAsync(ReadOnlyMemory<byte> buffer, CancellationToken stop = default) => line.WriteAsync(buffer, stop);
    public override Task FlushAsync(CancellationToken stop) => line.FlushAsync(stop);
    protected override void Dispose(bool disposing)
    {
        if (disposing) line.Dispose();
        base.Dispose(disposing);
    }

    public override bool CanRead => true;
    public override bool CanWrite => true;
    public override bool CanSeek => false;
    /// <summary>
    /// Stream's ReadAsync and WriteAsync for arrays end in Read and Write, so callers need the
    /// overloads for Memory.
    /// </summary>
    public override int Read(byte[] buffer, int offset, int count) => throw new NotSupportedException();
    public override void Write(byte[] buffer, int offset, int count) => throw new NotSupportedException();
    public override void Flush() => throw new NotSupportedException();
    public override long Length => throw new NotSupportedException();
    public override long Position { get => throw new NotSupportedException(); set => throw new NotSupportedException(); }
    public override long Seek(long offset, SeekOrigin origin) => throw new NotSupportedException();
    public override void SetLength(long value) => throw new NotSupportedException();
}
