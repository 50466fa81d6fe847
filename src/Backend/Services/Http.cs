using System.Globalization;
using System.Net.Http.Headers;
using System.Text;
using Emberwild.Services;

namespace Emberwild.Backend;

/// <summary>Servers outside of this program, at the addresses that the operators have set.</summary>
internal static class Http
{
    private static readonly Lazy<HttpClient> Client = new(static () => new HttpClient { Timeout = TimeSpan.FromSeconds(20) });

    public static Uri? Address(string endpoint) =>
        Uri.TryCreate(endpoint, UriKind.Absolute, out var address) && address.Scheme is "http" or "https" ? address : null;

    /// <summary>Asks a server that knows the time and nothing else.</summary>
    public static async Task<ClockReading> AskTimeAsync(Mailbox mailbox, Uri address) =>
        long.TryParse(await PutAsync(mailbox, address, "TIME", "application/text"),
            NumberStyles.Integer, CultureInfo.InvariantCulture, out long ticks) && ticks != -1
            ? new ClockReading(ticks, TimeSpan.Zero)
            : throw new ServiceException(ServiceError.Unavailable, $"The clock at {address} doesn't answer");

    /// <summary>The answer comes on the thread of the game; it is empty when there is none.</summary>
    public static Task<string> PutAsync(Mailbox mailbox, Uri address, string text, string type)
    {
        var answered = new TaskCompletionSource<string>();
        Task.Run(async () =>
        {
            string answer = "";
            try
            {
                var body = new ByteArrayContent(Encoding.UTF8.GetBytes(text));
                body.Headers.ContentType = new MediaTypeHeaderValue(type);
                using var response = await Client.Value.PutAsync(address, body).ConfigureAwait(false);
                answer = await response.Content.ReadAsStringAsync().ConfigureAwait(false);
            }
            catch (Exception e) when (e is HttpRequestException or OperationCanceledException) { }
            finally { mailbox.Post(() => answered.SetResult(answer)); }
        });
        return answered.Task;
    }
}
