using System.Security.Cryptography;
using Emberwild.Services;

namespace Emberwild.Backend;

/// <summary>
/// The game's lines to all servers that share one world. The invitation leads to the first, which tells what databases others
/// look after. Each stores for all of them, so a write that concerns several goes to one as a whole.
/// </summary>
internal sealed class ServerLines
{
    private readonly string secret, run = RandomNumberGenerator.GetHexString(16);
    private readonly Mailbox mailbox;
    private readonly Dictionary<Invitation, ServerLine> others = [];
    private Json elsewhere = Json.Null;

    public ServerLines(Invitation server, string secret, Mailbox mailbox)
    {
        (this.secret, this.mailbox) = (secret, mailbox);
        First = Make(server, 0);
    }

    public ServerLine First { get; }

    /// <param name="elsewhere">an invitation for each database that another server looks after</param>
    public void Learn(Json elsewhere) => this.elsewhere = elsewhere;

    public ServerLine To(string database)
    {
        if (Invitation.Read(elsewhere[database].AsText) is not { } server) return First;
        if (others.TryGetValue(server, out var line)) return line;
        others.Add(server, line = Make(server, others.Count + 1));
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
        First.End();
        foreach (var line in others.Values) line.End();
    }

    private ServerLine Make(Invitation server, int number)
    {
        var hello = Json.Object();
        (hello["version"], hello["secret"], hello["run"], hello["line"]) = (Wire.Version, secret, run, number);
        return new ServerLine(server, hello, mailbox);
    }
}
