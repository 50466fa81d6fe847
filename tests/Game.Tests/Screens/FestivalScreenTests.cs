using Emberwild.Backend;

namespace Emberwild.Game.Tests;

public sealed class FestivalScreenTests : IDisposable
{
    private const int Button = 781001;

    private readonly Visit visit = new();

    public FestivalScreenTests() => ItemsData.Instance.AddItem(Button, 10);

    private static TotalEvent Wheel => TotalEventsData.Instance.GetTotalEventInstanceID("open_wheel")!;

    private UITotalEvent Open(string id)
    {
        var hub = UIManager.Open<UITotalEvent>(UITotalEvent.Template)!;
        hub.Force_Select = id;
        visit.Player.Seconds(1);
        return hub;
    }

    private void Pass(TimeSpan time)
    {
        ((ManualTime)visit.Player.Backend!.Time).Advance(time);
        visit.Player.Seconds(1);
    }

    private string[] Pages => [.. visit.Player.World.Root.All<EventPage>().Select(static page => page.TOTAL_EVENT_TEMPLATE.id)];

    [Fact]
    public void Hasty_presses_turn_the_wheel_once_and_its_prize_is_hers_before_it_stops()
    {
        Open("open_wheel");
        var button = ((Widget)visit.Player.Await("Spin")).CentreOnScreen;
        for (int i = 0; i < 6; i++) visit.Player.Tap(button);
        Assert.Equal((9, 1, false), (ItemsData.Instance.GetItemCount(Button), Wheel.ROULETTE_BUY_COUNT, visit.IsOpen(UIAcquisition.Template)));
        UIManager.Back();
        visit.Player.Seconds(2.5f);
        Assert.True(visit.IsOpen(UIAcquisition.Template));
        visit.Tap("Ok", "Spin");
        Assert.Equal(8, ItemsData.Instance.GetItemCount(Button));
    }

    [Fact]
    public void Nothing_stays_blocked_when_the_wheel_goes_away_while_it_turns()
    {
        var hub = Open("open_wheel");
        visit.Player.Tap("Spin");
        visit.Player.Seconds(0.5f);
        Assert.False(visit.Player.World.Input.Enabled);
        hub.Root.Destroy();
        visit.Player.Seconds(0.1f);
        Assert.True(visit.Player.World.Input.Enabled);
    }

    [Theory]
    [InlineData("attend_2_26", "attend_3_26")]
    [InlineData("quest_2_26", "quest_3_26")]
    [InlineData("shop_2_26", "shop_3_26")]
    public void Festivals_come_and_go_while_their_screen_is_open(string shown, string next)
    {
        RewardSystemsData.Instance.CheckNewRewardInstance();
        Open(shown);
        Assert.Equal([shown], Pages);
        Pass(TimeSpan.FromDays(60));
        Assert.Equal([next], Pages);
        Assert.Contains(visit.Player.World.Root.All<SideTab>(), static tab => tab.All<Label>().Any(static words => words.Text == LocalizeText.GetText("Event/NAME_SHOP_3")));
    }

    [Fact]
    public void A_new_day_gives_spins_before_any_is_sold()
    {
        UserData.Instance.SetEdit(ECurrency.Diamond, 1000);
        Open("open_wheel");
        Wheel.ROULETTE_BUY_COUNT = 5;
        visit.Player.Seconds(1);
        visit.Tap("MoreSpins");
        Pass(TimeSpan.FromDays(1));
        visit.Tap("Ok");
        Assert.Equal((1000, 0, 0), (UserData.Instance.Diamond, Wheel.ROULETTE_BUY_COUNT, Wheel.ROULETTE_MAX_ADD_COUNT));
    }

    [Fact]
    public void One_press_collects_all_that_squares_and_lines_of_the_bingo_board_bring()
    {
        static double Owned(ItemAmount good) => UserData.Instance.Currency(ItemsData.CurrencyDic[good.Id]);
        BingoQuest[] row = [.. QuestsData.Instance.BingoQuestDic.Values.Take(BingoBoard.Side)];
        foreach (var square in row) square.Curr = square.TableInfo.Goal;
        row[0].ReceiveRewardToList(null);
        var due = ItemsData.ArrangeReward([.. row.Skip(1).Select(static square => square.RewardArray[0]), BingoBoard.Rewards.First().Reward]);
        double[] before = [.. due.Select(Owned)];
        Open("open_bingo");
        visit.Tap("CollectAll", "Ok");
        Assert.Equal(due.Select(static good => (double)good.Count), due.Zip(before, static (good, had) => Owned(good) - had));
        Assert.DoesNotContain(visit.Player.World.Root.All<ActionButton>(), static one => one.Name.StartsWith("Collect") && !one.Disabled);
    }

    [Fact]
    public void A_hasty_second_press_buys_nothing_more_in_a_festival_shop()
    {
        ItemsData.Instance.AddItem(781002, 1000);
        Open("open_shop");
        var button = ((Widget)visit.Player.Await("Buy1")).CentreOnScreen;
        for (int i = 0; i < 6; i++) visit.Player.Tap(button);
        Assert.Equal((986, 11), (ItemsData.Instance.GetItemCount(781002), ItemsData.Instance.GetItemCount(Button)));
    }

    [Fact]
    public void A_festival_shop_counts_at_once_what_monsters_drop_meanwhile()
    {
        Open("open_shop");
        var button = visit.Player.World.Root.All<PayableButton>().First(static one => one.Name == "Buy1");
        Assert.True(button.Short);
        new Drop(0, 781002, 1000).Credit();
        Assert.False(button.Short);
        UIManager.Close();
        visit.Player.Seconds(1);
        Assert.Null(GameManager.Instance.RefreshEventWealthDelegate);
    }

    [Fact]
    public void A_festival_elsewhere_shows_the_way_once_that_is_open()
    {
        Open("open_link");
        visit.Tap("Go");
        Assert.False(visit.IsOpen(UIShop.Template));
        UserData.UserStat.UpdateHighestStage(EAttr.Water, 50);
        visit.Tap("Go");
        Assert.Equal((true, false), (visit.IsOpen(UIShop.Template), visit.IsOpen(UITotalEvent.Template)));
        Assert.Equal(EProductType.FreeEvent, visit.Player.World.Root.GetBelow<UIShop>()!.Force_Select);
    }

    public void Dispose() => visit.Dispose();
}
