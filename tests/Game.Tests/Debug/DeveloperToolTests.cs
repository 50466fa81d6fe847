/*
 * Tries the developer tools: the panel and displays behind the function keys, the analyser, and
 * fights set up by JSON. Where a tool starts a separate game, the tests start several games in
 * turn on one backend and one computer, which carry over what is kept, and the last start shows
 * whether the adventure was touched. Leave closes a game that asked for a restart, so that the
 * next start can take its place. In runs code inside the player's world, which the static Instance
 * properties depend on.
 */
using Emberwild.Backend;

namespace Emberwild.Game.Tests;

public class DeveloperToolTests
{
    public DeveloperToolTests()
    {
        // xUnit builds the class anew for each test, so this check comes before every one of them
        // and a skip here keeps the test body from running.
        if (!new SystemInfo(new Preferences()).IsDebugBuild) Assert.Skip("Only debug builds have these tools.");
    }

    [Fact]
    public void The_test_panel_gives_moves_on_and_raises_whoever_is_chosen()
    {
        using var home = new Home();
        var player = home.Player;
        player.Press(Key.F1);
        // One step up and two down would bring a lord of level 1 to -9. The expected 1 shows that
        // the level stops there.
        foreach (string button in (string[])["Diamonds 1M", "Attr. floors +1", "Stage +10", "Lv +10", "Lv -10", "Lv -10"]) player.Tap(button);
        Assert.Equal((1_000_000, 2, 11), (UserData.Instance.Diamond, StagesData.Instance.AtdgProgressList[0], StagesData.Instance.CurrStage));
        Assert.Equal(1, DragonLordsData.Instance.CurrentDragonLord!.Lv);
        player.Press(Key.F1);
        Assert.Empty(player.World.Root.All<TestMode>());
    }

    [Fact]
    public void Her_team_is_analysed_in_a_game_that_leaves_her_adventure_alone()
    {
        // All three starts share this backend and computer, so whatever the analysis managed to
        // save would turn up in the last one.
        var (backend, computer) = (LocalBackend.InMemory(), NewGame.KnownComputer());
        NewGame.SignIn(backend);
        using (var player = NewGame.Start(backend, computer))
        {
            player.AwaitBattle();
            // F3 only asks for a new start. Leave waits for that and closes this game, and the
            // next start comes up as the analyser.
            player.Press(Key.F3);
            Leave(player);
        }
        using (var analysis = NewGame.Start(backend, computer))
        {
            analysis.Until(static () => GameManager.InstanceOrNone is IngameAnalyserGamePlayer { CurrWave: 3 }, "the third wave", 200);
            // Earns diamonds and forces a save on purpose, so that the 0 at the end proves that
            // nothing earned here was kept.
            analysis.In(static () =>
            {
                UserData.Instance.Income(ECurrency.Diamond, 5000);
                return GameManager.Instance.ForceSave();
            });
            // Leaves time for a save that comes later than the forced one, before the game is
            // closed.
            analysis.Seconds(10);
            analysis.Tap("Close");
            Leave(analysis);
        }
        using var again = NewGame.Start(backend, computer);
        again.AwaitBattle();
        // GetType compares the exact type, so an analyser game that is still running would fail
        // here.
        Assert.Equal((typeof(GameManager), 0), again.In(static () => (GameManager.Instance.GetType(), UserData.Instance.Diamond)));
    }

    [Fact]
    public void A_fight_is_set_up_by_a_file_and_leaves_her_adventure_alone()
    {
        var (backend, computer) = (LocalBackend.InMemory(), NewGame.KnownComputer());
        NewGame.SignIn(backend);
        // An ordinary game runs first, up to its battle, so that there is an adventure which the
        // trial could spoil.
        using (var player = NewGame.Start(backend, computer)) player.AwaitBattle();
        // Takes effect at the next start. Nothing in this test removes it again, yet the last
        // start must be an ordinary game, so it has to serve for one start only.
        computer.Set("DEVELOPER_FIGHT", """
            {"TestMode": true, "TestDragonArray": [{"code": "tori", "lv": 40, "skills": [{"skillId": 810001, "skillLv": 3}]}], "TestDragonLordLv": 9,
             "TestBossId": 208044, "StartStage": 90, "TestBackground": "AttrStageDark", "TestDragonInvincible": true, "TestMonsterInvincible": true}
            """);
        using (var trial = NewGame.Start(backend, computer))
        {
            trial.AwaitBattle();
            trial.Until(static () => GameManager.Instance.RefWaveManager.State == EWaveState.Boss, "the boss");
            trial.Seconds(20);
            var game = trial.In(static () => GameManager.Instance);
            // The codes are sorted and turned round, which makes the check independent of the
            // order in which the fighters joined.
            Assert.Equal(["tori", "rowan"], game.CharacterBhList.Select(static one => one.CharData!.Code).Order().Reverse());
            // Single also proves that the one dragon from the setting fights alone, and the filter
            // that no other skill is available to it.
            Assert.Equal([(810001, 3)], game.CharacterBhList.OfType<DragonBehaviour>().Single().CharData!.SkBucket.Skills.Where(static one => one.Available).Select(static one => (one.SkId, one.SkLv)));
            var everybody = game.CharacterBhList.Concat(game.RefMonsterProducer.MonsterBhList).ToArray();
            Assert.Contains(everybody, static one => one.CharData!.Id == 208044);
            // After twenty seconds of fighting, full health for everybody, the boss included,
            // shows that both invincibility switches work.
            Assert.All(everybody, static one => Assert.Equal(1, one.RefDamageable.HpRatio));
            Assert.Contains(trial.World.Root.All<Place>(), static place => place.Shows == "AttrStageDark");
            trial.In(static () => GameManager.Instance.ForceSave());
            Assert.False(trial.In(static () => VirtualServerManager.Instance.IsOpen));
            // The task is looked at without waiting, so the upload has to have failed by the time
            // the call returns.
            Assert.True(trial.In(static () => BackendClient.Instance.UploadCloudSaveAsync()).IsFaulted);
            trial.Seconds(10);
        }
        using var again = NewGame.Start(backend, computer);
        again.AwaitBattle();
        // Stage 90 and lord level 9 belonged to the trial. The adventure is still at stage 1 with
        // a lord of level 1.
        Assert.Equal((false, 1, 1), again.In(static () => (GameManager.Instance.IsTestMode, StagesData.Instance.CurrStage, DragonLordsData.Instance.CurrentDragonLord!.Lv)));
    }

    [Fact]
    public void Files_of_fights_say_what_is_wrong_with_them()
    {
        using var player = new NewPlayer();
        foreach (ITrial example in (ITrial[])[Example<IngameAnalyserSetting>(), Example<GameManagerTestDelegate>()]) example.Check();

        string analysis = File.ReadAllText(Trial.PathOf<IngameAnalyserSetting>());
        foreach (var (right, wrong, complaint) in ((string, string, string)[])
        [
            ("\"Wind\"", "\"Wnid\"", "Line 6: "), ("\"MonsterLv\"", "\"MonsterLevel\"", "MonsterLevel"), ("\"lv\": 400, ", "", "'lv'"), ("[3, 7, 12]", "[3, 70]", "There is no wave 70"),
            ("\"did\": 102002", "\"did\": 102", "There is no dragon 102"), ("850101", "810001", "can't have the skill 810001"), ("101002;3,", "101002:3,", "no list of bonuses"),
            ("\"WaveRepeatCnt\": 2", "\"WaveRepeatCnt\": 0", "no wave to play"),
        ])
        {
            // Replace does nothing when the text isn't found. This tells an example that has
            // changed apart from a mistake that went unnoticed.
            Assert.Contains(right, analysis);
            Assert.Contains(complaint, Assert.Throws<FormatException>(() => Trial.Read<IngameAnalyserSetting>(analysis.Replace(right, wrong)).Check()).Message);
        }
    }

    private static T Example<T>() where T : ITrial => Trial.Read<T>(File.ReadAllText(Trial.PathOf<T>()));

    [Fact]
    public void Time_goes_slower_but_never_stops()
    {
        using var home = new Home();
        var (player, clock) = (home.Player, home.Player.World.Clock);
        player.Press(Key.F1);
        foreach (string button in (string[])["Time +0.25", "Time -1", "Time -1"]) player.Tap(button);
        // From a haste of 1 the buttons give 1.25 and then 0.25. The second "Time -1" would go
        // below zero and must leave 0.25 as it is.
        Assert.Equal(0.25f, player.World.Haste);
        long before = clock.Frame;
        player.Frames(40);
        // At a quarter of the speed, 40 frames of the player move the world's clock by 10.
        Assert.Equal(10, clock.Frame - before);
    }

    [Fact]
    public void A_skill_is_deleted_after_a_question_and_only_where_a_developer_asked_for_the_button()
    {
        using var home = new Home();
        var player = home.Player;
        var dragon = player.In(static () => DeckData.Instance.CurrDeck.Dragons.First());
        var fighter = player.In(() => GameManager.Instance.RefDragonProducer.FindDragon(dragon.Uid)!);
        int skill = dragon.SkBucket.Skills[0].SkId;
        using (player.World.Enter()) UIDragonTabBase.Open(UIDragonManagementSkill.Template, dragon, static _ => { });
        player.Seconds(1);
        // The page is already open without the button. It appears there only after the panel's
        // switch was tapped.
        Assert.Null(player.World.Root.FindBelow("Delete"));
        player.Press(Key.F1);
        player.Tap("Delete skills");
        // Cancel comes first, because Ok removes the skill that both answers are about.
        foreach (var (answer, kept) in ((string, bool)[])[("Cancel", true), ("Ok", false)])
        {
            player.Tap("Delete");
            player.Seconds(0.5f);
            player.Tap(answer);
            player.Seconds(0.5f);
            // Looks at the dragon's own record and at its fighter on the field, since a deletion
            // has to reach both.
            Assert.Equal((kept, kept), (dragon.SkBucket.Skills[0].SkId == skill, player.In(() => fighter.HaveSkill(skill))));
        }
    }

    private static void Leave(Player player)
    {
        // Closing before the restart was asked for would end the game without the switch that the
        // next start relies on.
        player.Until(static () => World.Current.Get<Lifecycle>().Restarting, "a new start");
        player.In(static () => World.Current.Get<Lifecycle>().Close());
        player.Frames(5);
    }

    [Fact]
    public void Everybody_on_the_field_is_listed_below_the_frame_rate()
    {
        using var home = new Home();
        home.Player.Press(Key.F2);
        home.Player.Seconds(0.2f);
        var dragon = GameManager.Instance.CharacterBhList[0];
        string text = home.Player.World.Root.All<CharacterStatusViewer>().Single().Describe();
        // Only the beginning is compared, so more text may follow. The figures are rounded to
        // whole numbers and belong to the first in the list of fighters.
        Assert.StartsWith($"[Dragon]\n{dragon.CharData!.Code}Lv.{dragon.CharData.Lv} - {dragon.Atk:F0}/{dragon.Def:F0}/{dragon.Hp:F0}\n", text);
        var rate = new FPSManager();
        rate.Count(0.1f);
        Assert.Equal("100.0 (Avg 100.0.)", rate.ToString());
    }
}
