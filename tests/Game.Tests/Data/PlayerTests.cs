/*
 * Checks the player's purse, level, tickets, time away, regression, eggs, boosts and conditions.
 * Each test creates a NewPlayer, and Me and the other static shortcuts then lead to the data of
 * that world. Time passes only when a test moves player.Now, which the server clock follows; the
 * game's own checks are then called by hand. Results are read from the data, from events such as
 * OfflineRewarded, or from the toasts and saves the player records.
 */
using static Emberwild.Game.Tests.NewPlayer;

namespace Emberwild.Game.Tests;

public class PlayerTests
{
    [Fact]
    public void Gold_stops_at_five_billion_and_cash_is_never_spent()
    {
        using var player = new NewPlayer();
        Me.SetEdit(ECurrency.Gold, 4_999_999_999);
        // One below the limit plus 7 would be 5,000,000,006; the surplus is dropped, and
        // AddGoldFrequently must keep the same limit.
        Me.Income(ECurrency.Gold, 7);
        Me.AddGoldFrequently(7);
        Assert.Equal(5e9, Me.Gold);
        Assert.True(Me.Spend(ECurrency.Cash, 999_999));
        // Each refusal returns false, so || goes on to the next and all three are tried. A
        // negative price is refused too, or spending would add gold.
        Assert.False(Me.Spend(ECurrency.Cash, 1_000_000) || Me.Spend(ECurrency.StrongToken, 1) || Me.Spend(ECurrency.Gold, -5));
        // Cash still shows 999,999 after 999,999 was spent: the balance is only compared with the
        // price.
        Assert.Equal((999_999, 5e9, "재화가 부족합니다. 속성던전을 클리어 해보세요."), (Me.Currency(ECurrency.Cash), Me.Gold, player.Toasts[^2]));
    }

    [Fact]
    public void The_players_level_follows_the_stages_and_never_falls()
    {
        using var player = new NewPlayer();
        List<int> levels = [];
        // The level is read inside the handler, so the list holds what a listener sees at that
        // moment.
        Me.LevelChanged += () => levels.Add(Me.ThisUser.Lv);
        foreach (int stage in (int[])[11, 25, 21, 31, 32, 8]) Me.SetLv(stage);
        // Six calls raise three events, and the last two both show 3, so a listener must bear the
        // same level twice. The steps back to 21 and 8 leave no lower number.
        Assert.Equal([2, 3, 3], levels);
        Assert.Equal(3, player.Count(QuestBehaviour.user_lv));
    }

    [Fact]
    public void Summon_tickets_come_back_every_four_hours_up_to_five()
    {
        using var player = new NewPlayer();
        var ticket = Me.TicketFreeSummonDragon;
        Assert.True(ticket.TryUse());
        player.Now = player.Now.AddHours(1);
        Assert.True(ticket.TryUse());
        // The four hours run from the first use; the second, an hour later, doesn't start them
        // anew.
        Assert.Equal("03:00:00", ticket.GetChargeRemainText());
        // Four hours after the first use a ticket is exactly due but not yet given: five less two
        // is still 3. Half an hour later it is there.
        AfterHours(3, 3);
        AfterHours(0.5, 4);
        // The second ticket was due at 8 hours and it is now 8.5. Had the wait restarted when the
        // first was handed out at 4.5, it would still be missing.
        AfterHours(4, 5);
        Assert.Equal(("", "5/5"), (ticket.GetChargeRemainText(), ticket.GetCountText()));
        AfterHours(40, 5);
        for (int i = 0; i < 5; i++) Assert.True(ticket.TryUse());
        Assert.False(ticket.TryUse());
        // All five were used at once, so 9 hours bring those due after 4 and 8.
        AfterHours(9, 2);

        void AfterHours(double hours, int count)
        {
            player.Now = player.Now.AddHours(hours);
            ticket.UpdateCharge();
            Assert.Equal(count, ticket.Count);
        }
    }

    [Fact]
    public void Time_away_pays_gold_stages_and_warm_eggs_once()
    {
        using var player = new NewPlayer();
        StagesData.Instance.CurrStage = 20;
        UserData.UserStat.UpdateHighestStage(EAttr.Earth, 22);
        Items.AddEggItem(ItemsData.TUTORIAL_EGG_ID, 1);
        Assert.True(Me.StartIncubate(ItemsData.TUTORIAL_EGG_ID, 1000));
        List<(TimeSpan Span, OfflineRewardResult Result)> shown = [];
        Me.OfflineRewarded += (span, result) => shown.Add((span, result));

        player.Now = player.Now.AddSeconds(59);
        Assert.False(Me.CheckTimeForOfflineReward());
        player.Now = player.Now.AddHours(2);
        // The check that failed at 59 seconds didn't reset the time, so 7259 seconds are paid.
        // This one does, so the next finds nothing.
        Assert.True(Me.CheckTimeForOfflineReward());
        Assert.False(Me.CheckTimeForOfflineReward());

        var (_, result) = Assert.Single(shown);
        // A wave counts 24 seconds, and half the stages that fit are paid. With ten waves, 7259 /
        // 240 * 0.5 is 15.1, cut to 15.
        int stages = (int)(7259 / (StagesData.Instance.GetWaveCount(20) * 24.0) * 0.5);
        // She advances only to 23, one past her highest stage, while all the stages counted still
        // warm the egg.
        Assert.Equal((20, 23, stages, stages), (result.FromStage, result.ToStage, result.StageCount, result.IncubationStages));
        // A new player starts with 500 gold.
        Assert.Equal((23, 500 + result.Gold, 1000 - stages), (StagesData.Instance.CurrStage, Me.Gold, Me.Incubation_1.RemainStage));
        Assert.True(result.Gold > 0);

        player.Now = player.Now.AddHours(30);
        Me.CheckTimeForOfflineReward();
        Assert.Equal(TimeSpan.FromHours(30), shown[^1].Span);
        // The span is shown in full, but stages are paid only for MaxOfflineTime, now with the
        // waves of stage 23.
        Assert.Equal((int)(UserData.MaxOfflineTime.TotalSeconds / (StagesData.Instance.GetWaveCount(23) * 24.0) * 0.5), shown[^1].Result.StageCount);
    }

    /// <summary>The land where she is known best brings her back; in another one she wakes up where she set out.</summary>
    [Theory]
    [InlineData(1, 120, 121)]
    [InlineData(1, 2000, 301)]
    [InlineData(40, 0, 40)]
    [InlineData(4990, 5000, 5000)]
    [InlineData(5000, 5000, 5000)]
    public void A_night_leads_as_far_as_was_foretold(int from, int highest, int reached)
    {
        using var player = new NewPlayer();
        (StagesData.Instance.CurrStageAttr, StagesData.Instance.CurrStage) = (EAttr.Fire, from);
        UserData.UserStat.UpdateHighestStage(EAttr.Fire, highest);
        // A night adds at most 300 stages, goes one past the highest stage at most, and neither
        // passes 5000 nor falls below the start. From 1 with 120 that is 121, with 2000 it is 301;
        // from 40 with 0 it stays 40.
        int foretold = UserData.AfterNight(from, highest);
        Me.OfflineRewarded += (_, result) => Assert.Equal(reached, result.ToStage);
        Me.RewardOfflineProceed(TimeSpan.FromHours(8));
        Assert.Equal((reached, reached), (foretold, StagesData.Instance.CurrStage));
        Assert.InRange(Me.NightsBackUp, 0, 30);
    }

    /// <summary>She can't go on, but passes the last stage once and then its first wave again and again, as everywhere.</summary>
    [Fact]
    public void The_end_of_the_way_pays_like_any_other_stage()
    {
        using var player = new NewPlayer();
        int last = StagesData.Instance.GetMaxStageCount();
        double before = Me.Gold;
        StagesData.Instance.CurrStage = last;
        UserData.UserStat.UpdateHighestStage(EAttr.Earth, last);
        // Has to follow the change of stage, as the row read next is what the payment is measured
        // by.
        StagesData.Instance.SetMainStageInfo();
        var row = StagesData.Instance.CurrStageInfo!;
        int passed = 0;
        Me.OfflineRewarded += (_, result) => passed = result.StageCount;
        Me.RewardOfflineProceed(TimeSpan.FromHours(1));
        // The first pass brings every wave and the stage's own gold, each later one a single wave,
        // and all of it is halved. Three passes of a stage with ten waves make (12 * ManaGemWave +
        // ManaGemStage) / 2.
        Assert.Equal((row.Wave * row.ManaGemWave + row.ManaGemStage + (passed - 1) * row.ManaGemWave) / 2, Me.Gold - before);
    }

    /// <summary>Ten stages take about ten minutes of play.</summary>
    [Theory]
    [InlineData(30)]
    [InlineData(100)]
    [InlineData(1000)]
    [InlineData(3000)]
    public void A_night_away_is_worth_ten_stages_at_least(int stage)
    {
        const int monstersInWave = 13;
        using var player = new NewPlayer();
        StagesData.Instance.CurrStage = stage;
        StagesData.Instance.SetMainStageInfo();
        var row = StagesData.Instance.CurrStageInfo!;
        // Full gold for one stage played by hand: the stage and its boss once, and for each wave
        // its own gold and that of 13 monsters.
        double ofStage = row.ManaGemStage + row.ManaGemBoss + row.Wave * (row.ManaGemWave + monstersInWave * row.ManaGemMonster), before = Me.Gold;
        Me.RewardOfflineProceed(TimeSpan.FromHours(8));
        Assert.True(Me.Gold - before > 10 * ofStage, $"{(Me.Gold - before) / ofStage:0.0} stages");
    }

    [Fact]
    public void Being_away_never_throws_the_player_back()
    {
        using var player = new NewPlayer();
        StagesData.Instance.CurrStage = 101;
        player.Now = player.Now.AddMinutes(5);
        // Only the current stage was set, not a highest one to match. A limit of one past the
        // highest must therefore not pull her below where she stands.
        Assert.True(Me.CheckTimeForOfflineReward());
        Assert.Equal(101, StagesData.Instance.CurrStage);
    }

    [Fact]
    public void A_regression_pays_and_the_next_one_has_to_wait()
    {
        using var player = new NewPlayer();
        (StagesData.Instance.CurrStage, StagesData.Instance.CurrStageAttr) = (80, EAttr.Fire);
        Assert.True(Me.PossibleRegression());
        Me.Regression(new RegressionReward(Gold: 1000, CurrentAttrStones: 50, OtherAttrStones: 20, RiftStones: 3));
        // The current attribute is Fire, so 705003 gets the 50 stones and 705001 the 20 of the
        // others. Gold is 500 plus 1000.
        Assert.Equal((1500, 3, 50, 20, 1), (Me.Gold, Me.RiftStone, Items.GetItemCount(705003), Items.GetItemCount(705001), StagesData.Instance.CurrStage));
        player.Now = player.Now.AddMinutes(20).AddSeconds(-1);
        Assert.False(Me.PossibleRegression());
        player.Now = player.Now.AddSeconds(1);
        // The wait ends at exactly 20 minutes, and being on stage 1 again doesn't prevent it.
        Assert.True(Me.PossibleRegression());
    }

    /// <summary>A night is worth 300 stages. Whoever is back up after a day may return at any time.</summary>
    [Theory]
    [InlineData(900, 0.1, true)]
    [InlineData(1200, 3.9, false)]
    [InlineData(1200, 4, true)]
    [InlineData(3000, 9, false)]
    [InlineData(3000, 10, true)]
    public void It_is_time_to_return_after_as_many_days_as_the_way_back_takes_nights(int highest, double days, bool time)
    {
        using var player = new NewPlayer();
        UserData.UserStat.UpdateHighestStage(StagesData.Instance.CurrStageAttr, highest);
        Me.SetLastRegressionTime();
        player.Now = player.Now.AddDays(days);
        // 1200 stages are 4 nights, so 3.9 days are too few and 4 are enough; 3000 need 10 days.
        // 900 are 3 nights of eight hours, one day in all, so there is no wait.
        Assert.Equal(time, Me.IsTimeToReturn);
    }

    [Fact]
    public void Three_eggs_are_warmed_and_a_fourth_stays_in_the_bag()
    {
        using var player = new NewPlayer();
        int egg = Items.ItemEggInfoDic.GetAt(0).Key;
        Items.AddEggItem(egg, 4);
        Assert.True(Me.StartIncubate(egg, 1) && Me.StartIncubate(egg, 5) && Me.StartIncubate(egg, 0));
        Assert.False(Me.StartIncubate(egg, 1));
        // The refused fourth egg is neither taken from the bag nor saved; each successful start
        // saves once.
        Assert.Equal((1, 3), (Items.GetItemCount(egg), player.Saves));
        Me.ProgressIncubationAll(1);
        // An egg with nothing left stays at 0 and doesn't go below it.
        Assert.Equal([0, 4, 0], Me.ThisUser.UserDragonIncubation.Slots.Select(static slot => slot.RemainStage));
        Me.ClearIncubation(EDragonIncubation.Incubation_1);
        // The emptied slot doesn't count as ready, while the third egg, at 0, still counts as
        // finished.
        Assert.True(Me.IsEmptyIncubation() && Me.IsFinishIncubate() && !Me.Incubation_1.ReadyToIncubate);
    }

    [Fact]
    public void Boosts_end_with_their_time()
    {
        using var player = new NewPlayer();
        UserData.UserStat.SpeedBuff_EndTime = player.Now.AddHours(1).Ticks;
        Me.RefreshGameSpeed();
        Assert.NotEqual(0, UserData.UserStat.SpeedBuff_EndTime);
        player.Now = player.Now.AddHours(1);
        Me.RefreshGameSpeed();
        // At the very moment of its end the boost is already over, and 0 stands for none.
        Assert.Equal(0, UserData.UserStat.SpeedBuff_EndTime);
    }

    [Fact]
    public void Conditions_and_portraits_follow_what_the_player_has_reached()
    {
        using var player = new NewPlayer();
        var conditions = UserConditionData.Instance.UserConditionDic.Values;
        Assert.DoesNotContain(conditions, static condition => condition.IsSatisfied());
        // True although no condition in the dictionary is satisfied yet.
        Assert.True(UserConditionData.Instance.CheckCondition(1));
        var portraits = PortraitsData.Instance.GetAllPortraitlist().Where(static portrait => portrait.get_con_type == EPortraitCondition.get_dragon).ToList();
        // Several portraits may ask for the same dragon, hence Distinct. Both sides are ordered
        // because the comparison goes by position.
        Assert.Equal(Dragons.DragonObjectDic.Keys.Order(), portraits.Where(static portrait => portrait.IsUnlockConditionMet()).Select(static portrait => portrait.get_con_id).Distinct().Order());

        // The dragons must be owned first, as the steps after this raise only owned ones.
        Dragons.AddAllDragon(1);
        Dragons.LevelUpAllDragon(5000);
        foreach (var dragon in Dragons.DragonObjectDic.Values) dragon.Evol = EEvolution.Adult;
        for (var attr = EAttr.Earth; attr <= EAttr.Dark; attr++) UserData.UserStat.UpdateHighestStage(attr, 5000);
        foreach (var item in conditions.Where(static condition => condition.ConditionType == UserConditionType.have_item)) Items.AddItem(item.Value, 1);
        Me.SetLv(5000);
        // Conditions whose type starts with stb_ are left out, since nothing above is meant to
        // fulfil them.
        Assert.All(conditions.Where(static condition => !condition.ConditionTypeText.StartsWith("stb_")), static condition => Assert.True(condition.IsSatisfied(), condition.ConditionTypeText));
        Assert.All(portraits, static portrait => Assert.True(portrait.IsUnlockConditionMet()));
    }
}
