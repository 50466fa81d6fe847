using Emberwild.Backend;

namespace Emberwild.Game.Tests;

public class StartTests
{
    [Fact]
    public void A_new_player_agrees_signs_in_and_is_known_the_next_time()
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
            player.Tap("SetOff");
            player.AwaitBattle();
            player.Seconds(3);
            player.Tap("OpenMenu");
            player.Seconds(1);
            player.Picture(Content.Picture("menu.png"));
            Assert.Equal((1, "GooglePlayGames"), (computer.GetInt("SelectServerName"), computer.GetText("LAST_LOGIN")));
        }
        using var again = NewGame.Start(backend, computer);
        again.AwaitBattle();
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Whoever_signs_out_finds_her_adventure_again(bool beganAsGuest)
    {
        var (backend, computer) = (LocalBackend.InMemory(), NewGame.KnownComputer());
        if (beganAsGuest) NewGame.SignIn(backend);
        using (var player = NewGame.Start(backend, computer))
        {
            if (!beganAsGuest) player.Tap("SetOff");
            player.AwaitBattle();
            player.Seconds(3);
            player.In(static () => UserData.Instance).ThisUser.UserWallet[ECurrency.Diamond] = 77;
            player.Tap("OpenMenu");
            player.Tap("BtnSetting");
            if (beganAsGuest) player.Tap("Link");
            player.Until(static () => !BackendClient.Instance.IsGuestUser, "an account");
            player.Tap("LogOut");
            player.Until(static () => World.Current.Get<Lifecycle>().Restarting, "a new start");
            player.In(static () => World.Current.Get<Lifecycle>().Close());
            player.Frames(5);
        }
        using var again = NewGame.Start(backend, computer);
        again.Tap("SetOff");
        again.AwaitBattle();
        Assert.Equal(77, again.In(static () => UserData.Instance.Diamond));
    }

    /// <summary>As at a friend's server whose line is cut.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Whoever_signs_out_while_nothing_can_be_saved_stays_and_plays_on_unless_she_goes_all_the_same(bool goes)
    {
        using var home = new Home();
        home.Faults.Hold();
        UIManager.Open(UISetting.Template);
        home.Player.Tap("LogOut");
        home.Player.Tap("Ok");
        home.Player.Seconds(1);
        Assert.Equal((false, true), (home.Player.World.Input.Enabled, GameManager.Instance.Paused));
        home.Player.Seconds(9);
        Assert.Equal((true, false, true), (home.Player.World.Input.Enabled, GameManager.Instance.Paused, BackendClient.Instance.IsSignedIn));
        home.Player.Picture(Content.Picture("sign-out-unsaved.png"));
        if (!goes)
        {
            home.Player.Tap("Cancel");
            home.Faults.Release();
            home.Player.Tap("LogOut");
        }
        home.Player.Tap("Ok");
        home.Player.Until(static () => World.Current.Get<Lifecycle>().Restarting, "a new start");
    }

    [Fact]
    public void The_terms_answer_the_keyboard_and_say_what_is_missing()
    {
        using var player = NewGame.Start(LocalBackend.InMemory(), new Preferences());
        player.Tap("ReadTerms");
        player.Await("DocumentOk");
        player.Press(Key.Escape);
        player.Press(Key.Enter);
        Assert.Single(player.World.Root.All<Toast>());
        player.Press(Key.Escape);
        player.Await("Ok");
        player.Seconds(0.5f);
        player.Press(Key.Escape);
        player.Tap("Terms");
        player.Tap("Privacy");
        player.Press(Key.Enter);
        player.Await("SetOff");
    }
}
