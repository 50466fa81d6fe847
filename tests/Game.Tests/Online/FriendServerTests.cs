namespace Emberwild.Game.Tests;

public class FriendServerTests
{
    private readonly Preferences computer = new();

    private static Invitation To(string host) => new(host, 2021, new string('A', 64), "HONEYPOT");

    [Fact]
    public void The_server_a_player_knows_stays_until_another_has_let_her_in()
    {
        var (ann, bob, cleo, standIn) = (To("ann.example"), To("bob.example"), To("cleo.example"), To("attic.example"));
        // First without its end, then the whole one.
        foreach (var copied in (Invitation[])[ann with { Word = "" }, ann]) FriendServer.Invite(computer, copied);
        FriendServer.Choose(computer, false);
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
        Assert.Equal((null, ann), (FriendServer.FindChosen(computer), FriendServer.Find(computer)));
        FriendServer.Invite(computer, bob);
        FriendServer.Invite(computer, ann with { Word = "" });
        Assert.Equal((ann, false), (FriendServer.FindChosen(computer), FriendServer.IsNew(computer)));
        Assert.Equal([standIn], FriendServer.FindStandIns(computer));

        FriendServer.Invite(computer, bob);
        FriendServer.Accept(computer);
        FriendServer.Choose(computer, false);
        Assert.Equal(bob, FriendServer.Find(computer));
        Assert.Empty(FriendServer.FindStandIns(computer));
    }
}
