/*
 * Plays whole games against the built-in community: a Member is an account on its own device that
 * sends frames over its line and reads and writes the chat in the database. The constructor gives
 * each test a fresh backend with a small village and lets Ann enter, so she is known before a test
 * begins. Time moves only when a test moves it, which makes scores, chat keys and the ends of
 * raids exact. Frames that come back are gathered while the player takes its answers, and Send
 * returns them.
 */
using System.Globalization;
using System.Text;
using Emberwild.Services;

namespace Emberwild.Backend.Tests;

/// <summary>The built-in community as games meet it: by frames, and by what they read and write in its chat.</summary>
public class CommunityTests
{
    private const string Region = Endpoints.Global, Address = "wss://community-100:2021/Community";

    /// <summary>
    /// Noon on the second of March, which is day 2 of the board; the expected counts and board
    /// texts below depend on it.
    /// </summary>
    private static readonly DateTimeOffset Start = new(2026, 3, 2, 12, 0, 0, TimeSpan.Zero);

    private readonly ManualTime time = new(Start);
    private readonly LocalBackend backend;
    private readonly Member ann;

    public CommunityTests()
    {
        // The stage grows by 10 on the first day and by one percent less on each day after; joins
        // is the number of days before the neighbour shows up.
        static Neighbour Somebody(int number, int land, int stage, int joins = 0) =>
            new(number, $"Neighbour/NAME_{number}", 20001, [101001, 101002, 101003], land, stage, 10, 0.01, joins, true, true, [$"Neighbour/SPEECH_{number}_1"]);
        backend = LocalBackend.InMemory(time);
        // The board has 28 days of 40 lines, spoken by the three neighbours in turn. Raid 101 has
        // three rooms, each with the templates that a proposal may name for it; Proposal takes 1,
        // 3 and 4.
        backend.Village = new(
            [Somebody(30001, 1, 200), Somebody(30002, 2, 120), Somebody(30003, 5, 40, joins: 3)],
            [.. Enumerable.Range(1, 28).SelectMany(static day => Enumerable.Range(0, 40).Select(i => new BoardLine(day, 30001 + i % 3, $"Neighbour/BOARD_{day}_{i}", i % 4 == 1)))],
            new([60, 0, 30, 100, 200, 300], [0, 0, 10], [(0, 70), (100, 210)], [new(101, [[1, 2], [3], [4, 5]])]));
        ann = new Member(backend, "ann");
        ann.Enter("a1", "Ann");
    }

    /// <summary>A game with an account and a line to the community.</summary>
    private sealed class Member
    {
        private readonly Player player;
        private readonly List<CommunityFrame> came = [];

        public Member(LocalBackend backend, string device)
        {
            // The account has to be there before the line is opened, since the community goes by
            // the account and not by what a frame says. A second Member on the same device gets
            // the same account again.
            player = new Player(backend, device);
            player.Wait(player.Accounts.SignInAnonymouslyAsync());
            Connect();
        }

        public Player Player => player;
        public string Account => player.Accounts.Current!.Id;
        public ICommunityServer Line => player.Services.Community;
        public DatabaseReference Chat => player.Root(Endpoints.Community(Region)).Child("COMMUNITY", "CHAT");

        /// <summary>
        /// May be called again for a new line; its frames go to the same list.
        /// </summary>
        public void Connect()
        {
            Line.Open(Address, text => came.Add(CommunityFrame.Read(text)!), static _ => { });
            player.TakeAnswers();
        }

        /// <summary>What comes back, one after the other.</summary>
        public List<CommunityFrame> Send(CommunityPacketId packet, string body)
        {
            // The same list is returned each time, so the next Send empties it. Take what you need
            // from it before sending again.
            came.Clear();
            Line.Send(new CommunityFrame(packet, Json.Parse(body)).Write());
            player.TakeAnswers();
            return came;
        }

        /// <summary>
        /// Puts id and name into the JSON as they are, so neither may contain a quotation mark or a
        /// backslash.
        /// </summary>
        public Json Enter(string id, string name) => Send(CommunityPacketId.ENTER_GAME_SERVER, $$"""{"UUID":"{{id}}","NICKNAME":"{{name}}"}""")[0].Body!;
        /// <summary>
        /// The false UUID and NICK are on purpose: the score has to count for the sender's account
        /// all the same.
        /// </summary>
        public void Score(int land, int stage) => Send(CommunityPacketId.STAGE_SCORE, $$"""{"UUID":"x","NICK":"x","ATTR":{{land}},"SCORE":{{stage}}}""");
        /// <summary>
        /// The ranking is in the second frame that comes back, hence index 1; with fewer frames
        /// this throws.
        /// </summary>
        public Json Rankings() => Send(CommunityPacketId.STAGE_RANKING_ALL_INCLUDE_ME, """{"UUID":"x"}""")[1].Body!;
        public Json Raid(CommunityPacketId packet, string body) => Send(packet, body)[0].Body!;
        /// <summary>
        /// Returns null if the write was accepted and the error if it was refused, so a test can
        /// compare either. Other exceptions pass through.
        /// </summary>
        public ServiceError? Write(string place, string json)
        {
            try { player.Wait(Chat.Child(place.Split('/')).SetRawAsync(json)); }
            catch (ServiceException e) { return e.Error; }
            return null;
        }

        public Json Read(string place) => player.Wait(Chat.Child(place.Split('/')).ReadAsync()).Value;
    }

    /// <summary>
    /// The key that a chat line written at this moment gets: the UTC ticks as text.
    /// </summary>
    private string Now => time.GetUtcNow().UtcTicks.ToString(CultureInfo.InvariantCulture);
    /// <summary>
    /// Cuts the prefix off by its length, so it fits lists of neighbours only; a player's short
    /// name would throw.
    /// </summary>
    private static string[] Names(Json list) => [.. list.Select(static one => one["USERNICKNAME"].AsText["Neighbour/".Length..])];
    private static int Result(Json body) => body["PACKET_RESULT"]["RESULT"].AsInt;

    [Fact]
    public void A_newcomer_finds_neighbours_around_her_who_grow_with_her_days()
    {
        var first = ann.Rankings();
        // The third neighbour joins after three days and is missing here. Ann has no score yet,
        // which shows as -1 and rank 0.
        Assert.Equal(["NAME_30001", "NAME_30002"], Names(first["RANKING"]["100"]));
        Assert.Equal((-1, 0), (first["MYRANKING"]["100"]["RANKINFO"]["SCORE"].AsInt, first["MYRANKING"]["100"]["RANKINFO"]["RANKING"].AsInt));
        Assert.Equal(120 * 8 / 10, first["RANKING"]["1"][1]["RANKINFO"]["SCORE"].AsInt);   // away from home, one land further
        Assert.Equal(3, first["TOP3"]["100"][0]["TEAMDATADIC"][0]["list"].Count);

        time.Advance(TimeSpan.FromDays(10));
        ann.Score(1, 250);
        var later = ann.Rankings();
        Assert.Equal(3, later["RANKING"]["100"].Count(static one => Neighbour.Is(one["UUID"].AsText)));
        // Ten days of growth, each one percent smaller: 10 * (1 - 0.99^10) / 0.01 is 95.6, cut to
        // 95, so the neighbour stands at 295. Ann's 250 comes second.
        Assert.Equal(200 + (int)(10 * (1 - Math.Pow(0.99, 10)) / 0.01), later["RANKING"]["100"][0]["RANKINFO"]["SCORE"].AsInt);
        Assert.Equal(2, later["MYRANKING"]["100"]["RANKINFO"]["RANKING"].AsInt);

        // For somebody new the village is as it was on the first day.
        var ben = new Member(backend, "ben");
        // Days are counted from each player's own start, so Ben sees 200 where Ann sees 295. Index
        // 1, because Ann with her 250 is above.
        Assert.Equal(200, ben.Enter("b1", "Ben")["RANKING"]["100"][1]["RANKINFO"]["SCORE"].AsInt);
    }

    [Fact]
    public void Whatever_a_frame_says_it_counts_for_the_account_that_sent_it()
    {
        var ben = new Member(backend, "ben");
        // Ann's id and the id of a neighbour are both taken, and who hasn't entered gets no raids
        // either.
        Assert.Equal((int)EPacketResult.INVALID_USER, Result(ben.Enter("a1", "Ben")));
        Assert.Equal((int)EPacketResult.INVALID_USER, Result(ben.Enter("neighbour-30001", "Ben")));
        Assert.Equal((int)EPacketResult.INVALID_USER, Result(ben.Raid(CommunityPacketId.RAID_GET_RECOMMEND_LIST, "{}")));

        // The second time has to give the same name, not "Ann 3": her own name doesn't stand in
        // her way.
        for (int again = 0; again < 2; again++) Assert.Equal("Ann 2", ben.Enter("b1", "Ann")["REPRESENT"]["USERNICKNAME"].AsText);
        // A number at the end is replaced, not added to: "Ann 2" is taken and leads to "Ann 3",
        // not to "Ann 2 2".
        Assert.Equal("Ann 3", new Member(backend, "cleo").Enter("c1", "Ann 2")["REPRESENT"]["USERNICKNAME"].AsText);
        Assert.Equal("Ann 4", new Member(backend, "dora").Enter("Ann", "Ann")["REPRESENT"]["USERNICKNAME"].AsText);
        // Everything here names Ann's id but changes Ben. The name is taken over, the speech is
        // cut to 20 characters, and the 4999 doesn't count as a score.
        ben.Send(CommunityPacketId.SYNC_USER_INFO, """{"UUID":"a1","USERNICKNAME":"Ben","SCOREDIC":{"100":4999},"SPEECHDIC":{"1":"Hello to everybody out there!"}}""");
        ben.Send(CommunityPacketId.STAGE_SCORE, """{"UUID":"a1","NICK":"Ann","ATTR":1,"SCORE":300}""");
        // Negative, zero and above 5000 are no scores, and 12 is less than the 300 he has; the
        // best stays 300.
        foreach (int impossible in (int[])[-5, 0, 5001, 12]) ben.Score(1, impossible);
        ben.Score(7, 900);
        var best = ann.Rankings()["TOP3"]["1"][0];
        Assert.Equal(("b1", "Ben", 300, "Hello to everybody o"), (best["UUID"].AsText, best["USERNICKNAME"].AsText, best["RANKINFO"]["SCORE"].AsInt, best["SPEECH"].AsText));

        // A body of the wrong kind and a torn frame are dropped without breaking the line. Only
        // after the sign-out does Send return false.
        Assert.Empty(ben.Send(CommunityPacketId.SYNC_USER_INFO, "[]"));
        Assert.True(ben.Line.Send("{torn"));
        ben.Player.Wait(ben.Player.Accounts.SignOutAsync());
        Assert.False(ben.Line.Send(new CommunityFrame(CommunityPacketId.RAID_DISCOVER, null).Write()));
    }

    /// <summary>Nobody else's save may wait while numbers are tried.</summary>
    [Fact]
    public void However_many_bear_a_name_another_gets_it_at_once_and_keeps_it()
    {
        const int Many = 50_000;
        var session = ((LocalServices)ann.Player.Services).Session;
        // Writes the names straight into the store, because 50,000 members entering would take far
        // too long. The key is the name's UTF-8 bytes in hexadecimal, as the community looks it
        // up.
        ann.Player.Wait(session.WriteAsync(documents =>
        {
            for (int number = 2; number <= Many; number++) documents.Write("*" + Endpoints.Community(Region), ["names", Convert.ToHexString(Encoding.UTF8.GetBytes($"Ann {number}"))], "somebody");
            return true;
        }));
        // The quickest of five counts, so one run that is slowed down, such as the first while
        // code is still being compiled, doesn't fail the test.
        var quickest = TimeSpan.MaxValue;
        for (int i = 1; i <= 5; i++)
        {
            var member = new Member(backend, $"member{i}");
            var before = ComputerTime.WorkOfThread();
            for (int again = 0; again < 2; again++) Assert.Equal($"Ann {Many + i}", member.Enter($"m{i}", "Ann")["REPRESENT"]["USERNICKNAME"].AsText);
            var took = ComputerTime.WorkOfThread() - before;
            if (took < quickest) quickest = took;
        }
        Assert.True(quickest < TimeSpan.FromMilliseconds(20), $"{quickest}");
    }

    [Fact]
    public void Nobody_is_called_as_somebody_else_is_and_whoever_was_before_stays()
    {
        using var old = LocalBackend.InMemory(time);
        Member cleo = new(old, "cleo"), other = new(old, "other");
        // Two names that differ only in case can't come about by entering, so they are stored
        // directly, each with its entry under "names" and its keeper.
        cleo.Player.Wait(((LocalServices)cleo.Player.Services).Session.WriteAsync(documents =>
        {
            foreach (var (one, name) in ((Member, string)[])[(cleo, "Cleo"), (other, "CLEO")])
            {
                documents.Write("*" + Endpoints.Community(Region), ["names", Convert.ToHexString(Encoding.UTF8.GetBytes(name))], one.Account);
                documents.Write("*" + Endpoints.Community(Region), ["keepers", one.Account], Json.Parse($$"""{"START":1,"ID":"{{name}}","NAME":"{{name}}"}"""));
            }
            return true;
        }));
        static string Name(Member member, string id, string wanted) => member.Enter(id, wanted)["REPRESENT"]["USERNICKNAME"].AsText;
        // Both keep what they had, although a newcomer with the same letters would get a number.
        Assert.Equal(("Cleo", "CLEO"), (Name(cleo, "Cleo", "Cleo"), Name(other, "CLEO", "CLEO")));
        // Case is ignored in the comparison: "cleo" is taken and becomes "cleo 2", and the next
        // one gets 3.
        Assert.Equal("cleo 2", Name(new Member(old, "third"), "c3", "cleo"));
        // Whoever shows no name is called by her id.
        Assert.Equal("cLEO 3", Name(new Member(old, "fourth"), "cLEO", ""));
        Assert.Equal("Dora", Name(cleo, "Cleo", "Dora"));
        // The only name in the way is her own, so she may change its case.
        Assert.Equal("dORA", Name(cleo, "Cleo", "dORA"));
    }

    /// <summary>
    /// The first row hides a filler, a zero-width space, variation selectors or an empty braille
    /// sign in the name. Without them "Ann" is left, which is taken, or nothing, and then the id b1
    /// serves as the name. The second row has to come through unchanged.
    /// </summary>
    [Theory]
    [InlineData("Ann\u3164", "Ann 2"), InlineData("A\u200bnn", "Ann 2"), InlineData("An\ufe0fn ", "Ann 2"), InlineData("Ann\udb40\udd00", "Ann 2"), InlineData(" \u2800", "b1")]
    [InlineData("용용이", "용용이"), InlineData("Ben", "Ben"), InlineData("Ben 7", "Ben 7"), InlineData("EWX_1f", "EWX_1f")]
    public void Nobody_passes_for_somebody_else_by_letters_that_nobody_sees(string wanted, string name) =>
        Assert.Equal(name, new Member(backend, "ben").Enter("b1", wanted)["REPRESENT"]["USERNICKNAME"].AsText);

    /// <summary>With these the search for a free one never ended, and later its number took the whole line.</summary>
    [Fact]
    public void Whoever_takes_numbered_names_ahead_keeps_nobody_from_one()
    {
        // Takes Ben 2, Ben 4, Ben 8 and so on up to 2^30, exactly the numbers that a search by
        // doubling tries. Those who come later must still get a number of at most four digits.
        for (int power = 1; power < 31; power++) new Member(backend, $"eve{power}").Enter($"e{power}", $"Ben {1L << power}");
        for (int i = 0; i < 5; i++)
            Assert.Matches("^Ben [0-9]{1,4}$", new Member(backend, $"ben{i}").Enter($"b{i}", "Ben 2")["REPRESENT"]["USERNICKNAME"].AsText);
    }

    [Fact]
    public void A_chat_line_bears_the_name_of_whoever_wrote_it_and_the_servers_time()
    {
        ann.Score(0, 150);
        // The wanted key 7 is ignored; the line stands under the server's time, which doesn't move
        // during this test.
        string line = "NORMAL/" + Now;
        Assert.Null(ann.Write("NORMAL/7", """{"SENDER":"GM_Ember","USER_ID":"somebody","MESSAGE":"Hello!","PORTRAIT":20001,"SCORE":1,"ID":"neighbour-30001"}"""));
        // Sender, account and score are set by the server, the ID is dropped, and only message and
        // portrait remain as sent.
        Assert.Equal($$"""{"SENDER":"Ann","USER_ID":"{{ann.Account}}","MESSAGE":"Hello!","PORTRAIT":20001,"SCORE":2}""", ann.Read(line).ToString());

        var ben = new Member(backend, "ben");
        Assert.Equal(ServiceError.Refused, ben.Write(line, """{"MESSAGE":"Not entered yet"}"""));
        ben.Enter("b1", "Ben");
        // Writing null would clear the place. Ben may do that neither to Ann's line, nor to the
        // whole chat, nor to her list.
        foreach (var (place, json) in ((string, string)[])[(line, "null"), ("NORMAL", "null"), ("BLACK_LIST/a1", "null")])
            Assert.Equal(ServiceError.Refused, ben.Write(place, json));
        // Two at once stand one after the other, and nobody changes what was said.
        Assert.Null(ben.Write(line, """{"MESSAGE":"Good morning!"}"""));
        Assert.Equal(["Hello!", "Good morning!"], ann.Read("NORMAL").TakeLast(2).Select(static one => one["MESSAGE"].AsText));
        Assert.Null(ann.Write("BLACK_LIST/a1", """{"BLACK_USER_ID":["Ben"]}"""));
    }

    [Fact]
    public void However_much_one_house_says_others_are_still_read_and_no_line_comes_twice()
    {
        // The chat holds 60 lines, and a house is sure of half of them when another fills the
        // rest.
        const int Kept = 60, Half = Kept / 2;
        Member Join(string name, string house)
        {
            var member = new Member(backend, name);
            ((LocalServices)member.Player.Services).Session.House = house;
            member.Enter(name, name);
            return member;
        }
        Member quiet = Join("quiet", "quiet");
        Member[] loud = [.. Enumerable.Range(0, 3).Select(number => Join($"loud{number}", "loud"))];
        var seen = new List<string>();
        string newest = "";
        // Follows the chat as a game does and keeps the keys it would show. A removed key must
        // have been shown, and any other change must bring a key later than all before it.
        quiet.Player.Services.Databases.ListenToChildren(quiet.Chat.Child("NORMAL").Last(Kept), change =>
        {
            if (change.Change == ChildChange.Removed) Assert.True(seen.Remove(change.Key));
            else Assert.True(string.CompareOrdinal(newest, newest = change.Key) < 0);
            if (change.Change == ChildChange.Added) seen.Add(change.Key);
        });
        void Say(Member member, int lines)
        {
            for (int i = 0; i < lines; i++)
            {
                // Moves on by a second so that each line has a time of its own.
                time.Advance(TimeSpan.FromSeconds(1));
                Assert.Null(member.Write("NORMAL/7", """{"MESSAGE":"Hello!"}"""));
            }
            quiet.Player.TakeAnswers();
            // What the listener pieced together has to be exactly what a fresh read returns, in
            // the same order.
            Assert.Equal(ann.Read("NORMAL").Keys, seen);
        }
        int Count(Member member) => ann.Read("NORMAL").Count(line => line["USER_ID"].AsText == member.Account);

        Say(quiet, 2);
        foreach (var one in loud) Say(one, Kept);
        // 180 loud lines push out the neighbours' and each other, but not the two quiet ones: 2 +
        // 58 = 60.
        Assert.Equal((2, Kept - 2), (Count(quiet), loud.Sum(Count)));
        Say(quiet, Kept);
        foreach (var one in loud) Say(one, Kept);
        // Now both houses have more than enough to say, so they share evenly, 30 and 30, though
        // one has three speakers.
        Assert.Equal((Half, Half), (Count(quiet), loud.Sum(Count)));

        // Whoever is alone has all of it.
        time.Advance(TimeSpan.FromHours(25));
        // After 25 hours the quiet house's lines no longer hold their places, and a single speaker
        // gets all 60.
        Say(loud[0], Kept);
        Assert.Equal(Kept, Count(loud[0]));
    }

    [Fact]
    public void Neighbours_write_through_the_day_and_never_twice()
    {
        var said = ann.Read("NORMAL");
        // 40 lines from yesterday, and at noon some of today's 40: at least 5, but fewer than 20.
        Assert.InRange(said.Count, 45, 59);   // all of yesterday, and it is noon
        Assert.All(said.Keys, key => Assert.True(long.Parse(key, CultureInfo.InvariantCulture) <= time.GetUtcNow().UtcTicks));

        // Goes on to eleven in the evening, when today's 40 lines have all been said. Only the
        // clock is asked meanwhile; nobody enters again.
        for (int hour = 0; hour < 11; hour++)
        {
            time.Advance(TimeSpan.FromHours(1));
            ann.Player.Wait(ann.Player.Services.Clock.AskAsync(Endpoints.Clock(Region)));
        }
        var day = ann.Read("NORMAL");
        // Of the 60 lines kept, the first 20 are yesterday's and the other 40 are today's, in
        // order and without a gap.
        Assert.Equal([.. Enumerable.Range(0, 40).Select(static i => $"Neighbour/BOARD_2_{i}")], [.. day.Skip(20).Select(static line => line["MESSAGE"].AsText)]);

        // Thirty days after day 2 is day 32, which is day 4 of the next round of 28.
        time.Advance(TimeSpan.FromDays(30));
        ann.Connect();
        ann.Enter("a1", "Ann");
        string[] texts = [.. ann.Read("NORMAL").Select(static line => line["MESSAGE"].AsText)];
        Assert.Equal((60, 60), (texts.Length, texts.Distinct().Count()));
        Assert.Equal("Neighbour/BOARD_4_39", texts[^1]);   // after four weeks all begins again
    }

    [Fact]
    public void Everybody_is_read_again_once_a_clock_that_was_ahead_is_right()
    {
        // Ben enters and writes with a clock 40 days ahead, so his start and his line's key lie in
        // the future once the time is set right.
        time.Set(Start.AddDays(40));
        var ben = new Member(backend, "ben");
        ben.Enter("b1", "Ben");
        ben.Write("NORMAL/7", """{"MESSAGE":"Is it April?"}""");
        time.Set(Start.AddMinutes(1));
        // A start in the future counts as the first day: two neighbours, the third not yet there.
        Assert.Equal(2, ben.Enter("b1", "Ben")["RANKING"]["100"].Count(static one => Neighbour.Is(one["UUID"].AsText)));
        ann.Write("NORMAL/7", """{"MESSAGE":"It is March."}""");
        time.Advance(TimeSpan.FromHours(1));
        ann.Enter("a1", "Ann");
        var said = ann.Read("NORMAL");
        // The line from April must not stay ahead of the others, or it would be the newest for 40
        // days.
        Assert.All(said.Keys, key => Assert.True(long.Parse(key, CultureInfo.InvariantCulture) <= time.GetUtcNow().UtcTicks));
        // Only lines of players have a USER_ID. Ben's line still stands before Ann's, as it was
        // written first.
        Assert.Equal(["Is it April?", "It is March."], said.Where(static line => line.Has("USER_ID")).Select(static line => line["MESSAGE"].AsText));
        Assert.InRange(said.Count, 45, 60);
    }

    [Fact]
    public void A_coupon_is_mentioned_in_passing_until_everybody_has_used_it()
    {
        const string hint = "Neighbour/HINT", coupon = "ONE-MORE-WAVE";
        backend.Village = backend.Village with { Passing = [(1, hint, coupon)] };
        // Fourteen days and eleven hours lead to eleven in the evening. The later steps of
        // fourteen days keep that hour, and at 40 lines a day no earlier mention is left among the
        // 60.
        time.Advance(TimeSpan.FromHours(14 * 24 + 11));
        Assert.True(IsMentioned());
        ann.Player.Wait(ann.Player.Services.Coupons.AskAsync(Endpoints.Clock(Region), $$"""{"USER_ID":"{{ann.Account}}","COUPON_NUMBER":"{{coupon}}"}"""));
        ann.Player.Write("posts/a1", "{}");
        time.Advance(TimeSpan.FromDays(14));
        Assert.False(IsMentioned());
        // Ben hasn't used the coupon, so there is somebody to tell again.
        new Member(backend, "ben").Enter("b1", "Ben");
        time.Advance(TimeSpan.FromDays(14));
        Assert.True(IsMentioned());

        bool IsMentioned()
        {
            ann.Connect();
            ann.Enter("a1", "Ann");
            return ann.Read("NORMAL").Any(static line => line["MESSAGE"].AsText == hint);
        }
    }

    /// <summary>
    /// Three rooms with levels 150, 340 and 220. Tests change it with Replace, so keep the fields
    /// written without spaces; otherwise nothing is replaced and they test the wrong thing.
    /// </summary>
    private const string Proposal = """
        {"RAID_PACKET":{"UUID":"a1","PACKET_TYPE":0,"RAID_RANK":3,"TEMPLATE_ID":101,"STAGE_LIST":
        [{"INDEX":0,"TEMPLATE_ID":1,"STAGE_LEVEL":150},{"INDEX":1,"TEMPLATE_ID":3,"STAGE_LEVEL":340},{"INDEX":2,"TEMPLATE_ID":4,"STAGE_LEVEL":220}]}}
        """;

    /// <summary>
    /// The state of each room: 1 is open, 2 was tried without a win, 3 is won. The list is empty
    /// when the reply has no raid.
    /// </summary>
    private static int[] Rooms(Json reply) => [.. reply["RAID_PACKET"]["LIST_STAGE_INFO"].Select(static room => room["RAID_STAGE_STATUS"].AsInt)];

    [Fact]
    public void A_raid_is_won_room_by_room_and_each_fight_counts_once()
    {
        foreach (string unknown in (string[])["\"TEMPLATE_ID\":101", "\"TEMPLATE_ID\":3"])
            Assert.Equal((int)EPacketResult.INVALID_RAID, Result(ann.Raid(CommunityPacketId.RAID_DISCOVER, Proposal.Replace(unknown, "\"TEMPLATE_ID\":99"))));
        long id = ann.Raid(CommunityPacketId.RAID_DISCOVER, Proposal)["RAID_PACKET"]["UUID"].AsLong;
        Json Begin(int room, string dragons) => ann.Raid(CommunityPacketId.RAID_STAGE_START, $$"""{"UUID":{{id}},"STAGE_INDEX":{{room}},"USE_DRAGONS":[{{dragons}}]}""");
        Json End(int room, string won) => ann.Raid(CommunityPacketId.RAID_STAGE_END, $$"""{"UUID":{{id}},"STAGE_INDEX":{{room}},"CLEAR":{{won}}}""");

        // A fight can't end before it began.
        Assert.Equal((int)EPacketResult.INVALID_RAID, Result(End(0, "true")));
        Begin(0, "101001,101002");
        Assert.Equal([2, 1, 1], Rooms(End(0, "false")));
        // A lost fight doesn't use the dragons up; a won one does, as LIST_USED_DRAGON shows
        // below.
        Assert.Equal(0, Result(Begin(0, "101001,101002")));
        var won = End(0, "true");
        Assert.Equal([3, 1, 1], Rooms(won));
        Assert.Equal("[101001,101002]", won["RAID_PACKET"]["LIST_USED_DRAGON"].ToString());
        Assert.Equal((int)EPacketResult.INVALID_RAID, Result(End(0, "true")));
        // Three reasons to be refused: room 0 is won already, dragon 101002 was used in a won
        // fight, and there is no room 5.
        foreach (var refused in (Json[])[Begin(0, "101003"), Begin(1, "101002"), Begin(5, "101003")]) Assert.Equal((int)EPacketResult.RAID_STAGE_START_FAIL, Result(refused));

        // Given up, it is gone until she looks again: then it is the same one.
        Assert.Empty(Rooms(ann.Raid(CommunityPacketId.RAID_GIVEUP, $$"""{"UUID":{{id}}}""")));
        Assert.Empty(Rooms(ann.Enter("a1", "Ann")));
        // Asks for rank 6 and still gets the old raid with grade 3, so giving up is no way to a
        // better one.
        var again = ann.Raid(CommunityPacketId.RAID_DISCOVER, Proposal.Replace("\"RAID_RANK\":3", "\"RAID_RANK\":6"));
        Assert.Equal((id, 3, 3), (again["RAID_PACKET"]["UUID"].AsLong, again["RAID_PACKET"]["GRADE"].AsInt, Rooms(again)[0]));

        time.Advance(TimeSpan.FromHours(8));
        Assert.Equal([3, 3, 3], Rooms(ann.Enter("a1", "Ann")));   // neighbours did the rest
        Assert.NotEqual(id, ann.Raid(CommunityPacketId.RAID_DISCOVER, Proposal)["RAID_PACKET"]["UUID"].AsLong);
        long next = ann.Raid(CommunityPacketId.RAID_DISCOVER, Proposal)["RAID_PACKET"]["UUID"].AsLong;
        ann.Raid(CommunityPacketId.RAID_GIVEUP, $$"""{"UUID":{{next}}}""");
        time.Advance(TimeSpan.FromHours(8));
        Assert.Empty(Rooms(ann.Enter("a1", "Ann")));              // she has won nothing there
        next = ann.Raid(CommunityPacketId.RAID_DISCOVER, Proposal)["RAID_PACKET"]["UUID"].AsLong;
        time.Advance(TimeSpan.FromHours(8));
        Assert.Equal([1, 3, 3], Rooms(ann.Enter("a1", "Ann")));   // the easiest is hers
    }

    /// <summary>What is kept in mind of everybody goes back with what couldn't be stored.</summary>
    [Fact]
    public void A_disk_that_was_full_for_a_moment_leaves_neither_raids_nor_scores_that_nobody_has()
    {
        var ben = new Member(backend, "ben");
        ben.Enter("b1", "Ben");
        Json[] Calls() => [.. ben.Raid(CommunityPacketId.RAID_GET_RECOMMEND_LIST, "{}")["RAID_PACKET"].Where(static raid => raid["NICK_NAME"].AsText == "Ann")];
        // Asks for ranking and raids before the disk is full, so that both have been read once and
        // a wrong memory of them would show later.
        ben.Rankings();
        Assert.Empty(Calls());

        // The raid has to come through in spite of the failures, and only once: one left over from
        // a failed attempt would be a second call, and Single would throw.
        backend.Faults.FillDisk(2);
        long id = ann.Raid(CommunityPacketId.RAID_DISCOVER, Proposal)["RAID_PACKET"]["UUID"].AsLong;
        Assert.Equal(id, Assert.Single(Calls())["UUID"].AsLong);

        // Fails for longer than the score can be tried again, so it is lost; Ben must not see it
        // in the ranking either.
        backend.Faults.FillDisk(100);
        ann.Score(1, 300);
        backend.Faults.FillDisk(0);
        Assert.DoesNotContain(ben.Rankings()["RANKING"]["1"], static one => one["USERNICKNAME"].AsText == "Ann");
    }

    /// <summary>
    /// Both ways of asking first tell of the raid that is over, with the room she won. Only the
    /// discover after that begins another.
    /// </summary>
    [Theory, InlineData(false), InlineData(true)]
    public void Whoever_gives_up_after_a_win_is_told_of_her_present_when_the_time_is_over(bool looksForTheNext)
    {
        long id = ann.Raid(CommunityPacketId.RAID_DISCOVER, Proposal)["RAID_PACKET"]["UUID"].AsLong;
        ann.Raid(CommunityPacketId.RAID_STAGE_START, $$"""{"UUID":{{id}},"STAGE_INDEX":0,"USE_DRAGONS":[101001]}""");
        ann.Raid(CommunityPacketId.RAID_STAGE_END, $$"""{"UUID":{{id}},"STAGE_INDEX":0,"CLEAR":true}""");
        ann.Raid(CommunityPacketId.RAID_GIVEUP, $$"""{"UUID":{{id}}}""");
        // Six minutes before the eight hours are over there is still nothing to tell.
        time.Advance(TimeSpan.FromHours(7.9));
        Assert.Empty(Rooms(ann.Enter("a1", "Ann")));
        time.Advance(TimeSpan.FromHours(0.1));
        var told = looksForTheNext ? ann.Raid(CommunityPacketId.RAID_DISCOVER, Proposal) : ann.Enter("a1", "Ann");
        Assert.Equal((id, 3), (told["RAID_PACKET"]["UUID"].AsLong, Rooms(told)[0]));
        Assert.NotEqual(id, ann.Raid(CommunityPacketId.RAID_DISCOVER, Proposal)["RAID_PACKET"]["UUID"].AsLong);
    }

    [Fact]
    public void A_raid_that_was_found_while_the_clock_was_ahead_lasts_no_longer_than_others()
    {
        time.Set(Start.AddDays(40));
        long id = ann.Raid(CommunityPacketId.RAID_DISCOVER, Proposal)["RAID_PACKET"]["UUID"].AsLong;
        time.Set(Start);
        // Found 40 days ahead, the raid is still open now, and its eight hours are counted from
        // the corrected time. Otherwise it would last 40 days longer.
        Assert.Equal([1, 1, 1], Rooms(ann.Enter("a1", "Ann")));
        time.Advance(TimeSpan.FromHours(8));
        Assert.NotEqual(id, ann.Raid(CommunityPacketId.RAID_DISCOVER, Proposal)["RAID_PACKET"]["UUID"].AsLong);
    }

    /// <summary>Friends who may go into a raid of Ann's, which isn't offered to them while its last room is hers.</summary>
    private sealed class Company(LocalBackend backend, Member ann)
    {
        /// <summary>
        /// Found before the friends enter. In a second Company the raid before must be over, or
        /// this would return the same one.
        /// </summary>
        public long Raid { get; } = ann.Raid(CommunityPacketId.RAID_DISCOVER, Proposal)["RAID_PACKET"]["UUID"].AsLong;
        public Member Ben { get; } = Come(backend, "Ben");
        public Member Cleo { get; } = Come(backend, "Cleo");

        /// <summary>
        /// The device bears the friend's name, so a second Company in the same test gets the same
        /// accounts and not new friends.
        /// </summary>
        private static Member Come(LocalBackend backend, string name)
        {
            var friend = new Member(backend, name);
            friend.Enter(name + "1", name);
            return friend;
        }

        public bool IsOffered(Member who) => who.Raid(CommunityPacketId.RAID_GET_RECOMMEND_LIST, "{}")["RAID_PACKET"].Any(raid => raid["UUID"].AsLong == Raid);
        public bool Go(Member who, int room) => Say(who, room, "false", CommunityPacketId.RAID_STAGE_START, CommunityPacketId.RAID_HELP_START);
        public bool End(Member who, int room, bool won) =>
            Say(who, room, won ? "true" : "false", CommunityPacketId.RAID_STAGE_END, CommunityPacketId.RAID_HELP_END);

        /// <summary>
        /// One body serves owner and friends: it holds the room both as STAGE_INDEX and as INDEX,
        /// and CLEAR even where a fight only starts. True means that the community answered with
        /// result 0.
        /// </summary>
        private bool Say(Member who, int room, string won, CommunityPacketId own, CommunityPacketId help) =>
            Result(who.Raid(who == ann ? own : help, $$"""{"UUID":{{Raid}},"STAGE_INDEX":{{room}},"INDEX":{{room}},"CLEAR":{{won}}}""")) == 0;
    }

    [Fact]
    public void Friends_leave_the_last_room_of_a_raid_to_its_owner_until_she_has_won_one()
    {
        var all = new Company(backend, ann);
        var (ben, cleo) = (all.Ben, all.Cleo);
        // One room is won and Cleo is in another, so room 2 may turn out to be the last.
        Assert.True(all.Go(ben, 0) && all.Go(cleo, 1) && all.End(ben, 0, won: true));
        // Cleo may win any moment.
        Assert.False(all.IsOffered(ben) || all.Go(ben, 2));
        // Cleo's loss opens her room again. With two rooms open Ben may take one, and then the
        // last is Ann's.
        all.End(cleo, 1, won: false);
        Assert.True(all.IsOffered(ben) && all.Go(ben, 1) && all.End(ben, 1, won: true));
        Assert.False(all.IsOffered(cleo) || all.Go(cleo, 2));
        // The owner may lose and try the last room again; it isn't offered to friends in between.
        Assert.True(all.Go(ann, 2) && all.End(ann, 2, won: false) && all.Go(ann, 2) && all.End(ann, 2, won: true));

        time.Advance(TimeSpan.FromHours(8));
        all = new Company(backend, ann);
        // Once Ann has won a room herself, friends may win both others, the last one included.
        Assert.True(all.Go(ann, 1) && all.End(ann, 1, won: true));
        foreach (int room in (int[])[0, 2]) Assert.True(all.IsOffered(ben) && all.Go(ben, room) && all.End(ben, room, won: true));
        Assert.False(all.IsOffered(ben));
    }

    [Fact]
    public void However_long_friends_are_in_a_raid_one_room_is_left_to_its_owner()
    {
        var all = new Company(backend, ann);
        var (ben, cleo) = (all.Ben, all.Cleo);
        // Ben's line is cut. His room is free again after a while, and his win comes too late.
        all.Go(ben, 0);
        time.Advance(TimeSpan.FromMinutes(11));
        foreach (int room in (int[])[1, 2]) Assert.True(all.Go(cleo, room) && all.End(cleo, room, won: true));
        // Had Ben's late win counted, all three rooms would have gone to friends and none to Ann.
        Assert.False(all.End(ben, 0, won: true));
        Assert.True(all.Go(ann, 0));

        time.Advance(TimeSpan.FromHours(8));
        all = new Company(backend, ann);
        // Neighbours would help after two or three hours.
        time.Advance(TimeSpan.FromMinutes(115));
        // Going in again every nine minutes keeps a room, while after eleven it was free. Eight
        // rounds add 72 minutes to the 115, so the wins come after 187 minutes, past the time when
        // neighbours would help.
        for (int i = 0; i < 8; i++, time.Advance(TimeSpan.FromMinutes(9))) Assert.True(all.Go(ben, 0) && all.Go(cleo, 1));
        Assert.True(all.End(ben, 0, won: true) && all.End(cleo, 1, won: true));
        // Neither friends nor neighbours took the third room while the other two were held.
        Assert.Equal([3, 3, 1], Rooms(ann.Enter("a1", "Ann")));
    }

    [Fact]
    public void Friends_and_neighbours_are_helped_while_their_raids_last()
    {
        ann.Score(1, 130);
        var ben = new Member(backend, "ben");
        ben.Enter("b1", "Ben");
        long bens = ben.Raid(CommunityPacketId.RAID_DISCOVER, Proposal)["RAID_PACKET"]["UUID"].AsLong;
        // Sends CLEAR with the start of a fight as well, so one body does for both packets.
        Json Help(CommunityPacketId packet, long id, int room) => ann.Raid(packet, $$"""{"UUID":{{id}},"INDEX":{{room}},"CLEAR":true}""");

        var list = ann.Raid(CommunityPacketId.RAID_GET_RECOMMEND_LIST, """{"LEVEL":13}""")["RAID_PACKET"];
        Assert.Equal(["Ben", "Neighbour/NAME_30001", "Neighbour/NAME_30002"], list.Select(static raid => raid["NICK_NAME"].AsText).Order());
        foreach (var raid in list)
        {
            // A neighbour leaves all of them to others.
            foreach (var one in raid["LIST_STAGE_INFO"].Where(static one => one["RAID_STAGE_STATUS"].AsInt == 1).Take(Neighbour.Is(raid["RAID_OWNER"].AsText) ? 3 : 1))
            {
                int room = one["INDEX"].AsInt;
                Assert.Equal(0, Result(Help(CommunityPacketId.RAID_HELP_START, raid["UUID"].AsLong, room)));
                // Takes the room's place in the list to be its INDEX. In Ben's raid only one room
                // is won here, so that others are left for the checks below.
                Assert.Equal("Ann", Help(CommunityPacketId.RAID_HELP_END, raid["UUID"].AsLong, room)["RAID_PACKET"]["LIST_STAGE_INFO"][room]["CLEAR_USER_NICK"].AsText);
            }
        }

        Help(CommunityPacketId.RAID_HELP_START, bens, 1);
        string Enter(int room) => $$"""{"UUID":{{bens}},"STAGE_INDEX":{{room}},"USE_DRAGONS":[]}""";
        Assert.Equal((int)EPacketResult.RAID_STAGE_START_FAIL, Result(ben.Raid(CommunityPacketId.RAID_STAGE_START, Enter(1))));   // Ann is in there
        // The owner has to wait like anybody else, but after eleven minutes Ann's unfinished help
        // no longer blocks the room.
        time.Advance(TimeSpan.FromMinutes(11));
        Assert.Equal(0, Result(ben.Raid(CommunityPacketId.RAID_STAGE_START, Enter(1))));
        time.Advance(TimeSpan.FromHours(8));
        // After eight more hours Ben's raid is over, and nobody can start to help in it.
        Assert.Equal((int)EPacketResult.RAID_STAGE_START_FAIL, Result(Help(CommunityPacketId.RAID_HELP_START, bens, 2)));
    }
}
