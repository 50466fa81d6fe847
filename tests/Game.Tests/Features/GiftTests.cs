/*
 * Checks gifts that come by the day or by progress: login boards, parcels by mail, the letter with
 * two coupons and the pass. Wake sets the clock and goes through the steps of a new morning, and
 * Restart saves, loads and compares the texts, so that a claim has to outlast both. Boards live in
 * RewardSystemsData, pass gifts in PassRewardsData and letters in PostData, all of them shared
 * instances. Records fetched before a restart are looked up again where a test needs them
 * afterwards.
 */
using static Emberwild.Game.Tests.NewPlayer;

namespace Emberwild.Game.Tests;

public class GiftTests
{
    private const int DiamondsByMail = 540203;

    private static RewardSystemsData Rewards => RewardSystemsData.Instance;
    private static PassRewardsData Passes => PassRewardsData.Instance;
    private static PostData Posts => PostData.Instance;
    private static LoginReward Daily => Rewards.GetLoginReward("normal_login_reward")!;

    /// <summary>The order in which a new day begins.</summary>
    private static bool Wake(NewPlayer player, DateTime morning)
    {
        player.Now = morning;
        Rewards.CheckNewRewardInstance();
        Rewards.CheckResetLoginReward();
        // True when something was sent by mail without being asked for, which the tests count as a
        // letter.
        return Rewards.CheckAutoGetReward();
    }

    private static void Restart()
    {
        string gifts = Rewards.TakeText(), passes = Passes.TakeText();
        Rewards.LoadPermanentDataFromServer(gifts);
        Passes.LoadPermanentDataFromServer(passes);
        Assert.Equal((gifts, passes), (Rewards.JsonStr, Passes.JsonStr));
        // Comes after the comparison, because it may change the records that were just loaded.
        Rewards.CheckResetLoginReward();
    }

    [Fact]
    public void A_board_that_hangs_there_keeps_what_was_taken()
    {
        using var player = new NewPlayer();
        Rewards.MakeNormalLoginReward();
        Assert.True(Daily.TryClaimReward());
        // Making the board a second time must keep the one that hangs there. A new one would stand
        // at day 1 again.
        Rewards.MakeNormalLoginReward();
        Assert.Equal(2, Daily.CURRENT_REWARD_DAY);
    }

    [Fact]
    public void Every_day_greets_the_player_once_with_something_that_reaches_her()
    {
        using var player = new NewPlayer();
        string[] boards = ["normal_login_reward", "special_7_day", "collabo_ewm", "attend_2_26", "attend_3_26"];
        var taken = boards.ToDictionary(static board => board, static _ => 0);
        for (int day = 0; day < 60; day++)
        {
            // The hour changes with the day, from 0 to 23 and round again, so a claim must go by
            // the date and not by 24 hours passed.
            Wake(player, new DateTime(2026, 3, 18, day % 24, 0, 1).AddDays(day));
            Assert.True(Rewards.CheckCanGetLoginReward());
            foreach (string board in boards)
            {
                if (Rewards.GetLoginReward(board) is not { } record || !record.CanReceiveToday()) continue;
                // The claim has already moved the board on when the message is built, hence the -
                // 1. A single saved change counts as a gift that gave nothing.
                Assert.True(SavedChanges(() => Assert.True(record.TryClaimReward())) > 1, $"{board} gives nothing on day {record.CURRENT_REWARD_DAY - 1}");
                Assert.False(record.TryClaimReward());
                taken[board]++;
            }
            Restart();
            // The single | runs both checks even if the first is true.
            Assert.False(Rewards.CheckCanGetLoginReward() | Rewards.CheckCanGetTotalEventLoginReward());
        }
        Assert.Equal([60, 7, 7, 7, 7], boards.Select(board => taken[board]));
        // Sixty days are two rounds of 28 and 4 days more, so day 5 of the round comes next.
        Assert.Equal((5, 2), (Daily.CURRENT_REWARD_DAY, Daily.REPEAT_COUNT));
    }

    [Fact]
    public void A_clock_that_was_a_year_ahead_costs_no_more_than_that_day()
    {
        using var player = new NewPlayer();
        var today = player.Now;
        Wake(player, today.AddYears(1));
        // Claimed on a date a year ahead. Back on the real day nothing more can be claimed, and
        // the day after it works again.
        Assert.True(Daily.TryClaimReward());
        player.Now = today;
        Restart();
        Assert.False(Daily.TryClaimReward());
        Wake(player, today.AddDays(1));
        Assert.True(Daily.TryClaimReward());
    }

    [Fact]
    public void What_was_paid_for_comes_whole_however_long_the_player_is_away()
    {
        using var player = new NewPlayer();
        var product = Items.GetItemShopProduct(DiamondsByMail)!;
        Me.SetEdit(ECurrency.Diamond, 10_000);
        Items.Purchase(product, static () => { });
        // The first letter comes with the purchase, and the product can be bought again 30 days
        // after that day.
        Assert.Equal((1, 30), (Posts.Count, (Items.RestockedAt(product)!.Value - player.Now.Date).Days));
        int letters = 1;
        for (int visit = 1; visit < 30; visit++)
        {
            // The tenth and twentieth visits come after 40 days. Each visit still brings just one
            // letter, so absence delays letters but loses none: 1 + 29 = 30.
            player.Now = player.Now.AddDays(visit % 10 == 0 ? 40 : 1);
            Restart();
            double diamonds = Me.Diamond;
            // While letters are still to come, buying again must neither cost diamonds nor start a
            // second series.
            Items.Purchase(product, static () => { });
            Assert.False(Items.ForceAddProductItem(product));
            Assert.Equal(diamonds, Me.Diamond);
            if (Rewards.CheckAutoGetReward()) letters++;
            Assert.False(Rewards.CheckAutoGetReward());
        }
        Assert.Equal(30, letters);
        Assert.False(Wake(player, player.Now.AddDays(1)));
        Assert.Empty(Rewards.GetValidMonthlyReward());
        Items.Purchase(product, static () => { });
        // Day 2 comes next, because the new purchase delivered its first day at once.
        Assert.Equal(2, Rewards.GetLoginReward(product.CustomKey)!.CURRENT_REWARD_DAY);
    }

    [Fact]
    public void A_parcel_counts_only_once_it_lies_in_the_mailbox()
    {
        using var player = new NewPlayer();
        Rewards.AddLoginRewardInstance(new LoginReward(Rewards.GetLoginRewardTemplate("shop_monthly_gold")!));
        string letters = Posts.JsonStr;
        // A mailbox that can't be read takes no letters, so the morning's parcel must not be
        // ticked off.
        Posts.LoadPermanentDataFromServer("torn");
        Assert.False(Wake(player, player.Now.AddDays(1)));
        Posts.LoadPermanentDataFromServer(letters);
        // With the mailbox back, the same day's parcel still arrives and joins the one from the
        // start.
        Assert.True(Rewards.CheckAutoGetReward());
        Assert.Equal(2, Posts.Count);
    }

    [Fact]
    public void A_letter_stays_until_both_of_its_numbers_are_fetched()
    {
        using var player = new NewPlayer();
        // Refused, since the letter's board is made only by the Wake that follows.
        Assert.False(Rewards.AddEventCoupon(1, "A"));
        Wake(player, player.Now);
        var page = TotalEventsData.Instance.GetTotalEventTemplate("open_letter")!;
        var letter = Rewards.GetLoginReward("collabo_ewm")!;
        // The loop's step wakes the player on the next day, so all seven claims fall on different
        // days.
        for (int day = 0; day < 7; day++, Wake(player, player.Now.AddDays(1))) Assert.True(letter.TryClaimReward());
        Rewards.AddEventCoupon(2, "MILK");
        Wake(player, player.Now.AddDays(30));
        // Thirty days on, the page stays open because one of the two coupons is still missing.
        Assert.True(page.IsInPeriod);
        Rewards.AddEventCoupon(1, "MOON");
        Restart();
        letter = Rewards.GetLoginReward("collabo_ewm")!;
        // Kind 2 goes into EW_COUPON and kind 1 into EWM_COUPON. The page is still open on the day
        // the second arrives and closed two days later.
        Assert.Equal(("MILK", "MOON", true), (letter.EW_COUPON, letter.EWM_COUPON, page.IsInPeriod));
        Wake(player, player.Now.AddDays(2));
        Assert.False(page.IsInPeriod);
    }

    [Fact]
    public void The_pass_gives_what_is_open_and_reached_and_each_of_it_once()
    {
        using var player = new NewPlayer();
        var steps = Passes.GetPassRewardList(PassRewardInfo.StagePass);
        Assert.False(Passes.CheckCanGetReward());
        UserData.UserStat.UpdateHighestStage(EAttr.Fire, 120);
        Passes.AddPassRewardInstance(PassRewardInfo.StagePass, 2);
        EPassGift[] States(int step) => [.. PassReward.Tracks.Select(track => Passes.StateOf(steps[step], track))];
        // Pass 2 is bought and pass 1 isn't. On a step not yet reached, a track without its pass
        // stays Closed and doesn't become Ahead.
        Assert.Equal([EPassGift.Ready, EPassGift.Closed, EPassGift.Ready], States(1));
        Assert.Equal([EPassGift.Ahead, EPassGift.Closed, EPassGift.Ahead], States(2));
        Assert.False(Passes.Take(steps[1], 1) || Passes.Take(steps[2], 0));

        Passes.AddPassRewardInstance(PassRewardInfo.StagePass, 1);
        // The value of the last step puts every step within reach, so each gift on each track can
        // be taken once.
        UserData.UserStat.UpdateHighestStage(EAttr.Fire, steps[^1].Value);
        foreach (var step in steps)
            foreach (int track in PassReward.Tracks)
                Assert.True(SavedChanges(() => Assert.True(Passes.Take(step, track))) > 1, $"Step {step.Id} gives nothing on track {track}");
        Restart();
        Assert.False(Passes.CheckCanGetReward() || Passes.Take(steps[0], 0));
        Assert.Equal("이미 받은 상품 입니다.", player.Toasts[^1]);
    }

    [Fact]
    public void Nothing_is_no_gift_and_a_damaged_mark_costs_only_itself()
    {
        using var player = new NewPlayer();
        UserData.UserStat.UpdateHighestStage(EAttr.Fire, 100);
        var step = new PassRewardInfo(CsvReader.Parse("id,passtype,value,loc_name,loc_desc,default_reward,pass_reward_1,pass_reward_2\n7,1,50,,,0;0,700003;1,700003;1")[0]);
        // The key "one" is no step number and is dropped alone. In the other list "2":1 marks step
        // 2 as taken, while "7":0 leaves step 7 open.
        Passes.LoadPermanentDataFromServer("""{"PASS_REWARD_LIST":[{"PASS_TYPE":1,"BUY_PASS_1":0,"BUY_PASS_2":1,"DIC_DEFAULT_REWARD":{"one":1},"DIC_PASS_REWARD_2":{"2":1,"7":0}}]}""");
        // The default reward 0;0 is nothing at all, so that track has None even though the step is
        // reached.
        Assert.Equal([EPassGift.None, EPassGift.Closed, EPassGift.Ready], PassReward.Tracks.Select(track => Passes.StateOf(step, track)));
        Assert.False(Passes.Take(step, 0));
        Assert.Equal(EPassGift.Taken, Passes.StateOf(Passes.GetPassRewardList(1)[1], 2));
        Assert.Empty(player.Toasts);
    }

    [Fact]
    public void A_board_counts_from_the_midnight_before_it_begins_to_its_last_moment()
    {
        var row = new LoginRewardInfo(CsvReader.Parse("id,loginreward_type,loc_desc,start_time,end_time,reward_day,repeat,auto_get,total_event,show_coupon\nx,0,,2026-03-18 10:00:00,2026-04-01 00:00:00,7,0,0,1,0")[0]);
        // Asked at midnight of 17 March, 18 March, 1 April and 2 April. The 18th counts although
        // the board begins at 10:00, and the end time itself still belongs to it.
        Assert.Equal([false, true, true, false], ((int[])[-1, 0, 14, 15]).Select(day => row.ContainsTime(new DateTime(2026, 3, 18).AddDays(day).Ticks)));
    }
}
