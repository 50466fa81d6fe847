/*
 * Runs a small HTTP server on this computer and checks what LogManager, the clock service and
 * AnalyticsClient tell the outside. Listen takes requests in the background and adds method,
 * content type and body of each to heard, while the test plays frames until enough have come. The
 * constructor starts the server before the session, but records go out only after a test has put
 * the address into the configuration as LOG_SERVER. As both sides use heard, the list serves as
 * the lock while requests may still come in.
 */
using System.Net;
using System.Text;
using Emberwild.Backend;
using Emberwild.Services;

namespace Emberwild.Game.Tests;

/// <summary>What operators' own servers hear of a player, and what nobody hears.</summary>
public sealed class RecordTests : IDisposable
{
    private readonly LocalBackend backend = NewGame.Services();
    private readonly Session session;
    private readonly HttpListener server = new();
    private readonly List<string> heard = [];
    private readonly string address;
    /// <summary>
    /// The body of each reply. Only the test about the clock sets it, before it asks.
    /// </summary>
    private string answer = "";

    public RecordTests()
    {
        // HttpListener accepts only prefixes that end with a slash.
        address = $"http://127.0.0.1:{FreePort.Find()}/log/";
        server.Prefixes.Add(address);
        server.Start();
        // Nobody awaits the loop. It runs beside the test and ends when Dispose closes the server.
        _ = Listen();
        session = new Session(backend).Start();
        LogManager.Instance.Initialize();
    }

    private static LogManager Log => LogManager.Instance;
    private static string Me => UserData.Instance.ThisUser.UserUid;

    public void Dispose()
    {
        session.Dispose();
        backend.Dispose();
        server.Close();
    }

    private async Task Listen()
    {
        while (server.IsListening)
        {
            HttpListenerContext request;
            // Closing the server makes the waiting call throw, which is the normal way out of the
            // loop. ConfigureAwait(false) keeps the loop independent of the frames the test plays.
            try { request = await server.GetContextAsync().ConfigureAwait(false); }
            catch (Exception e) when (e is HttpListenerException or ObjectDisposedException) { return; }
            using var reader = new StreamReader(request.Request.InputStream);
            string body = await reader.ReadToEndAsync().ConfigureAwait(false);
            lock (heard) heard.Add($"{request.Request.HttpMethod} {request.Request.ContentType} {body}");
            request.Response.StatusCode = 500; // nobody minds
            request.Response.Close(Encoding.ASCII.GetBytes(answer), willBlock: true);
        }
    }

    private void Await(int count)
    {
        PlayUntil(() => { lock (heard) return heard.Count >= count; });
        // The wait ends at count or more, so this line also catches a request too many.
        Assert.Equal(count, heard.Count);
    }

    /// <summary>On a busy computer even a short way takes long.</summary>
    private void PlayUntil(Func<bool> met) => Assert.True(SpinWait.SpinUntil(() => { session.World.Frame(); return met(); }, TimeSpan.FromMinutes(3)));

    /// <summary>
    /// The tests compare whole texts, so the order of the fields and the lack of spaces are part of
    /// what is checked.
    /// </summary>
    private static string Record(int key, string add, string prev, string next, string reason) =>
        $$"""{"USER_ID":"{{Me}}","TKEY":{{key}},"ADD":{{add}},"PREV":{{prev}},"NEXT":{{next}},"LOG_REASON":"{{reason}}"}""";

    [Fact]
    public void The_first_record_goes_at_once_and_the_next_ones_together()
    {
        BackendClient.Instance.TakeConfiguration(Json.Parse($$"""{"LOG_SERVER":"{{address}}"}"""));
        // The balance is set to what is left after spending. The record reckons back from it: 400
        // left and 100 spent give PREV 500 and NEXT 400.
        UserData.Instance.SetEdit(ECurrency.Diamond, 400);
        Log.UseItemLog(ECurrency.Diamond, 100, EItemLogReason.D_BUY_GAME_SPEED);
        Await(1);
        Assert.Equal("PUT application/text S_LOG&100&" + Record(700003, "-100", "500", "400", "D_BUY_GAME_SPEED"), heard[0]);

        // These calls follow a request that has just gone out, so they are gathered and come as
        // one, joined by slashes. The currency numbered 10 with an unknown reason leaves no record
        // in it.
        Log.AddItemLog(700003, 50, EItemLogReason.I_GET_POST_ITEM);
        Log.SynergyLog(7, 3, 4, EItemLogReason.SYNERGY_ENHANCE_SUCCESS);
        Log.AddItemLog((ECurrency)10, 1, EItemLogReason.UNKNOWN);
        Log.AddRelicLog(5, 2, EItemLogReason.D_GACHA_RELIC);
        Await(2);
        Assert.Equal("PUT application/text S_LOG&100&" + string.Join('/', Record(700003, "50", "400", "450", "I_GET_POST_ITEM"),
            Record(7, "0", "3", "4", "SYNERGY_ENHANCE_SUCCESS"), Record(5, "2", "0", "2", "D_GACHA_RELIC")), heard[1]);

        // A removed letter isn't gathered with the others but has a request of its own, with the
        // fields of the post first and the player's id at the end.
        Log.RemovePostBoxLog(new Post { Uid = "letter" });
        Await(3);
        Assert.StartsWith("""PUT application/text S_LOG&103&{"Uid":"letter",""", heard[2]);
        Assert.EndsWith($$""","USER_ID":"{{Me}}"}""", heard[2]);
    }

    [Fact]
    public void Without_a_server_or_when_it_is_switched_off_nothing_is_sent()
    {
        // No server is configured yet, so this record is dropped. It must not turn up once there
        // is an address.
        Log.UseItemLog(ECurrency.Diamond, 100, EItemLogReason.D_BUY_GAME_SPEED);
        BackendClient.Instance.TakeConfiguration(Json.Parse($$"""{"LOG_SERVER":"{{address}}"}"""));
        Log.LOG_ENABLE = false;
        Log.AddItemLog(700003, 50, EItemLogReason.I_GET_POST_ITEM);
        Log.AddLoginLog(Json.Object());
        // Gives anything wrongly queued many frames to go out before sending is switched on again.
        for (int i = 0; i < 1200; i++) session.World.Frame();
        Log.LOG_ENABLE = true;
        Log.AddLoginLog(Json.Object());
        Await(1);
        // Just one request has come, the login after switching on, so records from the time before
        // weren't kept for later.
        Assert.Equal("PUT application/text S_LOG&105&{}", heard[0]);
    }

    [Fact]
    public void A_clock_elsewhere_answers_with_a_number_or_not_at_all()
    {
        long? Ask(string told)
        {
            answer = told;
            var asked = session.World.Get<IServices>().Clock.AskAsync(address);
            PlayUntil(() => asked.IsCompleted);
            // Anything but a positive number makes the task fail, which is told here as null.
            // Blanks and line ends around the number do no harm, nor does the status 500 that the
            // server replies with.
            return asked.IsCompletedSuccessfully ? asked.Result.Ticks : null;
        }
        Assert.Equal([639_000_000_000_000_000, null, null, null], [Ask(" 639000000000000000\n"), Ask("-1"), Ask("<html>"), Ask("")]);
        Assert.All(heard, static question => Assert.Equal("PUT application/text TIME", question));
    }

    [Theory]
    [InlineData(QuestBehaviour.get_drg, "101002", 1, "get_drg 101002=1")]
    [InlineData(QuestBehaviour.reach_stg, "Fire", 120, "reach_stg attr=Fire stage=120")]
    [InlineData(QuestBehaviour.lord_lvup, "rowan", 5, "level_up_lord character=rowan level=5")]
    public void Debug_builds_note_what_the_player_does(QuestBehaviour behaviour, string text, int value, string line)
    {
        var lines = new List<string>();
        session.World.Log.Written += (_, written) => lines.Add(written);
        // The event is logged once in each kind of build, and the single line expected below shows
        // that the other kind writes nothing.
        foreach (bool isDebugBuild in (bool[])[true, false])
        {
            session.World.Provide(new SystemInfo(new Preferences()) { IsDebugBuild = isDebugBuild });
            AnalyticsClient.LogEvent(behaviour, text, value);
        }
        Assert.Equal(["Event: " + line], lines);
    }
}
