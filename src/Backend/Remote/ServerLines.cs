using System.Security.Cryptography;
using Emberwild.Services;

namespace Emberwild.Backend;

/// <summary>
/// The game's lines to all servers that share one world. The invitation leads to the first, which tells what databases others
/// look after. Each stores for all of them, so a write that concerns several goes to one as a whole, and any stands in for another.
/// </summary>
internal sealed class ServerLines
{
    private const int MostStandIns = 4;

    private readonly string secret, run = RandomNumberGenerator.GetHexString(16);
    private readonly Mailbox mailbox;
    private readonly Invitation server;
    private readonly Dictionary<Invitation, ServerLine> others = [];
    private readonly Dictionary<string, ServerLine> chosen = [];
    private Json elsewhere = Json.Null;

    /// <summary>In the order of their numbers. They greet from threads of their own.</summary>
    private volatile ServerLine[] all = [];
    private long began;

    public ServerLines(Invitation server, string secret, Mailbox mailbox)
    {
        (this.server, this.secret, this.mailbox) = (server, secret, mailbox);
        First = Make(server);
    }

    public ServerLine First { get; }

    /// <param name="welcome">with an invitation for each database that another server looks after</param>
    public void Learn(Json welcome)
    {
        elsewhere = welcome["elsewhere"];
        Interlocked.CompareExchange(ref began, welcome["now"].AsLong, 0);
        // Addresses change. The newest are tried first, and those of long ago no more.
        First.StandIns = [.. elsewhere.Select(static one => Invitation.Read(one.AsText)).OfType<Invitation>().Union(First.StandIns).Take(MostStandIns)];
    }

    /// <summary>A database keeps the line that it began with. What waits there would otherwise come after what is written later.</summary>
    public ServerLine To(string database)
    {
        if (chosen.TryGetValue(database, out var line) || elsewhere.IsNull) return line ?? First;
        return chosen[database] = Invitation.Read(elsewhere[database].AsText) is { } other ? Find(other) : First;
    }

    private ServerLine Find(Invitation other)
    {
        if (others.TryGetValue(other, out var line)) return line;
        others.Add(other, line = Make(other));
        line.StandIns = [server];
        // All of them lead to one world.
        line.Lost = error => { if (error.Error == ServiceError.Older) First.Lost(error); };
        line.Start();
        return line;
    }

    /// <summary>Somebody else may have signed in at the first server. The others look who it is before they do anything more.</summary>
    public void Reintroduce()
    {
        foreach (var line in others.Values) line.Ask(Wire.Ask("again"), static _ => { }, static _ => { }, waits: true);
    }

    public void End()
    {
        foreach (var line in all) line.End();
    }

    private ServerLine Make(Invitation server)
    {
        int number = all.Length;
        var line = new ServerLine(server, () => Greet(number), mailbox);
        all = [.. all, line];
        return line;
    }

    private Json Greet(int number)
    {
        var hello = Json.Object();
        (hello["version"], hello["secret"], hello["run"], hello["line"]) = (Wire.Version, secret, run, number);
        hello["game"] = Wire.GameVersion;
        // All servers of a world have the one of the first.
        hello["word"] = server.Word;
        // Without it the game has only just begun.
        if (Interlocked.Read(ref began) is not 0 and var since) hello["began"] = since;
        // Where a server doesn't know of these, its world has become older than the game.
        var stored = Json.Object();
        foreach (var (i, line) in all.Index())
            if (line.Stored > 0) stored[$"{i}"] = line.Stored;
        if (stored.Count > 0) hello["stored"] = stored;
        return hello;
    }
}
