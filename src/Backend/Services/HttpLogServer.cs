using System.Net.Http.Headers;
using System.Text;
using Emberwild.Services;

namespace Emberwild.Backend;

/// <summary>Sends records to the address that the operators have set; without one they go nowhere. What doesn't arrive is lost.</summary>
internal sealed class HttpLogServer(Session session) : ILogServer
{
    private static readonly Lazy<HttpClient> Client = new(static () => new HttpClient { Timeout = TimeSpan.FromSeconds(20) });

    public Task SendAsync(string endpoint, string text)
    {
        if (!Uri.TryCreate(endpoint, UriKind.Absolute, out var address) || address.Scheme is not ("http" or "https")) return session.AnswerAsync(static () => true);
        var answered = new TaskCompletionSource();
        Task.Run(async () =>
        {
            try
            {
                var body = new ByteArrayContent(Encoding.UTF8.GetBytes(text));
                body.Headers.ContentType = new MediaTypeHeaderValue("application/text");
                using var answer = await Client.Value.PutAsync(address, body).ConfigureAwait(false);
            }
            catch (Exception e) when (e is HttpRequestException or OperationCanceledException) { }
            finally { session.Post(answered.SetResult); }
        });
        return answered.Task;
    }
}
