/*
 * Sends a server what an ordinary game would not, and checks that it refuses, slows down or hangs
 * up while others can still play. BareLine carries messages written by hand, while a Friend plays
 * through the usual services. Limits over time are tested by counting what got through against an
 * allowance at once plus a rate times the seconds on a stopwatch. Tests share the server of the
 * class fixture, except where a sum over a whole house or server is measured on one of their own;
 * the turnstile is tested without any server.
 */
using System.Diagnostics;
using System.Net;
using System.Net.Sockets;
using Emberwild.Backend.Tests;
using Emberwild.Services;

namespace Emberwild.Server.Tests;

/// <summary>What somebody tries who means harm and has an invitation.</summary>
public sealed class AttackTests(House house) : IClassFixture<House>
{
    [Fact]
    public async Task The_server_asks_no_address_that_a_player_names()
    {
        using var within = new TcpListener(IPAddress.Loopback, 0);
        within.Start();
        using var eve = await BareLine.GreetAsync(house.Invitation, House.NewSecret(), "1");
        Assert.True((await eve.AskAsync($$"""{"do":"clock","id":1,"endpoint":"http://{{within.LocalEndpoint}}/"}""")).Has("error"));
        // The same question with a known name is answered, so the refusal above was about the
        // address.
        Assert.True((await eve.AskAsync("""{"do":"clock","id":2,"endpoint":"clock-100"}"""))["ok"][0].AsLong > 0);
        // No connection waits at the listener, so the server did not even try the address.
        Assert.False(within.Pending());
    }

    [Fact]
    public async Task Nobody_listens_to_what_no_game_asks_for()
    {
        // The exact limit is left open: at least 8 listeners must be granted, and at most 20 of
        // the 40 asked for.
        const int Enough = 8, TooMany = 40;
        using var eve = await BareLine.GreetAsync(house.Invitation, House.NewSecret(), "1");
        await eve.AskAsync("""{"do":"guest","id":0}""");
        int number = 0;
        // Raises the number each time it is called, so that each question has an id of its own.
        string Listen(string path = "PUSH/EVENT", string more = "") => $$"""{"do":"listen","id":{{++number}},"at":["shard-100-1","{{path}}"]{{more}}}""";
        // Each step of the deep path has only 100 letters, but all of it has 10 + 5 * 101 = 515,
        // so this one is about the whole length.
        string large = new('x', 1000), deep = "PUSH/EVENT" + string.Concat(Enumerable.Repeat("/" + new string('x', 100), 5));
        foreach (string question in (string[])[Listen(more: $",\"value\":\"{large}\""), Listen(more: $",\"member\":\"{large}\",\"value\":1"), Listen("PUSH/EVENT/" + large), Listen(deep), Listen(more: ",\"last\":7")])
            Assert.True((await eve.AskAsync(question)).Has("error"));
        // With each line all of it would go out again.
        string Chat(string how) => $$"""{"do":"{{how}}","id":{{++number}},"at":["community-100","COMMUNITY/CHAT/NORMAL"],"last":60}""";
        // The same chat may be read once with its last 60 lines, but not listened to in that way.
        Assert.Equal((true, true), ((await eve.AskAsync(Chat("listen"))).Has("error"), (await eve.AskAsync(Chat("children"))).Has("told")));
        int heard = 0;
        // Each value differs, so none of these listeners can count as a repetition of another.
        for (int i = 0; i < TooMany; i++) heard += (await eve.AskAsync(Listen(more: $",\"value\":{i}"))).Has("told") ? 1 : 0;
        Assert.InRange(heard, Enough, TooMany / 2);

        // Each of these would be read by itself with every change, however large it is.
        using var own = await BareLine.GreetAsync(house.Invitation, House.NewSecret(), "1");
        string items = "items/" + (await own.AskAsync("""{"do":"guest","id":0}"""))["ok"][0].AsText;
        Assert.True((await own.AskAsync(Listen(items))).Has("told"));
        foreach (string question in (string[])[Listen(items, ",\"member\":\"a\",\"value\":1"), Listen(items, ",\"last\":7"), Listen(items + "/a"), Listen("PUSH/EVENT/a")])
            Assert.True((await own.AskAsync(question)).Has("error"));
    }

    [Theory, InlineData(true), InlineData(false)]
    public async Task Whoever_sends_what_is_no_message_waits_for_her_answers(bool pings)
    {
        // The 20 are taken at once and the 3 beyond them cost about a second each, so the answer
        // may come after 2.5 seconds at the earliest. The upper bound shows that the line is
        // slowed down and not dropped.
        const int AtOnce = 20, More = 3;
        using var eve = await BareLine.GreetAsync(house.Invitation, House.NewSecret(), "1");
        var watch = Stopwatch.StartNew();
        if (pings) await eve.PingAsync(AtOnce + More);
        for (int i = 0; !pings && i < AtOnce + More; i++) await eve.BeginAsync("");
        Assert.True((await eve.AskAsync("""{"do":"clock","id":1,"endpoint":"clock-100"}""")).Has("ok"));
        Assert.InRange(watch.Elapsed.TotalSeconds, More - 0.5, Player.Patience.TotalSeconds);
    }

    /// <summary>Only the latest lines are kept, so those of everybody else would soon be gone.</summary>
    [Fact]
    public async Task A_house_of_many_accounts_says_no_more_than_friends_who_talk()
    {
        const int Accounts = 10, LinesEach = 5, AtOnce = 30, EachSecond = 4;
        // All accounts come from one address and share what it may say, so lines of other tests
        // must not use up any of it.
        await using var crowd = await House.OpenAsync();
        Friend[] friends = [.. Enumerable.Range(0, Accounts).Select(number => crowd.Befriend($"Talker{number}"))];
        var watch = Stopwatch.StartNew();
        Task[][] lines = [.. friends.Select(static friend => Enumerable.Range(1, LinesEach).Select(line =>
            friend.Player.Root("community-100").Child("COMMUNITY", "CHAT", "NORMAL", $"{line}").SetRawAsync("""{"MESSAGE":"Hello!"}""")).ToArray())];
        for (int i = 0; i < Accounts; i++) friends[i].Player.Until(() => lines[i].All(static line => line.IsCompleted));
        // Of the 50 lines, 30 must pass. After 2 seconds no more than 30 + 1 + 4 * 2 = 39 may have
        // done so; the 1 allows for a line that is just due.
        Assert.InRange(lines.Sum(static own => own.Count(static line => line.IsCompletedSuccessfully)), AtOnce, AtOnce + 1 + EachSecond * watch.Elapsed.TotalSeconds);
    }

    [Fact]
    public async Task Coming_again_lets_nobody_say_more()
    {
        const int Visits = 6, LinesEach = 12;
        // Whole numbers are divided here, so this is 7. By the bound at the end, 12 lines may be
        // heard after (12 - 7 - 1) / 0.5 = 8 seconds at the earliest.
        const double AtOnce = 300 / 40, EachSecond = 0.5;
        var ann = house.Befriend("Listener");
        var heard = ann.HearChat();
        string secret = House.NewSecret();
        var talker = house.Befriend("Talker", secret);
        long now = talker.Now;
        // The account stays but its player leaves, so that only the bare lines below speak for
        // this secret.
        talker.Player.Services.Dispose();

        var watch = Stopwatch.StartNew();
        for (int visit = 0; visit < Visits; visit++)
        {
            using var line = await BareLine.GreetAsync(house.Invitation, secret, $"{visit}");
            // The keys go on from visit to visit, so that no line overwrites an earlier one: the
            // second visit begins at now + 12.
            for (int i = 0; i < LinesEach; i++) line.Say($$"""{"do":"write","id":{{i + 1}},"writes":[["community-100","COMMUNITY/CHAT/NORMAL/{{now + visit * LinesEach + i}}","{\"MESSAGE\":\"Buy!\"}"]]}""");
            // Waiting for the whole first visit uses up the allowance. The five later visits last
            // about a second together, so nearly all they say must be held back, unless a new line
            // brought a new allowance.
            if (visit == 0) ann.Player.Until(() => heard.Count == LinesEach);
            await Task.Delay(200, TestContext.Current.CancellationToken);
        }
        _ = ann.Now;
        Assert.InRange(heard.Count, LinesEach, AtOnce + 1 + EachSecond * watch.Elapsed.TotalSeconds);
    }

    [Fact]
    public async Task Houses_take_turns_with_their_questions()
    {
        var (door, entered) = (new Turnstile(1), new List<string>());
        using var gone = new CancellationTokenSource();
        IPAddress loud = IPAddress.Parse("10.0.0.1"), quiet = IPAddress.Parse("10.0.0.2");
        async Task Enter(string name, IPAddress house, CancellationToken stop = default)
        {
            // The name is added before the place is given up, so one at a time writes to the list
            // and its order is the order of entry.
            await door.EnterAsync(house, stop);
            entered.Add(name);
            door.Leave();
        }
        await door.EnterAsync(loud, default);
        // Each call runs up to its wait before the next one starts, so they queue in the order
        // written here.
        Task[] all = [Enter("loud 1", loud), Enter("gone", loud, gone.Token), Enter("loud 2", loud), Enter("loud 3", loud), Enter("quiet", quiet)];
        await gone.CancelAsync();
        door.Leave();
        // WhenAll ends only after all five have ended and then throws for the one that was
        // cancelled. A turnstile that got stuck would bring a TimeoutException instead, which is
        // not accepted here.
        await Assert.ThrowsAnyAsync<OperationCanceledException>(() => Task.WhenAll(all).WaitAsync(Player.Patience));
        Assert.Equal(["loud 1", "quiet", "loud 2", "loud 3"], entered);
        // Whoever gave up must not have kept the only place.
        await door.EnterAsync(quiet, default).WaitAsync(Player.Patience);
    }

    [Fact]
    public async Task Messages_that_never_end_keep_nobody_from_saving()
    {
        // Enough lines for their unfinished messages to come to about 64 MiB together.
        const int More = (64 << 20) / Wire.LongestMessage + 6;
        var ann = house.Befriend("Saver");
        string half = "\"" + new string('x', Wire.LongestMessage - 100);
        var lines = new List<BareLine>();
        for (int i = 0; i < More; i++)
        {
            lines.Add(await BareLine.GreetAsync(house.Invitation, House.NewSecret(), "1"));
            // The server may hang up on a line while it is still sending, which is no failure
            // here.
            try { await lines[^1].BeginAsync(half); }
            catch (Exception e) when (Messages.IsCut(e)) { }
        }
        // Saved while the lines are still held open; they are let go only afterwards.
        ann.Player.Write($"items/{ann.Account.Id}", $"\"{new string('s', 200 << 10)}\"", "shard-100-1");
        foreach (var line in lines) line.Dispose();
    }

    [Fact]
    public async Task Whoever_vanishes_while_she_saves_leaves_room_for_others()
    {
        const int Visits = 60, Writes = 250;
        for (int visit = 0; visit < Visits; visit++)
        {
            using var line = await BareLine.GreetAsync(house.Invitation, House.NewSecret(), "1");
            string account = (await line.AskAsync("""{"do":"guest","id":1}"""))["ok"][0].AsText;
            for (int i = 2; i < Writes; i++) line.Say($$"""{"do":"write","id":{{i}},"writes":[["shard-100-1","items/{{account}}","{{i}}"]]}""");
            // One answer is awaited and the line is closed at once, while most of the 248 writes
            // may still be under way.
            await line.HearAsync();
        }
        house.Befriend("Patient").Save(1);
    }

    [Fact]
    public async Task Messages_that_wait_until_they_are_paid_for_fill_no_memory()
    {
        // Counts two bytes for each character, as text takes in memory, and adds some lines to get
        // beyond 64 MiB.
        const int More = (64 << 20) / (Wire.LongestMessage * sizeof(char)) + 12;
        string large = $$"""{"do":"nothing","text":"{{new string('x', Wire.LongestMessage - 100)}}"}""";
        var lines = new List<Task<bool>>();
        for (int i = 0; i < More; i++) lines.Add(IsLetGoAsync(await BareLine.GreetAsync(house.Invitation, House.NewSecret(), "1")));
        // One line that is hung up on is enough, and the test ends with it. It fails if all of
        // them get an answer.
        await foreach (var line in Task.WhenEach(lines))
            if (await line) return;
        Assert.Fail("Everybody was waited for");

        async Task<bool> IsLetGoAsync(BareLine line)
        {
            using (line)
            {
                try
                {
                    await line.AskAsync("""{"do":"guest","id":1}""");
                    line.Say(large);
                    return await line.HearAsync() is null;
                }
                catch (Exception e) when (Messages.IsCut(e)) { return true; }
            }
        }
    }

    /// <summary>All of it is read again each time, and no game does so.</summary>
    [Fact]
    public async Task Long_records_are_read_as_a_whole_and_listened_to_by_nobody()
    {
        using var eve = await BareLine.GreetAsync(house.Invitation, House.NewSecret(), "1");
        string items = "items/" + (await eve.AskAsync("""{"do":"guest","id":0}"""))["ok"][0].AsText;
        int number = 0;
        async Task<bool> IsAnsweredAsync(string what, string path = "") =>
            !(await eve.AskAsync($$"""{"do":"{{what}}","id":{{++number}},"at":["shard-100-1","{{items}}{{path}}"]}""")).Has("error");
        // The limit lies somewhere between 20 and 100 KiB: beyond it only the whole record can be
        // read.
        foreach (var (length, isShort) in ((int, bool)[])[(20 << 10, true), (100 << 10, false)])
        {
            Assert.True((await eve.AskAsync($$"""{"do":"write","id":{{++number}},"writes":[["shard-100-1","{{items}}","{\"a\":\"{{new string('x', length)}}\"}"]]}""")).Has("ok"));
            Assert.Equal((true, isShort, isShort), (await IsAnsweredAsync("read"), await IsAnsweredAsync("read", "/a"), await IsAnsweredAsync("listen")));
            // The tuple is evaluated from left to right, so the number is still that of the listen
            // question.
            eve.Say($$"""{"do":"unlisten","listener":{{number}}}""");
        }
    }

    /// <summary>Each of them is read and stored as a whole.</summary>
    [Theory, InlineData(8, 12, true), InlineData(2, 140, false)]
    public async Task Whoever_changes_little_in_many_records_waits_as_if_she_had_sent_them_and_may_name_no_more_than_the_longest_has(int records, int kilobytes, bool isTaken)
    {
        const int Changes = 4;
        const double AtOnce = 300, EachSecond = 20;
        using var eve = await BareLine.GreetAsync(house.Invitation, House.NewSecret(), "1");
        string account = (await eve.AskAsync("""{"do":"guest","id":0}"""))["ok"][0].AsText;
        int number = 0;
        async Task<bool> ChangeAsync(string path, int length) => (await eve.AskAsync($$"""{"do":"write","id":{{++number}},"writes":[{{string.Join(',',
            Enumerable.Range(0, records).Select(i => $$"""["shard-100-1","store{{i}}/{{account}}{{path}}","{\"a\":\"{{new string('x', length)}}\"}"]"""))}}]}""")).Has("ok");
        var watch = Stopwatch.StartNew();
        Assert.True(await ChangeAsync("", kilobytes << 10));
        for (int i = 0; i < Changes; i++) Assert.Equal(isTaken, await ChangeAsync("/b", i));
        // Each change is counted with the whole records it touches: 4 * 8 * 12 = 384 KiB, less 300
        // at once, at 20 a second, is at least 4.2 seconds, though only a few letters were sent.
        if (isTaken) Assert.True(watch.Elapsed.TotalSeconds > (Changes * records * kilobytes - AtOnce) / EachSecond);
    }

    /// <summary>It is remembered as long as they listen, to know what is new.</summary>
    [Fact]
    public async Task What_listeners_were_told_fills_no_memory()
    {
        // One line has 12 listeners to a text of 60 KiB in memory, or 720 KiB. That takes 91 lines
        // to reach 64 MiB, and 5 more to pass it.
        const int Length = 30 << 10, Each = 12, Lines = (64 << 20) / (Length * sizeof(char) * Each) + 5;
        await using var crowd = await House.OpenAsync();
        string large = new('x', Length);
        var lines = new List<BareLine>();
        for (int i = 0; i < Lines; i++) lines.Add(await BareLine.GreetAsync(crowd.Invitation, House.NewSecret(), "1"));
        await Task.WhenAll(lines.Select(async line =>
        {
            string items = "items/" + (await line.AskAsync("""{"do":"guest","id":1}"""))["ok"][0].AsText;
            line.Say($$"""{"do":"write","id":2,"writes":[["shard-100-1","{{items}}","\"{{large}}\""]]}""");
            for (int i = 0; i < Each; i++) line.Say($$"""{"do":"listen","id":{{3 + i}},"at":["shard-100-1","{{items}}"]}""");
            // Takes up to 13 answers, one for the write and 12 for the listeners, and stops early
            // if the line is closed.
            for (int i = 0; i <= Each && await line.IsOpenAsync(); i++) { }
        }));
        foreach (var line in lines) line.Say("""{"do":"clock","id":99,"endpoint":"clock-100"}""");
        // At least one line must have been closed to keep the sum down; which one is left open.
        Assert.Contains(false, await Task.WhenAll(lines.Select(static line => line.IsOpenAsync())));
        foreach (var line in lines) line.Dispose();
    }
}
