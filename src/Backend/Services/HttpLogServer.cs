using Emberwild.Services;

namespace Emberwild.Backend;

/// <summary>Sends records to the address that the operators have set; without one they go nowhere. What doesn't arrive is lost.</summary>
internal sealed class HttpLogServer(Mailbox mailbox) : ILogServer
{
    public Task SendAsync(string endpoint, string text) =>
        Http.Address(endpoint) is { } address ? Http.PutAsync(mailbox, address, text, "application/text") : mailbox.AnswerAsync(static () => true);
}
