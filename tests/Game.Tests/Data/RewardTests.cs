/*
 * Checks that rewards, boxes, bundles and eggs turn into things the player really owns. Owned
 * gives one number for any kind of item, so a test can compare before and after; a dragon or relic
 * counts as one plus its stack. UnpackageRewards opens and hands over, AcquireReward hands over
 * directly, and IncubateEgg tells what hatches. Except for the odds, which use a BattleArena, each
 * test works in the world of its NewPlayer.
 */
using static Emberwild.Game.Tests.NewPlayer;

namespace Emberwild.Game.Tests;

public class RewardTests
{
    /// <summary>How many of a thing the player owns, whatever it is.</summary>
    private static double Owned(int id) => Items.FindItemInfo(id)!.itemType switch
    {
        EItemType.Currency => Me.Currency(ItemsData.CurrencyDic.GetValueOrDefault(id, ECurrency.TimeStone)),
        EItemType.Dragon => Dragons.ExistDragon(id) ? 1 + Dragons.GetDragonStack(id) : 0,
        EItemType.Relic => Relics.ExistRelic(id) ? 1 + Relics.GetRelicStack(id) : 0,
        EItemType.Equipment => Equipments.OwnedEquipmentList.Count(piece => piece.Id == id),
        _ => Items.GetItemCount(id),
    };

    [Fact]
    public void Every_box_bundle_and_egg_gives_something_that_arrives()
    {
        using var player = new NewPlayer();
        foreach (var row in Items.ItemInfoDic.Values.Where(static row => row.itemType is EItemType.RankBox or EItemType.Bundle))
            for (int i = 0; i < 20; i++)
            {
                // Taken anew each round, since what earlier rounds gave stays with the player.
                var before = Items.ItemInfoDic.Keys.ToDictionary(static id => id, Owned);
                // Arranging joins equal ids, so each amount below is the whole gain of its id.
                // Left apart, two entries of 3 would each pass even if only 3 arrived.
                var goods = Items.UnpackageRewards([new ItemAmount(row.id, i + 1)], arrange: true, EItemLogReason.UNKNOWN);
                // Round i opens i + 1 boxes, and each must give at least one thing on average.
                Assert.True(goods.Sum(static amount => amount.Count) > i, $"{row.id} gives {string.Join(", ", goods)}");
                Assert.All(goods, amount => Assert.True(Owned(amount.Id) >= before[amount.Id] + amount.Count, $"Not all {amount} of {row.id} arrived"));
            }
        foreach (var egg in Items.ItemEggInfoDic.Values.Where(static egg => egg.EggType != EEggType.Egg_cb))
            for (int i = 0; i < 20; i++)
            {
                var dragon = Dragons.FindDragonInfoById(Items.IncubateEgg(egg).Id);
                Assert.True(dragon is not null, $"Egg {egg.id} was empty");
                // Eggs of type Egg_s are free of the limits on attribute, role and rank; for the
                // others None means that any will do.
                Assert.True(egg.EggType == EEggType.Egg_s || egg.Attr == EAttr.None || egg.Attr == dragon.attr);
                Assert.True(egg.EggType == EEggType.Egg_s || egg.Role == ERole.None || egg.Role == dragon.role);
                Assert.True(egg.EggType == EEggType.Egg_s || dragon.rank >= egg.RankMin && dragon.rank <= egg.RankMax);
            }
        // An unknown reward would have been told in a popup.
        Assert.Empty(player.Popups);
    }

    [Theory]
    [InlineData(761011, "Dragon ranks: C 94%, B 5%, A 1%")]
    [InlineData(763002, "Dragon ranks: S 100%")]
    [InlineData(764001, "The one dragon who has already picked you")]
    public void An_egg_tells_its_odds(int egg, string told)
    {
        using var arena = new BattleArena();
        // The odds are put into words in the current language, so it must be set before they are
        // read.
        LocalizeText.SetLanguage(Localization.English);
        Assert.Equal(told, Items.ItemEggInfoDic[egg].Odds);
    }

    [Fact]
    public void Equal_rewards_come_together_in_the_order_of_their_ids()
    {
        using var player = new NewPlayer();
        var goods = Items.UnpackageRewards(
            [new("706002;2"), new("700001;100"), new("0;5"), new("705001;3"), new("700003;0;20"), new("700001;50"), new("700003;10;20")],
            arrange: true, EItemLogReason.UNKNOWN);
        // The entry with id 0 vanishes, and both pairs of equal ids become one each.
        Assert.Equal([700001, 700003, 705001, 706002], goods.Select(static amount => amount.Id));
        Assert.Equal(150, goods[0].Count);
        // Both entries for 700003 together must stay between 10 and 20.
        Assert.InRange(goods[1].Count, 10, 20);
        // The gold is the 500 of a new player plus 100 and 50.
        Assert.Equal((650, goods[1].Count, 3, 2), (Me.Gold, Me.Diamond, Items.GetItemCount(705001), Items.GetItemCount(706002)));
    }

    [Fact]
    public void A_wrong_reward_is_told_and_the_others_arrive()
    {
        using var player = new NewPlayer();
        Items.AcquireReward([new(700003, 5), new(999999, 1), new(700005, 7)], EItemLogReason.UNKNOWN);
        Assert.Equal((5, 7), (Me.Diamond, Me.YellowStone));
        // AcquireReward skips the unknown id with a single popup and goes on to the one after it.
        Assert.Single(player.Popups);
        Assert.Throws<KeyNotFoundException>(() => Items.UnpackageRewards([new(700003, 5), new(999999, 1)], arrange: false, EItemLogReason.UNKNOWN));
        // UnpackageRewards throws instead, and gives nothing: the 5 diamonds listed before the
        // unknown id did not arrive.
        Assert.Equal(5, Me.Diamond);
    }

    [Fact]
    public void Summoned_eggs_sometimes_hatch_at_once()
    {
        using var player = new NewPlayer();
        var summon = Items.TypeShopProductList(EProductType.Summon)[0];
        // Kept as a list because it is counted twice, and running the query again would summon
        // again.
        var goods = Enumerable.Range(0, 500)
            .SelectMany(_ => Items.UnpackageRewardsDirect(summon.Rewards, EItemLogReason.I_SUMMON_DRAGON, arrange: false, directHatch: true)).ToList();
        int dragons = goods.Count(static amount => Dragons.DragonInfoDic.ContainsKey(amount.Id)), eggs = goods.Count(static amount => Items.ItemEggInfoDic.ContainsKey(amount.Id));
        Assert.InRange(dragons / (double)(dragons + eggs), 0.02, 0.15);
        // Without directHatch the same rewards bring no dragon.
        Assert.DoesNotContain(Items.UnpackageRewards(summon.Rewards, arrange: false, EItemLogReason.UNKNOWN), static amount => Dragons.DragonInfoDic.ContainsKey(amount.Id));
    }

    [Fact]
    public void Stacks_are_used_up_and_eggs_are_found_among_the_items()
    {
        using var player = new NewPlayer();
        int egg = Items.ItemEggInfoDic.GetAt(0).Key;
        Items.AddItem(705001, 5);
        Items.AddItem(705001, 3);
        Items.AddEggItem(egg, 2);
        // A stack of 5 + 3 can't pay 9, and the refusal takes nothing, so the 8 can still be used
        // below.
        Assert.False(Items.UseItem(705001, 9));
        Assert.True(Items.UseItem(705001, 8) && Items.UseItem(egg, 1));
        // GetItemCount also finds eggs, while HasItem is false for the egg that is left; an
        // emptied stack counts as not had.
        Assert.Equal((0, 1, false, false), (Items.GetItemCount(705001), Items.GetItemCount(egg), Items.HasItem(705001), Items.HasItem(egg)));
        Assert.Equal([egg], Items.GetShowInventoryEggList(EAttr.None).Select(static stack => stack.Id));
    }
}
