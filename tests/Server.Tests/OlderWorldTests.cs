/*
 * Checks what clients see when the store of their server is replaced by an earlier copy of itself
 * while they are still connected. Most tests copy saves.db inside one House.ReopenAsync callback
 * and lay it back inside a later one, and the last swaps the rows of a PostgreSQL table beneath
 * two running servers. What counts is what is written before the copy and what after it: a client
 * with something the copy lacks must get ServiceError.Older and the notice WorldIsOlder, and
 * others must notice nothing. One test only cuts the connection and replaces nothing, to show that
 * this alone raises no notice.
 */
using System.Net;
using Emberwild.Backend;
using Emberwild.Backend.Tests;
using Emberwild.Services;
using Emberwild.Engine;
using Emberwild.Game;
using Emberwild.Rig;
using Npgsql;
using Player = Emberwild.Backend.Tests.Player;

namespace Emberwild.Server.Tests;

/// <summary>The keeper lays back the adventures of yesterday, while friends have their games open.</summary>
public sealed class OlderWorldTests(Postgres postgres) : IClassFixture<Postgres>
{
    private const string Shard = "shard-100-1";

    private static string Stages(Friend friend) => "stages/" + friend.Account.Id;

    /// <summary>
    /// Runs one statement on a connection of its own and gives the first column of the first row,
    /// or null where the statement returns no rows, as for the CREATE and DELETE below. Without
    /// pooling, the session ends with the method.
    /// </summary>
    private static object? Do(string source, string sql)
    {
        using var connection = new NpgsqlConnection(source + ";Pooling=false");
        connection.Open();
        using var command = new NpgsqlCommand(sql, connection);
        return command.ExecuteScalar();
    }

    /// <summary>Whatever an open game asks of a world that is older: nothing of it is stored or read there.</summary>
    private static void CheckShutOut(Friend friend)
    {
        // The path is the friend's own, which was writable before, so only the exchanged world can
        // explain the refusal. The value 3 is written nowhere else, so it would show if it were
        // stored after all.
        Assert.Equal(ServiceError.Older, friend.Player.Refusal(friend.Player.Root(Shard).Child(Stages(friend).Split('/')).SetAsync(3)));
        // An empty poll gives null, which equals no kind, so the wait goes on. A notice of another
        // kind is taken and dropped on the way.
        friend.Player.Until(() => friend.Player.Services.TakeNotice()?.Kind == NoticeKind.WorldIsOlder);
    }

    [Fact]
    public async Task An_open_game_adds_nothing_to_an_older_world_and_a_new_one_finds_what_that_holds()
    {
        await using var house = await House.OpenAsync();
        (string secret, string yesterday) = (House.NewSecret(), "");
        // Only Ann's secret is kept at hand, because she alone has to come back later as the same
        // account from a new client.
        Friend ann = house.Befriend("Ann", secret), bob = house.Befriend("Bob"), eve = house.Befriend("Eve");
        ann.Player.Write(Stages(ann), "1", Shard);
        // The path of the copy is set within this callback, so the later reopening depends on this
        // one having run. The copy holds Ann's "1" but not the "2" that follows.
        await house.ReopenAsync(folder => File.Copy(Path.Combine(folder, "saves.db"), yesterday = Path.Combine(folder, "yesterday")));
        // Nothing was lost, so that concerns nobody.
        ann.Player.Write(Stages(ann), "2", Shard);
        // Newcomers need another word from here on. In yesterday's world neither that nor Cleo is known.
        await house.TypeAsync("send Eve away");
        // Cleo's account is younger than the copy. She is shut out later for that alone, without
        // having written any stages.
        var cleo = house.Befriend("Cleo");
        Assert.Null(ann.Player.Services.TakeNotice());

        // A saves.db is already in the folder, and File.Copy would throw without overwrite.
        await house.ReopenAsync(folder => File.Copy(yesterday, Path.Combine(folder, "saves.db"), overwrite: true));
        foreach (var friend in (Friend[])[ann, cleo]) CheckShutOut(friend);
        // All that Bob has stored is there.
        bob.Player.Write(Stages(bob), "1", Shard);
        Assert.Null(bob.Player.Services.TakeNotice());
        ann.Player.Services.Dispose();
        var again = house.Come(secret);
        // "1" comes from the copy. The "2" was written after it, and the 3 from CheckShutOut was
        // refused, so neither may appear here.
        Assert.Equal((ann.Account.Id, "1"), (again.Accounts.Current!.Id, again.Read(Stages(ann), Shard).Text));
        // The same account may write again from a new client: the refusal holds for the open game
        // that knew more, not for Ann herself.
        again.Write(Stages(ann), "2", Shard);
    }

    [Fact]
    public async Task No_cut_bothers_whoever_has_stored_nothing_or_was_refused_or_has_signed_out()
    {
        await using var house = await House.OpenAsync();
        // The player's invitation leads through this cable, so the link can be cut while the
        // server itself goes on.
        using var cable = new Cable(house.Invitation.Port);
        var player = house.Come(way: cable.To(house.Invitation));
        void Cut()
        {
            cable.Cut();
            cable.Mend();
            // An answer from the clock proves that the connection is up again. Without this wait
            // the next step could run before the player has met the server anew.
            Assert.True(player.Wait(player.Services.Clock.AskAsync("clock-100")).Ticks > 0);
        }
        Cut();
        // The second round signs in after an earlier account has stored something and signed out,
        // so anything remembered from that account would show.
        for (int round = 0; round < 2; round++)
        {
            string account = player.Wait(player.Accounts.SignInAnonymouslyAsync()).Id;
            Cut();
            player.Write("stages/" + account, "1", Shard);
            // The refused write comes after a successful one and before a cut: it must not count
            // as something that the world has lost.
            Assert.Equal(ServiceError.Refused, player.Refusal(player.Root("nowhere").Child("stages", account).SetAsync(1)));
            Cut();
            player.Wait(player.Accounts.SignOutAsync());
            Cut();
        }
        // Seven cuts come before this check: one at first, then three in each of the two rounds.
        Assert.Null(player.Services.TakeNotice());
    }

    /// <summary>Her adventure goes on where she was, whether that world knows her or not. A letter of the keeper that she has had doesn't come again.</summary>
    [Theory]
    [InlineData(true, "reads what has happened")]
    [InlineData(false, "closes her window before she has heard of it")]
    [InlineData(true, "was told to leave before")]
    public async Task Whoever_plays_meanwhile_is_offered_all_that_she_had(bool isKnown, string and)
    {
        await using var house = await House.OpenAsync();
        using var folder = new TemporaryFolder();
        var (computer, secret, yesterday) = (NewGame.KnownComputer(), House.NewSecret(), folder.At("yesterday.db"));
        computer.Set("BackupFolder", Directory.CreateDirectory(folder.At("backups")).FullName);
        Rig.Player Start() => NewGame.StartAt(house.Invitation, secret, computer);
        // The amount serves as the mark of the keeper's letter: the same 777 is typed in the
        // command below.
        static int Letters() => PostData.Instance.DIC_POSTINSTANCE.Values.Count(static letter => letter.RewardCount == 777);
        void Restart(Rig.Player player)
        {
            player.Tap("Ok");
            player.Until(static () => World.Current.Get<Lifecycle>().Restarting, "the new start");
            Close(player);
        }
        // Close is called within the game, but its task is awaited from here. Only a result of
        // true ends the wait, so a Close that fails or gives false fails the test.
        void Close(Rig.Player player)
        {
            var closed = player.In(static () => World.Current.Get<Lifecycle>().Close());
            player.Until(() => closed is { IsCompletedSuccessfully: true, Result: true }, "the end");
            player.Dispose();
        }

        Rig.Player? ann = null;
        void Begin()
        {
            ann = Start();
            ann.Tap("SetOff");
            ann.AwaitBattle();
            Save(1111);
        }
        // The change goes into the user data first and is then sent by SaveAllModified. The wait
        // makes sure that it is stored before the test copies or exchanges anything.
        void Save(int diamonds)
        {
            var saved = ann!.In(() =>
            {
                UserData.Instance.SetEdit(ECurrency.Diamond, diamonds);
                UserData.Instance.SaveData();
                return BackendClient.Instance.SaveAllModified();
            });
            ann.Until(() => saved is { IsCompletedSuccessfully: true, Result: true }, "the save");
        }
        // Beginning before the copy puts Ann and her 1111 diamonds into it; beginning after it
        // leaves her unknown there. The gift is typed before the copy in both cases, so
        // yesterday's world still has that letter to give.
        if (isKnown) Begin();
        await house.TypeAsync("give all 777 diamonds");
        await house.ReopenAsync(place => File.Copy(Path.Combine(place, "saves.db"), yesterday));
        if (!isKnown) Begin();
        ann!.Until(static () => Letters() == 1, "the keeper's letter");
        Save(2222);

        // The text of the case steers the test by its first words: "reads" restarts through the
        // button, "was told" has the server closed first, and anything else closes the game at
        // once. Rewording the cases changes what they test.
        bool hasLeft = and.StartsWith("was told", StringComparison.Ordinal);
        if (hasLeft)
        {
            await house.TypeAsync("close Back soon");
            ann.Until(static () => BackendClient.Instance.Hold == Hold.HasLeft, "the last save");
        }
        await house.ReopenAsync(place => File.Copy(yesterday, Path.Combine(place, "saves.db"), overwrite: true));
        if (hasLeft) ann.Until(static () => BackendClient.Instance.Hold == Hold.WorldIsOlder, "the older world");
        if (and.StartsWith("reads", StringComparison.Ordinal)) Restart(ann);
        else Close(ann);

        // It is offered until she has answered.
        for (int start = 0; start < 2; start++)
        {
            ann = Start();
            if (!isKnown && start == 0) ann.Tap("SetOff");
            ann.Await("CarryOn");
            // Until she answers, she sees the 1111 from the copy, not the 2222 that she saved
            // later.
            if (isKnown) Assert.Equal(1111, ann.In(static () => UserData.Instance.Currency(ECurrency.Diamond)));
            if (start > 0) break;
            ann.Dispose();
        }
        ann.Tap("CarryOn");
        Restart(ann);

        using var again = Start();
        again.AwaitBattle();
        // A letter that came twice would need a moment to arrive, so the count waits for it.
        again.Seconds(3);
        Assert.Equal((2222, 1), again.In(static () => ((int)UserData.Instance.Currency(ECurrency.Diamond), Letters())));
        Assert.Single(Directory.GetFiles(folder.At("backups")));
    }

    /// <summary>She reads what she is asked at the start, and has played nothing yet.</summary>
    [Fact]
    public async Task Whoever_has_yet_to_begin_is_brought_back_to_the_title()
    {
        await using var house = await House.OpenAsync();
        using var folder = new TemporaryFolder();
        var (computer, secret) = (NewGame.KnownComputer(), House.NewSecret());
        computer.Set("BackupFolder", folder.Path);
        // Another player on the same computer leaves a backup in the shared folder. That is why
        // the newcomer, who has a secret of her own, is asked whether to carry on.
        using (var before = NewGame.StartAt(house.Invitation, House.NewSecret(), computer))
        {
            before.Tap("SetOff");
            before.AwaitBattle();
            var backup = before.In(static () => BackendClient.Instance.UploadCloudSaveAsync());
            before.Until(() => backup.IsCompletedSuccessfully, "a backup");
        }
        // The copy is made before the newcomer first starts, so the world that is laid back
        // doesn't know her.
        await house.ReopenAsync(place => File.Copy(Path.Combine(place, "saves.db"), folder.At("yesterday.db")));
        using (var newcomer = NewGame.StartAt(house.Invitation, secret, computer))
        {
            newcomer.Tap("SetOff");
            newcomer.Await("CarryOn");
            await house.ReopenAsync(place => File.Copy(folder.At("yesterday.db"), Path.Combine(place, "saves.db"), overwrite: true));
            // Nothing is tapped here, unlike in the test above: the game has to restart by itself
            // while the question is open.
            newcomer.Until(static () => World.Current.Get<Lifecycle>().Restarting, "the new start");
        }
        using var again = NewGame.StartAt(house.Invitation, secret, computer);
        foreach (string button in (string[])["SetOff", "BeginAnew"]) again.Tap(button);
        again.AwaitBattle();
    }

    /// <summary>The servers go on, and so do the lines of their games.</summary>
    [Fact]
    public async Task Nothing_is_added_to_a_PostgreSQL_that_was_taken_back_under_open_servers()
    {
        string source = postgres.Create(), folder = Directory.CreateTempSubdirectory("shared").FullName;
        var options = new Options { Only = IPAddress.Loopback, Port = 0, Postgres = source };
        // Both servers share one database but have their own data folders and names. Ann enters
        // through the first, while the second holds the shard to which she writes.
        await using (GameServer first = await GameServer.StartAsync(options with { Data = Path.Combine(folder, "first"), Name = "first" }, Village.Empty),
            second = await GameServer.StartAsync(options with { Data = Path.Combine(folder, "second"), Name = "second", Holds = [Shard] }, Village.Empty))
        {
            var ann = new Friend(new Player(post => new RemoteServices(first.Invitation, House.NewSecret(), post)), "Ann");
            using var services = ann.Player.Services;
            ann.Player.Write(Stages(ann), "1", Shard);
            Do(source, "CREATE TABLE yesterday AS SELECT * FROM document");
            ann.Player.Write(Stages(ann), "2", Shard);
            // One transaction does both steps, so no server can see the table empty in between.
            Do(source, "BEGIN; DELETE FROM document; INSERT INTO document SELECT * FROM yesterday; COMMIT");
            CheckShutOut(ann);
            Assert.Equal("1", Do(source, $"SELECT convert_from(data, 'UTF8') FROM document WHERE path = '{Stages(ann)}'"));
        }
        Directory.Delete(folder, recursive: true);
    }
}
