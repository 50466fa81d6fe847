/*
 * Plays whole games through their screens and checks what the player then sees or what the game's
 * data hold. A test builds its own Home, which has signed in, entered the world and waited for the
 * battle by the time its constructor returns. The test then taps widgets by name, lets seconds or
 * frames pass and asserts on shared singletons such as GameManager.Instance and
 * UIManager.Instance. Home therefore has to exist before those are touched, and using disposes of
 * it at the end. The last test asserts nothing itself: it draws screens into pictures through
 * Home.Show.
 */
using Emberwild.Backend;

namespace Emberwild.Game.Tests;

/// <summary>Screens above the battle that goes on.</summary>
public class HomeTests
{
    [Fact]
    public void A_new_deck_fights_as_soon_as_the_list_is_closed()
    {
        using var home = new Home();
        var player = home.Player;
        UserData.UserStat.UpdateHighestStage(EAttr.Water, 12);
        var newcomer = DragonsData.Instance.AddDragon(101001, 1);
        player.Tap("BtnDragonManagement");
        player.Tap("BtnEdit");
        // Tap goes by name, so the card is first found by the dragon it shows and then tapped
        // under its own name. The prefix "Card" leaves out items that show the same dragon under
        // another name.
        player.Tap(player.World.Root.All<UIDragonManagementItem>().First(card => card.Name.StartsWith("Card") && card.CharacterData == newcomer).Name);
        player.Tap("BtnSave");
        player.Tap("Back");
        // The search goes by the newcomer's Uid and not by 101001, the kind it was made from.
        player.Until(() => player.World.Get<IBattlefield>().FindFighter(newcomer.Uid) is not null, "the new dragon in the battle", seconds: 30);
        Assert.True(player.World.Input.Enabled);
    }

    [Fact]
    public void Who_grows_while_an_empty_deck_is_looked_at_fights_on_with_the_new_skill()
    {
        using var home = new Home();
        var player = home.Player;
        // This fighter is kept from before the deck page opens, so the assertions at the end speak
        // of the very same object: it has to have stayed in the battle and learned the skill, not
        // been replaced by another.
        var fighter = GameManager.Instance.CharacterBhList.OfType<DragonBehaviour>().First();
        var dragon = (Dragon)fighter.CharData!;
        player.Tap("BtnDragonManagement");
        player.Tap("Deck2");
        UserData.Instance.SetEdit(ECurrency.Gold, 1e9);
        // Plenty of gold and copies let each step up succeed. The assertion inside the loop also
        // ends it: a refused EliteUp would leave Elite below 4 and the loop would never finish.
        dragon.Stack = 10_000;
        while (dragon.Elite < 4) Assert.True(Growth.EliteUp(dragon));
        player.Tap("Back");
        player.Seconds(3);
        Assert.True(fighter.Exists());
        Assert.True(fighter.HaveSkill(dragon.SkBucket.Skills[1].SkId));
    }

    [Fact]
    public void Whoever_gives_something_hears_when_the_player_has_put_it_away()
    {
        using var home = new Home();
        var (world, began) = (home.Player.World, home.Player.World.SystemTime());
        // The start is read before the function is replaced. From here on the system time is that
        // start plus the world's own clock, so it moves with the seconds the test plays and not
        // with those of the computer.
        world.SystemTime = () => began.AddSeconds(world.Clock.Now);
        bool away = false;
        GameManager.Instance.AddPurchaseCallBack([new(700002, 5)], () => away = true);
        home.Player.Await(nameof(UIAcquisition));
        home.Player.Seconds(1);
        // The page has been open for a second by now, so a callback made on showing the goods, and
        // not on closing the page, would be caught here.
        Assert.False(away);
        home.Player.Tap("Ok");
        home.Player.Seconds(1);
        Assert.True(away);
    }

    [Fact]
    public void The_statuses_of_a_dragon_lead_to_the_guide()
    {
        using var home = new Home();
        GameManager.Instance.RefUIGame!.RefSelectDragonInfo!.SetSelect(GameManager.Instance.RefDragonProducer.CharacterBhList[0]);
        home.Player.Tap("Statuses");
        home.Player.Await(nameof(UIGameInfoPopup));
        home.Player.Press(Key.Escape);
        Assert.False(UIManager.Instance.ExistStackUI);
    }

    /// <summary>That may take weeks: an early mission can be left lying.</summary>
    [Fact]
    public void Presents_call_whoever_has_not_been_told_yet_what_red_dots_mean()
    {
        using var home = new Home(guided: true);
        Feature[] presents = [Features.Post, Features.LoginReward, Features.PassReward];
        // A fresh medal is built for each question, so the answer comes from the feature's present
        // state and not from a medal drawn earlier. Single throws unless the medal has exactly one
        // dot.
        static bool Calls(Feature presents)
        {
            var medal = new HudMedal(presents);
            medal.Refresh();
            return medal.Children.OfType<RedDot>().Single().Active;
        }
        // Both halves have to be false: no present calls yet, and the condition for explaining red
        // dots isn't met. Without this the calls found below could have been there from the start.
        Assert.False(Array.Exists(presents, Calls) || TutorialManager.Instance.IsViewRedPointCondition());
        PostData.Instance.PushPostBox("Hello", "", 0, "700003", 1);
        UserData.UserStat.UpdateHighestStage(EAttr.Water, 100);
        Assert.All(presents, static one => Assert.True(Calls(one), one.Name));
    }

    [Fact]
    public void The_days_of_a_delivery_fit_on_their_sign_after_the_language_has_changed()
    {
        using var home = new Home();
        RewardSystemsData.Instance.AddLoginRewardInstance(new LoginReward(RewardSystemsData.Instance.GetLoginRewardTemplate("shop_monthly_gold")!));
        // The sign is refreshed once, in Korean. The loop then measures it in Korean and again in
        // English with no refresh between, so the change of language alone has to bring the text
        // into place.
        LocalizeText.SetLanguage(Localization.Korean);
        GameManager.Instance.RefUIGame!.RefreshMonthlyReward();
        foreach (string language in (string[])[Localization.Korean, Localization.English])
        {
            LocalizeText.SetLanguage(language);
            var sign = home.Player.World.Root.All<UIMonthlyRewardInfo>().Single();
            sign.EnsureLayout();
            var days = sign.All<Label>().Single();
            // Left plus the measured width is the right edge of the text. On a sign 200 wide it
            // has to lie between 50 and 192; the lower bound catches a text that is empty or
            // nearly so.
            Assert.InRange(days.Left + days.Measure(0).X, 50, sign.Width - 8);
        }
    }

    [Fact]
    public void A_story_that_opens_while_an_egg_knocks_waits_below_and_leaves_the_lord_in_sight()
    {
        using var home = new Home();
        Veteran.Begin();
        Veteran.Collect();
        var screen = GameManager.Instance.RefUIGame!;
        // ToArray takes a copy first, so the loop doesn't run over a collection that Destroy may
        // change.
        foreach (var mission in screen.Missions.Children.OfType<FloatingMission>().ToArray()) mission.Destroy();
        home.Player.Frames(1);
        screen.RefreshIncubation();
        Assert.Single(home.Player.World.Root.All<ToastNotiIncubation>(), static tip => tip.Active);
        StoryBookManager.Instance.StartStoryBook();
        home.Player.Frames(2);
        // Active tips and missions that aren't below are added up, and the sum has to be one:
        // nothing may lie over the card in front, and the place may not be empty either.
        var cards = home.Player.World.Root.All<TipBanner>().Count(static tip => tip.Active)
            + home.Player.World.Root.All<FloatingMission>().Count(static mission => !mission.IsBelow);
        Assert.Equal(1, cards);
        screen.RefreshIncubation();
        home.Player.Frames(2);
        Assert.False(home.Player.World.Root.All<StoryBookFloatingBtn>().Single().IsBelow);
    }

    [Fact]
    public void Time_away_is_told_once_and_its_gold_is_there_already()
    {
        using var home = new Home();
        double before = UserData.Instance.Gold;
        UserData.Instance.ThisUser.LastActiveTime = ServerTime.Now.AddHours(-5);
        Assert.True(UserData.Instance.CheckTimeForOfflineReward());
        // The gold is compared before the page is even awaited, so it must come from the check
        // itself and can't depend on the tap on Ok.
        double paid = UserData.Instance.Gold - before;
        Assert.True(paid > 0);
        home.Player.Await(nameof(UIOfflineReward));
        home.Player.Tap("Ok");
        Assert.True(home.Player.World.Root.All<RollingCurrency>().Count() >= 12);
        home.Player.Seconds(1);
        Assert.False(UIManager.IsExistUI(new Template(nameof(UIOfflineReward), static () => new Node())));
    }

    [Fact]
    public void Monsters_drop_the_goods_of_the_festival_that_begins_at_midnight()
    {
        // The services are made here so that the test can move their clock. Home disposes of the
        // backend it is given, so they need no using of their own.
        var services = NewGame.Services();
        using var home = new Home(services: services);
        ((ManualTime)services.Time).Advance(new DateTime(2026, 5, 1) - ServerTime.Now - TimeSpan.FromSeconds(3));
        // The clock was put three seconds before midnight. After one second two are left and event
        // 102 still runs; four more lead two seconds past midnight, where 103 has to have taken
        // over.
        home.Player.Seconds(1);
        Assert.Equal(102, DropEventManager.Instance.CurrentDropEvent?.Id);
        home.Player.Seconds(4);
        Assert.Equal(103, DropEventManager.Instance.CurrentDropEvent?.Id);
    }

    /// <summary>An error in the log, such as a missing picture or text, fails this.</summary>
    [Fact]
    public void Every_screen_is_drawn_in_both_languages_full_and_empty()
    {
        // Look draws two screens in two languages and four windows, 16 pictures, and runs twice;
        // the six other screens add one window in two languages each. That makes 44 pictures in
        // all.
        using var home = new Home();
        Look(home, "new");
        Veteran.Begin();
        Look(home, "long");
        home.Show("away", static () => UIManager.Instance.OpenUIOfflineReward(new TimeSpan(9, 42, 18), new OfflineRewardResult(1128, 1141, 219, 46_200_000, 219, 0.72f)));
        home.Show("guide", static () => UIManager.Open(UIGameInfoPopup.Template));
        home.Show("won", static () => UIGameResult.ResultWin([new(700001, 302480), new(700006, 13), new(753303, 1)]));
        home.Show("lost", UIGameResult.ResultLose);
        home.Show("memory", static () => UIManager.Open(UIMemoryRestoration.Template));
        home.Show("choose", static () => UISelectDragon.Open(static _ => { }));
    }

    /// <summary>
    /// The word in who becomes part of the file names, so the second round doesn't overwrite the
    /// pictures of the first. GetAt(0) needs at least one dragon in the collection.
    /// </summary>
    private static void Look(Home home, string who)
    {
        home.Show($"list-{who}", static () => UIManager.Open(UIDragonList.Template, underTopbar: true), allWindows: true);
        home.Show($"dragon-{who}", static () => UIDragonManagement.Open([], DragonsData.Instance.DragonObjectDic.GetAt(0).Value, static () => { }), allWindows: true);
    }
}
