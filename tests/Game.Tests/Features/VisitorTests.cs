/*
 * Follows the monthly visitor through its tickets, season change, helper and shop. The season
 * instance is fetched before anything else is done with it, and time moves only when a test sets
 * player.Now. Tickets, purchases and helper belong to the stored season data, while the silver
 * lies among the player's items, so a new month has to clear both places.
 */
using static Emberwild.Game.Tests.NewPlayer;

namespace Emberwild.Game.Tests;

public sealed class VisitorTests : IDisposable
{
    private readonly NewPlayer player = new();

    private static AdventDungeonData Visitors => AdventDungeonData.Instance;
    /// <summary>
    /// Looked up at each use and not held, so after the clock has moved the tests compare with the
    /// visitor open then.
    /// </summary>
    private static AdventDungeonInfo Here => Visitors.GetOpenAdventDungeonInfo()!;

    public void Dispose() => player.Dispose();

    [Fact]
    public void Tickets_come_back_one_by_one_until_all_are_there()
    {
        Visitors.GetCurrentSeasonInstance(Here);
        // Each entry costs 15 tickets: 40 become 25 and then 10, too few for a third.
        Assert.True(Visitors.Enter(Here) && Visitors.Enter(Here));
        Assert.False(Visitors.Enter(Here));
        var due = player.Now.AddMinutes(15);
        Assert.Equal((10, due.Ticks, "00:15:00"), (Visitors.CURRENT_TICKET_COUNT, Visitors.NEXT_CHARGE_TIME, Visitors.RemainTimeStr()));

        player.Now = due;
        // At the very moment it is due a ticket is not yet given; time has to go past it.
        Assert.False(Visitors.CheckChargeTicket());
        // Three are due; looked at as the screen does.
        player.Now = due.AddMinutes(37);
        // At 37 minutes past, the tickets due at 0, 15 and 30 are given, one for each true. The
        // next is due at 45.
        Assert.Equal([true, true, true, false, false], new[] { Visitors.CheckChargeTicket(), Visitors.CheckChargeTicketOnce(), Visitors.CheckChargeTicket(), Visitors.CheckChargeTicketOnce(), Visitors.CheckChargeTicket() });
        Assert.Equal((13, due.AddMinutes(45).Ticks), (Visitors.CURRENT_TICKET_COUNT, Visitors.NEXT_CHARGE_TIME));

        // The 27 missing tickets take less than seven hours, so nine days fill the count. It ends
        // at 40 with no charge time left, and the 15 added do not push it higher.
        player.Now = due.AddDays(9);
        Assert.True(Visitors.CheckChargeTicketOnce());
        Visitors.AddTicketCount(15);
        Assert.Equal((40, 0, ""), (Visitors.CURRENT_TICKET_COUNT, (int)Visitors.NEXT_CHARGE_TIME, Visitors.RemainTimeStr()));
    }

    [Fact]
    public void A_new_month_brings_a_new_visitor_who_takes_no_old_silver()
    {
        Visitors.GetCurrentSeasonInstance(Here).SELECT_HELPER_NAME = AdventDungeon.Nest;
        Visitors.Enter(Here);
        Visitors.AddBuyCount(3, 2);
        Items.AddItem(AdventDungeonData.Silver, 70);
        string stored = Visitors.JsonStr;

        // Within the same month loading must change nothing, which sets the reset below apart from
        // a mere loss of data.
        Visitors.LoadPermanentDataFromServer(stored);
        Assert.Equal((stored, 25, 70), (Visitors.JsonStr, Visitors.CURRENT_TICKET_COUNT, Items.GetItemCount(AdventDungeonData.Silver)));
        // The same stored text is now a month old: helper, purchases and silver go, and the
        // tickets are full again.
        player.Now = player.Now.AddMonths(1);
        Visitors.LoadPermanentDataFromServer(stored);
        var season = Visitors.CurrentSeasonInstanceData;
        Assert.Equal((Here.SeasonIndex, "", 40, 0, 0), (season.SEASON_INDEX, season.SELECT_HELPER_NAME, Visitors.CURRENT_TICKET_COUNT, Visitors.DIC_SHOP_BUY_COUNT.Count, Items.GetItemCount(AdventDungeonData.Silver)));
    }

    [Fact]
    public void The_helper_has_grown_with_the_dragons_when_they_set_off()
    {
        var season = Visitors.GetCurrentSeasonInstance(Here);
        (season.SELECT_HELPER_NAME, season.SELECT_HELPER_POWER) = (AdventDungeon.Nest, 1);
        Assert.True(Visitors.Enter(Here));
        // Entering replaces the stored power of 1 by 0.7 of the deck's, cut to a whole number:
        // 1001 would give 700.
        Assert.Equal(Math.Truncate(DeckData.Instance.CurrDeck.Dragons.Sum(static dragon => (double)dragon.Power) * 0.7), season.SELECT_HELPER_POWER);
        Assert.True(season.SELECT_HELPER_POWER > 1);
    }

    /// <summary>Then it comes every ten or eleven seconds: 5 of them it rests.</summary>
    [Fact]
    public void Help_is_gathered_in_about_six_seconds_by_whoever_is_as_strong_as_the_visitor_asks()
    {
        var rows = Enumerable.Range(1, 72).SelectMany(static season => Visitors.GetSeasonAdventDungeonInfo(season).Values).ToList();
        Assert.Equal(72 * 5, rows.Count);
        foreach (var row in rows)
        {
            var fight = new AdventSideStage(StagesData.Instance.GetAdventDungeonStageInfo(row.StageId)!, row);
            // A helper has 0.7 of the deck's power, as in the test above, so the quotient is the
            // time in seconds for a deck that just meets NeededPower.
            Assert.InRange(row.EventTriggerValue / (fight.NeededPower * 0.7), 4, 6);
        }
    }

    [Fact]
    public void The_shop_takes_silver_for_each_thing_and_has_only_so_many()
    {
        var shop = new VisitorShop();
        var (place, product) = shop.Goods.First(static one => one.Product is { TermLimit: > 1 });
        // One silver short of the whole stock: at price P and limit 3, two purchases leave P - 1
        // and the third fails for want of silver.
        Items.AddItem(AdventDungeonData.Silver, product.PriceValue * product.TermLimit - 1);
        for (int i = 1; i < product.TermLimit; i++) Assert.True(shop.Buy(place, product));
        Assert.False(shop.Buy(place, product));
        // Brings the silver to 3P. One purchase uses up the limit, and the next is refused
        // although 2P are left.
        Items.AddItem(AdventDungeonData.Silver, 2 * product.PriceValue + 1);
        Assert.True(shop.Buy(place, product));
        Assert.False(shop.Buy(place, product));
        Assert.Equal((2 * product.PriceValue, product.TermLimit, product.TermLimit), (Items.GetItemCount(AdventDungeonData.Silver), shop.Bought(place), player.Gains.Sum(static gain => gain.Count)));
    }
}
