/*
 * Checks how a server shares out lines, greetings, accounts, computing time and storage when many
 * want them at once. Some tests drive a single class with a ManualTime, whose clock moves when the
 * test advances it; others start a server and speak to it through BareLine, message by message, or
 * through Player. Loud is the address that presses and Quiet the one that must not feel it. Where
 * real time passes, the upper bounds grow with the stopwatch, because an allowance refills during
 * a slow run. Temporary folders are deleted in a finally block, after the server or backend inside
 * the try is disposed.
 */
using System.Collections;
using System.Diagnostics;
using System.Net;
using Emberwild.Backend;
using Emberwild.Backend.Tests;
using Emberwild.Services;
using Microsoft.AspNetCore.Connections;

namespace Emberwild.Server.Tests;

/// <summary>More come than there is room for. Who plays already, and who comes from elsewhere, is to notice nothing.</summary>
public sealed class CrowdTests
{
    private static readonly IPAddress Loud = IPAddress.Parse("10.0.0.1"), Quiet = IPAddress.Parse("10.0.0.2");

    /// <summary>
    /// Without greeting, the first limit of 6 has to hold back lines that were not let in yet. With
    /// greeting, that limit is out of reach and each line is let in at once, so the second limit
    /// must give the same result.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void However_many_lines_one_house_opens_others_find_in(bool greet)
    {
        const int Room = 6;
        var doors = new Doors(TimeProvider.System, greet ? int.MaxValue : Room, Room, _ => greet);
        Line[] Come(IPAddress house, int count) => [.. Enumerable.Range(0, count).Select(_ =>
        {
            var line = new Line { RemoteEndPoint = new IPEndPoint(house, 1) };
            doors.Guard(connection =>
            {
                if (greet) doors.LetIn(connection.Features.Get<Doors.Caller>()!);
                // A task that never ends keeps the line with its guard, so that it goes on taking
                // up room.
                return new TaskCompletionSource().Task;
            })(line);
            return line;
        })];
        Line[] early = Come(Quiet, 1), crowd = Come(Loud, 3 * Room), late = Come(Quiet, 2);
        Assert.DoesNotContain(early.Concat(late), static line => line.IsCut);
        // Of 1 + 18 + 2 lines six may stay: Quiet's three and 6 - 3 = 3 of the crowd. The other 15
        // are sent away, and asking for that count a second time gives 0, as each asking starts it
        // anew.
        Assert.Equal(Room - 3, crowd.Count(static line => !line.IsCut));
        Assert.Equal((2 * Room + 3, 0), (doors.CountSentAway(), doors.CountSentAway()));
    }

    /// <summary>
    /// Has no connection beneath it; Abort merely notes that the line was cut, for the test to
    /// count.
    /// </summary>
    private sealed class Line : DefaultConnectionContext
    {
        public bool IsCut { get; private set; }
        public override void Abort(ConnectionAbortedException reason) => IsCut = true;
    }

    /// <summary>To prove itself costs a server far more than it costs a stranger to ask. Friends who all come back after a cut do get in.</summary>
    [Fact]
    public async Task So_many_of_one_house_are_greeted_each_second()
    {
        // 40 are greeted at once and the other 80 at 40 a second, so 120 lines that come together
        // take about 80 / 40 = 2 seconds. Less than 1.9 would mean that the limit doesn't hold.
        const int AtOnce = 40, More = 80;
        await using var house = await House.OpenAsync();
        var watch = Stopwatch.StartNew();
        foreach (var line in await Task.WhenAll(Enumerable.Range(0, AtOnce + More).Select(_ => BareLine.OpenAsync(house.Invitation)))) line.Dispose();
        Assert.InRange(watch.Elapsed.TotalSeconds, (double)More / AtOnce - 0.1, Player.Patience.TotalSeconds);
    }

    [Fact]
    public async Task Whoever_came_last_is_greeted_first_and_those_who_have_gone_cost_nothing()
    {
        const int AtOnce = 40;
        var time = new ManualTime(DateTimeOffset.UnixEpoch.AddYears(60));
        // Here each address counts as known, so that the tighter limit on strangers, five at once
        // in the next test, plays no part.
        var greetings = new Greetings(time, static _ => true);
        for (int i = 0; i < AtOnce; i++) Assert.True(await greetings.WaitAsync(Loud, default));
        using var leaving = new CancellationTokenSource();
        Task<bool> first = greetings.WaitAsync(Loud, default), last = greetings.WaitAsync(Loud, default), gone = greetings.WaitAsync(Loud, leaving.Token);
        await leaving.CancelAsync();
        // A greeting that is called off answers false and doesn't throw.
        Assert.False(await gone);
        // At 40 a second one greeting takes 25 ms, so 27.5 ms bring one and not two. It must go to
        // the latest who still waits; if the one who left still counted, she would use it up.
        time.Advance(TimeSpan.FromSeconds(1.1 / AtOnce));
        Assert.True(await last.WaitAsync(Player.Patience));
        Assert.False(first.IsCompleted);
        time.Advance(TimeSpan.FromSeconds(1.1 / AtOnce));
        Assert.True(await first.WaitAsync(Player.Patience));
    }

    /// <summary>Strangers may have as many addresses as they like: they only keep each other waiting.</summary>
    [Fact]
    public async Task Whoever_comes_from_where_somebody_has_played_is_greeted_at_once_while_thousands_of_strangers_knock()
    {
        const int Addresses = 3000, AtOnce = 5;
        var time = new ManualTime(DateTimeOffset.UnixEpoch.AddYears(60));
        var greetings = new Greetings(time, Quiet.Equals);
        Task<bool>[] strangers = [.. Enumerable.Range(0, Addresses).Select(number => greetings.WaitAsync(new IPAddress([11, 0, (byte)(number >> 8), (byte)number]), default))];
        Assert.Equal(AtOnce, strangers.Count(static one => one.IsCompleted));
        Assert.True(greetings.WaitAsync(Quiet, default).IsCompleted);

        // Another who is new waits only for one answer to each house.
        Task<bool>[] crowd = [.. Enumerable.Range(0, Addresses).Select(_ => greetings.WaitAsync(Loud, default))];
        time.Advance(TimeSpan.FromSeconds(1));
        // The first five are left out because they were answered above and would end this wait at
        // once. Loud's crowd came after 2995 other houses that still wait, so one second is too
        // short for any of it.
        await Task.WhenAny(strangers[AtOnce..]).WaitAsync(Player.Patience);
        Assert.DoesNotContain(crowd, static one => one.IsCompleted);
    }

    /// <summary>
    /// The first two cases fix the IPv6 house at 56 bits: 0200 and 02ff agree in the upper byte of
    /// the fourth group, while 0200 and 0300 differ in the last bit of that byte. An IPv4 address
    /// counts whole, and its IPv6-mapped form is the same house.
    /// </summary>
    [Theory]
    [InlineData("2001:db8:1:200::1", "2001:db8:1:2ff:8::9", true)]
    [InlineData("2001:db8:1:200::1", "2001:db8:1:300::1", false)]
    [InlineData("::ffff:10.0.0.1", "10.0.0.1", true)]
    [InlineData("10.0.0.1", "10.0.0.2", false)]
    public void All_addresses_of_one_line_are_one_house(string one, string other, bool same) =>
        Assert.Equal(same, Doors.HouseOf(IPAddress.Parse(one)).Equals(Doors.HouseOf(IPAddress.Parse(other))));

    [Fact]
    public async Task A_server_knows_after_a_restart_from_where_somebody_has_played()
    {
        string file = Path.Combine(Directory.CreateTempSubdirectory("houses").FullName, "saves.db");
        try
        {
            // Each round disposes its services and backend before the next one opens the same
            // file, so what the second start knows must come from the disk.
            for (int start = 0; start < 2; start++)
            {
                using var backend = LocalBackend.Open(file);
                var houses = new Houses(backend);
                using var services = (LocalServices)backend.Connect(static answer => Task.Run(answer));
                await houses.OpenAsync(services);
                // Quiet is unknown at the first start and known at the second, before it is noted
                // again. Loud is never noted and stays unknown.
                Assert.Equal((start == 1, false), (houses.Know(Quiet), houses.Know(Loud)));
                await houses.NoteAsync(Quiet);
                Assert.True(houses.Know(Quiet));
            }
        }
        finally { Directory.Delete(Path.GetDirectoryName(file)!, recursive: true); }
    }

    [Fact]
    public void Houses_that_owe_nothing_are_forgotten()
    {
        var time = new ManualTime(DateTimeOffset.UnixEpoch.AddYears(60));
        var houses = new Ledger<IPAddress, Allowance>(time, static one => one.IsWhole);
        Allowance Find(IPAddress house, double owed)
        {
            // The factory runs when the ledger holds nothing for this house, so getting a
            // different allowance back shows that the old one was forgotten.
            var found = houses.Find(house, () => new Allowance(time, 1, 0.01));
            found.Owe(owed);
            return found;
        }
        Allowance loud = Find(Loud, 5), quiet = Find(Quiet, 0);
        // At 0.01 a second, two minutes pay back 1.2. Loud still owes most of its 5 and must be
        // kept, or it would be rid of its debt by being forgotten; Quiet is whole and may go.
        time.Advance(TimeSpan.FromMinutes(2));
        Assert.Equal((true, false), (loud == Find(Loud, 0), quiet == Find(Quiet, 0)));
    }

    [Fact]
    public async Task Whoever_has_said_who_she_is_makes_way_for_no_silent_line()
    {
        const int Silent = 3;
        await using var house = await House.OpenAsync(new() { MostSilent = Silent });
        using var guest = await BareLine.GreetAsync(house.Invitation, House.NewSecret(), "1");
        var silent = new List<BareLine>();
        // Twice as many silent lines as are allowed. The guest's line is older than all of them,
        // so she would be the first to go if she still counted as silent.
        for (int i = 0; i < 2 * Silent; i++) silent.Add(await BareLine.OpenAsync(house.Invitation));
        Assert.True((await guest.AskAsync("""{"do":"clock","id":1,"endpoint":"clock-100"}""")).Has("ok"));
        // The oldest silent line had to make way.
        Assert.False(await silent[0].IsOpenAsync());
        foreach (var line in silent) line.Dispose();
    }

    [Fact]
    public async Task A_house_full_begins_at_once_and_then_one_after_the_other()
    {
        var time = new ManualTime(DateTimeOffset.UnixEpoch.AddYears(60));
        var toll = new Toll(time);
        using var leaving = new CancellationTokenSource();
        Task Begin(IPAddress house, CancellationToken stop = default) => toll.PayForAccountAsync(house, House.NewSecret(), stop);

        // The call that ends this loop is itself left waiting, under the token that is cancelled
        // below.
        int begun = 0;
        while (Begin(Loud, leaving.Token) is { IsCompleted: true }) begun++;
        Assert.InRange(begun, 40, 200);
        Assert.True(Begin(Quiet).IsCompleted);

        // Whoever gives up makes nobody wait longer.
        var waiting = Enumerable.Range(0, 50).Select(_ => Begin(Loud, leaving.Token)).ToArray();
        await leaving.CancelAsync();
        await Assert.ThrowsAnyAsync<OperationCanceledException>(() => Task.WhenAll(waiting));
        // Ten seconds must be enough for one newcomer. If the 51 cancelled claims had kept their
        // places, she would still stand behind them.
        time.Advance(TimeSpan.FromSeconds(10));
        Assert.True(Begin(Loud).IsCompleted);
        time.Advance(TimeSpan.FromMinutes(1));
        // With a token that is cancelled already, the first call that would have to wait ends as
        // cancelled and leaves nobody in the queue. Such a task is completed too, hence the test
        // for success. A minute gives back a few beginnings and not the whole first store.
        for (begun = 0; Begin(Loud, new CancellationToken(canceled: true)) is { IsCompletedSuccessfully: true };) begun++;
        Assert.InRange(begun, 1, 20);
    }

    /// <summary>Those who first asked get in first, whatever comes between, and whoever has given up keeps nobody waiting.</summary>
    [Fact]
    public void Whoever_waits_for_her_account_keeps_her_place_though_her_line_is_cut_again_and_again()
    {
        const int Early = 30, BetweenNew = 5;
        var time = new ManualTime(DateTimeOffset.UnixEpoch.AddYears(60));
        // Holds one beginning and regains one every five seconds.
        var house = new Newcomers(time, new Allowance(time, 1, 1.0 / BetweenNew));
        var (waiting, entered) = (Enumerable.Range(0, Early).ToList(), new List<int>());
        Assert.True(house.LetIn("first"));
        // The allowance is spent, so this one is refused and never asks again; her place must not
        // block those behind her.
        Assert.False(house.LetIn("gone"));
        for (int second = 0; entered.Count < Early; second++, time.Advance(TimeSpan.FromSeconds(1)))
        {
            // A latecomer every third second, more than the one in five who can get in, so the
            // queue keeps growing. Her number is 30 or higher, which tells her from the early
            // ones.
            if (second % 3 == 0) waiting.Add(Early + second);
            // Each is cut off for 5 of every 20 seconds, at a time of her own: number 0 is silent
            // in seconds 0 to 4, number 18 in seconds 2 to 6. LetIn spends the allowance, so
            // ToArray asks each of them once a second.
            entered.AddRange(waiting.Where(one => (second + one) % 20 > 4 && house.LetIn($"{one}")).ToArray());
            waiting.RemoveAll(entered.Contains);
            // Thirty turns of five seconds are 150; two more turns are granted for those that pass
            // while the next in line is cut off.
            Assert.InRange(second, 0, (Early + 2) * BetweenNew);
        }
        // At most three latecomers may have slipped in before the early ones were through.
        Assert.InRange(entered.Count(static one => one < Early), Early - 3, Early);
    }

    /// <summary>Each of these changes who she is, so that she may have another account.</summary>
    [Theory, InlineData("signOut"), InlineData("signIn")]
    public async Task Whoever_waits_for_no_answer_gets_no_more_accounts_and_all_who_wait_are_heard(string between)
    {
        const int AtOnce = 120, Waiting = 20;
        const double BetweenNew = 5;
        const string Begin = """{"do":"guest","id":1}""", Look = """{"do":"clock","id":2,"endpoint":"clock-100"}""";
        await using var house = await House.OpenAsync();
        using var greedy = await BareLine.GreetAsync(house.Invitation, House.NewSecret(), "1");
        var watch = Stopwatch.StartNew();
        // 240 tries are sent without reading one answer, twice what may begin at once.
        for (int i = 0; i < 2 * AtOnce; i++)
        {
            greedy.Say($$"""{"do":"{{between}}","id":0}""");
            greedy.Say(Begin);
        }
        greedy.Say(Look);
        var accounts = new HashSet<string>();
        // The clock's answer, id 2, marks the end of what is counted. The set counts an account
        // once, however often it is given out.
        while (await greedy.HearAsync() is { } answer && answer["id"].AsInt != 2)
            if (answer["id"].AsInt == 1) accounts.Add(answer["ok"][0].AsText);
        // At least 60 get through, and at most 120 plus one for each five seconds that really went
        // by.
        Assert.InRange(accounts.Count, AtOnce / 2, AtOnce + watch.Elapsed.TotalSeconds / BetweenNew);

        var lines = new List<BareLine>();
        for (int i = 0; i < Waiting; i++) lines.Add(await BareLine.GreetAsync(house.Invitation, House.NewSecret(), "1"));
        // The house has used up its beginnings, so these have to wait. Each then asks for the
        // clock, and at least one must hear that first: a beginning that waits doesn't hold up the
        // rest of its line. Not all need to, since some may get their account meanwhile.
        foreach (var line in lines) line.Say(Begin);
        var first = await Task.WhenAll(lines.Select(static line => line.AskAsync(Look)));
        Assert.Contains(first, static answer => answer["id"].AsInt == 2);
        foreach (var line in lines) line.Dispose();
    }

    /// <summary>The server remembers each of them for good.</summary>
    [Fact]
    public async Task Codes_bring_no_more_new_computers_of_one_house_than_may_begin_there()
    {
        const int AtOnce = 120, Codes = 14;
        const double BetweenNew = 5;
        const string Begin = """{"do":"guest","id":1}""", Look = """{"do":"clock","id":2,"endpoint":"clock-100"}""";
        await using var house = await House.OpenAsync();
        var watch = Stopwatch.StartNew();
        using var owner = await BareLine.GreetAsync(house.Invitation, House.NewSecret(), "1");
        // Uses up the house's 120 beginnings: 119 are signed out of again, and the last, after the
        // loop, stays to make the codes.
        for (int begun = 1; begun < AtOnce; begun++)
        {
            await owner.AskAsync(Begin);
            await owner.AskAsync("""{"do":"signOut","id":3}""");
        }
        await owner.AskAsync(Begin);
        var (letIn, last) = (0, owner);
        for (int i = 0; i < Codes; i++)
        {
            string code = (await owner.AskAsync("""{"do":"makeCode","id":4}"""))["ok"][0].AsText;
            // The computer before gives up its line, but the owner's must stay open for the next
            // code. The last one is kept for the final check.
            if (last != owner) last.Dispose();
            last = await BareLine.GreetAsync(house.Invitation, House.NewSecret(), "1");
            last.Say($$"""{"do":"useCode","id":1,"code":"{{code}}"}""");
            // If the first answer has id 1, the code was taken before the clock was told, so this
            // computer did not have to wait.
            if ((await last.AskAsync(Look))["id"].AsInt == 1) letIn++;
        }
        // The watch has run since before the first beginning, so this covers all the time in which
        // the house could regain anything.
        Assert.InRange(letIn, 0, watch.Elapsed.TotalSeconds / BetweenNew);
        // Whoever waits gets in.
        Assert.True((await last.HearAsync())!.Has("ok"));
        last.Dispose();
    }

    /// <summary>However little each of her accounts takes. As much as 2000 who play is served, also from one address.</summary>
    [Theory, InlineData(310, 1, true), InlineData(50, 10, false)]
    public void A_house_that_takes_most_of_the_servers_time_waits_and_no_other_does(int accounts, int milliseconds, bool isServed)
    {
        var time = new ManualTime(DateTimeOffset.UnixEpoch.AddYears(60));
        var toll = new Toll(time);
        // In 20 seconds 310 accounts at 1 ms take 310 ms of each second, which is allowed; 50
        // accounts at 10 ms take 500 ms, which is not. Fewer accounts cost more here, so it is the
        // time that decides and not their number.
        for (int second = 0; second < 20; second++, time.Advance(TimeSpan.FromSeconds(1)))
            for (int account = 0; account < accounts; account++) toll.OweTime($"{account}", Loud, TimeSpan.FromMilliseconds(milliseconds));
        // An account that owes nothing itself, so that just the house's debt can make it wait.
        bool IsServed(IPAddress house) => toll.PayAsync("somebody", house, Json.Object(), 0, TestContext.Current.CancellationToken).IsCompleted;
        Assert.Equal((isServed, true), (IsServed(Loud), IsServed(Quiet)));
    }

    /// <summary>It may play, swap or sleep meanwhile, and that is no player's fault.</summary>
    [Fact]
    public async Task Whoever_plays_while_the_servers_computer_is_busy_waits_only_for_that()
    {
        const int Lines = 10;
        string folder = Directory.CreateTempSubdirectory("busy").FullName;
        try
        {
            // Port 0 lets the system choose a free port, which the invitation then carries.
            await using var server = await GameServer.StartAsync(new Options { Data = folder, Only = IPAddress.Loopback, Port = 0 }, Village.Empty with { Neighbours = new Busy() });
            using var ann = await BareLine.GreetAsync(server.Invitation, House.NewSecret(), "1");
            string account = (await ann.AskAsync("""{"do":"guest","id":1}"""))["ok"][0].AsText;
            await ann.AskAsync("""{"do":"open","id":1,"endpoint":"wss://community-100:2021/Community"}""");
            var (greeting, message) = (Json.Object(), Json.Object());
            greeting["UUID"] = account;
            // The account must have entered the community before it chats, and the answer to a
            // frame is a frame, without an id to look for.
            message["frame"] = new CommunityFrame(CommunityPacketId.ENTER_GAME_SERVER, greeting).Write();
            Assert.True((await ann.AskAsync(message.ToString())).Has("frame"));
            var watch = Stopwatch.StartNew();
            // Stops at the limit of patience, so that a server which makes her pay for its own
            // delay fails below instead of running through all ten.
            for (int i = 0; i < Lines && watch.Elapsed < Player.Patience; i++)
                Assert.True((await ann.AskAsync($$"""{"do":"write","id":{{i}},"writes":[["community-100","COMMUNITY/CHAT/NORMAL/{{i}}","{\"MESSAGE\":\"Hello!\"}"]]}""")).Has("ok"));
            Assert.InRange(watch.Elapsed, TimeSpan.Zero, Player.Patience);
        }
        finally { Directory.Delete(folder, recursive: true); }
    }

    /// <summary>Keeps whoever looks at it waiting.</summary>
    private sealed class Busy : IReadOnlyList<Neighbour>
    {
        public int Count => 0;
        public Neighbour this[int index] => throw new ArgumentOutOfRangeException(nameof(index));
        IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

        public IEnumerator<Neighbour> GetEnumerator()
        {
            // Runs at the first MoveNext, not when the enumerator is fetched. It blocks the
            // calling thread instead of awaiting, so the half second passes inside the server's
            // own work.
            Task.Delay(500).Wait();
            yield break;
        }
    }

    [Fact]
    public async Task Whoever_asks_again_because_her_account_takes_long_waits_only_once()
    {
        string folder = Directory.CreateTempSubdirectory("again").FullName;
        try
        {
            await using var server = await GameServer.StartAsync(new Options { Data = folder, Only = IPAddress.Loopback, Port = 0 }, Village.Empty);
            using var crowd = await BareLine.GreetAsync(server.Invitation, House.NewSecret(), "1");
            const string Begin = """{"do":"guest","id":1}""";
            // Spends what the house may begin at once, so that the next newcomer has to wait.
            for (int i = 0; i < 120; i++)
            {
                await crowd.AskAsync(Begin);
                await crowd.AskAsync("""{"do":"signOut","id":2}""");
            }
            using var late = await BareLine.GreetAsync(server.Invitation, House.NewSecret(), "1");
            // The same request with the same id, as from a game that lost patience.
            for (int i = 0; i < 3; i++) late.Say(Begin);
            var watch = Stopwatch.StartNew();
            string first = (await late.HearAsync())!.ToString();
            var waited = watch.Elapsed;
            Assert.Equal((first, first), ((await late.HearAsync())!.ToString(), (await late.HearAsync())!.ToString()));
            // After the first answer the others must follow almost together. If each asking took a
            // turn of its own, at five seconds a turn they would need about ten.
            Assert.InRange(watch.Elapsed - waited, TimeSpan.Zero, TimeSpan.FromSeconds(5));
        }
        finally { Directory.Delete(folder, recursive: true); }
    }

    [Fact]
    public void An_account_holds_many_times_what_an_adventure_takes_and_no_more()
    {
        const int Stores = 16;
        var player = new Player(LocalBackend.InMemory());
        // 250 << 10 is 256,000 letters, so sixteen stores hold 4,096,000, just under 4 MiB.
        string large = new('x', 250 << 10);
        Task Store(string shard, int number)
        {
            Write write = new(player.Root(shard).Child($"store{number}", "ann"), large);
            return ((LocalServices)player.Services).Session.WriteAsync(documents =>
            {
                // The text itself isn't written here; the refusal below rests on the sizes that
                // are noted by this check.
                Rights.CheckSizes(documents, "ann", [write]);
                return true;
            });
        }
        // The second round replaces the same sixteen stores, which must not count twice.
        for (int round = 0; round < 2; round++) player.Wait(Task.WhenAll(Enumerable.Range(0, Stores).Select(number => Store("shard-100-1", number))));
        // One more store is too much although it lies in another shard, so the limit holds for the
        // account across its shards.
        Assert.Equal(ServiceError.Refused, player.Refusal(Store("shard-100-2", 0)));
    }

    [Fact]
    public void However_many_pieces_a_record_comes_in_it_lies_in_one_row()
    {
        var player = new Player(LocalBackend.InMemory());
        var session = ((LocalServices)player.Services).Session;
        var record = player.Root("shard-100-1").Child("items", "ann");
        for (int round = 0; round < 3; round++)
        {
            // Rounds bring the pieces 0 to 9, 10 to 19 and 20 to 29, so none replaces another.
            Write[] writes = [.. Enumerable.Range(round * 10, 10).Select(number => new Write(record.Child($"{number}"), "1"))];
            player.Wait(session.WriteAsync(documents =>
            {
                foreach (var one in writes) documents.Write(one.At.Database, one.At.Keys, 1);
                // Checked after the writes and within the same call, so that it meets the record
                // with its new pieces.
                Rights.CheckSizes(documents, "ann", writes);
                return true;
            }));
        }
        // No separate rows are counted under the record, yet reading it gives all thirty pieces.
        Assert.Equal((0, 30), player.Wait(session.ReadAsync(documents => (documents.Count(record.Database, record.Keys), documents.Read(record.Database, record.Keys).Count))));
    }

    /// <summary>Each is looked up, and everybody's saves wait for that.</summary>
    [Theory, InlineData("writes"), InlineData("conditions")]
    public async Task Nobody_touches_more_records_at_once_than_an_adventure_has(string what)
    {
        const int Receipts = 500, Records = 100;
        await using var house = await House.OpenAsync();
        using var eve = await BareLine.GreetAsync(house.Invitation, House.NewSecret(), "1");
        string account = (await eve.AskAsync("""{"do":"guest","id":1}"""))["ok"][0].AsText;
        // Neighbouring numbers go to different shards: 2 gives store1 in shard 1 and 3 gives
        // store1 in shard 2, so a hundred entries are a hundred different records. Null is what a
        // new account has at these places, so conditions hold too.
        string List(int count, Func<int, string> path) => string.Join(',', Enumerable.Range(1, count).Select(i => $"""["shard-100-{i % 2 + 1}","{path(i)}","null"]"""));
        // 500 paths pass because they lie within the account's few records, while 100 paths fail
        // below because each is a record of its own. What counts is the records touched, not the
        // entries.
        Assert.True((await eve.AskAsync($$"""{"do":"write","id":2,"{{what}}":[{{List(Receipts, i => $"PUSH/EVENT_RECEIVED_DATA/{account}/{i}/LAST_DATE")}}]}""")).Has("ok"));
        Assert.True((await eve.AskAsync($$"""{"do":"write","id":3,"{{what}}":[{{List(Records, i => $"store{i / 2}/{account}")}}]}""")).Has("error"));
    }

    [Fact]
    public async Task A_full_server_lets_in_only_those_who_have_an_account()
    {
        string folder = Directory.CreateTempSubdirectory("full").FullName;
        try
        {
            await using var server = await GameServer.StartAsync(new Options { Data = folder, Only = IPAddress.Loopback, Port = 0, MostAccounts = 1 }, Village.Empty);
            Player Come(string secret) => new(post => new RemoteServices(server.Invitation, secret, post));
            string secret = House.NewSecret();
            Player first = Come(secret), late = Come(House.NewSecret());
            var account = first.Wait(SignIn(first));
            // The only place is taken, and neither way of signing in gets round that.
            Assert.Equal(ServiceError.Full, late.Refusal(SignIn(late)));
            Assert.Equal(ServiceError.Full, late.Refusal(late.Accounts.SignInAnonymouslyAsync()));

            // Signing out doesn't give up the account: she finds the same one again, and no new
            // place is needed.
            first.Wait(first.Accounts.SignOutAsync());
            Assert.Equal(account.Id, first.Wait(SignIn(first)).Id);
            string code = first.Wait(first.Accounts.MakeCodeAsync()).Letters;
            // A code leads into an account that exists already, so a full server still accepts it.
            Assert.Equal(account.Id, late.Wait(late.Accounts.SignInAsync(Credential.FromCode(code))).Id);
            first.Services.Dispose();
            late.Services.Dispose();
        }
        finally { Directory.Delete(folder, recursive: true); }
    }

    [Fact]
    public async Task Whoever_has_never_played_gives_up_her_place_at_a_full_server_and_begins_anew()
    {
        string folder = Directory.CreateTempSubdirectory("vacant").FullName;
        var options = new Options { Data = folder, Only = IPAddress.Loopback, Port = 0, MostAccounts = 4 };
        string linked = House.NewSecret(), connected = House.NewSecret();
        Account? own;
        try
        {
            // A clock one day behind makes these accounts old by the time the server starts. The
            // block closes the file before the server opens it.
            using (var yesterday = LocalBackend.Open(Path.Combine(folder, "saves.db"), new ManualTime(TimeProvider.System.GetUtcNow().AddDays(-1))))
            {
                foreach (string secret in (string[])[House.NewSecret(), linked, connected])
                {
                    // Bound to the name made from the secret, so that whoever comes with this
                    // secret later finds the account.
                    var idle = new Player(post => yesterday.Connect(post, Wire.NameOf(secret), Wire.NameOf(secret)));
                    idle.Wait(secret == linked ? SignIn(idle) : idle.Accounts.SignInAnonymouslyAsync());
                }
            }
            await using (var server = await GameServer.StartAsync(options, Village.Empty))
            {
                Player Come(string secret) => new(post => new RemoteServices(server.Invitation, secret, post));
                var here = Come(connected);
                using var line = here.Services;
                // Her line stays open while the newcomers arrive, which keeps her place although
                // she has never played.
                own = here.Accounts.Current;
                using var played = new Friend(Come(House.NewSecret()), "Ann").Player.Services;
                // Three old accounts and Ann's fill the four places. Two newcomers replace the two
                // old ones that are not connected; the third is refused, because connected is in
                // use, Ann has played and the other two have only just begun.
                for (int room = 2; room >= 0; room--)
                {
                    var newcomer = Come(House.NewSecret());
                    if (room > 0) newcomer.Wait(SignIn(newcomer));
                    else Assert.Equal(ServiceError.Full, newcomer.Refusal(SignIn(newcomer)));
                    newcomer.Services.Dispose();
                }
                var late = Come(linked);
                // The place of linked was given away, and signing in again needs a free one like
                // any newcomer's.
                Assert.Null(late.Accounts.Current);
                Assert.Equal(ServiceError.Full, late.Refusal(SignIn(late)));
                late.Services.Dispose();
            }
            // The same saves with a fifth place: linked can begin anew, while connected still has
            // the account she had before.
            await using (var larger = await GameServer.StartAsync(options with { MostAccounts = 5 }, Village.Empty))
            {
                Player Come(string secret) => new(post => new RemoteServices(larger.Invitation, secret, post));
                Player again = Come(linked), here = Come(connected);
                Assert.Equal((own, again.Wait(SignIn(again))), (here.Accounts.Current, again.Accounts.Current));
                again.Services.Dispose();
                here.Services.Dispose();
            }
        }
        finally { Directory.Delete(folder, recursive: true); }
    }

    [Fact]
    public async Task Whoever_begins_to_play_just_before_her_place_is_taken_keeps_it()
    {
        string folder = Directory.CreateTempSubdirectory("vacant").FullName;
        string[] idle = [House.NewSecret(), House.NewSecret()];
        try
        {
            using (var yesterday = LocalBackend.Open(Path.Combine(folder, "saves.db"), new ManualTime(TimeProvider.System.GetUtcNow().AddDays(-1))))
            {
                foreach (string secret in idle)
                {
                    var player = new Player(post => yesterday.Connect(post, Wire.NameOf(secret), Wire.NameOf(secret)));
                    player.Wait(SignIn(player));
                }
            }
            await using var server = await GameServer.StartAsync(new Options { Data = folder, Only = IPAddress.Loopback, Port = 0, MostAccounts = idle.Length }, Village.Empty);
            Player Come(string secret) => new(post => new RemoteServices(server.Invitation, secret, post));
            Player first = Come(House.NewSecret()), late = Come(House.NewSecret());
            // Both places are held by idle accounts, so this newcomer takes one of them. Which one
            // is not settled here, hence the search for the one that is left.
            first.Wait(SignIn(first));
            Player[] both = [.. idle.Select(Come)];
            // The server has noted that she never played, and takes her place next.
            var left = both.Single(static one => one.Accounts.Current is not null);
            string account = left.Accounts.Current!.Id, stages = "stages/" + account;
            left.Write(stages, "7", "shard-100-1");
            // Signed out, she no longer holds her place by using the account; what she has just
            // written must be enough to keep it.
            left.Wait(left.Accounts.SignOutAsync());
            Assert.Equal(ServiceError.Full, late.Refusal(SignIn(late)));
            // Both the account and its saved stage must be there, not just a new account under the
            // same secret.
            Assert.Equal((account, "7"), (left.Wait(SignIn(left)).Id, left.Read(stages, "shard-100-1").Text));
            foreach (var player in (Player[])[first, late, .. both]) player.Services.Dispose();
        }
        finally { Directory.Delete(folder, recursive: true); }
    }

    private static async Task<Account> SignIn(Player player)
    {
        // Must come first, as the code for the credential is read from the games service
        // afterwards.
        await player.Services.Games.SignInAsync();
        return await player.Accounts.SignInAsync(Credential.FromGames(player.Services.Games.ServerAuthCode));
    }
}
