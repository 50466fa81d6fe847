/*
 * Exercises what the player spends on dragons, lords and relics, and how it is refused. Purchases
 * names each kind, Buy turns a name into a call and GiveGoods supplies what it needs beside gold,
 * so one theory can check for all of them that a refusal leaves the save as it was. The other
 * tests look at single rules: price sums, level limits, evolution costs, the order of complaints
 * and the wearing of equipment. First is the player's own dragon, while new Dragon(First) is a
 * copy she does not own.
 */
using static Emberwild.Game.Tests.NewPlayer;

namespace Emberwild.Game.Tests;

public class GrowthTests
{
    /// <summary>Everything the player can buy for her characters.</summary>
    public static TheoryData<string> Purchases => ["level", "hundred levels", "lord's level", "limit", "evolution", "part", "mana", "mix", "relic"];

    /// <summary>
    /// A name has to appear both here and in Purchases; an unknown one throws. Buy works on the
    /// shared player state, so GiveGoods has to run before it, or "mix" and "relic" find nothing to
    /// use.
    /// </summary>
    private static bool Buy(string what) => what switch
    {
        "level" => Growth.LevelUp(First, 1),
        "hundred levels" => Growth.LevelUp(First, 100),
        "lord's level" => Growth.LevelUp(Lords.CurrentDragonLord!, 100),
        "limit" => Growth.EliteUp(First),
        "evolution" => Growth.Evolve(First),
        "part" => Growth.TrainPart(First, 0, 10),
        "mana" => Growth.ExpandMana(Lords.CurrentDragonLord!),
        "mix" => Dragons.Mix(Dragons.DragonMixInfoDic.GetAt(0).Value) is not null,
        "relic" => Relics.RelicObjectDic.GetAt(0).Value is var relic && relic.LevelUp(Relics.StackForLevelUp(relic), Relics.GoldForLevelUp(relic)),
        _ => throw new ArgumentException(what),
    };

    /// <summary>What each purchase needs beside gold.</summary>
    private static void GiveGoods()
    {
        Items.GetPowerStoneAll();
        foreach (var (material, _) in Dragons.DragonMixInfoDic.GetAt(0).Value.Materials) Dragons.AddDragon(material, 2);
        First.Stack = 10;
        for (int slot = 1; slot < Dragon.PartsCount; slot++) First.PartsLevelUp(slot, 100);
        // Part 0 stops at 90, which leaves room for the ten levels that "part" buys.
        First.PartsLevelUp(0, 90);
        Relics.AddRelic(Relics.RelicInfoDic.GetAt(0).Key, 5);
    }

    [Theory]
    [MemberData(nameof(Purchases))]
    public void Without_enough_of_everything_nothing_is_bought_and_nothing_is_lost(string what)
    {
        using var player = new NewPlayer();
        GiveGoods();
        // Evolution needs all parts at 100, so the last ten levels are filled in. Otherwise it
        // would fail for the parts and not for the gold.
        if (what == "evolution") First.PartsLevelUp(0, 10);
        // Parts and mana are paid with items, so their stacks are cut to 49; all others are left
        // with 12 gold.
        if (what is "part" or "mana") foreach (var stack in Items.OwnedItemDic.Values) stack.Cnt = Math.Min(stack.Cnt, 49);
        else Me.SetEdit(ECurrency.Gold, 12);
        // Taken after all the preparation, so that only the refused purchase could make a
        // difference.
        var before = Save();

        Assert.False(Buy(what));
        Assert.Equal(before, Save());

        Me.SetEdit(ECurrency.Gold, 1e9);
        Items.GetPowerStoneAll();
        // With gold and stones given back the same call must succeed, which proves that only the
        // price was missing. More than one change is saved, as something is paid and something
        // gained.
        Assert.True(SavedChanges(() => Assert.True(Buy(what))) > 1);
    }

    [Fact]
    public void Levels_are_paid_one_by_one_or_together_up_to_the_next_limit()
    {
        using var player = new NewPlayer();
        Me.SetEdit(ECurrency.Gold, 1e9);
        // Asked at level 1, before any level is bought, since the price depends on the level.
        int together = Dragons.GoldForLevelUp100(First, 100), paid = 0;
        for (int i = 0; i < 100; i++)
        {
            paid += Dragons.GoldForLevelUp(First);
            Assert.True(Growth.LevelUp(First, 1));
        }
        Assert.Equal((101, together, 1e9 - together), (First.Lv, paid, Me.Gold));

        int limit = Dragons.GetLimitLv(First);
        // Asking for more than the limit allows is no error: the dragon stops at the limit, and
        // only the next try is refused.
        Assert.True(Growth.LevelUp(First, 100));
        Assert.Equal(limit, First.Lv);
        Assert.False(Growth.LevelUp(First, 1));
        Assert.Equal("NEED_ELITE_LVUP", player.Toasts[^1]);
    }

    [Fact]
    public void The_lord_waits_for_the_stage_that_lets_him_go_on()
    {
        using var player = new NewPlayer();
        Me.SetEdit(ECurrency.Gold, 1e9);
        var lord = Lords.CurrentDragonLord!;
        Assert.True(Growth.LevelUp(lord, 100));
        // A hundred levels were asked for, but the stage reached so far lets the lord go no
        // further than 70.
        Assert.Equal(70, lord.Lv);
        Assert.False(Growth.LevelUp(lord, 1));
        Assert.Equal("SHORTCUT_NEED_STAGE", player.Toasts[^1]);
        // Reaching stage 10 is enough to lift the bar; nothing else changes between the two tries.
        UserData.UserStat.UpdateHighestStage(EAttr.Water, 10);
        Assert.True(Growth.LevelUp(lord, 1));
    }

    [Theory]
    [InlineData(ERank.C, EEvolution.Hatch, 72000)]
    [InlineData(ERank.B, EEvolution.Hatch, 259199)]
    [InlineData(ERank.B, EEvolution.Hatchling, 699839)]
    [InlineData(ERank.U, EEvolution.Hatch, 3779135)]
    [InlineData(ERank.SS, EEvolution.Hatchling, 8162932)]
    [InlineData(ERank.SSS, EEvolution.Hatchling, 17142158)]
    public void Growing_up_costs_more_for_rarer_dragons(ERank rank, EEvolution age, int gold)
    {
        using var player = new NewPlayer();
        (First.Rank, First.Evol) = (rank, age);
        // The cost is compared to the last coin, so the way it is cut to an int matters: 259199
        // for rank B is one below 72000 × 3.6 = 259200.
        Assert.Equal(gold, Dragons.GoldForEvolution(First));
    }

    [Theory]
    [InlineData(EEvolution.Hatch, 100, 10, 0)]
    [InlineData(EEvolution.Hatchling, 0, 300, 100)]
    [InlineData(EEvolution.Adult, 999999999, 0, 0)]
    public void Each_age_has_stones_of_its_own(EEvolution age, int shards, int stones, int cores)
    {
        using var player = new NewPlayer();
        // Only the age differs between the rows, so the change from one kind of stone to another
        // comes from it and not from rank or level.
        First.Evol = age;
        Assert.Equal((shards, stones, cores),
            (Dragons.EvolStone_1ForEvolution(First), Dragons.EvolStone_2ForEvolution(First), Dragons.EvolStone_3ForEvolution(First)));
    }

    [Fact]
    public void The_player_hears_the_first_thing_that_is_missing()
    {
        using var player = new NewPlayer();
        var recipe = Dragons.DragonMixInfoDic.GetAt(0).Value;
        // Each check stops at the first thing missing and shows one toast, so five calls give
        // five. In between, the test supplies just what the last toast asked for, to get to the
        // next complaint.
        Assert.False(Dragons.AvailableMix(recipe, showToast: true));
        Dragons.AddDragon(recipe.Materials[0].Id, 2);
        Assert.False(Dragons.AvailableMix(recipe, showToast: true));
        Assert.False(First.CanEvolve(showToast: true));
        for (int slot = 0; slot < Dragon.PartsCount; slot++) First.PartsLevelUp(slot, 100);
        Assert.False(First.CanEvolve(showToast: true));
        Assert.False(First.CanEliteUp(showToast: true));
        Assert.Equal(["MIX_LACK_MARTERIAL", "NOT_ENOUGH_GOLD", "NOT_ENOUGH_PARTS_UP", "진화석 부족", "NOT_ENOUGH_DRAGON_STACK"], player.Toasts);
    }

    [Fact]
    public void A_piece_is_worn_by_one_at_a_time_and_makes_room_for_another()
    {
        using var player = new NewPlayer();
        foreach (int id in Equipments.EquipmentInfoDic.Keys.Take(2)) Equipments.AddEquipment(id);
        var (hat, scarf, lord) = (Equipments.OwnedEquipmentList[0], Equipments.OwnedEquipmentList[1], Lords.CurrentDragonLord!);
        var bare = First.Stat;
        Assert.True(SavedChanges(() => Assert.True(Growth.Wear(First, hat))) > 0);
        // The hat has to come off the dragon before the lord can wear it; it is not taken from her
        // by force.
        Assert.False(Growth.Wear(lord, hat));
        Assert.False(Growth.Wear(new Dragon(First), scarf));
        // Putting on the scarf frees the hat by itself, which is why the lord can have it below.
        Assert.True(Growth.Wear(First, scarf));
        Assert.Equal((scarf, false, First.Uid), (First.Equipment, hat.IsEquipped, scarf.DUid));

        Assert.True(Growth.Wear(lord, hat));
        Assert.True(Growth.TakeOff(scarf));
        // Nobody wears the scarf any more, so taking it off again is refused.
        Assert.False(Growth.TakeOff(scarf));
        Assert.Equal((null, bare, hat), (First.Equipment, First.Stat, lord.Equipment));
    }

    [Fact]
    public void A_lord_rises_as_high_as_his_page_says()
    {
        using var player = new NewPlayer();
        // Moves the stage out of the way, so that only the highest level of all can stop the lord.
        UserData.UserStat.UpdateHighestStage(EAttr.Water, 9999);
        Me.SetEdit(ECurrency.Gold, 1e12);
        var lord = Lords.CurrentDragonLord!;
        // A hundred more would make 2050, so the purchase has to be cut short at the limit.
        lord.Lv = 1950;
        Assert.True(Growth.LevelUp(lord, 100));
        Assert.Equal(MiscellaneousData.Instance.CharacterLevelLimitInfo.lv, lord.Lv);
        Assert.False(Growth.LevelUp(lord, 1));
    }

    [Fact]
    public void A_dragon_that_is_only_shown_cant_be_raised()
    {
        using var player = new NewPlayer();
        Me.SetEdit(ECurrency.Gold, 1e9);
        // The copy is not among the owned dragons and is refused before any gold is taken.
        Assert.False(Growth.LevelUp(new Dragon(First), 1));
        Assert.Equal((1e9, "NOT_HAVE_DRAGON"), (Me.Gold, player.Toasts[^1]));
    }
}
