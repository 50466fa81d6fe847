using System.Collections.Concurrent;
using System.Globalization;
using System.Net;
using Emberwild.Backend;
using Emberwild.Services;

namespace Emberwild.Server;

/// <summary>From where somebody was let in before. They are answered first, also once the server was closed: strangers may be knocking just then.</summary>
internal sealed class Houses(LocalBackend backend)
{
    private const string Database = "*houses";
    private const int Most = 5000;

    private readonly ConcurrentDictionary<IPAddress, long> days = [];

    public bool Know(IPAddress house) => days.ContainsKey(house);

    public Task OpenAsync(LocalServices services) => services.Session.ReadAsync(static documents => documents.Read(Database), all =>
    {
        foreach (var (house, day) in all.Members) days[IPAddress.Parse(house)] = day.AsLong;
    });

    /// <summary>Once a day. Where there are too many, one goes from where nobody has come for longest.</summary>
    public async Task NoteAsync(IPAddress house)
    {
        long today = backend.Time.GetUtcNow().Ticks / TimeSpan.TicksPerDay;
        if (days.TryGetValue(house, out long last) && last == today) return;
        days[house] = today;
        var oldest = days.Count > Most ? days.MinBy(static one => one.Value).Key : null;
        if (oldest is not null) days.TryRemove(oldest, out _);
        using var services = (LocalServices)backend.Connect(static answer => Task.Run(answer), "server");
        try
        {
            await services.Session.ServeAsync(documents =>
            {
                documents.Write(Database, [$"{house}"], today);
                if (oldest is not null) documents.Write(Database, [$"{oldest}"], Json.Null);
                return true;
            }, static _ => { }, new Place(Database, $"{house}"));
        }
        // Until the server is closed it is known all the same.
        catch (ServiceException) { }
    }
}
