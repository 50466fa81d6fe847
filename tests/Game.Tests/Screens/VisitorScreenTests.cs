/*
 * Plays the fight against a month's visitor from its page to the end and checks silver, tickets
 * and season. SetOff goes the whole way there and returns once the fight is running. The tests
 * then wait for its outcome, cut it short with ComeBackAfter or move the clock over the end of the
 * month with Pass. A try takes 15 of the 40 tickets and a win pays 20 silver, which the expected
 * numbers rest on.
 */
namespace Emberwild.Game.Tests;

/// <summary>A month's visitor as somebody at the mouse meets her.</summary>
public sealed class VisitorScreenTests : Returning
{
    private const int Deck = (int)EDeckType.CONTENTS_1;

    private static AdventDungeonData Visitors => AdventDungeonData.Instance;
    private static int Silver => ItemsData.Instance.GetItemCount(AdventDungeonData.Silver);

    /// <summary>The first card is the strongest dragon's.</summary>
    private void SetOff(bool strong = true)
    {
        Open(EContents.AdventDungeon);
        // An empty name means that no helper has been chosen this season. Wrestle must not lead to
        // the deck then, so one is chosen first; a second try in the same season skips this.
        if (Visitors.CurrentSeasonInstanceData.SELECT_HELPER_NAME.Length == 0)
        {
            Tap("Wrestle");
            // A template made just for the question will do, because an open page is recognised by
            // its name.
            Assert.False(UIManager.IsExistUI(new(nameof(UIAdventDungeonDeckSetting), static () => new())));
            Tap("ChooseHelper", "Choose");
        }
        Tap("Wrestle", "BtnEdit");
        // The weakest goes into the deck directly, without a tap on its card, so that the fight is
        // lost.
        var weakest = DragonsData.Instance.DragonObjectDic.Values.MinBy(static one => one.Power)!;
        if (strong) Tap(Player.World.Root.All<UIDragonManagementItem>().First(static one => one.Name.StartsWith("Card") && one.Active).Name);
        else Player.World.Root.All<AdventDragonDeck>().First().AddDragon(weakest);
        Tap("BtnSave", "Start");
        // Waits for the opening scene too, so callers start from a fight under way.
        Player.Until(static () => Game.SideStage is AdventSideStage && Game.RefGameDirector.DirectingDone, "the fight");
    }

    [Fact]
    public void A_won_try_pays_silver_and_leads_back_to_its_page()
    {
        SetOff();
        Assert.Equal(25, Visitors.CURRENT_TICKET_COUNT);
        Player.Until(static () => Silver > 0, "the silver", 100);
        Player.Await(nameof(UIAcquisition));
        Player.Seconds(1);
        // Of the sounds played so far the first must be among them and the second must not.
        Assert.Equal([true, false], new[] { "stage_clear", "present" }.Select(Player.World.Get<SilentDevice>().Effects.Contains));
        Assert.Equal((20, 25, true), (Silver, Visitors.CURRENT_TICKET_COUNT, UIManager.IsExistUI(UIAdventDungeon.Template)));
        UIManager.CloseAll();
        AwaitMainStage();
        // In 31 minutes two tickets grow back, from 25 to 27. Silver and the deck of one dragon
        // have to outlast the return.
        ComeBackAfter(TimeSpan.FromMinutes(31));
        Open(EContents.AdventDungeon);
        Assert.Equal((20, 27, 1), (Silver, Visitors.CURRENT_TICKET_COUNT, DeckData.Instance[Deck]!.Count));
    }

    [Fact]
    public void Five_who_go_to_the_visitor_are_no_full_deck_for_the_battle()
    {
        var fiveInDeck = QuestsData.Instance.AchievementDic[620021];
        int before = fiveInDeck.Curr;
        Open(EContents.AdventDungeon);
        Tap("Wrestle", "ChooseHelper", "Choose", "Wrestle", "BtnEdit");
        var deck = Player.World.Root.All<AdventDragonDeck>().First();
        // Offers one dragon for each code; five of them have to end up in the saved deck.
        foreach (var dragon in DragonsData.Instance.DragonObjectDic.Values.DistinctBy(static one => one.Code)) deck.AddDragon(dragon);
        Tap("BtnSave");
        // The achievement is compared with its earlier count, as it needn't start at zero. A deck
        // for the visitor must not move it.
        Assert.Equal((5, before), (DeckData.Instance[Deck]!.Count, fiveInDeck.Curr));
    }

    [Fact]
    public void A_lost_try_and_one_cut_short_give_the_tickets_back_once()
    {
        SetOff(strong: false);
        Player.Until(static () => Game.StageEnd, "the defeat", 120);
        AwaitMainStage();
        Assert.Equal((0, 40), (Silver, Visitors.CURRENT_TICKET_COUNT));
        // Leaves 20 tickets, so the second try goes down to 5. Cutting it short gives 15 back, and
        // a second refund would show as 35 instead of 20.
        Visitors.AddTicketCount(-20);
        UIManager.CloseAll();
        SetOff(strong: false);
        Assert.Equal(5, Visitors.CURRENT_TICKET_COUNT);
        ComeBackAfter(TimeSpan.Zero);
        Assert.Equal(20, Visitors.CURRENT_TICKET_COUNT);
        ComeBackAfter(TimeSpan.Zero);
        Assert.Equal((0, 20), (Silver, Visitors.CURRENT_TICKET_COUNT));
    }

    [Fact]
    public void Silver_won_over_the_end_of_the_month_belongs_to_the_new_one()
    {
        ItemsData.Instance.AddItem(AdventDungeonData.Silver, 500);
        // The old month has 20 seconds left, so the minute passed after setting off is sure to
        // cross its end during the try.
        Pass(new DateTime(2026, 3, 31, 23, 59, 40) - ServerTime.Now);
        int month = Visitors.GetOpenAdventDungeonInfo()!.SeasonIndex;
        SetOff();
        Pass(TimeSpan.FromMinutes(1));
        // The old 500 have to lapse and the win has to come in. The win alone would make 520 and
        // the lapse alone 0, so a count in between needs both.
        Player.Until(static () => Silver is > 0 and < 500, "the silver", 100);
        Player.Until(static () => UIManager.IsExistUI(UIAdventDungeon.Template), "the way back");
        Player.Seconds(1);
        Assert.Equal((20, 40, month + 1), (Silver, Visitors.CURRENT_TICKET_COUNT, Visitors.CurrentSeasonInstanceData.SEASON_INDEX));
    }

    [Fact]
    public void Whoever_looks_on_at_the_end_of_the_month_sees_the_visitor_leave()
    {
        Pass(new DateTime(2026, 3, 31, 23, 59, 58) - ServerTime.Now);
        Open(EContents.AdventDungeon);
        Assert.True(UIManager.IsExistUI(UIAdventDungeon.Template));
        // The month ends under the open page, which has to close without a touch.
        Player.Seconds(2);
        Assert.False(UIManager.Instance.ExistStackUI);
    }

    [Fact]
    public void Nobody_pays_for_tickets_that_the_next_visitor_brings_anyway()
    {
        Pass(new DateTime(2026, 3, 31, 23, 59, 40) - ServerTime.Now);
        Open(EContents.AdventDungeon);
        Visitors.AddTicketCount(-20);
        Tap("Refill");
        // The month turns between the question and its answer. Ok must then take no diamonds and
        // leave no page open, because the new visitor brings 40 tickets.
        Pass(TimeSpan.FromMinutes(1));
        double diamonds = UserData.Instance.Diamond;
        Tap("Ok");
        Assert.Equal((diamonds, false), (UserData.Instance.Diamond, UIManager.Instance.ExistStackUI));
        Open(EContents.AdventDungeon);
        Assert.Equal(40, Visitors.CURRENT_TICKET_COUNT);
    }
}
