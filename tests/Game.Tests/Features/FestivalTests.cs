/*
 * Checks what festivals offer: quests, shops, gifts, the lucky wheel and bingo, over days,
 * restarts and the end of the festival. The tests move the player's clock and call the steps of a
 * new day through GoToBedAndWake, while Restart writes events and quests out and loads them back.
 * Both work on the shared instances of TotalEventsData and QuestsData, whereas LuckyWheel,
 * FestivalShop and BingoBoard are built from an event's row. What nobody fetched before the end
 * goes through LostAndFound into the mailbox.
 */
using static Emberwild.Game.Tests.NewPlayer;

namespace Emberwild.Game.Tests;

public class FestivalTests
{
    private const int Button = 781001;

    private static TotalEventsData Events => TotalEventsData.Instance;
    private static QuestsData Quests => QuestsData.Instance;
    private static TotalEventInfo WheelRow => Events.GetTotalEventTemplate("open_wheel")!;
    private static TotalEventInfo BingoRow => Events.GetTotalEventTemplate("open_bingo")!;

    /// <summary>
    /// The clock has to be set first, because the three steps after it go by the current day.
    /// </summary>
    private static void GoToBedAndWake(NewPlayer player, DateTime morning)
    {
        player.Now = morning;
        Quests.OpenEvents();
        Quests.CheckResetDaily();
        Events.CheckResetRoulette();
    }

    private static void Restart()
    {
        string events = Events.TakeText(), quests = Quests.TakeText();
        Events.LoadPermanentDataFromServer(events);
        Quests.LoadPermanentDataFromServer(quests);
        // Saving, loading and saving again must give the same text, or something was lost or
        // changed on the way.
        Assert.Equal((events, quests), (Events.JsonStr, Quests.JsonStr));
    }

    [Fact]
    public void Every_day_of_a_year_has_a_festival_whose_quests_pay_and_whose_shop_sells()
    {
        using var player = new NewPlayer { Now = new(2026, 12, 30, 10, 0, 0) };
        var first = player.Now.Date;
        var seen = new HashSet<string>();
        for (int day = 0; day < 366; day++)
        {
            GoToBedAndWake(player, first.AddDays(day).AddSeconds(1));
            var today = Events.GetCurrentTotalEventList();
            // An EndTime of MaxValue marks events that never end. Without them exactly one
            // festival must be left for each day, with no gap and no overlap.
            var quests = Assert.Single(today, static row => row.event_type == ETotalEventType.quest && row.EndTime != DateTime.MaxValue);
            var stall = Assert.Single(today, static row => row.event_type == ETotalEventType.shop && row.EndTime != DateTime.MaxValue);
            Assert.Equal(player.Now.Month == 12 ? 2 : 0, Events.PlusRate());
            // Nobody spins in this test, so the wheel shows its five spins each day.
            Assert.Equal((5, 5), (new LuckyWheel(WheelRow).Left, new LuckyWheel(WheelRow).Most));

            var shop = new FestivalShop(stall);
            // Quests and shop are used up only on the first day of a festival. The later days
            // check that this outlasts the nights and the restart.
            if (seen.Add(quests.id))
            {
                foreach (int id in quests.quest_id)
                {
                    var quest = Quests.EventQuestDic[id];
                    // Checked just before each quest's turn, so the test also fails if finishing
                    // an earlier one moved this one along.
                    Assert.Equal((0, 0), (quest.Curr, quest.RewardCnt));
                    // Goes through the tracker, as play does, which proves that the quest listens
                    // to its type.
                    QuestTracker.Instance.AddQuestCount(quest.TableInfo!.Type, quest.TableInfo.Goal);
                    Assert.True(quest.HaveReward, $"{quest.Desc} on {player.Now}");
                    quest.ReceiveReward();
                }
                Items.AddItem(stall.cost_id, 10_000);
                foreach (var (place, product) in shop.Goods) Assert.True(shop.Buy(place, product), $"{product.id} on {player.Now}");
                Restart();
            }
            Assert.All(quests.quest_id, static id => Assert.Equal(1, Quests.EventQuestDic[id].RewardCnt));
            Assert.All(shop.Goods, one => Assert.Equal(1, shop.Bought(one.Place)));
        }
        // 366 days meet seven different festivals, and no toast means that no purchase was
        // refused.
        Assert.Equal(7, seen.Count);
        Assert.Empty(player.Toasts);
    }

    [Fact]
    public void What_was_won_at_a_festival_shows_a_dot_and_comes_by_mail_when_it_ends()
    {
        using var player = new NewPlayer();
        var row = Events.GetCurrentTotalEventList().First(static row => row.event_type == ETotalEventType.quest && row.EndTime != DateTime.MaxValue);
        var (first, second) = (Quests.EventQuestDic[row.quest_id[0]], Quests.EventQuestDic[row.quest_id[1]]);
        Assert.False(row.HasReward);
        // Three times the goal and one more: one reward is fetched now, two wait, and the odd
        // count pays nothing.
        first.AddCount(3 * first.TableInfo!.Goal + 1);
        second.AddCount(second.TableInfo!.Goal);
        first.ReceiveReward();
        Assert.Equal((true, true, false), (row.HasReward, Events.HaveReward(), LostAndFound.Send()));

        // EndTime itself is already after the festival, so its rewards may be sent at that very
        // moment.
        GoToBedAndWake(player, row.EndTime);
        Assert.True(LostAndFound.Send());
        Restart();
        // The restart must not make the same rewards go out twice.
        Assert.False(LostAndFound.Send());
        var money = first.RewardArray[0];
        // Single expects one letter: both quests pay the same item, and the two rewards left of
        // the first are added to the one of the second.
        Assert.Equal(new ItemAmount(money.Id, 2 * money.Count + second.RewardArray[0].Count), Assert.Single(PostData.Instance.DIC_POSTINSTANCE.Values).Reward);
    }

    /// <summary>Whoever took it, or wasn't here on a later day, gets nothing more.</summary>
    [Theory]
    [InlineData(false, 1)]
    [InlineData(true, 0)]
    public void The_festivals_gift_that_waited_when_it_ended_comes_by_mail(bool taken, int letters)
    {
        using var player = new NewPlayer();
        var gifts = RewardSystemsData.Instance;
        gifts.CheckNewRewardInstance();
        var row = Events.GetTotalEventTemplate("attend_2_26")!;
        player.Now = row.EndTime.AddDays(-3);
        // Notes the gift before it may be taken. The second note, after the claim, has to replace
        // it, or a taken gift would come again by mail.
        gifts.NoteWaitingGifts();
        var board = gifts.GetLoginReward(row.attend_id)!;
        if (taken) Assert.True(board.TryClaimReward());
        // Read after the possible claim. It matters only when a letter is expected, since zero
        // repeats make an empty list.
        var waits = board.NextGift;
        gifts.NoteWaitingGifts();
        gifts.LoadPermanentDataFromServer(gifts.TakeText());
        Assert.False(LostAndFound.Send());

        player.Now = row.EndTime.AddDays(2);
        // Noting again after the end must not wipe out what was noted while the festival still
        // ran.
        gifts.NoteWaitingGifts();
        Assert.Equal(!taken, LostAndFound.Send());
        gifts.LoadPermanentDataFromServer(gifts.TakeText());
        Assert.False(LostAndFound.Send());
        Assert.Equal(Enumerable.Repeat(waits, letters), PostData.Instance.DIC_POSTINSTANCE.Values.Select(static post => post.Reward));
    }

    [Fact]
    public void A_festival_that_begins_during_a_fight_has_its_quests_at_once()
    {
        using var arena = new BattleArena();
        var midnight = new DateTime(2026, 5, 1);
        double begun = arena.World.Clock.Now;
        // Ties the server's time to the arena's clock, starting three seconds before midnight on 1
        // May, so the festival begins while the fight goes on.
        ServerTime.Follow(() => midnight.AddSeconds(arena.World.Clock.Now - begun - 3));
        int[] quests = [.. Events.GetTotalEventTemplate("quest_3_26")!.quest_id];
        Assert.All(quests, static id => Assert.False(Quests.EventQuestDic.ContainsKey(id)));
        // No step of a new day is called by hand here, so the running game has to open the quests
        // itself.
        arena.Until(() => quests.All(Quests.EventQuestDic.ContainsKey), "the quests of the festival", 6);
    }

    [Fact]
    public void The_wheel_takes_its_price_once_and_gives_one_prize_until_the_day_is_over()
    {
        using var player = new NewPlayer();
        Me.Income(ECurrency.Diamond, 10_000);
        var wheel = new LuckyWheel(WheelRow);
        // Without a button to pay with there is no spin.
        Assert.Null(wheel.Spin());
        Items.AddItem(Button, 20);
        var (slot, gains) = (-1, new List<ItemAmount>());
        SavedChanges(() => (slot, gains) = wheel.Spin()!.Value);
        Assert.Equal([WheelRow.roulette_items[slot]], gains);
        // Four of the five spins are left, and another can be bought only when none is.
        Assert.False(wheel.BuySpin());
        for (int i = 0; i < 4; i++) Assert.NotNull(wheel.Spin());
        Assert.Null(wheel.Spin());
        // Five spins at one button each leave 15 of 20. The refused sixth took none.
        Assert.Equal((15, 0), (Items.GetItemCount(Button), wheel.Left));

        var prices = new List<double>();
        for (int i = 0; i < 7; i++)
        {
            double before = Me.Diamond;
            Assert.True(wheel.BuySpin());
            prices.Add(before - Me.Diamond);
            wheel.Spin();
        }
        // The price grows by 20 with each purchase and stays at 100 from the fifth on.
        Assert.Equal([20, 40, 60, 80, 100, 100, 100], prices);
        Restart();
        // Seven bought spins raise the day's most from 5 to 12, and all of them are used.
        Assert.Equal((0, 12), (wheel.Left, wheel.Most));

        // Another spin is no use to whoever has no button left for it.
        Items.UseItem(Button, Items.GetItemCount(Button));
        double purse = Me.Diamond;
        Assert.False(wheel.BuySpin());
        Assert.Equal(purse, Me.Diamond);

        // She was asked before midnight and agrees after it.
        player.Now = player.Now.Date.AddDays(1);
        Assert.False(wheel.BuySpin());
        // The new day brings back the five spins and forgets the bought ones, which is why buying
        // was refused.
        Assert.Equal((5, 5), (wheel.Left, wheel.Most));
        // One toast for each refusal, in order: no button, spins still left, no spins left, no
        // button for a bought spin, and spins left again after midnight. What succeeded shows
        // none.
        Assert.Equal(["NOT_ENOUGH_WEALTH", "룰렛 횟수가 남아있습니다.", "남아있는 룰렛 횟수가 없습니다.", "UI/Roulette_NeedsFirst", "룰렛 횟수가 남아있습니다."], player.Toasts);
    }

    [Fact]
    public void A_clock_that_was_ahead_takes_no_spin_away_and_gives_none()
    {
        using var player = new NewPlayer();
        var today = player.Now;
        Items.AddItem(Button, 20);
        var wheel = new LuckyWheel(WheelRow);
        player.Now = today.AddYears(1);
        // The spin made a year ahead counts for today once the clock is back, so four are left,
        // and tomorrow has all five.
        wheel.Spin();
        player.Now = today;
        Assert.Equal(4, wheel.Left);
        player.Now = today.AddDays(1);
        Assert.Equal(5, wheel.Left);
    }

    [Fact]
    public void A_festival_shop_takes_nothing_for_what_it_cannot_sell()
    {
        using var player = new NewPlayer();
        var row = Events.GetCurrentTotalEventList().First(static row => row.event_type == ETotalEventType.shop);
        var shop = new FestivalShop(row);
        var (place, product) = shop.Goods.First(static one => one.Product.TermLimit == 1);
        Assert.False(shop.Buy(place, product));
        // Pays for five, though the limit is one. The second purchase therefore fails on the limit
        // and not on the money.
        Items.AddItem(row.cost_id, 5 * product.PriceValue);
        SavedChanges(() => Assert.True(shop.Buy(place, product)));
        Assert.False(shop.Buy(place, product));
        player.Now = row.EndTime;
        // Places count from 1 and ElementAt from 0, so both arguments mean the product after the
        // one just bought.
        Assert.False(shop.Buy(place + 1, shop.Goods.ElementAt(place).Product));
        Assert.Equal(4 * product.PriceValue, Items.GetItemCount(row.cost_id));
        Assert.Equal(["NOT_ENOUGH_WEALTH", "더 이상 구매할 수 없습니다.", "이벤트 기간이 아닙니다."], player.Toasts);
    }

    /// <summary>
    /// The squares are numbered by rows of four. The first two cases are the diagonals, the third
    /// is the top row, the right column and a diagonal that share square 3, and a full board has 4
    /// rows, 4 columns and 2 diagonals, which makes 10.
    /// </summary>
    [Theory]
    [InlineData(new[] { 0, 5, 10, 15 }, 1)]
    [InlineData(new[] { 3, 6, 9, 12 }, 1)]
    [InlineData(new[] { 0, 1, 2, 3, 7, 11, 15, 6, 9, 12 }, 3)]
    [InlineData(new[] { 0, 1, 2, 4, 5, 6 }, 0)]
    [InlineData(new[] { 0, 1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 13, 14, 15 }, 10)]
    public void Bingo_lines_pay_once_whatever_comes_between(int[] done, int lines)
    {
        using var player = new NewPlayer();
        var board = new BingoBoard(BingoRow);
        foreach (int square in done) board.Quests[square].Curr = board.Quests[square].TableInfo.Goal;
        // Only the even squares have their own reward fetched, which shows that a line counts
        // finished squares whether or not they were paid.
        foreach (int square in done.Where(static square => square % 2 == 0)) board.Quests[square].ReceiveReward();
        Assert.Equal(lines, board.LineCount);
        List<ItemAmount> gains = [];
        SavedChanges(() => gains = board.TakeRewards());
        // The rewards go by the number of lines, taken from the start of the list, and not by
        // which lines they are.
        Assert.Equal(BingoBoard.Rewards.Take(lines).Select(static reward => reward.Reward), gains);

        // The days add up, to the same day, the next one and 401 days later. A board built anew
        // after each restart must find the lines already paid.
        foreach (int days in (int[])[0, 1, 400])
        {
            GoToBedAndWake(player, player.Now.AddDays(days));
            Restart();
            Assert.Empty(new BingoBoard(BingoRow).TakeRewards());
        }
    }

    [Fact]
    public void A_damaged_event_costs_only_itself_and_is_kept()
    {
        using var player = new NewPlayer();
        // One event is sound and the other is a text where a record belongs. The shop's counts
        // come as texts and must still be read as numbers.
        Events.LoadPermanentDataFromServer("""{"open_wheel":{"TOTAL_EVENT_TEMPLATE_KEY":"open_wheel","ROULETTE_BUY_COUNT":3,"START_TICK":639093888000000000,"DIC_SHOP_BUY_COUNT":[{"SHOP_INDEX":"2","BUY_COUNT":"1"}]},"shop_2_26":"gone"}""");
        var record = Events.GetTotalEventInstanceID("open_wheel")!;
        Assert.Equal((player.Now.Date.Ticks, 1), (record.START_TICK, record.DIC_SHOP_BUY_COUNT.CountAt(2)));
        // The saved 3 is taken off the five spins of the day.
        Assert.Equal(2, new LuckyWheel(WheelRow).Left);
        Assert.Contains("\"shop_2_26\":\"gone\"", Events.JsonStr);
    }
}
