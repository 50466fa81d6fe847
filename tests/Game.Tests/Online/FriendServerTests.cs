namespace Emberwild.Game.Tests;

public class FriendServerTests
{
    private readonly Preferences computer = new();

    /// <summary>
    /// Invitations made without a fingerprint of their own share one, and a shared fingerprint
    /// counts as the same server at another address once it has been accepted.
    /// </summary>
    private static Invitation To(string host, char fingerprint = 'A') => new(host, 2021, new string(fingerprint, 64), "HONEYPOT");

    [Fact]
    public void The_server_a_player_knows_stays_until_another_has_let_her_in()
    {
        var (ann, bob, cleo, standIn) = (To("ann.example"), To("bob.example"), To("cleo.example"), To("attic.example"));
        // First without its end, then the whole one.
        foreach (var copied in (Invitation[])[ann with { Word = "" }, ann]) FriendServer.Invite(computer, copied);
        FriendServer.Choose(computer, false);
        // The whole copy has replaced the cut one, and Find still gives the server after the
        // player has chosen to play at home.
        Assert.Equal(ann, FriendServer.Find(computer));
        FriendServer.Accept(computer);
        FriendServer.Remember(computer, ann, [standIn]);

        // Neither of them answers.
        foreach (var silent in (Invitation[])[bob, bob, cleo])
        {
            FriendServer.Invite(computer, silent);
            Assert.Equal((silent, true, 0), (FriendServer.FindChosen(computer), FriendServer.IsNew(computer), FriendServer.FindStandIns(computer).Length));
        }
        FriendServer.Remember(computer, ann, []);
        FriendServer.Choose(computer, false);
        // Choosing home drops the server that never answered, and Find falls back to the last one
        // that let her in.
        Assert.Equal((null, ann), (FriendServer.FindChosen(computer), FriendServer.Find(computer)));
        FriendServer.Invite(computer, bob);
        // Even a copy without its end leads back to the known server: the stored invitation with
        // its word is kept, and it isn't new.
        FriendServer.Invite(computer, ann with { Word = "" });
        Assert.Equal((ann, false), (FriendServer.FindChosen(computer), FriendServer.IsNew(computer)));
        Assert.Equal([standIn], FriendServer.FindStandIns(computer));

        FriendServer.Invite(computer, bob);
        FriendServer.Accept(computer);
        FriendServer.Choose(computer, false);
        Assert.Equal(bob, FriendServer.Find(computer));
        Assert.Empty(FriendServer.FindStandIns(computer));
    }

    /// <summary>Also if she has played at home meanwhile.</summary>
    [Fact]
    public void A_server_that_never_let_her_in_makes_way_for_the_next_one()
    {
        // The fingerprints differ, so the silent server can't give way merely for being the same
        // one at another address.
        var (silent, bob) = (To("silent.example", 'A'), To("bob.example", 'B'));
        var home = NewGame.KnownComputer();
        FriendServer.Invite(home, silent);
        FriendServer.Choose(home, false);
        using (var player = NewGame.Start(preferences: home))
        {
            player.Tap("SetOff");
            player.AwaitBattle();
        }
        Assert.Equal([silent], FriendServer.FindAll(home));
        FriendServer.Invite(home, bob);
        FriendServer.Accept(home);
        // Accepting bob removes the silent server, which was never accepted. An accepted one would
        // have stayed in the list.
        Assert.Equal([bob], FriendServer.FindAll(home));
    }

    [Fact]
    public void Each_server_that_has_let_her_in_takes_her_back_with_its_stand_ins()
    {
        Invitation ann = To("ann.example", 'A'), bob = To("bob.example", 'B'), cleo = To("cleo.example", 'C'), moved = To("new.ann.example", 'A');
        foreach (var one in (Invitation[])[ann, bob, cleo])
        {
            FriendServer.Invite(computer, one);
            FriendServer.Accept(computer);
            FriendServer.Remember(computer, one, [one with { Port = 7 }]);
        }
        FriendServer.Invite(computer, ann);
        Assert.Equal((ann, false), (FriendServer.FindChosen(computer), FriendServer.IsNew(computer)));
        Assert.Equal([ann with { Port = 7 }], FriendServer.FindStandIns(computer));
        // The chosen server comes first, the others follow with the latest accepted ahead: after
        // ann, bob and cleo, going back to ann gives ann, cleo, bob.
        Assert.Equal([ann, cleo, bob], FriendServer.FindAll(computer));

        // Her old address stays until she has been let in at the new one.
        FriendServer.Invite(computer, moved);
        Assert.Equal([moved, ann, cleo, bob], FriendServer.FindAll(computer));
        FriendServer.Accept(computer);
        // The new address has the fingerprint of ann, so accepting it replaces her entry instead
        // of adding a fourth.
        Assert.Equal([moved, cleo, bob], FriendServer.FindAll(computer));
    }

    [Fact]
    public void However_many_servers_have_let_her_in_the_list_leads_to_each()
    {
        const int Many = 14;
        var home = NewGame.KnownComputer();
        for (int i = 0; i < Many; i++)
        {
            // Each number is written as 64 hexadecimal digits, which gives each server a
            // fingerprint of its own. With a shared one they would replace each other and the list
            // would stay short.
            FriendServer.Invite(home, To($"nest-{i}.example") with { Fingerprint = $"{i:X64}" });
            FriendServer.Accept(home);
        }
        FriendServer.Choose(home, false);
        using var player = NewGame.Start(preferences: home);
        player.Tap("Server");
        player.Picture(Content.Picture("servers.png"));
        Assert.InRange(player.World.FindTouchable("Friends")!.CentreOnScreen.Y, 30, 90);
        // The latest server, nest-13, has the button Friends and the 13 others are numbered from
        // 0, so OtherFriends12 is nest-0. It can't be touched until the list has been scrolled.
        Assert.Null(player.World.FindTouchable("OtherFriends12"));
        player.Wheel(player.World.FindTouchable("Friends")!.CentreOnScreen, -20);
        player.Seconds(1);
        player.Tap("OtherFriends12");
        player.Until(static () => World.Current.Get<Lifecycle>().Restarting, "the new start");
        Assert.Equal("nest-0.example", FriendServer.FindChosen(home)?.Host);
    }

    /// <summary>When there was room for one server only, and for the former one while the new one hadn't answered yet.</summary>
    [Fact]
    public void What_an_earlier_game_has_stored_goes_on()
    {
        var (ann, bob, standIn) = (To("ann.example", 'A'), To("bob.example", 'B'), To("attic.example", 'C'));
        foreach (var (key, value) in (ReadOnlySpan<(string, string)>)[("Invitation", $"{bob}"), ("FormerInvitation", $"{ann} {standIn}")]) computer.Set(key, value);
        foreach (string key in (string[])["PlaysAtFriends", "InvitationIsNew"]) computer.Set(key, 1);
        Assert.Equal([bob, ann], FriendServer.FindAll(computer));
        FriendServer.Choose(computer, false);
        Assert.Equal([ann], FriendServer.FindAll(computer));
        Assert.Equal([standIn], FriendServer.FindStandIns(computer));
    }
}
