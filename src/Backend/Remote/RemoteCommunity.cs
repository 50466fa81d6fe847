using Emberwild.Services;

namespace Emberwild.Backend;

/// <summary>The community of a server. What was asked when the line is cut is lost, as the game expects.</summary>
internal sealed class RemoteCommunity(ServerLine line, Mailbox mailbox) : ICommunityServer
{
    private Listener? listener;

    public bool IsOpen => listener is { IsOpen: true };

    public void Open(string endpoint, Action<string> received, Action<bool> openChanged)
    {
        Close();
        var opening = listener = new Listener(received, openChanged);
        var question = Wire.Ask("open");
        question["endpoint"] = endpoint;
        if (line.IsUp) line.Ask(question, _ => Begin(opening), _ => End(opening), waits: false);
        else mailbox.Post(() => End(opening));
    }

    public bool Send(string frame)
    {
        if (!IsOpen || !line.IsUp) return false;
        var message = Json.Object();
        message["frame"] = frame;
        line.Tell(message);
        return true;
    }

    public void Close()
    {
        if (listener is not { } open) return;
        line.Tell(Wire.Ask("close"));
        mailbox.Post(() => End(open));
        (listener, open.IsOpen) = (null, false);
    }

    public void Take(Json message)
    {
        if (message.Has("frame")) listener?.Received(message["frame"].AsText);
        else if (message.Has("closed")) Lose();
    }

    public void Lose()
    {
        if (listener is { } open) End(open);
    }

    private void Begin(Listener opening)
    {
        if (listener != opening) return;
        opening.IsOpen = true;
        opening.OpenChanged(true);
    }

    private void End(Listener ending)
    {
        if (listener == ending) listener = null;
        if (ending.HasEnded) return;
        (ending.IsOpen, ending.HasEnded) = (false, true);
        ending.OpenChanged(false);
    }

    private sealed record Listener(Action<string> Received, Action<bool> OpenChanged)
    {
        public bool IsOpen { get; set; }
        public bool HasEnded { get; set; }
    }
}
