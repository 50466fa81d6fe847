using Emberwild.Backend;

namespace Emberwild.Game.Tests;

public class DeveloperToolTests
{
    public DeveloperToolTests()
    {
        if (!new SystemInfo(new Preferences()).IsDebugBuild) Assert.Skip("Only debug builds have these tools.");
    }

    [Fact]
    public void The_test_panel_gives_moves_on_and_raises_whoever_is_chosen()
    {
        using var home = new Home();
        var player = home.Player;
        player.Press(Key.F1);
        foreach (string button in (string[])["Diamonds 1M", "Attr. floors +1", "Stage +10", "Lv +10", "Lv -10", "Lv -10"]) player.Tap(button);
        Assert.Equal((1_000_000, 2, 11), (UserData.Instance.Diamond, StagesData.Instance.AtdgProgressList[0], StagesData.Instance.CurrStage));
        Assert.Equal(1, DragonLordsData.Instance.CurrentDragonLord!.Lv);
        player.Press(Key.F1);
        Assert.Empty(player.World.Root.All<TestMode>());
    }

    [Fact]
    public void Her_team_is_analysed_in_a_game_that_leaves_her_adventure_alone()
    {
        var (backend, computer) = (LocalBackend.InMemory(), NewGame.KnownComputer());
        NewGame.SignIn(backend);
        using (var player = NewGame.Start(backend, computer))
        {
            player.AwaitBattle();
            player.Press(Key.F3);
            Leave(player);
        }
        using (var analysis = NewGame.Start(backend, computer))
        {
            analysis.Until(static () => GameManager.InstanceOrNone is IngameAnalyserGamePlayer { CurrWave: 3 }, "the third wave", 200);
            analysis.In(static () =>
            {
                UserData.Instance.Income(ECurrency.Diamond, 5000);
                return GameManager.Instance.ForceSave();
            });
            analysis.Seconds(10);
            analysis.Tap("Close");
            Leave(analysis);
        }
        using var again = NewGame.Start(backend, computer);
        again.AwaitBattle();
        Assert.Equal((typeof(GameManager), 0), again.In(static () => (GameManager.Instance.GetType(), UserData.Instance.Diamond)));
    }

    private static void Leave(Player player)
    {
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
        Assert.StartsWith($"[Dragon]\n{dragon.CharData!.Code}Lv.{dragon.CharData.Lv} - {dragon.Atk:F0}/{dragon.Def:F0}/{dragon.Hp:F0}\n", text);
        var rate = new FPSManager();
        rate.Count(0.1f);
        Assert.Equal("100.0 (Avg 100.0.)", rate.ToString());
    }
}
