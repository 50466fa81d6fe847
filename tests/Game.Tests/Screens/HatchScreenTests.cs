/*
 * Plays the egg incubation screens through simulated taps and checks both what the player sees and
 * what the game data holds. Each test first creates a Home or a Visit, which is disposed when the
 * test ends, and only then seeds the static UserData and ItemsData instances that the screens work
 * on. One test walks from the strip to a hatched egg while server faults are held; the other three
 * go through OpenBasket and read the basket by its cells or its message.
 */
namespace Emberwild.Game.Tests;

public class HatchScreenTests
{
    private const int WaterEgg = 761211, SomeEggs = 400;

    /// <summary>
    /// An entry counts as one plus its stack, so a new entry with Stack 0 and a repeat that raises
    /// Stack by 1 both add exactly one.
    /// </summary>
    private static int Copies => DragonsData.Instance.DragonObjectDic.Values.Sum(static dragon => 1 + dragon.Stack);

    private static void Lay(int stages)
    {
        // Starting an incubation uses up an egg, so one is added first and the owned count ends
        // where it began.
        ItemsData.Instance.AddEggItem(WaterEgg, 1);
        UserData.Instance.StartIncubate(WaterEgg, stages);
    }

    private static void OpenBasket(Visit visit)
    {
        visit.Open<UIIncubation>(UIIncubation.Template).ForceSelect(1);
        // Called for its waiting and layout alone; the ids are dropped.
        Shown(visit);
    }

    /// <summary>The eggs in the window and around it, in their order.</summary>
    private static int[] Shown(Visit visit)
    {
        ((Widget)visit.Player.Await("Basket")).EnsureLayout();
        // Cells are sorted by position, top then left, because tree order need not match what is
        // seen; this needs the layout done above.
        var cells = visit.Player.World.Root.All<UIDragonEggItem>().Where(static cell => cell.Active);
        return [.. cells.OrderBy(static cell => (cell.Top, cell.Left)).Select(static cell => cell.CommonItem!.Id)];
    }

    [Fact]
    public void The_strip_leads_to_the_nest_and_whoever_knocks_is_let_out_though_the_server_is_silent()
    {
        using var home = new Home();
        var beside = new System.Numerics.Vector2(200, 400);
        UserData.UserStat.UpdateHighestStage(EAttr.Water, 12);
        Lay(1);
        GameManager.Instance.RefreshStageClear();
        home.Player.Tap("Incubators");
        home.Player.Await(nameof(UIIncubation));
        // The egg was laid with 1 stage to go, so one step of progress makes it ready to hatch.
        UserData.Instance.ProgressIncubationAll(1);
        GameManager.Instance.RefreshStageClear();
        int before = Copies;
        home.Faults.Hold();
        home.Player.Tap("HatchNest1");
        home.Player.Tap(new System.Numerics.Vector2(640, 670));
        // With the server still held, the dragon is already counted and the nest emptied, while
        // input stays locked until the release below.
        Assert.Equal((before + 1, true, false), (Copies, UserData.Instance.Incubation_1.IsEmpty, home.Player.World.Input.Enabled));
        home.Player.Await(nameof(UIIncubationResult));
        home.Faults.Release();
        Assert.True(home.Player.World.Input.Enabled);

        home.Player.Seconds(0.7f);
        home.Player.Tap(beside);
        home.Player.Seconds(1.5f);
        home.Player.Tap(beside);
        home.Player.Until(static () => !UIManager.IsExistUI(UIIncubationResult.Template), "the way back to the nest");
        // Closing the result must not grant the dragon a second time.
        Assert.Equal(before + 1, Copies);
    }

    [Fact]
    public void Eggs_go_from_the_basket_into_a_free_nest_and_then_hatch_by_themselves()
    {
        using var visit = new Visit();
        UserData.UserStat.UpdateHighestStage(EAttr.Water, 40);
        ItemsData.Instance.AddEggItem(WaterEgg, 5);
        OpenBasket(visit);
        visit.Tap($"Stack{WaterEgg}", "StartIncubate", "Ok");
        Assert.Equal((WaterEgg, 4), (UserData.Instance.Incubation_1.EggsID, ItemsData.Instance.GetItemCount(WaterEgg)));
        visit.Tap("AutoHatch", "Ok");
        Assert.Equal((true, WaterEgg), (UserData.Instance.AutoHatching, UserData.Instance.AutoHatchingEggID));
        visit.Tap("AutoHatch", "Ok");
        Assert.False(UserData.Instance.AutoHatching);

        Lay(30);
        Lay(30);
        // Three eggs are now incubating. Each Lay adds one egg and uses one, so 4 remain, and this
        // attempt must not take another.
        visit.Tap("StartIncubate", "Ok");
        Assert.Equal(4, ItemsData.Instance.GetItemCount(WaterEgg));
    }

    [Fact]
    public void A_basket_that_shows_only_eggs_of_fire_doesnt_deny_those_of_water()
    {
        using var visit = new Visit();
        string Said() => visit.Player.Await("NoEggs").All<Label>().Single().Text;
        OpenBasket(visit);
        Assert.Equal(LocalizeText.GetText("UI/Incubation_Empty"), Said());
        ItemsData.Instance.AddEggItem(WaterEgg, 1);
        visit.Tap("Choice3");
        // The water egg is owned but filtered out, so the message must differ from that of an
        // empty basket.
        Assert.Equal(LocalizeText.GetText("UI/Common_NoMatch"), Said());
    }

    [Fact]
    public void The_basket_sorts_by_rank_then_by_patience_and_keeps_its_place_when_eggs_go()
    {
        using var visit = new Visit();
        var items = ItemsData.Instance;
        foreach (int egg in items.ItemEggInfoDic.Keys) items.AddEggItem(egg, SomeEggs);
        OpenBasket(visit);
        var best = Shown(visit).Select(id => items.ItemEggInfoDic[id]).ToArray();
        // LINQ ordering is stable, so eggs equal in both grade and stages keep their shown order
        // and cannot fail the comparison.
        Assert.Equal(best.OrderByDescending(static egg => egg.EggGrade).ThenBy(static egg => egg.HatchingStage).Select(static egg => egg.id), best.Select(static egg => egg.id));

        visit.Player.Wheel(new(900, 300), -2);
        visit.Player.Seconds(0.5f);
        // Read after scrolling, so the later comparison also catches a list that jumps back to the
        // top. Index 14 needs at least 15 active cells.
        int[] before = Shown(visit);
        var cell = visit.Player.World.Root.All<UIDragonEggItem>().First(one => one.Active && one.CommonItem!.Id == before[14]);
        visit.Tap(cell.Name, "StartIncubate", "Ok");
        // One of 400 eggs is gone, so the stack remains and no cell should move.
        Assert.Equal(before, Shown(visit));
        Assert.Equal(SomeEggs - 1, items.GetItemCount(before[14]));

        visit.Tap("Sort");
        var worst = Shown(visit).Select(id => items.ItemEggInfoDic[id]).ToArray();
        // The sort button reverses both keys: lowest grade first, then most stages first.
        Assert.Equal(worst.OrderBy(static egg => egg.EggGrade).ThenByDescending(static egg => egg.HatchingStage).Select(static egg => egg.id), worst.Select(static egg => egg.id));
    }
}
