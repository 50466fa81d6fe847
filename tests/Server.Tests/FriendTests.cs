/*
 * Tests what friends may do to each other on one server, which the House fixture keeps running for
 * the whole class. Since accounts and records stay from test to test, the tests use player names
 * of their own. Most of them act through players that the house makes: Befriend gives one with an
 * account, and Come gives a bare connection that may still have to sign in. Where a proper client
 * wouldn't send such messages, the tests write them by hand over a BareLine or a plain web socket.
 * Whoever fills the disk has to empty it again, because the next test meets the same server.
 */
using System.Net.WebSockets;
using System.Security.Cryptography;
using System.Text;
using Emberwild.Services;

namespace Emberwild.Server.Tests;

public sealed class FriendTests(House house) : IClassFixture<House>
{
    private const string Shard = "shard-100-1";

    [Fact]
    public void Friends_see_each_other_in_the_rankings_and_talk_under_their_own_names()
    {
        var (ann, bob) = (house.Befriend("Ann"), house.Befriend("Bob"));
        // Bob listens before Ann speaks, so that her message can't pass before there is a list to
        // catch it.
        var heard = bob.HearChat();
        var score = Json.Object();
        (score["ATTR"], score["SCORE"]) = (2, 120);
        ann.Tell(CommunityPacketId.STAGE_SCORE, score);
        // It counts once her own save says so, which comes a moment later.
        ann.Rankings();
        Assert.DoesNotContain(bob.Rankings(), static entry => entry["USERNICKNAME"].AsText == "Ann");
        // A save of 119 falls one short of the reported 120, so the score stays hidden. The save
        // of 120 below confirms it without the score being sent again.
        ann.Save(119);
        Assert.DoesNotContain(bob.Rankings(), static entry => entry["USERNICKNAME"].AsText == "Ann");
        ann.Save(120);
        ann.Rankings();
        Assert.Contains(bob.Rankings(), static entry => entry["USERNICKNAME"].AsText == "Ann" && entry["RANKINFO"]["SCORE"].AsInt == 120);

        // Ann claims to be Bob. The message has to arrive with the name and id of her account,
        // whatever sender she gave.
        ann.Say("Cocoa?", sender: "Bob", ann.Now);
        bob.Player.Until(() => heard.Count > 0);
        Assert.Equal(("Ann", ann.Account.Id, "Cocoa?"), (heard[0]["SENDER"].AsText, heard[0]["USER_ID"].AsText, heard[0]["MESSAGE"].AsText));
    }

    [Fact]
    public void A_friend_helps_with_a_raid()
    {
        var (ann, bob) = (house.Befriend("Raider"), house.Befriend("Helper"));
        // The raid is put together from the inside out: two equal rooms in the stage list, the
        // list in the proposal, and the proposal in the packet. The server's answer is needed
        // afterwards, because its UUID is how Bob names the raid.
        var (proposal, room, found) = (Json.Object(), Json.Object(), Json.Object());
        (room["TEMPLATE_ID"], room["STAGE_LEVEL"]) = (301, 100);
        (proposal["RAID_RANK"], proposal["TEMPLATE_ID"], proposal["STAGE_LIST"]) = (1, 1, Json.Array([room, room]));
        found["RAID_PACKET"] = proposal;
        var raid = ann.Ask(CommunityPacketId.RAID_DISCOVER, found)["RAID_PACKET"];
        var help = Json.Object();
        (help["UUID"], help["INDEX"], help["CLEAR"]) = (raid["UUID"], 0, true);
        // The same help object starts and ends room 0. Only the answer to the end is searched for
        // the helper's name.
        Assert.Equal(0, bob.Ask(CommunityPacketId.RAID_HELP_START, help)["PACKET_RESULT"]["RESULT"].AsInt);
        Assert.Equal("Helper", bob.Ask(CommunityPacketId.RAID_HELP_END, help)["RAID_PACKET"]["LIST_STAGE_INFO"][0]["CLEAR_USER_NICK"].AsText);
    }

    [Fact]
    public void Nobody_reads_or_writes_what_is_anothers()
    {
        var (ann, eve) = (house.Befriend("Owner"), house.Befriend("Eve"));
        // Single records of another player stand beside whole collections, since writing a
        // collection would replace what everybody has in it. PUSH/EVENT is tried for writing but
        // not for reading.
        string[] places = [$"userdatas/{ann.Account.Id}", $"dragons/{ann.Id}", $"PUSH/EVENT_RECEIVED_DATA/{ann.Id}", "dragons", "userdatas", "PUSH/EVENT"];
        foreach (string place in places)
        {
            Assert.Equal(ServiceError.Refused, eve.Player.Refusal(eve.Player.Root(Shard).Child(place.Split('/')).SetAsync("mine")));
            if (place != "PUSH/EVENT") Assert.Equal(ServiceError.Refused, eve.Player.Read(place, Shard).Error!.Error);
        }
        // The path is the same each time and only the database changes, so the refusal has to hold
        // for each of these names.
        foreach (string database in (string[])["", "*accounts", "*owners", "elsewhere", "keeper"])
            Assert.Equal(ServiceError.Refused, eve.Player.Refusal(eve.Player.Root(database).Child("COMMUNITY", "INGAMENOTICE").SetAsync("mine")));
        // What only the keeper of the server says.
        foreach (var (database, place) in ((string, string)[])
            [("community-100", "COMMUNITY/INGAMENOTICE"), ("community-100", "COMMUNITY/CHATNOTICE/NOTICE"), ("community-100", "COMMUNITY"), ("", "AOS_CLIENT_VERSION/USER_KICK"),
                ("", "AOS_CLIENT_VERSION"), ("", "TEST_VERSION/WHITE_LIST"), (Shard, "PUSH/EVENT/cake"), (Shard, "PUSH"), ("keeper", "away/" + eve.Account.Id)])
            Assert.Equal(ServiceError.Refused, eve.Player.Refusal(eve.Player.Root(database).Child(place.Split('/')).SetAsync("mine")));

        // Whether a name is taken may be asked, and tells nothing else.
        var players = eve.Player.Root(Shard).Child("userdatas");
        // The search ignores case, so "oWNER" finds "Owner". The answer is a bare true and not the
        // record that was found.
        foreach (string name in (string[])["Owner", "oWNER"]) Assert.Equal("true", eve.Player.Wait(eve.Player.Services.Databases.ReadAsync(players.Where("Name", name))).Text);
        Assert.Equal(DatabaseOutcome.NoValue, eve.Player.Wait(eve.Player.Services.Databases.ReadAsync(players.Where("Name", "Nobody"))).Outcome);
        // The refused writes all carried the text "mine". That the dragons are unchanged shows
        // that no refusal came after the damage was done.
        Assert.Equal("{\"1\":7}", ann.Player.Read($"dragons/{ann.Id}", Shard).Text);
    }

    [Fact]
    public void A_code_brings_one_other_computer_to_the_account()
    {
        string secret = House.NewSecret();
        // `fresh` has a secret known to the test, so that it can come back later as the same
        // computer. `late` is a third computer that must not get in with the same code.
        var (old, fresh, late) = (house.Befriend("Mover"), house.Come(secret), house.Come());
        old.Player.Wait(old.Player.Services.Games.SignInAsync());
        old.Player.Wait(old.Player.Accounts.LinkAsync(Credential.FromGames(old.Player.Services.Games.ServerAuthCode)));
        string code = old.Player.Wait(old.Player.Accounts.MakeCodeAsync()).Letters;

        // A wrong code is refused without spoiling the connection, which signs in with the right
        // one below.
        Assert.Equal(ServiceError.Refused, fresh.Refusal(fresh.Accounts.SignInAsync(Credential.FromCode("AAAAAAAA"))));
        // Nothing of an attempt stays that couldn't be stored.
        house.Faults.FillDisk(int.MaxValue);
        // The disk is full, so the sign-in fails while being stored. It must not use up the code,
        // which `fresh` needs two steps later.
        Assert.Equal(ServiceError.StorageFailed, late.Refusal(late.Accounts.SignInAsync(Credential.FromCode(code))));
        house.Faults.FillDisk(0);
        Assert.Equal(old.Account.Id, fresh.Wait(fresh.Accounts.SignInAsync(Credential.FromCode(code))).Id);
        Assert.Equal("{\"1\":7}", fresh.Read($"dragons/{old.Id}", Shard).Text);
        // The code has brought `fresh` to the account and is spent for any other computer.
        Assert.Equal(ServiceError.Refused, late.Refusal(late.Accounts.SignInAsync(Credential.FromCode(code))));

        // The answer may be lost with the line.
        fresh.Services.Dispose();
        // The same secret may use the spent code again. Otherwise a computer whose answer got lost
        // on the way would be shut out, although the server had counted it in.
        var again = house.Come(secret);
        Assert.Equal(old.Account.Id, again.Wait(again.Accounts.SignInAsync(Credential.FromCode(code))).Id);
    }

    [Fact]
    public void An_account_comes_back_with_its_secret_and_only_hashes_are_kept()
    {
        string secret = House.NewSecret();
        var first = house.Befriend("Returner", secret);
        string code = first.Player.Wait(first.Player.Accounts.MakeCodeAsync()).Letters;
        first.Player.Services.Dispose();
        // The secret alone brings the account back: Current is set on connecting, without any
        // sign-in. A newcomer has none.
        Assert.Equal(first.Account, house.Come(secret).Accounts.Current);
        Assert.Null(house.Come().Accounts.Current);
        // The pattern also takes in the files that SQLite keeps beside the database, where fresh
        // writes may still be waiting.
        foreach (string file in Directory.GetFiles(house.Options.Data, "saves.db*"))
        {
            // The server still has the database open, so the file can be read only if writing by
            // others is allowed meanwhile.
            using var stream = new FileStream(file, FileMode.Open, FileAccess.Read, FileShare.ReadWrite);
            byte[] bytes = new byte[stream.Length];
            stream.ReadExactly(bytes);
            foreach (string hidden in (string[])[secret, code]) Assert.True(bytes.AsSpan().IndexOf(Encoding.ASCII.GetBytes(hidden)) < 0);
        }
    }

    [Fact]
    public void Of_two_games_with_one_secret_the_newer_plays_in_peace()
    {
        string secret = House.NewSecret();
        // The second connection is made while the first is still open, and MakeWayFor receives it
        // as the newer one.
        house.Befriend("Twin", secret).MakeWayFor(house.Come(secret));
    }

    /// <summary>The game asks again when the first answer takes long.</summary>
    [Fact]
    public async Task Whoever_joins_the_community_twice_is_in()
    {
        // A bare line lets the test send the same request twice under ids of its own. Both the
        // first and the repeated opening have to be answered with ok.
        using var line = await BareLine.GreetAsync(house.Invitation, House.NewSecret(), "1");
        await line.AskAsync("""{"do":"guest","id":1}""");
        for (int id = 2; id < 4; id++) Assert.True((await line.AskAsync($$"""{"do":"open","endpoint":"wss://community-100:2021/Community","id":{{id}}}"""))["ok"].AsBool);
    }

    [Fact]
    public void What_is_too_much_is_refused_and_holds_nothing_up()
    {
        var (collector, hoarder) = (house.Befriend("Collector"), house.Befriend("Hoarder"));
        var player = collector.Player;
        var at = player.Root(Shard).Child("items", collector.Account.Id);
        // 257 << 10 is 263,168 characters and 3 << 20 is 3,145,728. The short write that follows
        // uses the same connection, which shows that a refusal doesn't end it.
        foreach (int length in (int[])[257 << 10, 3 << 20]) Assert.Equal(ServiceError.Refused, player.Refusal(at.SetAsync(new string('x', length))));
        player.Wait(at.SetAsync("x"));

        // Neither in many small pieces, nor many lines of chat in one.
        string piece = new('x', 90 << 10);
        // Each piece has 92,160 characters. Two make 184,320 and are taken, while a third would
        // make 276,480, more than the smallest single text refused above. What counts is therefore
        // the sum under `items` and not the size of one write.
        at = hoarder.Player.Root(Shard).Child("items", hoarder.Account.Id);
        hoarder.Player.Wait(Task.WhenAll(at.Child("a").SetAsync(piece), at.Child("b").SetAsync(piece)));
        Assert.Equal(ServiceError.Refused, hoarder.Player.Refusal(at.Child("c").SetAsync(piece)));
        var (lines, said, now) = (new WriteBatch(), Json.Object(), collector.Now);
        said["MESSAGE"] = "Buy!";
        // Two chat lines with neighbouring times go into one batch, which is refused as a whole.
        for (int i = 0; i < 2; i++) lines.Set(player.Root("community-100").Child("COMMUNITY", "CHAT", "NORMAL", $"{now + i}"), said);
        Assert.Equal(ServiceError.Refused, player.Refusal(player.Services.Databases.WriteAsync(lines)));
    }

    [Fact]
    public void Records_are_kept_under_the_name_of_whoever_sent_them()
    {
        var ann = house.Befriend("Spender");
        string endpoint = ann.Player.Read("TEST_VERSION/GLO_LOG_SERVER", "").Value.AsText;
        // The text holds a line break and tabs, with which a player could make up a row under
        // another name. They are dropped, so "12:00:00\tsomebody\tS_LOG" is stored as
        // "12:00:00somebodyS_LOG" behind the id of the real sender.
        ann.Player.Wait(ann.Player.Services.Log.SendAsync(endpoint, "S_LOG&100&{}\n12:00:00\tsomebody\tS_LOG"));
        _ = ann.Now;
        string file = Assert.Single(Directory.GetFiles(Path.Combine(house.Options.Data, "records")));
        Assert.Contains($"\t{ann.Account.Id}\tS_LOG&100&{{}}12:00:00somebodyS_LOG\n", File.ReadAllText(file));
        Assert.Single(File.ReadAllLines(file));
        // Other programs read it line by line.
        Assert.True(char.IsAsciiDigit((char)File.ReadAllBytes(file)[0]));
    }

    [Fact]
    public void Only_the_server_of_the_invitation_hears_the_secret()
    {
        // Address and port are right and the fingerprint alone is wrong, so it has to be the
        // comparison of fingerprints that ends the attempt.
        var other = house.Invitation with { Fingerprint = new string('A', 64) };
        Assert.Equal(ServiceError.Stranger, Assert.Throws<ServiceException>(() => house.Come(way: other)).Error);
    }

    [Fact]
    public void Newcomers_bring_the_word_and_old_friends_need_none()
    {
        string secret = House.NewSecret();
        // This invitation lacks the word. With an unknown secret neither it nor one with a wrong
        // word lets anybody in, but the friend below gets in with it once her secret is known.
        var old = house.Invitation with { Word = "" };
        foreach (var way in (Invitation[])[old, old with { Word = "OPENSESAME" }])
            Assert.Equal(ServiceError.Uninvited, Assert.Throws<ServiceException>(() => house.Come(way: way)).Error);
        var friend = house.Come(secret);
        friend.Wait(friend.Services.Games.SignInAsync());
        var account = friend.Wait(friend.Accounts.SignInAsync(Credential.FromGames(friend.Services.Games.ServerAuthCode)));
        friend.Services.Dispose();

        var again = house.Come(secret, old);
        Assert.Equal(account, again.Accounts.Current);
        again.Wait(again.Accounts.SignOutAsync());
        again.Services.Dispose();
        // Signing out parts the secret from the account, but the server still knows the secret and
        // asks for no word.
        Assert.Null(house.Come(secret, old).Accounts.Current);
    }

    [Fact]
    public void An_invitation_is_found_in_whatever_a_friend_has_passed_on()
    {
        // Four characters repeated 16 times make the 64 digits of a fingerprint, in mixed case
        // because reading has to turn them into capitals.
        string digits = string.Concat(Enumerable.Repeat("6f1D", 16)), bare = $"nest.example:2021/{digits}/HONEYPOT";
        Assert.All((string[])[bare, $"  --server {bare}\r\n", $"\"{bare}\".", $"Come and play!\n\n    --server {bare}\n\nSee you, Ann", bare.Replace("POT", "pot")],
            text => Assert.Equal(new("nest.example", 2021, digits.ToUpperInvariant(), "HONEYPOT"), Invitation.Read(text)));
        // The address has colons itself, so the port is what follows the last one before the
        // slash. The word may be missing.
        Assert.Equal(new("::1", 2021, digits.ToUpperInvariant()), Invitation.Read($"::1:2021/{digits}"));
        // In turn: nothing, no fingerprint, ports just outside 1 to 65535, a digit too many, no
        // port, and a very long text.
        Assert.All((string[])["", "nest.example:2021", $"nest.example:0/{digits}", $"nest.example:65536/{digits}", $"nest.example:2021/{digits}0", $"nest:/{digits}", new string('x', 1 << 20)],
            static text => Assert.Null(Invitation.Read(text)));
        Assert.Equal(bare.ToUpperInvariant(), $"{Invitation.Read(bare)}".ToUpperInvariant());

        // The halves are the first 12 digits, 62 of the 64 digits, and the last 31 digits with the
        // word. Read gives null for them, but IsPiece knows them, so a player can be told that she
        // copied too little.
        Assert.All((string[])[bare[..30], bare[..80], bare[^40..]], static half => Assert.True(Invitation.Read(half) is null && Invitation.IsPiece(half)));
        // Times and web addresses also have colons and slashes, and mustn't be taken for half an
        // invitation.
        Assert.All((string[])["", "See you at 8:30 or 9:15/9:30!", "https://nest.example:8080/garden"], static text => Assert.False(Invitation.IsPiece(text)));
    }

    [Fact]
    public async Task Whatever_anybody_sends_the_others_play_on()
    {
        var ann = house.Befriend("Calm");
        string hello = $"{{\"version\":1,\"secret\":\"{House.NewSecret()}\",\"word\":\"{house.Invitation.Word}\",\"run\":\"1\"}}", deep = string.Concat(Enumerable.Repeat("[", 100)) + string.Concat(Enumerable.Repeat("]", 100));
        // Each row is one connection. The first rows fail at the greeting itself. The others greet
        // properly, so that what follows gets past the greeting: wrong types, broken text, deep
        // nesting, a message one character over the limit, and very long lists and paths.
        string[][] talks =
        [
            ["nonsense"], ["[]"], ["{}"], ["{\"version\":1,\"secret\":7}"], [new string('x', 5000)],
            [hello, "7"], [hello, "\"\\ud800\""], [hello, "{\"do\":\"nothing\",\"id\":{}}"], [hello, "{\"do\":\"read\",\"id\":1,\"at\":[\"a\",\"//\"]}"],
            [hello, "{\"do\":\"guest\",\"id\":1}", $"{{\"do\":\"write\",\"id\":2,\"writes\":[[\"{Shard}\",\"dragons/deep/1/2/3\",\"{deep}\"]]}}", "{\"do\":\"listen\",\"id\":3,\"at\":[\"" + Shard + "\",\"dragons/deep\"]}"],
            [hello, "{\"frame\":\"{\\\"PACKET\\\":5,\\\"BODY\\\":\\\"e30=\\\"}\"}", "{\"frame\":7}"],
            [hello, new string(' ', Wire.LongestMessage + 1)], [hello, "[" + string.Join(',', Enumerable.Repeat("{}", 300_000)) + "]"],
            [hello, "{\"do\":\"read\",\"id\":1,\"at\":[\"\",\"" + string.Join('/', Enumerable.Repeat("a", 300_000)) + "\"]}"],
        ];
        foreach (string[] talk in talks)
        {
            using var socket = new ClientWebSocket();
            // A plain socket knows nothing of the invitation's fingerprint, so it takes whatever
            // certificate the server shows.
            socket.Options.RemoteCertificateValidationCallback = static (_, _, _, _) => true;
            await socket.ConnectAsync(new Uri($"wss://127.0.0.1:{house.Invitation.Port}{Wire.Path}"), TestContext.Current.CancellationToken);
            // The server may hang up in the middle of a talk, which is a proper answer to
            // nonsense. Other errors still fail the test.
            try
            {
                foreach (string text in talk) await socket.SendAsync(Encoding.UTF8.GetBytes(text), WebSocketMessageType.Text, true, TestContext.Current.CancellationToken);
            }
            catch (Exception e) when (Messages.IsCut(e)) { }
        }
        byte[] noise = RandomNumberGenerator.GetBytes(1000);
        using (var socket = new ClientWebSocket())
        {
            socket.Options.RemoteCertificateValidationCallback = static (_, _, _, _) => true;
            await socket.ConnectAsync(new Uri($"wss://127.0.0.1:{house.Invitation.Port}{Wire.Path}"), TestContext.Current.CancellationToken);
            await socket.SendAsync(noise, WebSocketMessageType.Binary, true, TestContext.Current.CancellationToken);
        }
        // The calm player connected before all this. Her old connection must still read and write.
        Assert.Equal("{\"1\":7}", ann.Player.Read($"dragons/{ann.Id}", Shard).Text);
        ann.Player.Write($"dragons/{ann.Id}/2", "8", Shard);
    }
}
