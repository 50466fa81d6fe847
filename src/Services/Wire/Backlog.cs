using System.Net;

namespace Emberwild.Services;

/// <summary>
/// How many bytes a server holds for all players together: messages that came in part or wait for their turn, and those that wait to go out.
/// Where that is too much, the house that holds most loses the line that holds most. So nobody can fill the memory, nor keep others out by it.
/// </summary>
public sealed class Backlog(long most)
{
    private readonly Lock gate = new();
    private readonly Dictionary<Share, long> shares = [];
    private long held;

    private void Add(Share share, int bytes)
    {
        Share? largest = null;
        lock (gate)
        {
            if (share.IsOver) return;
            held += bytes;
            long now = shares.GetValueOrDefault(share) + bytes;
            if (now == 0) shares.Remove(share);
            else shares[share] = now;
            if (held > most)
            {
                largest = shares.GroupBy(static one => one.Key.House).MaxBy(static house => house.Sum(static one => one.Value))!.MaxBy(static one => one.Value).Key;
                // All that it holds goes with the line, a moment later.
                End(largest);
            }
        }
        largest?.LetGo();
    }

    private void End(Share share)
    {
        lock (gate)
        {
            share.IsOver = true;
            if (shares.Remove(share, out long gone)) held -= gone;
        }
    }

    /// <summary>What is held for one line, until that is over.</summary>
    /// <param name="letGo">ends the line</param>
    public sealed class Share(Backlog backlog, IPAddress house, Action letGo) : IDisposable
    {
        internal IPAddress House => house;
        internal Action LetGo => letGo;
        internal bool IsOver { get; set; }

        public void Add(int bytes) => backlog.Add(this, bytes);
        public void Remove(int bytes) => backlog.Add(this, -bytes);
        public void Dispose() => backlog.End(this);
    }
}
