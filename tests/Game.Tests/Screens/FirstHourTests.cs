namespace Emberwild.Game.Tests;

/// <summary>What somebody meets who has never seen the game.</summary>
public class FirstHourTests
{
    [Fact]
    public void Every_open_door_leads_somewhere_and_escape_leads_back()
    {
        using var home = new Home();
        var player = home.Player;
        player.Tap("OpenMenu");
        player.Seconds(1);
        string[] doors = [.. player.World.Root.All<Locker>().Where(static door => door is { Contents: not EContents.None, IsLocked: false }).Select(static door => door.Name).Distinct()];
        Assert.True(doors.Length >= 2);
        foreach (string door in doors)
        {
            player.Tap(door);
            player.Until(static () => UIManager.Instance.ExistStackUI, "a screen behind " + door);
            player.Seconds(1);
            player.Press(Key.Escape);
            player.Seconds(1);
            player.Tap("OpenMenu");
            player.Seconds(1);
        }
        player.Press(Key.Escape);
        player.Seconds(1);
        Assert.Equal((false, false), (UIManager.Instance.ExistStackUI, player.World.Root.GetBelow<UIMenu>()!.IsReady));
    }

    [Fact]
    public void The_guide_leads_a_newcomer_from_word_to_deed()
    {
        using var home = new Home(guided: true);
        var player = home.Player;
        LocalizeText.SetLanguage(Localization.English);
        void Listen()
        {
            player.Await(nameof(UIDialogue));
            for (int i = 0; i < 40 && UIManager.IsExistUI(UIDialogue.Template); i++)
            {
                player.Seconds(0.2f);
                player.Tap("Next");
            }
            player.Await(nameof(TutorialFloatingBtn));
        }
        var progress = UserData.Instance.TutorialProgress;
        player.Picture(Content.Picture("guide-1.png"));
        Listen();
        Assert.Equal("swing_that_ladle", GuideMission.Step?.Key);
        player.Seconds(1);
        Assert.True(player.World.Root.All<PointingArrow>().Single().Active);
        player.Picture(Content.Picture("guide-2.png"));
        for (int i = 0; i < 30 && progress.CurrProgress < 10; i++)
        {
            player.Tap(new System.Numerics.Vector2(700, 200));
            player.Seconds(0.4f);
        }
        player.Picture(Content.Picture("guide-3.png"));
        double gold = UserData.Instance.Gold;
        player.Tap("Mission");
        player.Seconds(1);
        Assert.Equal(("burnt_soup", true), (GuideMission.Step?.Key, UserData.Instance.Gold >= gold + 500));
        player.Picture(Content.Picture("guide-4.png"));
        player.Tap("Ok");
        Listen();
        player.Seconds(1);
        player.Picture(Content.Picture("guide-5.png"));
        player.Tap("Mission");
        player.Seconds(1.5f);
        player.Picture(Content.Picture("guide-6.png"));
    }

    [Theory]
    [InlineData("feed_the_baby")]
    [InlineData("tickle_the_horns")]
    public void Whoever_asks_for_a_hundred_too_early_is_led_back_to_one(string mission)
    {
        using var home = new Home();
        var (player, progress) = (home.Player, UserData.Instance.TutorialProgress);
        Guest.PutAt(mission);
        progress.IsAsked = true;
        TutorialManager.Instance.StartTutorial(ETutorialType.Basic);
        UserData.Instance.SetEdit(ECurrency.Gold, 1000);
        var tori = DragonsData.Instance.FindDragonDataById(103009)!;
        UIDragonManagement.Open([tori], tori, static () => { });
        player.Seconds(1);
        if (mission == "tickle_the_horns") player.Tap("Parts");
        player.Tap("Choice1");
        player.Seconds(1);
        var one = player.World.Root.All<Widget>().Last(static widget => widget is { Name: "Choice0", Live: true });
        var arrow = player.World.Root.All<PointingArrow>().Single();
        Assert.Equal((true, one.CentreOnScreen.X), (arrow.Active, arrow.CentreOnScreen.X));
    }

    [Fact]
    public void A_door_opens_as_soon_as_its_stage_is_reached()
    {
        using var home = new Home();
        var door = (Locker)home.Player.Await("BtnSummon");
        Assert.True(door.IsLocked);
        UserData.UserStat.UpdateHighestStage(EAttr.Water, 5);
        home.Player.Seconds(1.1f);
        Assert.False(door.IsLocked);
    }

    [Fact]
    public void The_wheel_brings_the_battle_nearer_and_away_again()
    {
        using var home = new Home();
        var camera = MainCameraHolder.MainCamera!;
        home.Player.Wheel(new(700, 300), 4);
        Assert.True(camera.Scale.X > 1.3f);
        home.Player.Wheel(new(700, 300), -9);
        Assert.Equal((1, default), (camera.Scale.X, camera.Position));
    }

    [Fact]
    public void Settings_apply_at_once_and_are_there_the_next_time()
    {
        using var home = new Home();
        var (player, sounds) = (home.Player, home.Player.World.Get<Sounds>());
        ShortcutManager.Instance.GotoContents(EContents.Setting);
        player.Tap("Music");
        player.Tap("Effects");
        Assert.Equal((true, true), (sounds.MusicMuted, sounds.EffectsMuted));
        player.Tap("Effects");
        Assert.False(sounds.EffectsMuted);
        foreach (string language in (string[])[Localization.Korean, Localization.English])
        {
            player.Tap(player.World.Root.All<Label>().First(label => label.Text == LocalizeText.Translate(language == Localization.Korean ? "UI/Setting_Korean" : "UI/Setting_English")).CentreOnScreen);
            Assert.Equal(language, LocalizeText.Texts.Language);
        }
        player.Press(Key.Escape);
        player.Seconds(1);
        ShortcutManager.Instance.GotoContents(EContents.Setting);
        player.Seconds(1);
        Assert.Equal((false, true), (Switch("Music"), Switch("Effects")));
        bool Switch(string name) => ((SwitchButton)player.Await(name)).IsOn;
    }

    [Fact]
    public void A_coupon_that_is_pressed_hastily_is_asked_for_once()
    {
        using var home = new Home();
        var player = home.Player;
        int letters = PostData.Instance.Count;
        ShortcutManager.Instance.GotoContents(EContents.Setting);
        player.Tap("Coupon");
        player.Write("one-more-wave");
        player.Tap("UseCoupon");
        player.Seconds(0.7f);
        player.Tap("UseCoupon");
        player.Seconds(0.3f);
        Assert.Equal(letters + 2, PostData.Instance.Count);
        Assert.Single(player.World.Root.All<Toast>());
    }

    [Fact]
    public void A_name_is_taken_with_enter_and_left_with_escape()
    {
        using var home = new Home();
        var player = home.Player;
        player.Tap("Portrait");
        player.Tap("Name");
        player.Seconds(1);
        player.Write("Mirel");
        player.Press(Key.Enter);
        player.Until(static () => UserData.Instance.ThisUser.Name == "Mirel", "the new name");
        player.Seconds(1);
        player.Tap("Name");
        player.Seconds(1);
        player.Write("Other");
        player.Press(Key.Escape);
        player.Seconds(1);
        Assert.Empty(player.World.Root.All<TextField>());
        Assert.Equal("Mirel", UserData.Instance.ThisUser.Name);
    }
}
