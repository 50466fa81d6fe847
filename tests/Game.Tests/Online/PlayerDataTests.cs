/*
 * Checks that a player's data outlives restarts, failed reads and writes, unreadable records and a
 * wrong clock. Most tests play one Session against a LocalBackend, save, and dispose of it. A
 * second Session on the same backend then loads, and Session.IsAsBefore compares it with the
 * snapshot from Session.Everything. The backend's Faults make requests fail or hold them back, and
 * have to be released or reset before a save can succeed. The last test needs no backend and only
 * moves the clock of a NewPlayer.
 */
using Emberwild.Backend;
using static Emberwild.Game.Tests.NewPlayer;

namespace Emberwild.Game.Tests;

public class PlayerDataTests
{
    private readonly LocalBackend backend = NewGame.Services();
    private readonly Preferences computer = new();

    private static BackendClient Client => BackendClient.Instance;

    /// <summary>
    /// Changes several stores at once, so that a save or load which leaves one of them out shows in
    /// the comparison.
    /// </summary>
    private static void Grow()
    {
        Dragons.AddDragon(101001, 1);
        Growth.LevelUp(First, 2);
        Items.AddItem(705001, 12);
        Me.Income(ECurrency.Gold, 1000);
    }

    [Fact]
    public void A_guest_who_has_grown_is_there_again()
    {
        Dictionary<string, string> left;
        using (var session = new Session(backend, computer).Start())
        {
            Grow();
            Assert.True(session.Save());
            left = Session.Everything();
        }
        using var again = new Session(backend, computer, seed: 2).Start();
        Session.IsAsBefore(left);
        Assert.Empty(again.Popups);
    }

    [Fact]
    public void Lost_settings_lose_no_player()
    {
        string id;
        using (var session = new Session(backend, computer))
        {
            Client.SetServerId((int)EServerRegion.KOR);
            session.Start().Save();
            id = Me.ThisUser.UserUid;
        }
        // This session gets no Preferences from the first, so the player and the region have to be
        // found again through the backend alone.
        using var again = new Session(backend).Start();
        Assert.Equal((id, "1"), (Me.ThisUser.UserUid, Client.GetRegionCode()));
    }

    [Fact]
    public void What_a_failed_save_held_goes_with_the_next()
    {
        Dictionary<string, string> left;
        using (var session = new Session(backend, computer).Start())
        {
            session.Save();
            Grow();
            backend.Faults.FailWrites(10);
            Assert.False(session.Save());
            backend.Faults.FailWrites(0);
            // A failed write must leave the stores marked as modified. If the marks were gone, the
            // next save would pass over them and the growth would be lost.
            Assert.True(Dragons.Modified && Items.Modified && Me.Modified);
            Assert.True(session.World.Finish(Client.AutoSave));
            left = Session.Everything();
        }
        using var again = new Session(backend, computer).Start();
        Session.IsAsBefore(left);
    }

    [Fact]
    public void What_changes_while_a_save_is_under_way_goes_with_the_next()
    {
        Dictionary<string, string> left;
        using (var session = new Session(backend, computer).Start())
        {
            // While answers are held back the first save stays under way, so Grow changes data
            // which that save may already have collected.
            backend.Faults.Hold();
            var first = Client.SaveAllModified();
            Grow();
            var second = Client.SaveAllModified();
            Items.AddItem(705001, 1);
            // A save that is still waiting serves later callers too: the third call gets the task
            // of the second, which also takes along the item added in between.
            Assert.Same(second, Client.SaveAllModified());
            Assert.True(Client.HasPendingSaves);
            backend.Faults.Release();
            Assert.Equal([true, true], session.World.Finish(() => Task.WhenAll(first, second)));
            // Nothing may stay marked once both are done, as the waiting save has written the
            // latest state.
            Assert.False(Client.HasPendingSaves || Items.Modified);
            left = Session.Everything();
        }
        using var again = new Session(backend, computer).Start();
        Session.IsAsBefore(left);
    }

    /// <summary>After so many answered reads one fails.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(8)]
    public void After_a_failed_read_nothing_is_written_until_all_is_known(int before)
    {
        Dictionary<string, string> left;
        using (var session = new Session(backend, computer).Start())
        {
            Grow();
            session.Save();
            left = Session.Everything();
        }
        using var again = new Session(backend, computer);
        again.SignIn();
        backend.Faults.FailReads(1, after: before);
        Assert.Throws<ServiceException>(again.Load);
        Me.Income(ECurrency.Gold, 5);
        // After a load that broke off the memory holds only part of the player, and saving it
        // would overwrite good records. Saving is refused until a whole load has succeeded.
        Assert.False(again.Save());
        again.Load();
        // The second load starts from the stored records, so the 5 gold earned in between are
        // gone.
        Session.IsAsBefore(left);
        Assert.True(again.Save());
    }

    [Fact]
    public void A_record_that_cant_be_read_stays_as_it_is_and_without_the_players_own_nothing_begins()
    {
        const string Broken = """{"itemArray":"gone"}""", Nobody = """{"Lv":"4"}""";
        using (var session = new Session(backend, computer).Start())
        {
            session.Save();
            session.Do(() => Client.GetShardRootReference().Child("items", Me.ThisUser.UserUid).SetRawAsync(Broken));
        }
        using (var session = new Session(backend, computer).Start())
        {
            Grow();
            // The save succeeds as a whole although the items are left out. Grow has added an
            // item, so this also shows that a modified but unreadable store isn't written.
            Assert.True(session.Save());
            Assert.Equal(["items"], Stores.Where(static store => store.Unreadable).Select(static store => store.SaveKey));
            session.Do(async () => Assert.Equal(Broken, (await Client.GetShardRootReference().Child("items", Me.ThisUser.UserUid).ReadAsync()).Text));
            // Now the player's own record is spoilt. Unlike the items it can't be done without, so
            // the next load throws instead of beginning with a new player.
            session.Do(() => Client.GetShardRootReference().Child("userdatas", Client.GetUserId()).SetRawAsync(Nobody));
        }
        using var last = new Session(backend, computer);
        last.SignIn();
        Assert.Throws<ServiceException>(last.Load);
        Assert.False(last.Save());
        // The refused save has left the stored text as it was, so it can still be repaired.
        last.Do(async () => Assert.Equal(Nobody, (await Client.GetShardRootReference().Child("userdatas", Client.GetUserId()).ReadAsync()).Text));
    }

    [Fact]
    public void What_a_clock_ahead_has_noted_blocks_nothing_once_it_is_right()
    {
        using var player = new NewPlayer();
        // All that follows is noted under a clock one year ahead: the gift taken, the regression,
        // the ticket used and the dragon's entry into the rift.
        player.Now = player.Now.AddYears(1);
        var gift = Items.TypeShopProductList(EProductType.FreeEvent)[0];
        Items.ShowFreePackAds(gift, static () => { });
        Me.SetLastRegressionTime();
        Me.TicketAttrStage.TryUse();
        int left = Me.TicketAttrStage.Count;
        var rift = new RiftDungeon(1) { LAST_ENTER_TIME = player.Now.Ticks, LIST_USED_DRAGON = [First.Id] };
        Assert.True(Items.OverLimit(gift) && !Me.PossibleRegression() && rift.IsResting(First.Id));

        player.Now = player.Now.AddYears(-1);
        // The noted times now lie in the future. A plain difference to now would block the player
        // for a year, so such times mustn't count.
        Assert.False(Items.OverLimit(gift) || rift.IsResting(First.Id));
        Assert.True(Me.PossibleRegression());
        // The first call takes up the corrected time. Only then does one charging period and a
        // second bring exactly one ticket, hence left + 1 below.
        Me.TicketAttrStage.UpdateCharge();
        player.Now += Me.TicketAttrStage.ChargeDuration + TimeSpan.FromSeconds(1);
        Me.TicketAttrStage.UpdateCharge();
        Assert.Equal(left + 1, Me.TicketAttrStage.Count);
    }
}
