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
    private const string Shard = "shard-100-1";

    [Fact]
    public async Task Whoever_types_is_understood_or_asked_back()
    {
        var house = await House.OpenAsync();
        await using var closing = house;
        foreach (string name in (string[])["Ann", "Ann", "Away", "벤", "inn", "Inn"]) house.Befriend(name);
        foreach (var (line, answer) in ((string, string)[])
            [
                ("  GIVE away 3 Fire Eggs", "Away finds Fire Egg × 3 "), ("give 벤 1,000 gold 2 of them are for Ben", "벤 finds Gold × 1,000 "), ("give \"벤\" 다이아 5개", "벤 finds Diamond × 5 "),
                ("give ann 2 100 diamonds", "Ann 2 finds Diamond × 100 "), ("give Inn ondro", "Inn finds Ondro × 1 "), ("give INN 1 gold", "2 are called INN. Which one? Inn, inn"),
                ("give ann 1 gold", "2 are called ann. Which one? Ann 1, Ann 2"), ("give ann 1 1 gold", "Ann finds Gold × 1 "), ("give 3 gold to Ann", "Who shall have it? "),
                ("give all 10000001 gold", "From 1 to 10,000,000 "), ("give all 99999999999999999999 gold", "From 1 to "), ("give all -5 gold", "From 1 to "), ("give all 0 gold", "From 1 to "),
                ("give all 101 fire eggs", "From 1 to 100 "), ("give all 3 cash", "The game has nothing called cash."), ("give all 3 dimonds", "The game has nothing called dimonds. There is Diamond"),
                ("give Carl 3 gold", "Nobody who has played here is called Carl."), ("give all", "What shall it be?"), ("give", "Who shall have it? "),
                ("send Ann 100 diamonds", "That isn't understood here."), ("send Carl away", "Nobody who has played here is called Carl."), ("send ann away", "2 are called ann."),
                ("send away away", "Away is told to leave"), ("let in away", "Away may come in again"), ("let inn in", "inn was never sent away."),
                ("close Every day except Sunday", "It is closed (\"Every day except Sunday\")"), ("close except Ann 2 and 벤: Cake", "It is closed (\"Cake\"). Everybody saves and leaves except Ann 2, 벤."),
                ("version 1.2", "Games older than 1.2.0 "), ("version new", "That isn't understood here."), ("who?", "6 are here: Ann, Ann 2, Away, "), ("", ""), ("dance", "That isn't understood here."),
            ])
            Assert.StartsWith(answer, await house.TypeAsync(line));
    }

    /// <summary>None of these games listens to anybody.</summary>
    [Fact]
    public async Task Whoever_is_sent_away_stays_out_and_nobody_else_does()
    {
        var house = await House.OpenAsync();
        await using var closing = house;
        var old = house.Invitation;
        string computer = House.NewSecret(), kitchen = House.NewSecret(), annsComputer = House.NewSecret();
        var (ann, ben) = (house.Befriend("Ann", annsComputer), house.Befriend("Ben", computer));
        ann.Player.Wait(ann.Player.Services.Games.SignInAsync());
        ann.Player.Wait(ann.Player.Accounts.LinkAsync(Credential.FromGames(ann.Player.Services.Games.ServerAuthCode)));
        // He has played at Ann's once, too, where she has an adventure of her own.
        foreach (string secret in (string[])[kitchen, annsComputer])
        {
            var visit = house.Come(secret);
            visit.Wait(visit.Accounts.SignInAsync(Credential.FromCode(ben.Player.Wait(ben.Player.Accounts.MakeCodeAsync()).Letters)));
            visit.Services.Dispose();
        }
        string code = ben.Player.Wait(ben.Player.Accounts.MakeCodeAsync()).Letters;

        string answer = await house.TypeAsync("send ben away");
        Assert.Contains("others play as well, and still may: Ann.", answer);
        Assert.Contains(house.Invitation.ToString(), answer);
        ben.Save(77);
        var stages = ben.Player.Root(Shard).Child("stages", ben.Account.Id);
        await Gone(() => ben.Player.Refusal(stages.SetAsync(1)));
        Assert.Equal(ServiceError.Refused, ben.Player.Refusal(stages.SetAsync(2)));
        Assert.False(ben.Player.Services.Community.IsOpen);
        Assert.Equal(ben.Account.Id, ben.Player.Read("AOS_CLIENT_VERSION/USER_KICK", "").Value.AsText);

        var elsewhere = house.Come(kitchen);
        Assert.True(elsewhere.Read($"userdatas/{ben.Account.Id}", Shard).Failed);
        elsewhere.Wait(elsewhere.Accounts.SignOutAsync());
        Assert.Equal(ServiceError.SentAway, elsewhere.Refusal(elsewhere.Accounts.SignInAnonymouslyAsync()));
        Assert.Equal(ServiceError.Uninvited, Assert.Throws<ServiceException>(() => house.Come(way: old)).Error);
        var stranger = house.Come();
        Assert.Equal(ServiceError.Refused, stranger.Refusal(stranger.Accounts.SignInAsync(Credential.FromCode(code))));

        // Ann plays on, also where he was, and somebody else may begin there.
        var home = house.Come(annsComputer);
        home.Write($"stages/{ann.Account.Id}", "5", Shard);
        home.Wait(home.Accounts.SignOutAsync());
        home.Wait(home.Accounts.SignInAnonymouslyAsync());

        Assert.StartsWith("Ben may come in again", await house.TypeAsync("let Ben in"));
        var back = house.Come(computer);
        Assert.Equal(77, back.Read($"userdatas/{ben.Account.Id}", Shard).Value["UserStat"]["HighestStage_Fire"].AsInt);
        back.Write($"stages/{ben.Account.Id}", "3", Shard);
    }

    [Fact]
    public async Task What_was_said_counts_also_after_a_restart_and_an_old_game_stays_out()
    {
        string folder = Directory.CreateTempSubdirectory("closed").FullName;
        var options = new Options { Data = folder, Only = IPAddress.Loopback, Port = 0 };
        string[] secrets = [House.NewSecret(), House.NewSecret()];
        string[] accounts = new string[2];
        async Task<GameServer> OpenAsync() => await GameServer.StartAsync(options, Village.Empty);
        async Task<bool> Plays(GameServer server, int who, string version = "1.0.0")
        {
            using var line = await BareLine.OpenAsync(server.Invitation);
            await line.AskAsync($$"""{"version":1,"secret":"{{secrets[who]}}","word":"{{server.Invitation.Word}}","run":"1","game":"{{version}}"}""");
            accounts[who] = (await line.AskAsync("""{"do":"guest","id":1}"""))["ok"][0].AsText;
            return (await line.AskAsync($$"""{"do":"write","id":2,"writes":[["{{Shard}}","stages/{{accounts[who]}}","1"]]}""")).Has("ok");
        }
        try
        {
            await using (var server = await OpenAsync())
            {
                Assert.True(await Plays(server, 0) && await Plays(server, 1));
                await Name(server, accounts[0], "Ann");
                Assert.StartsWith("It is closed", await server.Keeper.ObeyAsync("close except Ann: Flour everywhere"));
                Assert.True(await Plays(server, 0));
                Assert.False(await Plays(server, 1));
                await server.Keeper.ObeyAsync("send Ann away");
            }
            await using (var server = await OpenAsync())
            {
                Assert.False(await Plays(server, 0) || await Plays(server, 1));
                Assert.StartsWith("It is open", await server.Keeper.ObeyAsync("open"));
                Assert.False(await Plays(server, 0) || !await Plays(server, 1));
                await server.Keeper.ObeyAsync("version 1.2");
                Assert.False(await Plays(server, 1) || await Plays(server, 1, ""));
                Assert.True(await Plays(server, 1, "1.10.0"));
            }
        }
        finally { Directory.Delete(folder, recursive: true); }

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
            id = player.In(static () => UserData.Instance.ThisUser.Name)[..10];
            Assert.Contains("finds Diamond × 7", await house.TypeAsync($"give {id} 7 diamonds"));
            player.Until(static () => PostData.Instance.Count == 2, "her own present");
            Assert.Contains("is told to leave", await house.TypeAsync($"send {id} away"));
            player.Await("PopupForceDisConnect");
            await Gone(static () => { });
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
            Assert.Null(FriendServer.FindChosen(computer));
            player.World.Get<IServices>().Dispose();
        }
        await house.TypeAsync($"let {id} in");
        FriendServer.Choose(computer, true);
        using var again = NewGame.StartAt(house.Invitation, secret, computer);
        again.AwaitBattle();
        again.Seconds(5);
        Assert.Equal(2, again.In(static () => PostData.Instance.Count));
        Assert.Empty(again.In(static () => Goods.Read().Ids.Where(static id => !Opens(id)).ToArray()));
    }

    /// <summary>A letter that holds this.</summary>
    private static bool Opens(int id)
    {
        var mail = PostData.Instance;
        mail.PushPostBox("", "", (int)EPostType.Present, $"{id}", 1);
        mail.Receive([mail.DIC_POSTINSTANCE.Values.Last()], out int opened);
        return opened == 1;
    }

    /// <summary>In which games may still save.</summary>
    private static async Task Gone(Action meanwhile)
    {
        for (var waited = Stopwatch.StartNew(); waited.Elapsed < Doorkeeper.Grace + TimeSpan.FromSeconds(1); await Task.Delay(100)) { }
        meanwhile();
    }
}
