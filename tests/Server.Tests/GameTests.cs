/*
 * Plays the real game against a server, or against services at home, and drives it through a
 * Rig.Player that taps, types and lets game time pass. A test usually starts a game, acts on the
 * screen and checks what the game, the computer's preferences or the server hold afterwards. Code
 * that touches the game's singletons runs inside In, which gives its result back to the test.
 * Several tests end a game when it asks for a new start and begin another with the same
 * preferences, which is how a restart is played. The secret decides whom the server sees, and the
 * preferences decide what the computer remembers.
 */
using Emberwild.Backend;
using Emberwild.Engine;
using Emberwild.Game;
using Emberwild.Rig;
using Emberwild.Services;
using Microsoft.Data.Sqlite;

namespace Emberwild.Server.Tests;

/// <summary>Whole games at a friend's server, without their windows.</summary>
public sealed class GameTests(House house) : IClassFixture<House>
{
    private static readonly string Pictures = Path.Combine(AppContext.BaseDirectory, "pictures");

    /// <summary>
    /// Takes one picture in each language and leaves the game in Korean. Steps after it therefore
    /// have to find texts through LocalizeText and buttons by their names. The frames in between
    /// let the screen take on the new language before the picture.
    /// </summary>
    private static void Take(Rig.Player player, string name)
    {
        foreach (string language in (string[])[Localization.English, Localization.Korean])
        {
            using (player.World.Enter()) LocalizeText.SetLanguage(language);
            player.Frames(3);
            player.Picture(Path.Combine(Pictures, $"{name}-{language}.png"));
        }
    }

    [Fact]
    public void A_player_takes_her_adventure_to_another_computer_and_no_cut_stops_the_battle()
    {
        // The old computer plays through the cable, so that its connection can be cut without
        // disturbing the server or the second computer.
        using var cable = new Cable(house.Invitation.Port);
        var computer = NewGame.KnownComputer();
        using var old = NewGame.StartAt(cable.To(house.Invitation), House.NewSecret(), computer);
        old.Await("SetOff");
        old.Seconds(1);
        Take(old, "invited");
        // The computer counts as new while she is still at the door, and no longer once she has
        // come into battle.
        Assert.True(FriendServer.IsNew(computer));
        old.Tap("SetOff");
        old.AwaitBattle();
        Assert.False(FriendServer.IsNew(computer));
        string id = old.In(static () => UserData.Instance.ThisUser.UserUid);

        cable.Cut();
        // The save begins while the line is cut. In hands out the running task itself, so the test
        // can watch it while the game goes on.
        var saved = old.In(static () =>
        {
            UserData.Instance.SetEdit(ECurrency.Diamond, 4321);
            UserData.Instance.SaveData();
            return BackendClient.Instance.SaveAllModified();
        });
        old.Seconds(40);
        // After forty seconds of the game's time the save is still waiting, neither finished nor
        // failed, and the game hasn't declared itself disconnected.
        Assert.False(saved.IsCompleted || old.In(static () => GameManager.Instance.NetWorkDisConnect));
        cable.Mend();
        old.Until(() => saved is { IsCompletedSuccessfully: true, Result: true }, "the save");

        old.In(static () => UIManager.Open(UISetting.Template));
        old.Tap("Link");
        old.Seconds(2);
        Take(old, "code");
        // The code goes to the clipboard of the game's world, from where the test takes it to the
        // other computer.
        old.Tap("Copy");
        string code = old.In(static () => World.Current.Get<SystemInfo>().Clipboard);

        using var fresh = NewGame.StartAt(house.Invitation, House.NewSecret(), NewGame.KnownComputer());
        fresh.Tap("HasCode");
        fresh.Seconds(1);
        // The first five letters are typed small and the rest as copied, so the code has to work
        // whatever the case. The pause between them gives a picture of a half-typed code.
        fresh.Write(code[..5].ToLowerInvariant());
        Take(fresh, "typing");
        fresh.Write(code[5..]);
        fresh.Tap("CarryOn");
        fresh.AwaitBattle();
        // The same user id shows that it is her account. The 4321 diamonds show that the save
        // delayed by the cut came with it.
        Assert.Equal(id, fresh.In(static () => UserData.Instance.ThisUser.UserUid));
        Assert.Equal(4321, fresh.In(static () => UserData.Instance.Currency(ECurrency.Diamond)));
        old.Until(static () => BackendClient.Instance.PlaysElsewhere, "word of the other computer");
    }

    [Fact]
    public void Whoever_comes_while_the_friends_disk_is_full_is_told_so_and_her_code_leads_in_afterwards()
    {
        // The account and its code are made over a plain connection while the disk still has room,
        // since neither could be stored later.
        var old = house.Come();
        var account = old.Wait(old.Accounts.SignInAnonymouslyAsync());
        string code = old.Wait(old.Accounts.MakeCodeAsync()).Letters;
        house.Faults.FillDisk(int.MaxValue);
        using var player = NewGame.StartAt(house.Invitation, House.NewSecret(), NewGame.KnownComputer());
        // Waits until some label shows the text of the key. It is translated anew at each look, so
        // it follows the language of the moment.
        void Reads(string key) => player.Until(() => World.Current.Root.All<Label>().Any(label => label.Text == LocalizeText.Translate(key)), key);
        Reads("UI/Login_FriendNoPage");
        house.Faults.FillDisk(0);
        // The disk has room again, so closing the message leads her on to the choice where she can
        // enter her code.
        player.Tap("Ok");
        player.Tap("HasCode");
        player.Seconds(1);
        player.Write(code);
        // The disk fills up again before the code is sent. Both tries in the loop fail, and the
        // same code still has to work afterwards.
        house.Faults.FillDisk(int.MaxValue);
        foreach (string language in (string[])[Localization.English, Localization.Korean])
        {
            // The language changes before the tap, so that the message of this try appears in it.
            using (player.World.Enter()) LocalizeText.SetLanguage(language);
            player.Tap("CarryOn");
            Reads("UI/Login_FriendCantWrite");
            player.Seconds(0.5f);
            player.Picture(Path.Combine(Pictures, $"full-disk-{language}.png"));
        }
        house.Faults.FillDisk(0);
        player.Tap("CarryOn");
        player.AwaitBattle();
        // She is in the account made at the beginning and not in a new one.
        Assert.Equal(account.Id, player.In(static () => BackendClient.Instance.GetUserId()));
    }

    /// <summary>At home as at a friend's server.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Whoever_has_a_record_that_cant_be_read_goes_on_with_her_backup(bool atFriends)
    {
        // This is proper JSON, but the level is a text where a number belongs.
        const string Torn = """{"Lv":"4"}""";
        using var folder = new TemporaryFolder();
        var (backend, computer, secret) = (NewGame.Services(), NewGame.KnownComputer(), House.NewSecret());
        computer.Set("BackupFolder", folder.Path);
        // Each call is another start on the same computer. The same secret or the same backend
        // leads it to the same records, so what one start leaves behind is what the next one
        // finds.
        Rig.Player Start() => atFriends ? NewGame.StartAt(house.Invitation, secret, computer) : NewGame.Start(backend, computer);
        string database, record;
        using (var player = Start())
        {
            player.Tap("SetOff");
            player.AwaitBattle();
            // The diamonds are set before the backup is made, so the number 4321 later tells that
            // the backup was what she went on with.
            var backedUp = player.In(static () =>
            {
                UserData.Instance.SetEdit(ECurrency.Diamond, 4321);
                return BackendClient.Instance.UploadCloudSaveAsync();
            });
            player.Until(() => backedUp.IsCompletedSuccessfully, "the backup");
            var first = player.In(static () => BackendClient.Instance.SaveAllModified());
            player.Until(() => first.IsCompleted, "the first save");
            (database, record) = player.In(static () => (BackendClient.Instance.GetShardRootReference().Database, "userdatas/" + BackendClient.Instance.GetUserId()));
        }
        (atFriends ? house.Come(secret) : new Backend.Tests.Player(backend)).Write(record, Torn, database);

        // By now the record on the server has been overwritten with the torn one. This start looks
        // for backups in a folder that has none, so all she gets is a message, and cancelling it
        // begins a new start.
        computer.Set("BackupFolder", folder.At("empty"));
        using (var helpless = Start())
        {
            // The unreadable record causes errors that belong to this test, so the player mustn't
            // stop at them.
            helpless.EndsOnErrors = false;
            helpless.Await("PopupBlockMessage");
            helpless.Tap("Cancel");
            helpless.Until(static () => World.Current.Get<Lifecycle>().Restarting, "the new start");
        }
        computer.Set("BackupFolder", folder.Path);
        // Tapping BeginAnew leads to a new start and doesn't yet throw her adventure away: the
        // start after this one offers the backup again.
        using (var undecided = Start())
        {
            undecided.EndsOnErrors = false;
            undecided.Tap("SetOff");
            undecided.Tap("BeginAnew");
            undecided.Until(static () => World.Current.Get<Lifecycle>().Restarting, "the new start");
        }
        using (var lost = Start())
        {
            lost.EndsOnErrors = false;
            // To try again changes nothing. From here she could also go on elsewhere.
            lost.Await("Server");
            lost.Tap("SetOff");
            lost.Await("CarryOn");
            lost.Seconds(1);
            Take(lost, "lost");
            // CarryOn chooses the backup and Ok confirms it. The game then asks for a new start
            // instead of going on with what it has loaded.
            lost.Tap("CarryOn");
            lost.Tap("Ok");
            Assert.True(lost.In(static () => World.Current.Get<Lifecycle>().Restarting));
        }
        // The torn record isn't simply replaced. Its exact text is kept in the computer's
        // preferences.
        Assert.Equal(Torn, computer.GetText("Unreadable/userdatas"));
        using var again = Start();
        again.AwaitBattle();
        Assert.Equal(4321, again.In(static () => UserData.Instance.Currency(ECurrency.Diamond)));
        // Reading the backup isn't enough: the restored adventure also has to be saved where the
        // torn record was.
        var saved = again.In(static () => BackendClient.Instance.SaveAllModified());
        again.Until(() => saved is { IsCompletedSuccessfully: true, Result: true }, "the next save");
    }

    /// <summary>The file that proves who she is got lost. First her friend's disk is full.</summary>
    [Fact]
    public void Whoever_is_taken_for_a_newcomer_goes_on_with_her_backup()
    {
        using var folder = new TemporaryFolder();
        var computer = NewGame.KnownComputer();
        computer.Set("BackupFolder", folder.Path);
        // The first game plays under a secret that is then dropped. Its backup stays in the folder
        // that the computer's preferences name.
        using (var known = NewGame.StartAt(house.Invitation, House.NewSecret(), computer))
        {
            known.Tap("SetOff");
            known.AwaitBattle();
            var backedUp = known.In(static () =>
            {
                UserData.Instance.SetEdit(ECurrency.Diamond, 4321);
                return BackendClient.Instance.UploadCloudSaveAsync();
            });
            known.Until(() => backedUp.IsCompletedSuccessfully, "the backup");
        }
        // To the server a new secret is a new person. The computer is the same, though, so it
        // still knows where the backup lies.
        string secret = House.NewSecret();
        using (var stranger = NewGame.StartAt(house.Invitation, secret, computer))
        {
            stranger.Tap("SetOff");
            stranger.Await("CarryOn");
            stranger.Seconds(1);
            // The disk fills up after the backup has been offered and before she accepts it, so it
            // is the storing at the friend's server that fails. The message has to say that it is
            // his disk and not hers.
            house.Faults.FillDisk(int.MaxValue);
            stranger.Tap("CarryOn");
            stranger.Until(static () => World.Current.Root.All<Label>().Any(static label => label.Text == LocalizeText.Translate("UI/CloudSave_FriendsDisk")), "whose disk is full");
            house.Faults.FillDisk(0);
            // The failed try has used nothing up: the same button works once there is room.
            foreach (string button in (string[])["CarryOn", "Ok"]) stranger.Tap(button);
            stranger.Until(static () => World.Current.Get<Lifecycle>().Restarting, "the new start");
        }
        using var again = NewGame.StartAt(house.Invitation, secret, computer);
        again.AwaitBattle();
        // The diamonds from the backup are now in the account of the new secret.
        Assert.Equal(4321, again.In(static () => UserData.Instance.Currency(ECurrency.Diamond)));
    }

    [Fact]
    public void Whoever_had_a_look_before_she_brought_her_adventure_goes_on_with_it_and_finds_the_look_in_the_list()
    {
        // The cable leads to the same server by another port. To the game that is an invitation to
        // another address, as if the server had moved.
        using var moved = new Cable(house.Invitation.Port);
        var (computer, secret) = (NewGame.KnownComputer(), House.NewSecret());
        // Plays one whole visit with the same secret and computer each time, and gives back the id
        // of the adventure that she got into. Unless told otherwise it signs out at the end, so
        // the next visit has to find its adventure again.
        string Play(Invitation way, Action<Rig.Player> signIn, bool signsOut = true)
        {
            using var game = NewGame.StartAt(way, secret, computer);
            signIn(game);
            game.AwaitBattle();
            string id = game.In(static () => UserData.Instance.ThisUser.UserUid);
            if (!signsOut) return id;
            game.In(static () => UIManager.Open(UISetting.Template));
            game.Tap("LogOut");
            game.Until(static () => World.Current.Get<Lifecycle>().Restarting, "the new start");
            return id;
        }
        string look = Play(house.Invitation, static game => game.Tap("SetOff"));

        // The adventure she brings comes from another computer with another secret, so it has an
        // id of its own.
        using var old = NewGame.StartAt(house.Invitation, House.NewSecret(), NewGame.KnownComputer());
        old.Tap("SetOff");
        old.AwaitBattle();
        string brought = old.In(static () => UserData.Instance.ThisUser.UserUid);
        var saved = old.In(static () => BackendClient.Instance.SaveAllModified());
        var code = old.In(static () => BackendClient.Instance.GetAuth().MakeCodeAsync());
        // The code is used on the other computer next, so the save has to be finished before, and
        // the code has to be there.
        old.Until(() => saved.IsCompleted && code.IsCompleted, "the save and a code");
        // She enters the code on the computer that had the look. She stays signed in, because the
        // next step is about accepting a new invitation in just that state.
        Assert.Equal(brought, Play(house.Invitation, game =>
        {
            game.Tap("HasCode");
            game.Seconds(1);
            game.Write(code.Result.Letters);
            game.Tap("CarryOn");
        }, signsOut: false));

        // The server has moved, and she accepts the new invitation without having signed out.
        Assert.Equal(brought, Play(moved.To(house.Invitation), static game => game.Tap("SetOff")));
        // After the move both adventures can be reached. She chooses the look from the list, then
        // opens the list once more for the pictures and chooses again before setting off.
        Assert.Equal(look, Play(moved.To(house.Invitation), static game =>
        {
            game.Tap("Server");
            game.Tap("Adventure1");
            game.Tap("Server");
            game.Seconds(1);
            Take(game, "adventures");
            game.Tap("Adventure1");
            game.Tap("SetOff");
        }));
        // Nothing is chosen this time. The choice of the last visit holds, even though she signed
        // out in between.
        Assert.Equal(look, Play(moved.To(house.Invitation), static game => game.Tap("SetOff")));
    }

    /// <summary>Whatever way she came there: a score that the server doubts would never be seen.</summary>
    [Fact]
    public void A_stage_counts_in_the_rankings_once_the_game_has_saved_it()
    {
        const int Stage = 120;
        using var player = NewGame.StartAt(house.Invitation, House.NewSecret(), NewGame.KnownComputer());
        player.Tap("SetOff");
        player.AwaitBattle();
        // The community has to be open before the stage is won, or there would be nobody to report
        // the score to.
        player.Until(static () => VirtualServerManager.Instance.IsOpen, "the community");
        // The stage is set and finished inside one call, and the save follows at once. The server
        // can believe the score only when this save confirms it.
        player.In(static () =>
        {
            UserData.Instance.ThisUser.ChangeNickNameCount = 1;
            StagesData.Instance.CurrStage = Stage;
            StagesData.Instance.ProceedStage();
            return BackendClient.Instance.SaveAllModified();
        });
        player.Seconds(2);
        player.In(static () => UIManager.Open(UIRanking.Template));
        // Opening the page asks for the rankings. The wait ends when her own entry carries exactly
        // the stage that was saved.
        player.Until(static () => RankingSystemManager.Instance.GetMyRanking(ERankingType.TOTAL_MAX_STAGE) is { CurrentRankingInfo.SCORE: Stage }, "the score");
    }

    [Fact]
    public void Whoever_gets_ready_for_a_room_of_her_raid_hears_that_a_friend_has_won_it()
    {
        // The friend plays through bare packets and has no game of his own, so the test decides
        // exactly when he starts and finishes the room.
        var friend = house.Befriend("Bob");
        using var player = NewGame.StartAt(house.Invitation, House.NewSecret(), NewGame.KnownComputer());
        player.Tap("SetOff");
        player.AwaitBattle();
        player.Until(static () => VirtualServerManager.Instance.IsOpen, "the community");
        player.In(static () =>
        {
            Veteran.Begin();
            return UIManager.Open(UIRaid.Template, underTopbar: true);
        });
        // The taps discover a raid, enter a room and put a card into the deck. She is then on the
        // page before the fight, where the news has to reach her.
        foreach (string name in (string[])["Discover", "Rooms", "Enter", "BtnEdit", "Card0", "BtnSave"]) player.Tap(name);

        // The friend learns the raid's UUID from her game. Room 0 is the one that she is getting
        // ready for.
        var help = Json.Object();
        (help["UUID"], help["INDEX"], help["CLEAR"]) = (player.In(static () => RaidData.Instance.myRaidData.RAID_UUID), 0, true);
        Assert.Equal(0, friend.Ask(CommunityPacketId.RAID_HELP_START, help)["PACKET_RESULT"]["RESULT"].AsInt);
        // The friend is already in the room, so her own start is refused while she stays on the
        // page.
        player.Tap("Start");
        player.Until(() => IsTold(LocalizeText.Translate("error packetResult")), "the refusal");
        // Now he wins the room. Without any further tap her game has to close the page, name him
        // and mark the room in the list.
        friend.Ask(CommunityPacketId.RAID_HELP_END, help);
        player.Until(static () => !World.Current.Root.All<UIRaidDeckSetting>().Any(), "the way back to the rooms");
        player.Until(() => IsTold("Bob"), "who has won it");
        player.Until(static () => World.Current.Root.All<RoomCard>().FirstOrDefault()?.All<ToastPill>().Any() ?? false, "its mark in the list of rooms");

        // Looks for the words anywhere in the labels of the messages now on the screen, so a name
        // is found within a sentence.
        static bool IsTold(string words) => World.Current.Root.All<Toast>().Any(toast => toast.All<Label>().Any(label => label.Text.Contains(words)));
    }

    [Fact]
    public void However_odd_a_friend_makes_herself_others_can_look_at_her()
    {
        var odd = house.Befriend("Odd\nBall");
        // The values lie far outside what a game would send: the greatest 64-bit number as play
        // time, negative and huge levels, and a dragon with nothing but an id. They have to be
        // taken in and later shown without failing.
        odd.Tell(CommunityPacketId.SYNC_USER_INFO, Json.Parse("""
            {"TOTALPLAYTIME":9223372036854775807,"PORTRAITINDEX":-5,"SPEECHDIC":{"100":"\n\tHello\n"},"TEAMDATADIC":[{"DeckKey":1,"list":[
            {"DragonId":101001,"Lv":-9,"Evol":-9,"Elite":-9},{"DragonId":101001,"Lv":2000000000,"Evol":99,"Elite":99},{"DragonId":7}]}]}
            """));
        // The save carries the same 4999 as the score sent next, because a score without such a
        // save isn't shown to others.
        odd.Save(4999);
        var score = Json.Object();
        (score["ATTR"], score["SCORE"]) = (2, 4999);
        odd.Tell(CommunityPacketId.STAGE_SCORE, score);
        var heard = odd.HearChat();
        // The line break and the sign that turns the writing direction are taken out, while "{0}"
        // stays as plain text. With 96 letters that makes 99 characters. The smiling face takes
        // two more and is dropped whole, not cut in half.
        odd.Say("\n{0}\u202e" + new string('x', 96) + "\ud83d\ude00", "", odd.Now);
        odd.Player.Until(() => heard.Count > 0);
        // The last message is the one compared, and the line break has gone from the name as well.
        Assert.Equal(("OddBall", "{0}" + new string('x', 96)), (heard[^1]["SENDER"].AsText, heard[^1]["MESSAGE"].AsText));

        using var player = NewGame.StartAt(house.Invitation, House.NewSecret(), NewGame.KnownComputer());
        player.Tap("SetOff");
        player.AwaitBattle();
        player.Until(static () => VirtualServerManager.Instance.IsOpen, "the community");
        player.In(static () => UIManager.Open(UIRanking.Template));
        // 4999 lies far above the 120 that another test may leave at the same house, so the odd
        // friend is expected in first place.
        player.Until(static () => RankingSystemManager.Instance.GetRankingList(ERankingType.TOTAL_MAX_STAGE) is [{ CurrentRankingInfo.SCORE: 4999 }, ..], "the odd friend");
        player.Seconds(1);
        player.In(static () =>
        {
            UIManager.Open<UIRankingUserInfo>(UIRankingUserInfo.Template)!.InitPage(RankingSystemManager.Instance.GetRankingList(ERankingType.TOTAL_MAX_STAGE)![0]);
            return true;
        });
        // Nothing is asserted after this: the page with the odd values has to stay up for two
        // seconds without the game failing.
        player.Seconds(2);
    }

    [Fact]
    public void Whoever_has_copied_an_invitation_begins_anew_at_the_friends_server()
    {
        var computer = NewGame.KnownComputer();
        using var player = NewGame.Start(preferences: computer);
        // The button has to be there before the clipboard is filled, because the tap is what makes
        // the game read it.
        void Press(string copied)
        {
            player.Await("Invited");
            player.In(() => World.Current.Get<SystemInfo>().Clipboard = copied);
            player.Tap("Invited");
        }
        // The first text has nothing of an invitation in it. The second is its first 40
        // characters, which calls for a different answer: she is on the right way but copied too
        // little.
        foreach (var (copied, answer) in ((string, string)[])
            [("See you at eight: nest.example/garden", "UI/Login_NoInvitation"), ($"{house.Invitation}"[..40], "UI/Login_HalfInvitation")])
        {
            Press(copied);
            string words = player.In(() => LocalizeText.Translate(answer));
            player.Until(() => player.World.Root.All<Toast>().Any(toast => toast.All<Label>().Any(label => label.Text == words)), answer);
            player.Seconds(1);
        }
        // Neither of the two wrong texts has left an invitation behind.
        Assert.Null(FriendServer.Find(computer));
        Press($"Come and play!\n\n  --server {house.Invitation}\n");
        player.Until(static () => World.Current.Get<Lifecycle>().Restarting, "the new start");
        Assert.Equal(house.Invitation, FriendServer.FindChosen(computer));
    }

    [Fact]
    public void Whoever_finds_the_door_closed_or_chooses_another_server_begins_anew_there()
    {
        var computer = NewGame.KnownComputer();
        // Invite stores the invitation and Accept makes it the chosen one, so the computer starts
        // out bound for the friend's server.
        FriendServer.Invite(computer, house.Invitation);
        FriendServer.Accept(computer);
        // Nobody is expected to answer at port 1, so the game finds the door closed.
        using (var closed = NewGame.StartAt(house.Invitation with { Port = 1 }, House.NewSecret(), computer))
        {
            closed.Await("PopupBlockMessage");
            closed.Tap("Cancel");
            closed.Until(static () => World.Current.Get<Lifecycle>().Restarting, "the new start");
        }
        // Cancelling takes back the choice but not the invitation. Find still knows it, so she can
        // choose the friend's server again without being invited anew.
        Assert.Null(FriendServer.FindChosen(computer));
        Assert.Equal(house.Invitation, FriendServer.Find(computer));
        // From home the list of servers offers the friend's, and choosing it there is enough to
        // have it chosen again.
        using (var here = NewGame.Start(preferences: computer))
        {
            here.Tap("Server");
            here.Tap("Friends");
            here.Until(static () => World.Current.Get<Lifecycle>().Restarting, "the new start");
        }
        Assert.NotNull(FriendServer.FindChosen(computer));
        using var there = NewGame.StartAt(house.Invitation, House.NewSecret(), computer);
        there.Tap("Server");
        there.Seconds(1);
        Take(there, "servers");
        there.Tap("KOR");
        there.Until(static () => World.Current.Get<Lifecycle>().Restarting, "the new start");
        Assert.Null(FriendServer.FindChosen(computer));
        // Leaving for a server of the list stores which one it was, along with taking back the
        // friend's.
        Assert.Equal("1", computer.GetText("SelectServerName"));
    }

    /// <summary>She wants to set off, and reads why she can't.</summary>
    private static void Refuse(Rig.Player player, string key, string picture)
    {
        player.Tap("SetOff");
        player.Await("PopupBlockMessage");
        Assert.True(player.In(() => World.Current.Root.All<Label>().Any(label => label.Text == LocalizeText.Translate(key))));
        // The pause lets the message settle before its picture is taken. Closing it afterwards
        // brings back the door, so the same refusal can be tried in another language.
        player.Seconds(1);
        player.Picture(Path.Combine(Pictures, $"{picture}.png"));
        player.Tap("Ok");
    }

    [Fact]
    public async Task Whoever_finds_a_friends_server_full_is_told_so()
    {
        string folder = Directory.CreateTempSubdirectory("full").FullName;
        try
        {
            // With room for no accounts the server is full from the beginning. It has a folder and
            // a village of its own, and it closes before the folder is deleted.
            await using var full = await GameServer.StartAsync(house.Options with { Data = folder, MostAccounts = 0 }, Village.Empty);
            using var player = NewGame.StartAt(full.Invitation, House.NewSecret(), NewGame.KnownComputer());
            foreach (string language in (string[])[Localization.English, Localization.Korean])
            {
                using (player.World.Enter()) LocalizeText.SetLanguage(language);
                Refuse(player, "UI/Login_FriendFull", $"full-{language}");
            }
            // The refusal has left her at the door, where she can try again.
            player.Await("SetOff");
        }
        finally { Directory.Delete(folder, recursive: true); }
    }

    [Fact]
    public async Task Whoever_stands_at_the_door_while_its_word_changes_comes_in_with_the_new_invitation()
    {
        // The word of the shared house mustn't change under the other tests, so this one opens a
        // house of its own.
        var own = await House.OpenAsync();
        await using var closing = own;
        own.Befriend("Troll");
        string secret = House.NewSecret();
        var computer = NewGame.KnownComputer();
        using (var player = NewGame.StartAt(own.Invitation, secret, computer))
        {
            player.Await("SetOff");
            // Sending somebody away also changes the word. She is already at the door with the old
            // one, which no longer lets a newcomer in.
            await own.TypeAsync("send Troll away");
            foreach (string language in (string[])[Localization.English, Localization.Korean])
            {
                using (player.World.Enter()) LocalizeText.SetLanguage(language);
                Refuse(player, "UI/Login_FriendNewWord", $"new-word-{language}");
            }
            player.Await("Invited");
            // The invitation is read from the house again here and so carries the new word.
            player.In(() => World.Current.Get<SystemInfo>().Clipboard = $"{own.Invitation}");
            player.Tap("Invited");
            player.Until(static () => World.Current.Get<Lifecycle>().Restarting, "the new start");
        }
        // The second start uses the invitation that the game itself has stored, not the one the
        // test knows. Her secret is still the same.
        using var again = NewGame.StartAt(FriendServer.FindChosen(computer)!, secret, computer);
        again.Tap("SetOff");
        again.AwaitBattle();
    }

    [Fact]
    public void A_friends_server_of_another_version_keeps_nobody_from_her_own_adventure()
    {
        string folder = Directory.CreateTempSubdirectory("newer").FullName;
        try
        {
            string file = Path.Combine(folder, "saves.db");
            // Numbers of 99 in its header mark the file as a foreign one. Without pooling the
            // connection really lets go of the file when it is disposed, so that the backend can
            // open it next.
            using (var save = new SqliteConnection($"Data Source={file};Pooling=False"))
            {
                save.Open();
                using var command = save.CreateCommand();
                command.CommandText = "PRAGMA user_version=99; PRAGMA application_id=99";
                command.ExecuteNonQuery();
            }
            var computer = NewGame.KnownComputer();
            FriendServer.Invite(computer, house.Invitation);
            using var newer = LocalBackend.Open(file);
            using var player = NewGame.Start(preferences: computer, connect: post => newer.Connect(post));
            // Frames without a window pass very quickly. A wait of two milliseconds after each
            // gives the backend real time to answer.
            player.FrameEnded = static () => Task.Delay(2).Wait();
            player.Tap("Ok");
            player.Until(static () => World.Current.Get<Lifecycle>().Restarting, "the new start");
            // The foreign file leads to a message and a new start without the friend's server
            // chosen, so her own adventure is where she arrives.
            Assert.Null(FriendServer.FindChosen(computer));
        }
        finally { Directory.Delete(folder, recursive: true); }
    }
}
