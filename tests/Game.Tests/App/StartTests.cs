using Emberwild.Backend;

namespace Emberwild.Game.Tests;

public class StartTests
{
    [Fact]
    public void A_new_player_agrees_signs_in_as_a_guest_and_is_known_the_next_time()
    {
        var (backend, computer) = (LocalBackend.InMemory(), new Preferences());
        using (var player = NewGame.Start(backend, computer))
        {
            player.Await("Terms");
            player.Tap("Start");
            Assert.False(computer.Has("EWX_PolicyAgree"));
            player.Tap("ReadTerms");
            player.Seconds(1);
            player.Picture(Content.Picture("terms.png"));
            player.Tap("DocumentOk");
            player.Tap("Terms");
            player.Tap("Privacy");
            player.Picture(Content.Picture("consent.png"));
            player.Tap("Start");
            player.Tap("Server");
            player.Tap("KOR");
            player.Picture(Content.Picture("sign-in.png"));
            player.Tap("Guest");
            player.AwaitBattle();
            player.Seconds(3);
            player.Tap("BtnNone");
            player.Seconds(1);
            player.Picture(Content.Picture("menu.png"));
            Assert.Equal((1, "Guest"), (computer.GetInt("SelectServerName"), computer.GetText("LAST_LOGIN")));
        }
        using var again = NewGame.Start(backend, computer);
        again.AwaitBattle();
    }
}
