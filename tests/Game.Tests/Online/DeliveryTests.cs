/*
 * Checks when scheduled events come due and when having received one keeps it from coming again.
 * The constructor enters a fresh World and ties ServerTime to the field now, so a test moves the
 * clock by assigning that field. Events are fed in as JSON through Read, asked for at given
 * moments through Due and taken through Receive, with the singleton EventSystemManager holding the
 * state between these steps. Dispose leaves the world before disposing of it.
 */
namespace Emberwild.Game.Tests;

public sealed class DeliveryTests : IDisposable
{
    private readonly World world = new();
    private readonly World.Entry entered;
    private readonly EventSystemManager events;
    private DateTime now;

    public DeliveryTests()
    {
        entered = world.Enter();
        // The lambda reads the field at each call, so a later assignment to now moves the server
        // time as well.
        ServerTime.Follow(() => now);
        UserData.Instance.ThisUser.Name = "Juno";
        events = EventSystemManager.Instance;
    }

    public void Dispose()
    {
        entered.Dispose();
        world.Dispose();
    }

    [Fact]
    public void An_event_with_dates_comes_once_between_them()
    {
        Read("spring", "2021-03-01", "10:00", "2021-03-07", "22:00");
        // Both ends belong to the span, to the second: 22:00:00 on the last day still counts,
        // 22:00:01 doesn't.
        Assert.Equal(["", "spring", "spring", ""], Due("2021-03-01 09:59:59", "2021-03-01 10:00:00", "2021-03-07 22:00:00", "2021-03-07 22:00:01"));
        Receive("spring", "2021-03-02 12:00:00");
        Assert.Equal([""], Due("2021-03-03 12:00:00"));
    }

    [Fact]
    public void An_event_without_dates_comes_once_a_day()
    {
        Read("lunch", "", "12:00", "", "13:00");
        // Without dates the end counts as a whole minute, so 13:00:59 is still in time and
        // 13:01:00 is too late.
        Assert.Equal(["", "lunch", "lunch", ""], Due("2021-03-01 11:59:59", "2021-03-01 12:30:00", "2021-03-01 13:00:59", "2021-03-01 13:01:00"));
        Receive("lunch", "2021-03-01 12:30:00");
        Assert.Equal(["", "lunch"], Due("2021-03-01 12:59:00", "2021-03-02 12:00:00"));
        // Due has left now on March 2nd, so this expects midnight of March 1st: the day of receipt
        // is noted, not its hour.
        Assert.Equal(now.Date.AddDays(-1).Ticks, events.DIC_DELIVERY_DATA["lunch"].CompletedTicks);
        var written = events.DIC_DELIVERY_DATA.Values.ToArray();
        events.CompleteEvent("dinner", false, report: true);
        // Only the entries in the snapshot are cleared. What was completed after it was taken,
        // here dinner, has to stay for the next delivery.
        events.CompleteDelivery(written);
        Assert.Equal(["dinner"], events.DIC_DELIVERY_DATA.Keys);
    }

    [Theory]
    [InlineData("2021-03-01", "")]
    [InlineData("", "2021-03-01")]
    [InlineData("2021/03/01", "2021/03/07")]
    public void An_event_without_a_proper_pair_of_dates_never_comes(string start, string end)
    {
        Read("typo", start, "00:00", end, "23:59");
        Assert.Equal(["", ""], Due("2021-03-01 12:00:00", "2030-01-01 12:00:00"));
    }

    [Fact]
    public void A_list_of_names_keeps_all_others_out()
    {
        Read("friends", "", "", "", "23:59", "Rowan;Juno");
        // Names are compared whole, so Jun doesn't let Juno in. A list with nothing but a
        // separator lets nobody in, while an empty text lets everybody in.
        Read("others", "", "", "", "23:59", "Rowan;Jun");
        Read("nobody", "", "", "", "23:59", ";");
        Read("all", "", "", "", "23:59");
        events.ReadData("nothing", "[]");
        events.ReadData("empty", "");
        // Neither a receipt from a past day nor one from a day to come uses up today's event.
        events.ReadCompleteEvent("all", new DateTime(2020, 1, 1).Ticks);
        events.ReadCompleteEvent("all", new DateTime(2030, 1, 1).Ticks);
        Assert.Equal(["friends all"], Due("2021-03-01 12:00:00"));
    }

    [Fact]
    public void A_player_is_shut_out_until_the_morning_of_the_last_day()
    {
        var window = new ServerTimeWindow("id", "No", GameUtils.ParseDate("2021-03-01"), GameUtils.ParseDate("2021-03-05"));
        Assert.Equal([false, true, true, false], new[] { "2021-02-28 23:59:59", "2021-03-01 00:00:00", "2021-03-05 00:00:00", "2021-03-05 00:00:01" }.Select(time =>
        {
            now = DateTime.Parse(time);
            return window.ContainsNow();
        }));
    }

    private void Read(string key, string startDate, string startTime, string endDate, string endTime, string names = "")
    {
        var json = Json.Object();
        (json["START_DATE"], json["START_TIME"], json["END_DATE"], json["END_TIME"], json["USER_LIST"]) = (startDate, startTime, endDate, endTime, names);
        events.ReadData(key, json.ToString());
    }

    private void Receive(string key, string time)
    {
        now = DateTime.Parse(time);
        // Single throws unless the event is due at that moment, so a test can't receive what the
        // player wouldn't get.
        var due = events.GetCurrentValidEvent(now.Ticks).Single(e => e.Key == key);
        events.CompleteEvent(due.Key, due.HasDate, true);
    }

    private string[] Due(params string[] times) => [.. times.Select(time =>
    {
        now = DateTime.Parse(time);
        return string.Join(" ", events.GetCurrentValidEvent(now.Ticks).Select(e => e.Key));
    })];
}
