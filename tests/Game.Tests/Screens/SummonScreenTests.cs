/*
 * Plays through the summon page and the page that reveals the result card by card. Tests of paying
 * start at UISummon, while tests of the reveal hand finished items straight to UIGachaShopResult.
 * The outcome is read from the cards in the tree, from which pages are open and from the balances
 * in UserData. The last two tests look at the table of chances, one of them while the clock moves
 * on.
 */
namespace Emberwild.Game.Tests;

public sealed class SummonScreenTests : IDisposable
{
    private readonly Visit visit = new();

    public void Dispose() => visit.Dispose();

    /// <summary>
    /// Searched anew at each read, so a wait can poll it; it is empty until cards have been dealt.
    /// </summary>
    private UIGachaShopResultInfo[] Cards => [.. visit.Player.World.Root.All<UIGachaShopResultInfo>()];
    private bool IsRevealing => visit.IsOpen(UIGachaShopResult.Template);

    /// <summary>
    /// Gives one of each id. The 3.5 seconds cover the dealing, so the cards can be turned on
    /// return.
    /// </summary>
    private void Show(params int[] ids)
    {
        UIManager.Open<UIGachaShopResult>(UIGachaShopResult.Template)!.SetResult([.. ids.Select(static id => new ItemAmount(id, 1))]);
        visit.Player.Seconds(3.5f);
    }

    [Fact]
    public void A_free_rare_summon_deals_five_cards_that_open_all_together()
    {
        visit.Open<UISummon>(UISummon.Template);
        visit.Tap("FreeRare");
        visit.Player.Until(() => Cards.Length == 5, "five cards");
        Assert.Equal((0, 5), (UserData.Instance.TicketFreeSummonMultiDragon.Count, UserData.Instance.SummonMileage));
        visit.Tap("OpenAll");
        visit.Player.Until(() => Cards.All(static card => card.ShowResult), "all cards open");
        visit.Tap("Close");
        Assert.False(IsRevealing);
        Assert.True(visit.Player.Await("BuyRare").Active);
    }

    [Fact]
    public void A_hasty_second_press_buys_nothing_more()
    {
        UserData.Instance.SetEdit(ECurrency.SummonPoint, 300);
        visit.Open<UISummon>(UISummon.Template);
        // The spot is read once before the first tap, so the later taps land there whatever has
        // come to lie over the button.
        var button = ((Widget)visit.Player.Await("BuyPoints")).CentreOnScreen;
        for (int i = 0; i < 6; i++) visit.Player.Tap(button);
        visit.Player.Seconds(4);
        // One purchase costs 30. Six would have left 120 of the 300 points, so 270 and a single
        // card prove that the other five taps bought nothing.
        Assert.Equal((270, 1), (UserData.Instance.SummonPoint, Cards.Length));
    }

    [Fact]
    public void Nobody_leaves_before_the_last_card_is_turned()
    {
        Show(761011, 101001);
        // Card1 still lies face down here. Neither Close nor the Escape after it may end the page,
        // and neither may turn that card.
        visit.Tap("Card0", "Close");
        visit.Player.Press(Key.Escape);
        visit.Player.Seconds(0.5f);
        Assert.True(IsRevealing);
        Assert.Equal(["Card0"], Cards.Where(static card => card.ShowResult).Select(static card => card.Name));
        visit.Tap("Card1");
        visit.Player.Seconds(2);
        visit.Tap("Close");
        Assert.False(IsRevealing);
    }

    [Fact]
    public void A_single_card_has_no_button_for_all_and_a_tap_skips_the_gathering()
    {
        UIManager.Open<UIGachaShopResult>(UIGachaShopResult.Template)!.SetResult([new(763002, 1)]);
        visit.Player.Seconds(0.5f);
        // Taps an empty spot while the cards are still gathering. Card0 can then be turned 1.3
        // seconds after the start, well before the 3.5 that Show allows.
        visit.Player.Tap(new System.Numerics.Vector2(60, 300));
        visit.Player.Seconds(0.8f);
        Assert.Null(visit.Player.World.Root.FindBelow("OpenAll"));
        visit.Tap("Card0");
        visit.Player.Seconds(1.5f);
        Assert.True(Cards.Single().ShowResult);
    }

    [Fact]
    public void Only_cards_that_can_be_turned_ask_for_a_click()
    {
        // Goes by the text alone and doesn't ask whether the label is visible.
        bool Asks() => visit.Player.World.Root.All<Label>().Any(static label => label.Text == LocalizeText.GetText("UI/GachaResult_Hint"));
        UIManager.Open<UIGachaShopResult>(UIGachaShopResult.Template)!.SetResult([new(761011, 1), new(761011, 1), new(103001, 1)]);
        // Goes frame by frame until the first card has arrived. All is also true of an empty set,
        // so frames before the cards exist are checked too.
        while (Cards.All(static card => card.IsAppearing))
        {
            Assert.False(Asks());
            visit.Player.Frames(1);
        }
        Assert.False(Asks());
        visit.Player.Seconds(1);
        Assert.True(Asks());
        // Card2 can still be turned, so the hint has to stay.
        visit.Tap("Card0", "Card1");
        Assert.True(Asks());
        visit.Player.Tap("Card2");
        // Two frames after the tap Card2 doesn't show its result yet, but it can't be turned again
        // either, so the hint must be gone already.
        visit.Player.Frames(2);
        Assert.Equal((false, false), (Cards.Single(static card => card.Name == "Card2").ShowResult, Asks()));
    }

    [Theory]
    [InlineData(ERank.C, "white")]
    [InlineData(ERank.S, "purple")]
    [InlineData(ERank.SS, "")]
    public void Cards_bear_the_colour_of_their_rank(ERank rank, string colour) => Assert.Equal(colour, UIGachaShopResultInfo.GetRankColorName(rank));

    [Fact]
    public void The_way_back_closes_the_chances_first()
    {
        visit.Open<UISummon>(UISummon.Template);
        visit.Tap("Rates");
        Assert.Equal("<color=#00FFF6>10%</color>", ((Label)visit.Player.Await("ChanceC")).Text);
        // One step back takes away the table of chances and leaves the summon page beneath it
        // open.
        visit.Player.Press(Key.Escape);
        visit.Player.Seconds(0.4f);
        Assert.Equal((true, null), (visit.IsOpen(UISummon.Template), visit.Player.World.Root.FindBelow("ChanceC")));
    }

    [Fact]
    public void Warm_nests_are_told_while_they_are_warm()
    {
        var now = new DateTime(2026, 11, 30, 23, 0, 0);
        // The clock reads the captured variable at each call, so a later assignment to now moves
        // the server's time.
        ServerTime.Follow(() => now);
        visit.Open<UISummon>(UISummon.Template);
        visit.Tap("Rates");
        // The three steps lie before, within and after the month of the bonus. The page stays open
        // throughout and has to notice each change by itself.
        foreach (var (day, bonus) in ((DateTime, string)[])[(now, ""), (new(2026, 12, 1), "+2%"), (new(2027, 1, 1), "")])
        {
            now = day.AddSeconds(1);
            visit.Player.Seconds(0.6f);
            // With an empty bonus this holds for any text, so the next check is the one that
            // counts there: no RateUp and no plus sign.
            Assert.EndsWith(bonus, visit.Player.World.Root.FindBelow("RateUp")?.All<Label>().Single().Text ?? "");
            Assert.Equal((bonus.Length > 0, bonus.Length > 0), (visit.Player.World.Root.FindBelow("RateUp") is not null, ((Label)visit.Player.Await("ChanceC")).Text.Contains('+')));
        }
    }
}
