/*
 * Tries the relic page, its summoning tab and the reward boxes for relic ranks in a running game.
 * Open brings up the screen on a given tab and waits for it to settle; after that the tests tap by
 * name and compare the shared relic and user data. Those data must mostly be prepared before Open,
 * since the page chooses its first relic from them. One test draws in bulk and holds the result
 * against the printed chances.
 */
using System.Numerics;

namespace Emberwild.Game.Tests;

public sealed class RelicScreenTests : IDisposable
{
    private const int Candle = 325002;

    private readonly Visit visit = new();

    public void Dispose() => visit.Dispose();

    private static RelicsData Relics => RelicsData.Instance;
    private static UserData Me => UserData.Instance;
    private string TextOf(string name) => ((Label)visit.Player.Await(name)).Text;
    /// <summary>
    /// Single fails unless exactly one relic list exists in the world.
    /// </summary>
    private ScrollArea List => visit.Player.World.Root.All<InfinityScrollView<Relic>>().Single().Area!;

    private void Open(int tab = 0)
    {
        var screen = UIManager.Open(UIRelic.Template)!;
        screen.Get<IOpensOnTab>()!.ForceSelect(tab);
        visit.Player.Seconds(1);
    }

    [Fact]
    public void A_press_raises_a_relic_by_one_level_while_there_are_copies_and_gold()
    {
        // Two copies make a relic at level 1 with one to spare, and the first rise uses that one:
        // level 2, stack 0.
        var candle = Relics.AddRelic(Candle, 2)!;
        Me.SetEdit(ECurrency.Gold, 5e9);
        Open();
        int price = Relics.GoldForLevelUp(candle);
        visit.Tap("LevelUp");
        Assert.Equal((2, 0, 5e9 - price), (candle.Lv, candle.Stack, Me.Gold));
        // Gold is plentiful here, so only the missing copy can stop the rise.
        visit.Tap("LevelUp");
        Assert.Equal((2, 5e9 - price), (candle.Lv, Me.Gold));

        // Now the other way round: copies are plentiful and the gold is missing.
        candle.Stack = 99;
        Me.SetEdit(ECurrency.Gold, 0);
        visit.Tap("LevelUp");
        Assert.Equal((2, 99), (candle.Lv, candle.Stack));
    }

    [Fact]
    public void The_page_opens_on_the_best_relic_that_can_rise()
    {
        Relics.AddAllRelic(1);
        Me.SetEdit(ECurrency.Gold, 5e9);
        // One more copy makes the candle the only relic with a spare, so the page has to open on
        // it for a blind tap on LevelUp to raise it.
        var candle = Relics.AddRelic(Candle, 1)!;
        Open();
        visit.Tap("LevelUp");
        Assert.Equal(2, candle.Lv);
    }

    [Fact]
    public void The_list_stays_where_it_is_when_a_relic_rises()
    {
        Relics.AddAllRelic(50);
        Me.SetEdit(ECurrency.Gold, 5e9);
        Open();
        visit.Player.Wheel(new Vector2(900, 400), -4);
        visit.Player.Seconds(1);
        float place = List.Offset;
        // This selects whichever relic lies under the pointer after scrolling; its id doesn't
        // matter, as the last check only counts relics at level 2.
        visit.Player.Tap(new Vector2(900, 400));
        visit.Tap("LevelUp");
        // If the wheel had not moved the list, an unchanged offset would prove nothing.
        Assert.True(place > 100);
        Assert.Equal(place, List.Offset);
        Assert.Single(Relics.RelicObjectDic.Values, static relic => relic.Lv == 2);
    }

    [Fact]
    public void Picks_raise_the_price_and_are_forgotten_with_the_page()
    {
        Relics.AddRelic(Candle, 1);
        Open(tab: 1);
        visit.Tap("Add");
        // One pick lifts the price of a single summon from 10 to 90.
        Assert.Equal((90, Candle), (RelicSummon.PriceOf(1), Relics.listSelectRelic.Single()));
        // Add works as a switch: the second tap takes the pick back and the third sets it again.
        visit.Tap("Add");
        Assert.Equal(10, RelicSummon.PriceOf(1));
        visit.Tap("Add");
        Guest.PutAt("blow_the_dust_off");
        // This guest takes 10 off, so the same pick costs 80 instead of 90.
        Assert.Equal(80, RelicSummon.PriceOf(1));
        // Barnaby hasn't asked for these yet, and none would count.
        Guest.PutAt("old_crumbs");
        Assert.Equal(90, RelicSummon.PriceOf(1));
        visit.Tap("Tab0");
        Assert.Empty(Relics.listSelectRelic);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void A_relic_is_no_longer_new_once_it_was_looked_at(int tab)
    {
        foreach (int id in (int[])[Candle, 321001, 321002]) Relics.Give(id, 1);
        Open(tab);
        visit.Player.World.Root.All<InfinityScrollView<Relic>>().Single(static list => list.Live).ClickItemAt(1);
        // One click follows the opening, yet two of the three ids are gone: the relic the page
        // opens on counts as looked at too.
        Assert.Equal(["321001"], Relics.NewIdList);
    }

    [Fact]
    public void An_eleventh_relic_cannot_be_wished_for()
    {
        // The ids are keys of a dictionary and so all differ; the surplus pick must be dropped
        // quietly, as an exception would fail the test too.
        foreach (int id in Relics.RelicInfoDic.Keys.Take(11)) RelicSummon.Pick(id);
        Assert.Equal(RelicSummon.MostPicks, Relics.listSelectRelic.Count);
    }

    [Fact]
    public void Tokens_bring_relics_at_once_and_again_from_the_result()
    {
        Me.SetEdit(ECurrency.StrongToken, 115);
        Open(tab: 1);
        Assert.True(visit.Player.Await("EmptyNote").Active);
        visit.Tap("Ten");
        // Ten summons cost 100 of the 115 tokens. A relic's first copy isn't in its stack, hence 1
        // + Stack for each, which gives ten copies in all.
        Assert.Equal((15, 10), (Me.Currency(ECurrency.StrongToken), Relics.RelicObjectDic.Values.Sum(static relic => 1 + relic.Stack)));
        visit.Player.Seconds(6);
        visit.Tap("One");
        Assert.Equal(5, Me.Currency(ECurrency.StrongToken));
        visit.Player.Seconds(4);
        Assert.NotEmpty(TextOf("RelicName"));
        visit.Tap("One");
        // The summon before left 5 tokens, too few for the price of 10: nothing is paid, the
        // copies stay at 10 + 1, and the result screen closes.
        Assert.Equal((5, 11, false), (Me.Currency(ECurrency.StrongToken), Relics.RelicObjectDic.Values.Sum(static relic => 1 + relic.Stack), visit.IsOpen(UIRelicSummonResult.Template)));
    }

    [Fact]
    public void Ranks_come_as_often_as_the_help_says()
    {
        const int draws = 40_000;
        UIManager.Open(UIRelicRateHelp.Template);
        visit.Player.Seconds(0.5f);
        var ranks = Enumerable.Range(0, draws).Select(static _ => Relics.RelicInfoDic[Relics.PickGachaRelicId()].rank).CountBy(static rank => rank).ToDictionary();
        foreach (var (rank, count) in ranks)
        {
            double expected = draws * double.Parse(TextOf($"Chance{rank}").TrimEnd('%'), Numbers.Culture) / 100;
            // The spread of a count is about the root of its expected value, and five times that
            // is allowed. A chance of 1% gives 400 of 40,000 draws, so 300 to 500 pass, and a fair
            // draw almost never fails.
            Assert.InRange(count, expected - 5 * Math.Sqrt(expected), expected + 5 * Math.Sqrt(expected));
        }
    }

    [Theory]
    [InlineData(753101, "FrameAtdgRewardC", true)]
    [InlineData(754001, "FrameAtdgRewardAC", false)]
    [InlineData(700003, "CardBackC", false)]
    public void A_chest_of_ranks_wears_its_range(int id, string frame, bool hasAttribute)
    {
        var item = new UIRankBoxItem();
        // The item needs no screen of its own, only a canvas in the running world, and it hangs
        // there before it gets its contents.
        visit.Player.World.Root.Children.Add(new Canvas("Test", DrawOrder.Overlay) { Children = { item } });
        item.SetItemInfo(id, 3);
        Assert.Equal((frame, hasAttribute), (item.Sprite, item.All<Picture>().Any(static mark => mark.Sprite.StartsWith("IconSmallAttr"))));
    }
}
