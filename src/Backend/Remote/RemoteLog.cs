using Emberwild.Services;

namespace Emberwild.Backend;

/// <summary>Records go over the line to the server itself, unless the operators have set an address elsewhere.</summary>
internal sealed class RemoteLog(ServerLine line, Mailbox mailbox) : ILogServer
{
    private readonly HttpLogServer elsewhere = new(mailbox);

    public Task SendAsync(string endpoint, string text)
    {
        if (Http.Address(endpoint) is not null) return elsewhere.SendAsync(endpoint, text);
        var message = Wire.Ask("log");
        message["text"] = text;
        line.Tell(message);
        return Task.CompletedTask;
    }
}
