using Emberwild.Backend;
using Emberwild.Services;

namespace Emberwild.Server;

/// <summary>Who is here, also at the other servers of this world: each answers for itself, so one that has died names nobody.</summary>
internal sealed class Roll
{
    private const string Call = "call", Answers = "here";
    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(1);

    private readonly LocalServices services;
    private readonly string server;
    private readonly Guests guests;

    public Roll(LocalServices services, LocalBackend backend, Guests guests)
    {
        (this.services, server, this.guests) = (services, backend.Server, guests);
        if (server.Length > 0) services.Databases.Root(Doorkeeper.Book).Child(Call).Listen(Answer);
    }

    public async Task<string[]> CallAsync()
    {
        if (server.Length == 0) return guests.Playing;
        string call = Guid.NewGuid().ToString("N");
        var book = services.Databases.Root(Doorkeeper.Book);
        await book.Child(Answers).RemoveAsync();
        await book.Child(Call).SetAsync(call);
        await Task.Delay(Patience);
        var answers = await book.Child(Answers).ReadAsync();
        return [.. answers.Value.Where(answer => answer["call"].AsText == call).SelectMany(static answer => answer["accounts"])
            .Select(static account => account.AsText).Union(guests.Playing)];
    }

    private void Answer(DatabaseAnswer call)
    {
        if (!call.HasValue) return;
        var answer = Json.Object();
        (answer["call"], answer["accounts"]) = (call.Value, Json.Array(guests.Playing.Select(static account => (Json)account)));
        // An answer that can't be stored is missing, as that of a server that is down.
        services.Databases.Root(Doorkeeper.Book).Child(Answers, server).SetAsync(answer).ContinueWith(static told => told.Exception, TaskScheduler.Default);
    }
}
