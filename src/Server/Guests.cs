using System.Collections.Concurrent;
using System.Net;
using System.Net.WebSockets;
using Emberwild.Backend;
using Emberwild.Services;

namespace Emberwild.Server;

/// <summary>Who is connected. Each computer proves itself with a secret, of which only a hash is kept, and plays one game at a time.</summary>
internal sealed class Guests(LocalBackend backend, Doors doors, Houses houses, Records records, Doorkeeper doorkeeper)
{
    private const int SecretLength = 64, MostWaiting = 8 << 20, LongestHello = 1000, MostValues = 5000, MostQuestions = 64, MostWrites = 2000, MostKnocks = 8;
    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(10);

    private readonly ConcurrentDictionary<string, Guest> present = [];
    private readonly Codes codes = new(backend);
    private readonly Toll toll = new(backend.Time);

    /// <summary>So many are worked on at once: answers can be large, and all of them are held until they are written out.</summary>
    private readonly Turnstile questions = new(MostQuestions), writes = new(MostWrites);

    /// <summary>Those who come without the word are looked up so many at a time. Whoever has it never waits behind them.</summary>
    private readonly Turnstile knocks = new(MostKnocks);
    private readonly Backlog backlog = new(most: 64 << 20);

    /// <summary>The accounts that play right now.</summary>
    public string[] Playing => [.. present.Values.Select(static guest => guest.Playing).Where(static account => account.Length > 0).Distinct()];

    /// <summary>Ends the lines of those who were told to leave.</summary>
    public void SendOut()
    {
        foreach (var guest in present.Values)
            if (guest.HasToGo) guest.Leave();
    }

    /// <summary>Returns when the player has gone.</summary>
    public async Task ReceiveAsync(WebSocket socket, Doors.Caller caller, CancellationTokenSource stop)
    {
        var house = caller.House;
        using var share = new Backlog.Share(backlog, house, () => LetGo(stop));
        var messages = new Messages(socket, MostWaiting) { Backlog = share, MostValues = MostValues };
        var sending = messages.SendAllAsync(stop.Token);
        try
        {
            if (await messages.ReceiveAsync(LongestHello, stop.Token).WaitAsync(Patience, stop.Token) is not ({ } hello, _)) return;
            if (Refuse(hello) is { } reason)
            {
                await SendAwayAsync(messages, reason, stop.Token);
                return;
            }
            string device = Wire.NameOf(hello["secret"].AsText);
            if (!SecretWord.Is(doorkeeper.Word, hello["word"].AsText) && !await IsFriendAsync(device, house, stop.Token))
            {
                // Whoever has stored something here was let in: this world doesn't know of it any more.
                await SendAwayAsync(messages, hello.Has("stored") ? Receipts.IsOlder() : new(ServiceError.Uninvited, "Nobody plays here without an invitation"), stop.Token);
                return;
            }
            doors.LetIn(caller);
            await houses.NoteAsync(house);
            var seat = new Seat(backend, device, hello["line"].AsInt, hello["run"].AsText, hello.Has("began") ? hello["began"].AsLong : null, hello["stored"]);
            var guest = new Guest(backend, codes, records, messages, new(questions, house), new(writes, house), toll, house, stop, seat,
                new Pass(doorkeeper, device, hello["word"].AsText, hello["game"].AsText, backend.Time.GetTimestamp()));
            if (!await TakePlace(guest))
            {
                await SendAwayAsync(messages, Seat.Replaced(), stop.Token);
                return;
            }
            try { await guest.ServeAsync(); }
            finally
            {
                present.TryRemove(KeyValuePair.Create(seat.Name, guest));
                guest.Gone.SetResult();
            }
        }
        catch (TimeoutException) { }
        finally
        {
            await stop.CancelAsync();
            await sending;
        }
    }

    /// <summary>From any thread, also when she has just gone.</summary>
    public static void LetGo(CancellationTokenSource stop)
    {
        try { stop.Cancel(); }
        catch (ObjectDisposedException) { }
    }

    /// <summary>The other side closes the line once it has read why.</summary>
    public static async Task SendAwayAsync(Messages messages, ServiceException reason, CancellationToken stop)
    {
        var refusal = Json.Object();
        Wire.WriteError(refusal, reason);
        messages.Send(refusal.ToUtf8());
        await messages.ReceiveAsync(LongestHello, stop).WaitAsync(Patience, stop);
    }

    private static ServiceException? Refuse(Json hello)
    {
        if (hello["version"].AsInt != Wire.Version) return new(ServiceError.Newer, "The game and the server are of different versions");
        return hello["secret"].AsText.Length == SecretLength && Account.IsValidId(hello["run"].AsText) && hello["line"].AsInt is >= 0 and < Seat.Most
            ? null
            : new(ServiceError.Refused, "This isn't a game's greeting");
    }

    /// <summary>Old friends need no word.</summary>
    private async Task<bool> IsFriendAsync(string device, IPAddress house, CancellationToken stop)
    {
        await knocks.EnterAsync(house, stop);
        try
        {
            using var services = (LocalServices)backend.Connect(static answer => Task.Run(answer), device, device);
            services.Session.House = house;
            return await new Computer(services, device).IsKnownAsync();
        }
        finally { knocks.Leave(); }
    }

    /// <summary>An older line may still hold writes. They come before whatever the new one brings.</summary>
    /// <returns>false when a newer game has it</returns>
    private async Task<bool> TakePlace(Guest guest)
    {
        while (!present.TryAdd(guest.Seat.Name, guest))
        {
            if (!present.TryGetValue(guest.Seat.Name, out var other)) continue;
            if (guest.Seat.IsOlderThan(other.Seat)) return false;
            other.Leave();
            await other.Gone.Task;
        }
        return true;
    }
}
