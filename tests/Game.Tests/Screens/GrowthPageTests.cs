using static Emberwild.Game.Tests.Visit;

namespace Emberwild.Game.Tests;

/// <summary>The pages behind the doors of a dragon's page.</summary>
public sealed class GrowthPageTests : IDisposable
{
    private readonly Visit visit = new();

    public void Dispose() => visit.Dispose();

    private void OpenPage(Character dragon)
    {
        UIDragonManagement.Open([dragon], dragon, static () => { });
        visit.Player.Seconds(0.6f);
    }

    private void EndFeast()
    {
        visit.Player.Await(nameof(UISummonResult));
        visit.Player.Seconds(4);
        visit.Tap("Close");
    }

    [Fact]
    public void Parts_are_trained_while_the_button_is_held_and_open_the_way_to_the_next_age()
    {
        ItemsData.Instance.GetPowerStoneAll();
        UserData.Instance.SetEdit(ECurrency.Gold, 1e6);
        int stone = ItemsData.MakePowerStoneID(First.Attr), stones = ItemsData.Instance.GetItemCount(stone);
        OpenPage(First);
        visit.Tap("Parts", "BuyPart0");
        Assert.Equal((1, stones - 5), (First.GetPartsLevel(0), ItemsData.Instance.GetItemCount(stone)));
        visit.Player.Hold("BuyPart0", 1.05f);
        Assert.InRange(First.GetPartsLevel(0), 8, 13);

        visit.Tap("Choice1");
        for (int part = 0; part < Dragon.PartsCount; part++) visit.Tap($"BuyPart{part}");
        Assert.Equal(500, First.GetTotalPartsLevel());
        visit.Tap("BuyPart0", "Back", "Evolution", "BuyEvolution");
        EndFeast();
        Assert.Equal((EEvolution.Hatchling, 500), (First.Evol, First.GetTotalPartsLevel()));
        visit.Player.Tap("BuyEvolution");
        Assert.Equal(EEvolution.Hatchling, First.Evol);
    }

    [Fact]
    public void A_limit_is_broken_with_spares_and_its_skills_grow()
    {
        UserData.Instance.SetEdit(ECurrency.Gold, 1e9);
        First.Stack = DragonsData.Instance.DragonStackForEliteUp(First);
        OpenPage(First);
        visit.Tap("LimitBreak", "BuyLimit");
        EndFeast();
        Assert.Equal((2, 0, 2), (First.Elite, First.Stack, First.SkBucket.Skills[0].SkLv));
        visit.Player.Tap("BuyLimit");
        Assert.Equal(2, First.Elite);
    }

    [Theory]
    [InlineData("Evolution", "BuyEvolution")]
    [InlineData("LimitBreak", "BuyLimit")]
    [InlineData("", "Mix104004")]
    public void Gold_that_comes_doesnt_make_up_for_missing_parts_or_spares(string page, string name)
    {
        UserData.Instance.SetEdit(ECurrency.Gold, 0);
        if (page.Length == 0) visit.Open<UIDragonMix>(UIDragonMix.Template);
        else
        {
            OpenPage(First);
            visit.Tap(page);
        }
        var button = (PayableButton)visit.Player.Await(name);
        Assert.Equal((true, true), (button.Short, button.Disabled));
        UserData.Instance.SetEdit(ECurrency.Gold, 1e12);
        Assert.Equal((false, true), (button.Short, button.Disabled));
    }

    [Fact]
    public void The_wardrobe_dresses_whoever_opened_it_and_undresses_others()
    {
        foreach (int id in EquipmentsData.Instance.EquipmentInfoDic.Keys.Take(3)) EquipmentsData.Instance.AddEquipment(id);
        var other = DragonsData.Instance.AddDragon(101001, 1);
        Assert.True(Growth.Wear(other, EquipmentsData.Instance.OwnedEquipmentList[0]));
        OpenPage(First);
        visit.Tap("Equipment", "TakeOff", "Wear");
        Assert.Equal((null, EquipmentsData.Instance.OwnedEquipmentList[0]), (other.Equipment, First.Equipment));
    }

    [Fact]
    public void Spares_of_three_dragons_become_another_once_the_player_agrees()
    {
        var recipe = DragonsData.Instance.DragonMixInfoDic[104004];
        foreach (var (id, count) in recipe.Materials) DragonsData.Instance.AddDragon(id, count + 1);
        UserData.Instance.SetEdit(ECurrency.Gold, recipe.Gold);
        visit.Open<UIDragonMix>(UIDragonMix.Template);
        visit.Tap("Mix104004", "Cancel");
        Assert.False(DragonsData.Instance.ExistDragon(104004));
        visit.Tap("Mix104004", "Ok");
        EndFeast();
        Assert.Equal((true, 0), (DragonsData.Instance.ExistDragon(104004), UserData.Instance.Gold));
        Assert.All(recipe.Materials, static one => Assert.Equal(0, DragonsData.Instance.GetDragonStack(one.Id)));
        visit.Player.Tap("Mix104004");
        Assert.Equal(0, visit.Popups);
    }

    [Theory]
    [InlineData("stir_once", "mix")]
    [InlineData("toris_big_day", "evolution")]
    public void The_guide_pays_the_first_time(string step, string what)
    {
        ItemsData.Instance.GetPowerStoneAll();
        UserData.Instance.SetEdit(ECurrency.Gold, 0);
        for (int part = 0; part < Dragon.PartsCount; part++) First.PartsLevelUp(part, 100);
        var recipe = DragonsData.Instance.DragonMixInfoDic[104004];
        foreach (var (id, count) in recipe.Materials) DragonsData.Instance.AddDragon(id, count + 1);
        bool Buy() => what == "mix" ? DragonsData.Instance.Mix(recipe) is not null : Growth.Evolve(First);
        Assert.False(Buy());

        Guest.PutAt(step);
        TutorialManager.Instance.Initialize();
        TutorialManager.Instance.StartTutorial(ETutorialType.Basic);
        Assert.True(Buy());
        Assert.Equal(0, UserData.Instance.Gold);
    }

    [Fact]
    public void Lords_share_their_mana_and_each_wears_his_own()
    {
        var lords = DragonLordsData.Instance.LordDic.Values;
        ItemsData.Instance.AddItem(ItemsData.ITEM_ID_EVOL_STONE_2, 149);
        EquipmentsData.Instance.AddEquipment(EquipmentsData.Instance.EquipmentInfoDic.GetAt(0).Key);
        Features.LordManagement.Open();
        visit.Tap("WidenMana", "Next", "WidenMana", "Equipment", "Wear", "Back");
        Assert.All(lords, static lord => Assert.Equal(1, lord.Mana.PlusMana));
        Assert.Equal(99, ItemsData.Instance.GetItemCount(ItemsData.ITEM_ID_EVOL_STONE_2));
        Assert.Single(lords, static lord => lord.HasEquipment() && lord != DragonLordsData.Instance.CurrentDragonLord);
    }

    [Theory]
    [InlineData(1999, true)]
    [InlineData(2000, false)]
    public void A_lord_has_a_next_limit_until_he_has_reached_the_last(int level, bool isNext)
    {
        UserData.UserStat.UpdateHighestStage(EAttr.Water, 1500);
        foreach (var lord in DragonLordsData.Instance.LordDic.Values) lord.Lv = level;
        Features.LordManagement.Open();
        visit.Player.Seconds(1);
        Assert.Equal(isNext, visit.Player.World.Root.All<Label>().Any(static words => words.Text.Contains(LocalizeText.Translate("UI/LordManagement_NextStage"))));
    }

    [Fact]
    public void The_journey_waits_for_a_lord_and_keeps_the_old_one_when_none_is_chosen()
    {
        bool goesOn = false;
        Steps Ask()
        {
            yield return Wait.For(UISelectLord.Choose());
            goesOn = true;
        }
        UIManager.Instance.Run(Ask());
        visit.Player.Seconds(1);
        visit.Tap("Lord109002", "Select", "Cancel");
        Assert.Equal((109001, false), (StagesData.Instance.DragonLordId, goesOn));
        StagesData.Instance.Modified = false;
        visit.Tap("Select", "Ok");
        Assert.Equal((109002, true), (StagesData.Instance.DragonLordId, goesOn));
        Assert.True(StagesData.Instance.Modified);      // whoever closes the game before she has chosen a land finds her again

        UIManager.Instance.Run(Ask());
        visit.Tap("Back");
        Assert.Equal(109002, StagesData.Instance.DragonLordId);
    }

    /// <summary>Otherwise the journey would lead through the old land, and nobody be asked until the next return.</summary>
    [Fact]
    public void Whoever_returns_while_the_connection_is_lost_still_chooses_a_land()
    {
        GameManager.Instance.NetWorkDisConnect = true;
        var journey = UIManager.Instance.Run(UISelectStage.Choose());
        visit.Player.Seconds(1);
        Assert.True(journey.IsRunning);
        GameManager.Instance.NetWorkDisConnect = false;
        visit.Player.Seconds(1);
        visit.Tap("LandWater");
        Assert.Equal((EAttr.Water, false), (StagesData.Instance.CurrStageAttr, journey.IsRunning));
    }

    [Fact]
    public void Strangers_show_their_pages_and_buy_nothing()
    {
        UserData.Instance.SetEdit(ECurrency.Gold, 1e9);
        var stranger = new Dragon(DragonsData.Instance.DragonInfoDic[105001]) { Stack = 9 };
        OpenPage(stranger);
        visit.Tap("Parts");
        Assert.False(visit.IsOpen(UIDragonManagementParts.Template));
        visit.Tap("LimitBreak", "BuyLimit", "Back", "Evolution", "BuyEvolution");
        Assert.Equal((1, 9, 1e9), (stranger.Elite, stranger.Stack, UserData.Instance.Gold));
    }
}
