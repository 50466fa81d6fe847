using Emberwild.Services;

namespace Emberwild.Backend;

/// <summary>Sends records to the address that the operators have set; without one they go nowhere. What doesn't arrive is lost.</summary>
internal sealed class HttpLogServer(Session session) : ILogServer
{
    public Task SendAsync(string endpoint, string text) =>
        Http.Address(endpoint) is { } address ? Http.PutAsync(session, address, text, "application/text") : session.AnswerAsync(static () => true);
}
