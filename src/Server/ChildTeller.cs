using Emberwild.Backend;
using Emberwild.Services;

namespace Emberwild.Server;

/// <summary>Tells a game all children of a place at once, and then each change.</summary>
internal sealed class ChildTeller : IDisposable
{
    private readonly Action<Json> tell;
    private readonly IDisposable listener;
    private Json? first = Json.Object();

    public ChildTeller(LocalServices services, DatabaseQuery query, Action<Json> tell)
    {
        this.tell = tell;
        listener = services.Databases.ListenToChildren(query, Take);
        // Work is done in its order, so this ends after the listener has told what there is.
        services.Session.ReadAsync(static _ => true, _ => TellFirst());
    }

    public void Dispose() => listener.Dispose();

    private void Take(ChildEvent change)
    {
        if (first is not null)
        {
            if (change.Change == ChildChange.Removed) first.Remove(change.Key);
            else first[change.Key] = change.Value;
            return;
        }
        var message = Json.Object();
        (message["change"], message["key"], message["value"]) = ((int)change.Change, change.Key, change.Value);
        tell(message);
    }

    private void TellFirst()
    {
        var message = Json.Object();
        message["all"] = first!;
        first = null;
        tell(message);
    }
}
