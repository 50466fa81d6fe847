/*
 * Types lines at the keeper of a running game server and checks both the answer and what then
 * changes for the games connected to it. Most tests open a House and reach it in up to three ways:
 * as friends with the services of a game, as a BareLine that sends raw messages, or as a whole
 * game started by NewGame. Lines go through TypeAsync, or straight to the keeper's ObeyAsync where
 * a test starts its own GameServer. Much depends on order, since numbers, names, invitations and
 * closings carry over from one typed line to the next. Being sent away takes full effect only
 * after Doorkeeper.Grace, so Gone waits that long before a refusal is expected.
 */
using System.Diagnostics;
using System.Net;
using Emberwild.Backend;
using Emberwild.Backend.Tests;
using Emberwild.Engine;
using Emberwild.Game;
using Emberwild.Rig;
using Emberwild.Services;

namespace Emberwild.Server.Tests;

/// <summary>What is typed into the server's window, and what becomes of it in games that listen and in those that don't.</summary>
public sealed class KeeperTests
{
    /// <summary>
    /// The same database that Friend saves into, so records written by her can be read and
    /// overwritten from here.
    /// </summary>
    private const string Shard = "shard-100-1";

    /// <summary>
    /// One long talk with one server: the lines build on each other, so a new one has to fit the
    /// state left by those before it. "let 3 in", for instance, finds Ann only because "send #3
    /// away" came earlier.
    /// </summary>
    [Fact]
    public async Task Whoever_types_is_understood_or_asked_back()
    {
        var house = await House.OpenAsync();
        await using var closing = house;
        // Names chosen to collide with each other and with the commands. The second Ann is listed
        // as Ann 2 beside a real Ann 1, inn and Inn differ only in case, "3" looks like a number
        // in the list, and Away and All are also words of the language.
        foreach (string name in (string[])["Ann", "Ann", "Away", "벤", "3", "inn", "Inn", "All", "Ann 1"]) house.Befriend(name);
        // Signed in but never given a name, so she is listed as "somebody new". With the nine
        // friends that makes the ten who are here.
        var nobody = house.Come();
        nobody.Wait(nobody.Accounts.SignInAnonymouslyAsync());
        // Each is one letter over its limit: 101 where 100 fit beside a present for one person,
        // and 71 where 70 fit beside a present for all.
        string long100 = new('a', 101), long70 = new('용', 71);
        // The second text is only the beginning of the expected answer, which may go on with a
        // hint. Numbers follow the list from "who?": "give 4 1 gold" reaches Ann 1, while "give
        // ann 1 1 gold" is asked back, because the first Ann answers to "ann 1" too.
        foreach (var (line, answer) in ((string, string)[])
            [
                ("who?", "10 are here: 1 \"3\", 2 All, 3 Ann, 4 Ann 1, 5 Ann 2, 6 Away, 7 inn, 8 Inn 2, 9 somebody new, 10 벤."),
                ("  GIVE away 3 Fire Eggs", "Away finds Fire Egg × 3 "), ("give 벤 1,000 gold 2 of them are for Ben", "벤 finds Gold × 1,000 "), ("give \"벤\" 다이아 5개", "벤 finds Diamond × 5 "),
                ("give ann 2 100 diamonds", "Ann 2 finds Diamond × 100 "), ("give 벤 ondro", "벤 finds Ondro × 1 "), ("give INN 1 gold", "2 are called INN. Which one? 7 inn, 8 Inn 2\n"),
                ("give ann 1 gold", "3 are called ann. Which one? 3 Ann, 4 Ann 1, 5 Ann 2\n"), ("give ann 1 1 gold", "2 are called ann 1. Which one? 3 Ann, 4 Ann 1\n"), ("give 4 1 gold", "Ann 1 finds Gold × 1 "),
                ("give 3 100 diamonds", "Ann finds Diamond × 100 "), ("give 1 2 gold", "\"3\" finds Gold × 2 "), ("give 99 2 gold", "Nobody has the number 99."),
                ("give \"3\" 2 gold", "\"3\" finds Gold × 2 "), ("send \"4\" away", "Nobody who has played here is called 4."), ("send 04 away", "Nobody has the number 04."),
                ("send 3 away", "3 is the number of Ann, and this one is called 3: 1 \"3\". Type #3 for Ann, or "), ("send #3 away", "Ann is told to leave"), ("let 3 in", "Ann may come in again"), ("give #3 1 gold", "Ann finds Gold × 1 "),
                ("give 3 gold", "Who shall have it? "), ("give 3 gold to Away", "Away finds Gold × 3 "), ("give 100 diamonds to 10 Come and see us", "벤 finds Diamond × 100 "), ("give 10diamonds to all", "Everybody finds Diamond × 10 "),
                ("give Away 10diamonds", "Away finds Diamond × 10 "), ("give 벤 다이아100개", "벤 finds Diamond × 100 "), ("give 3 gold to Carl", "Nobody who has played here is called Carl."), ("give 3 dimonds to Away", "The game has nothing called dimonds."),
                ($"give Away 1 gold {long100}", "100 letters fit beside a present, and these are 101."), ($"give all 1 gold {long70}", "70 letters fit "), ("say " + new string('a', 500), "400 letters fit "),
                ("give all 10000001 gold", "From 1 to 10,000,000 "), ("give all 99999999999999999999 gold", "From 1 to "), ("give all -5 gold", "From 1 to "), ("give all 0 gold", "From 1 to "),
                ("give all 101 fire eggs", "From 1 to 100 "), ("give all 3 cash", "The game has nothing called cash."), ("give all 3 dimonds", "The game has nothing called dimonds. There is Diamond"),
                ("give Carl 3 gold", "Nobody who has played here is called Carl."), ("give all", "What shall it be?"), ("give", "Who shall have it? "),
                ("send Ann 100 diamonds", "That isn't understood here."), ("send Carl away", "Nobody who has played here is called Carl."), ("send ann away", "3 are called ann."),
                ("send all away", "That is everybody. "), ("let everybody in", "That is everybody. "), ("send 1 away", "\"3\" is told to leave"), ("let 1 in", "3 may come in again"), ("send 9 away", "somebody new is told to leave"),
                ("send \"away\" away", "Away is told to leave"), ("let in away", "Away may come in again"), ("let 7 in", "inn was never sent away."),
                ("exit", "Nobody was sent out. Ctrl+C "), ("Quit", "Nobody was sent out. "), ("close the server", "Nobody was sent out. "), ("let 벤 in", "벤 was never sent away."),
                ("close Every day except Sunday", "It is closed (\"Every day except Sunday\")"), ("close except Ann 2 and 10: Cake", "It is closed (\"Cake\"). Everybody saves and leaves except Ann 2, 벤."),
                ("version 1.2", "Games older than 1.2.0 "), ("version new", "That isn't understood here."), ("", ""), ("dance", "That isn't understood here."),
            ])
            Assert.StartsWith(answer, await house.TypeAsync(line));
        // With no room left the order must fail as a whole, and the keeper has to say that nothing
        // has changed.
        house.Faults.FillDisk(int.MaxValue);
        Assert.StartsWith("The disk is full, and nothing has changed.", await house.TypeAsync("say Hello"));
        house.Faults.FillDisk(0);
    }

    /// <summary>None of these games listens to anybody.</summary>
    [Fact]
    public async Task Whoever_is_sent_away_stays_out_and_nobody_else_does()
    {
        var house = await House.OpenAsync();
        await using var closing = house;
        // Taken before anybody is sent away, because sending Ben away replaces the invitation and
        // House.Invitation then gives the new one.
        var old = house.Invitation;
        // These secrets stand for computers: whoever comes with the same one again comes from the
        // same computer.
        string computer = House.NewSecret(), kitchen = House.NewSecret(), annsComputer = House.NewSecret();
        var (ann, ben) = (house.Befriend("Ann", annsComputer), house.Befriend("Ben", computer));
        ann.Player.Wait(ann.Player.Services.Games.SignInAsync());
        ann.Player.Wait(ann.Player.Accounts.LinkAsync(Credential.FromGames(ann.Player.Services.Games.ServerAuthCode)));
        // He has played at Ann's once, too, where she has an adventure of her own.
        foreach (string secret in (string[])[kitchen, annsComputer])
        {
            var visit = house.Come(secret);
            // A code made in Ben's game signs this computer in to his account. Afterwards the
            // kitchen knows only Ben, whereas Ann's computer knows both of them.
            visit.Wait(visit.Accounts.SignInAsync(Credential.FromCode(ben.Player.Wait(ben.Player.Accounts.MakeCodeAsync()).Letters)));
            visit.Services.Dispose();
        }
        // Made while he is still welcome and kept unused, to show below that it opens nothing once
        // he has been sent away.
        string code = ben.Player.Wait(ben.Player.Accounts.MakeCodeAsync()).Letters;

        string answer = await house.TypeAsync("send ben away");
        Assert.Contains("others play as well, and still may: Ann.", answer);
        Assert.Contains(house.Invitation.ToString(), answer);
        // He has been told to leave but still has time to save. The 77 is read back at the end,
        // after he has been let in again.
        ben.Save(77);
        var stages = ben.Player.Root(Shard).Child("stages", ben.Account.Id);
        // The first try after the time is up may fail with whatever error the cut line gives, so
        // only the second try is held to Refused.
        await Gone(() => ben.Player.Refusal(stages.SetAsync(1)));
        Assert.Equal(ServiceError.Refused, ben.Player.Refusal(stages.SetAsync(2)));
        Assert.False(ben.Player.Services.Community.IsOpen);
        Assert.Equal(ben.Account.Id, ben.Player.Read("AOS_CLIENT_VERSION/USER_KICK", "").Value.AsText);

        // The kitchen has had no adventure but Ben's. It can't read his record, and signing out to
        // begin anew as a guest doesn't help either: the answer is SentAway.
        var elsewhere = house.Come(kitchen);
        Assert.True(elsewhere.Read($"userdatas/{ben.Account.Id}", Shard).Failed);
        elsewhere.Wait(elsewhere.Accounts.SignOutAsync());
        Assert.Equal(ServiceError.SentAway, elsewhere.Refusal(elsewhere.Accounts.SignInAnonymouslyAsync()));
        // A new computer with the old invitation is turned away while it connects. With the
        // present invitation it does connect, but Ben's earlier code is refused.
        Assert.Equal(ServiceError.Uninvited, Assert.Throws<ServiceException>(() => house.Come(way: old)).Error);
        var stranger = house.Come();
        Assert.Equal(ServiceError.Refused, stranger.Refusal(stranger.Accounts.SignInAsync(Credential.FromCode(code))));

        // Ann plays on, also where he was, and somebody else may begin there.
        var home = house.Come(annsComputer);
        // Her computer was used by Ben as well, yet it keeps its rights because she plays there:
        // she can write, sign out and begin again as a guest, which the kitchen couldn't.
        home.Write($"stages/{ann.Account.Id}", "5", Shard);
        home.Wait(home.Accounts.SignOutAsync());
        home.Wait(home.Accounts.SignInAnonymouslyAsync());

        Assert.StartsWith("Ben may come in again", await house.TypeAsync("let Ben in"));
        var back = house.Come(computer);
        // Being sent away has cost him nothing: the stage saved in his last moments is still
        // there, and the next line shows that he can write again.
        Assert.Equal(77, back.Read($"userdatas/{ben.Account.Id}", Shard).Value["UserStat"]["HighestStage_Fire"].AsInt);
        back.Write($"stages/{ben.Account.Id}", "3", Shard);
    }

    /// <summary>
    /// The limit is three minutes, because the last loop asks again until the list is right and
    /// ends otherwise only when the test is cancelled.
    /// </summary>
    [Fact(Timeout = 180_000)]
    public async Task Whoever_was_sent_away_neither_hears_the_chat_nor_gets_in_by_a_computer_that_stood_at_the_door()
    {
        // The second half of a message, with its closing brace. Put a beginning such as
        // {"do":"read","id":5, before it to get a whole question.
        const string Chat = """ "at":["community-100","COMMUNITY/CHAT/NORMAL"],"last":60}""";
        var house = await House.OpenAsync();
        await using var closing = house;
        var ann = house.Befriend("Ann");
        using var troll = await BareLine.GreetAsync(house.Invitation, House.NewSecret(), "1");
        // It has greeted the server but never signs in, so "who" counts two people and not three.
        using var kitchen = await BareLine.GreetAsync(house.Invitation, House.NewSecret(), "1");
        await troll.AskAsync("""{"do":"guest","id":1}""");
        Assert.True((await troll.AskAsync("""{"do":"children","id":2,""" + Chat)).Has("told"));
        Assert.Equal("2 are here: 1 Ann, 2 somebody new.", await house.TypeAsync("who"));
        // He signs out but keeps his line and what he listens to. The keeper can still send him
        // away by the number 2.
        Assert.True((await troll.AskAsync("""{"do":"signOut","id":3}""")).Has("ok"));
        Assert.Contains("\"let 2 in\" brings it back", await house.TypeAsync("send 2 away"));

        // Ann began to listen after him, so he would hear it first.
        var heard = ann.HearChat();
        ann.Say("Has he gone?", "Ann", 1);
        ann.Player.Until(() => heard.Count > 0);
        // Ann has heard the line by now, so it would have reached him before this answer. The 4
        // shows that the next thing on his line is the reply to this question and not the chat he
        // asked for with id 2.
        Assert.Equal(4, (await troll.AskAsync("""{"do":"read","id":4,"at":["","AOS_CLIENT_VERSION"]}"""))["id"].AsInt);
        foreach (string question in (string[])["read", "listen", "children"])
            Assert.Equal(ServiceError.Refused, Wire.ReadError(await troll.AskAsync($$"""{"do":"{{question}}","id":5,""" + Chat)).Error);
        // The greeting alone isn't enough: a computer that came with the earlier invitation and
        // hadn't signed in can't do so now. The clock still answers it, so the line itself isn't
        // cut.
        foreach (string question in (string[])["guest", "signIn"])
            Assert.Equal(ServiceError.Uninvited, Wire.ReadError(await kitchen.AskAsync($$"""{"do":"{{question}}","id":6}""")).Error);
        Assert.True((await kitchen.AskAsync("""{"do":"clock","id":7,"endpoint":"clock-100"}""")).Has("ok"));

        // The server notices a closed line only after a while, so the list is asked for until he
        // has moved to those who were here earlier. He keeps his number 2 there.
        troll.Dispose();
        while (await house.TypeAsync("who") != "1 is here: 1 Ann.\nHere earlier: 2 somebody new.") await Task.Delay(100, TestContext.Current.CancellationToken);
    }

    [Fact(Timeout = 180_000)]
    public async Task Whoever_takes_another_name_is_still_found_by_what_she_has_said()
    {
        var house = await House.OpenAsync();
        await using var closing = house;
        var (troll, _) = (house.Befriend("Troll"), house.Befriend("Ben"));
        // Written by Troll but signed with Ben's name. The list must still lead from the chat to
        // the one who wrote it.
        troll.Say("Boo", "Ben", 1);
        var profile = Json.Object();
        profile["USERNICKNAME"] = "bEN";
        // Tell waits for no answer, so the new name may not be known yet when it returns. The loop
        // below asks until it is.
        troll.Tell(CommunityPacketId.SYNC_USER_INFO, profile);
        while (await house.TypeAsync("who") != "2 are here: 1 Ben, 2 bEN 2 (Troll in the chat).") await Task.Delay(100, TestContext.Current.CancellationToken);
        // Now "Troll" fits two people, one by her earlier name in the chat and one by her present
        // name in other case, so the keeper has to ask which one is meant.
        house.Befriend("troll");
        Assert.StartsWith("2 are called Troll. Which one? 2 bEN 2 (Troll in the chat), 3 troll\n", await house.TypeAsync("send Troll away"));
        Assert.StartsWith("bEN 2 (Troll in the chat) is told to leave", await house.TypeAsync("send 2 away"));
    }

    /// <summary>
    /// Closing leaves everybody Doorkeeper.Grace to save, also those whose line was cut and who
    /// come back within it. After that a new line may no longer write.
    /// </summary>
    [Fact]
    public async Task Whoever_comes_back_within_the_time_to_leave_still_saves()
    {
        var house = await House.OpenAsync();
        await using var closing = house;
        string secret = House.NewSecret(), account = "";
        // The line is closed at the end of this statement, before the server closes, and only the
        // account is kept for the way back.
        using (var cut = await BareLine.GreetAsync(house.Invitation, secret, "1")) account = (await cut.AskAsync("""{"do":"guest","id":1}"""))["ok"][0].AsText;
        int saves = 1;
        // Raises the id with each write, beginning at 2, since 1 was taken by the guest question.
        async Task<bool> Saves(BareLine line) => (await line.AskAsync($$"""{"do":"write","id":{{++saves}},"writes":[["{{Shard}}","stages/{{account}}","1"]]}""")).Has("ok");
        // On a busy computer the way back may take longer than that.
        bool saved;
        Stopwatch closed;
        // Goes round again only if the save failed and the time was already over, which says
        // nothing about the server. A failure within the time ends the loop and fails the check
        // below.
        do
        {
            // Opening first ends the closing of an earlier round, so that the next one gives the
            // full time again.
            await house.TypeAsync("open");
            await house.TypeAsync("close Cake");
            closed = Stopwatch.StartNew();
            using var back = await BareLine.GreetAsync(house.Invitation, secret, "1");
            saved = await Saves(back);
            if (saved) Assert.False(await back.IsOpenAsync());
        } while (!saved && closed.Elapsed > Doorkeeper.Grace);
        Assert.True(saved);
        using var late = await BareLine.GreetAsync(house.Invitation, secret, "1");
        Assert.False(await Saves(late));
    }

    /// <summary>Every game hears all of them anew with each.</summary>
    [Fact]
    public async Task However_many_presents_are_given_nobody_waits_for_her_save()
    {
        // As each present brings the whole list again, her game is told 1 + 2 + … + 250 = 31,375
        // presents in all.
        const int Presents = 250;
        await using var house = await House.OpenAsync();
        var ann = house.Befriend("Ann");
        int heard = 0;
        ann.Player.Root(Shard).Child("PUSH", "EVENT").Listen(presents => heard = presents.Value.Count);
        for (int i = 0; i < Presents; i++) await house.TypeAsync("give Ann 1 gold");
        // The listener gets the whole list, so the count is set and not added up. Her save comes
        // after the last present has been heard.
        ann.Player.Until(() => heard == Presents);
        ann.Save(7);
    }

    /// <summary>What else is looked at in that moment lies beside it.</summary>
    [Fact]
    public void Only_computers_that_were_let_in_count_as_hers()
    {
        using var backend = LocalBackend.InMemory();
        var ben = new Backend.Tests.Player(backend, "den");
        string account = ben.Wait(ben.Accounts.SignInAnonymouslyAsync()).Id;
        var (own, others) = ben.Wait(((LocalServices)ben.Services).Session.WriteAsync(documents =>
        {
            // Two decoys beside the real entries, a device and a list of others, both belonging to
            // somebody else. Had Computers.Return taken them for hers, kitchen or attic would turn
            // up below.
            documents.Write(LocalAccounts.Database, ["devices", "kitchen"], "somebody");
            documents.Write(LocalAccounts.Database, ["others", "attic"], Json.Array(["somebody"]));
            return Computers.Return(documents, account);
        }));
        Assert.Equal("den", Assert.Single(own));
        Assert.Empty(others);
    }

    /// <summary>
    /// Starts its servers itself, one after the other in the same folder, so that what the first
    /// was told must be read from disk by the second.
    /// </summary>
    [Fact]
    public async Task What_was_said_counts_also_after_a_restart_and_an_old_game_stays_out()
    {
        string folder = Directory.CreateTempSubdirectory("closed").FullName;
        var options = new Options { Data = folder, Only = IPAddress.Loopback, Port = 0 };
        string[] secrets = [House.NewSecret(), House.NewSecret()];
        string[] accounts = new string[2];
        int starts = 0;
        async Task<GameServer> OpenAsync() => await GameServer.StartAsync(options, Village.Empty);
        // Greets by hand, because the version of the game has to be chosen. The answer to the
        // greeting isn't looked at: whoever is turned away at any step shows it by a write without
        // "ok".
        async Task<bool> Plays(GameServer server, int who, string version = "1.0.0")
        {
            using var line = await BareLine.OpenAsync(server.Invitation);
            await line.AskAsync($$"""{"version":1,"secret":"{{secrets[who]}}","word":"{{server.Invitation.Word}}","run":"{{++starts}}","game":"{{version}}"}""");
            accounts[who] = (await line.AskAsync("""{"do":"guest","id":1}"""))["ok"][0].AsText;
            return (await line.AskAsync($$"""{"do":"write","id":2,"writes":[["{{Shard}}","stages/{{accounts[who]}}","1"]]}""")).Has("ok");
        }
        try
        {
            await using (var server = await OpenAsync())
            {
                Assert.True(await Plays(server, 0) && await Plays(server, 1));
                // The keeper can except only somebody he can find by name, and a guest on a bare
                // line has none yet.
                await Name(server, accounts[0], "Ann");
                Assert.StartsWith("It is closed", await server.Keeper.ObeyAsync("close except Ann: Flour everywhere"));
                Assert.True(await Plays(server, 0));
                Assert.False(await Plays(server, 1));
                await server.Keeper.ObeyAsync("send Ann away");
            }
            await using (var server = await OpenAsync())
            {
                // Both must fail, each for its own reason: the first was sent away, the second is
                // kept out by the closing. Opening then helps only the second.
                Assert.False(await Plays(server, 0) || await Plays(server, 1));
                Assert.StartsWith("It is open", await server.Keeper.ObeyAsync("open"));
                Assert.False(await Plays(server, 0) || !await Plays(server, 1));
                await server.Keeper.ObeyAsync("version 1.2");
                // Without a version given Plays says 1.0.0, which is older than 1.2, and an empty
                // version is kept out as well. 1.10.0 gets in because its parts are compared as
                // numbers, 10 after 2; as text it would come before 1.2.
                Assert.False(await Plays(server, 1) || await Plays(server, 1, ""));
                Assert.True(await Plays(server, 1, "1.10.0"));
            }
        }
        finally { Directory.Delete(folder, recursive: true); }

        // Enters the community as a game does, with the account's id and a nickname in the first
        // frame, and that is how the keeper learns the name.
        async Task Name(GameServer server, string account, string name)
        {
            using var line = await BareLine.GreetAsync(server.Invitation, secrets[0], "2");
            await line.AskAsync("""{"do":"open","endpoint":"wss://community-100:2021/Community","id":1}""");
            var hello = Json.Object();
            (hello["UUID"], hello["NICKNAME"]) = (account, name);
            var message = Json.Object();
            message["frame"] = new CommunityFrame(CommunityPacketId.ENTER_GAME_SERVER, hello).Write();
            await line.AskAsync(message.ToString());
        }
    }

    [Fact]
    public async Task A_game_shows_what_the_keeper_says_and_leaves_in_peace()
    {
        var house = await House.OpenAsync();
        await using var closing = house;
        string secret = House.NewSecret();
        var computer = NewGame.KnownComputer();
        // Both are typed before the game starts, so it must find the notice and the present on
        // arrival and not only hear them as they happen.
        await house.TypeAsync("say Cocoa at eight");
        await house.TypeAsync("give all 3 gold");
        string id;
        using (var player = NewGame.StartAt(house.Invitation, secret, computer))
        {
            player.Tap("SetOff");
            player.AwaitBattle();
            player.Until(static () => World.Current.Find<IngameNotice>() is { SHOW_NOTICE: true } && ChatMessageManager.Instance.CHAT_NOTICE == "Cocoa at eight", "the notice");
            await house.TypeAsync("say");
            player.Until(static () => !World.Current.Get<IngameNotice>().SHOW_NOTICE, "silence");
            player.Until(static () => VirtualServerManager.Instance.IsOpen && PostData.Instance.Count == 1, "the present for all");
            // The first ten characters of her name serve to call her in the lines typed below.
            id = player.In(static () => UserData.Instance.ThisUser.Name)[..10];
            Assert.Contains("finds Diamond × 7", await house.TypeAsync($"give {id} 7 diamonds"));
            player.Until(static () => PostData.Instance.Count == 2, "her own present");
            // Asleep on purpose: being sent away has to wake the game, or nobody would see the
            // message.
            using (player.World.Enter()) SleepMode.Instance.Lock();
            Assert.Contains("is told to leave", await house.TypeAsync($"send {id} away"));
            player.Await("PopupForceDisConnect");
            Assert.False(player.In(static () => SleepMode.Instance.IsAsleep));
            await Gone(static () => { });
            // Plays on with the server already out of reach. Closing must still come to an end and
            // report true.
            player.Seconds(20);
            var saved = player.World.Get<Lifecycle>().Close();
            player.Until(() => saved.IsCompleted, "the end");
            Assert.True(await saved);
            player.World.Get<IServices>().Dispose();
        }
        using (var player = NewGame.StartAt(house.Invitation, secret, computer))
        {
            player.Await("PopupBlockMessage");
            player.Tap("Ok");
            player.Until(static () => World.Current.Get<Lifecycle>().Restarting, "the new start at home");
            // After "Ok" the computer no longer has a chosen server, so the next start is at home.
            // That is why the server must be chosen again below, even after she has been let in.
            Assert.Null(FriendServer.FindChosen(computer));
            player.World.Get<IServices>().Dispose();
        }
        await house.TypeAsync($"let {id} in");
        FriendServer.Choose(computer, true);
        using var again = NewGame.StartAt(house.Invitation, secret, computer);
        again.AwaitBattle();
        again.Seconds(5);
        // The gold for all and her own diamonds, neither lost nor given twice. This has to be
        // counted before Opens puts letters of its own into the same mail.
        Assert.Equal(2, again.In(static () => PostData.Instance.Count));
        // Nothing may be offered to the keeper that a game can't open. The list is made inside the
        // call, since the check needs the game's world.
        Assert.Empty(again.In(static () => Goods.Read().Ids.Where(static id => !Opens(id)).ToArray()));
    }

    /// <summary>A letter that holds this.</summary>
    private static bool Opens(int id)
    {
        // Relies on the letter just pushed being the last one, and receives only that, so 1 means
        // that the game knew its content.
        var mail = PostData.Instance;
        mail.PushPostBox("", "", (int)EPostType.Present, $"{id}", 1);
        mail.Receive([mail.DIC_POSTINSTANCE.Values.Last()], out int opened);
        return opened == 1;
    }

    /// <summary>In which games may still save.</summary>
    private static async Task Gone(Action meanwhile)
    {
        // Waits a second longer than the time to leave, looking at the watch every tenth of a
        // second. The action runs once, after the wait and not during it.
        for (var waited = Stopwatch.StartNew(); waited.Elapsed < Doorkeeper.Grace + TimeSpan.FromSeconds(1); await Task.Delay(100)) { }
        meanwhile();
    }
}
