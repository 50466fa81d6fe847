/*
 * Checks the summon baskets from both sides: what a summon takes and counts, and whether the
 * chances shown to the player agree with what is drawn. Each test makes a NewPlayer first, because
 * it sets the state that Me and Items then read and change, and disposes it at the end.
 * SavedChanges wraps the action under test, so a refused purchase can be held to zero saved
 * changes.
 */
using static Emberwild.Game.Tests.NewPlayer;

namespace Emberwild.Game.Tests;

public class SummonTests
{
    /// <summary>
    /// Attributes take only constants, so the theories name a basket by key and look it up here.
    /// </summary>
    private static readonly Dictionary<string, Summon> Kinds = new() { ["common"] = Summon.Common, ["rare"] = Summon.Rare, ["points"] = Summon.Points };

    [Theory]
    [InlineData("common", ECurrency.Diamond, 50, 1, QuestBehaviour.gacha_summon_1)]
    [InlineData("rare", ECurrency.Diamond, 250, 5, QuestBehaviour.gacha_summon_5)]
    [InlineData("points", ECurrency.SummonPoint, 30, 0, QuestBehaviour.gacha_summon_ticket)]
    public void A_summon_takes_its_price_and_counts_or_changes_nothing(string kind, ECurrency currency, int price, int mileage, QuestBehaviour counter)
    {
        using var player = new NewPlayer();
        // One below the price must be refused: null, one toast and nothing saved.
        Me.SetEdit(currency, price - 1);
        Assert.Equal(0, SavedChanges(() => Assert.Null(Kinds[kind].Buy())));
        Assert.Single(player.Toasts);

        Me.SetEdit(currency, price);
        // Taken after the refusal and before the purchase, so the last line expects exactly one
        // more.
        int before = player.Count(counter);
        SavedChanges(() => Assert.NotEmpty(Kinds[kind].Buy()!));
        Assert.Equal((0, mileage, before + 1), (Me.Currency(currency), Me.SummonMileage, player.Count(counter)));
    }

    [Fact]
    public void A_free_summon_takes_a_ticket_and_no_money()
    {
        using var player = new NewPlayer();
        // Five tickets give five summons and one stamp each; the sixth call must return null and
        // only show a toast.
        for (int left = 5; left > 0; left--) SavedChanges(static () => Assert.NotEmpty(Summon.Common.TakeFree(Me.TicketFreeSummonDragon)!));
        Assert.Null(Summon.Common.TakeFree(Me.TicketFreeSummonDragon));
        Assert.Equal((5, 5, 5), (Me.SummonMileage, player.Count(QuestBehaviour.gacha_summon_free), player.Count(QuestBehaviour.dragon_summon)));
        Assert.Equal(["NOT_ENOUGH_TICKET"], player.Toasts);
    }

    [Fact]
    public void Stamps_buy_an_egg_from_250_on()
    {
        using var player = new NewPlayer();
        Me.AddSummonMileage(249);
        Assert.Null(Summon.TradeMileage());
        // Brings the stamps to exactly 250, so the trade succeeds and leaves 0.
        Me.AddSummonMileage(1);
        Assert.Equal(2, SavedChanges(static () => Assert.Equal(1, Items.GetItemCount(Summon.TradeMileage()!.Value.Id))));
        Assert.Equal((0, 0), (Me.SummonMileage, player.Toasts.Count));
    }

    [Fact]
    public void What_a_basket_says_about_its_chances_makes_up_the_whole()
    {
        using var player = new NewPlayer();
        foreach (var kind in Kinds.Values) Assert.Equal(1, Enum.GetValues<ERank>().Sum(kind.Chance) + kind.ChanceOfPresent, 6);
    }

    /// <summary>Counts who hatched among many, and compares it with what the panel promises for the eggs of the basket.</summary>
    [Theory]
    [InlineData("common")]
    [InlineData("rare")]
    [InlineData("points")]
    public void Eggs_hatch_on_arrival_as_often_as_the_panel_says(string kind)
    {
        using var player = new NewPlayer();
        var rewards = Kinds[kind].Product!.Rewards;
        // Averages the share of eggs by reward count, so a reward that comes ten times weighs ten
        // times as much.
        double promised = rewards.Sum(static reward => reward.Count * Promised((ItemBundleInfo)Items.ItemInfoDic[reward.Id])) / rewards.Sum(static reward => reward.Count);
        // Dividing by the rewards per draw keeps the sample near 40,000 whatever the size of the
        // basket.
        var drawn = Enumerable.Range(0, 40_000 / rewards.Sum(static reward => reward.Count)).SelectMany(_ => Items.DrawDirect(rewards, arrange: false, directHatch: true)).ToList();
        double hatched = drawn.Count(static one => Items.ItemInfoDic[one.Id] is DragonInfo) / (double)drawn.Count;
        Assert.InRange(hatched, promised * 0.93, promised * 1.07);
    }

    /// <summary>
    /// The switch binds tighter than the product, so each weight multiplies the share found for its
    /// entry. Weights 1 and 3 with shares 0.1 and 0 give 0.1 / 4 = 0.025. A bundle within a bundle
    /// is resolved by recursion.
    /// </summary>
    private static double Promised(ItemBundleInfo bundle) => bundle.Entries.Zip(bundle.Weights, static (entry, weight) => weight * Items.ItemInfoDic[entry.ItemId] switch
    {
        ItemBundleInfo inner => Promised(inner),
        EggItemInfo egg => Shown(egg.EggGrade),
        _ => 0,
    }).Sum() / bundle.TotalWeight;

    /// <summary>"10%" as a share.</summary>
    private static double Shown(ERank grade) => double.Parse(SummonRateInfo.Chance(grade, 0).Split('>', '%')[1], Numbers.Culture) / 100;

    [Theory]
    [InlineData(ERank.C, 0, "<color=#00FFF6>10%</color>")]
    [InlineData(ERank.A, 3, "<color=#00FFF6>5%</color><color=red> +3%</color>")]
    public void A_festival_adds_to_the_chances_in_red(ERank grade, float plus, string text)
    {
        using var player = new NewPlayer();
        Assert.Equal(text, SummonRateInfo.Chance(grade, plus));
    }
}
