/*
 * Tests the rift dungeons from choosing a level to the payout. Select makes a level current,
 * DrawRewards fixes its rewards, Open starts it for rift stones, and GrantClearRewards pays once
 * all rooms are cleared; GiveUp ends it without pay. These calls act on the static
 * RiftDungeonData, so the order matters and a new player is made for each test case. Other tests
 * cover how long used dragons rest and what is kept of a damaged save.
 */
using static Emberwild.Game.Tests.NewPlayer;

namespace Emberwild.Game.Tests;

public sealed class RiftTests : IDisposable
{
    /// <summary>
    /// One level in its saved form. The key REFRES_COUNT is spelled this way in the save and feeds
    /// REFRESH_COUNT, so renaming it would lose stored values.
    /// </summary>
    private const string Stored = """
        {"2":{"RIFT_DUNGEON_LEVEL_KEY":"2","SEASON_INDEX":1,"GRADE":1,"RIFT_STATUS":0,"START_TIME":5,"END_TIME":0,"ENTER_COUNT":0,"LAST_ENTER_TIME":639094000000000000,"RIFT_INFO_TEMPLATE_KEY":201,"REFRES_COUNT":3,"CLEAR_COUNT":4,"LIST_STAGE_INFO":[{"TEMPLATE_ID":101,"STAGE_LEVEL":700,"RIFT_STAGE_STATUS":3,"START_TIME_TICKS":0,"END_TIME_TICKS":0}],"LIST_USED_DRAGON":[101001,101002],"LIST_FIXED_REWARD":[{"id":705001,"count":10}]}}
        """;

    private readonly NewPlayer player = new();

    private static RiftDungeonData Rifts => RiftDungeonData.Instance;
    private static double Stones => Me.Currency(ECurrency.RiftStone);

    public void Dispose() => player.Dispose();

    /// <summary>
    /// Brings a level to the open state. Rewards have to be drawn before Open, and 1000 stones
    /// cover the cost.
    /// </summary>
    private static RiftDungeon Opened(int level = 1)
    {
        Me.SetEdit(ECurrency.RiftStone, 1000);
        var rift = Rifts.Select(level)!;
        Assert.True(Rifts.DrawRewards() && Rifts.Open());
        return rift;
    }

    /// <summary>
    /// Marks the rooms as cleared without a fight, so that no side effects of fighting get into the
    /// test.
    /// </summary>
    private static void PutToSleep(RiftDungeon rift) => rift.LIST_STAGE_INFO.ForEach(static room => room.RIFT_STAGE_STATUS = ERiftStageStatus.RIFT_STAGE_STATUS_CLEAR);

    [Fact]
    public void The_first_draw_is_free_and_everything_else_is_paid_once()
    {
        Me.SetEdit(ECurrency.RiftStone, 89);
        var rift = Rifts.Select(1)!;
        Assert.False(Rifts.Open());
        Assert.Equal("보상을 확정지어야 출발할 수 있습니다.", player.Toasts[^1]);
        Assert.True(Rifts.DrawRewards());
        Assert.Equal((89, 3), (Stones, rift.LIST_FIXED_REWARD.Count));
        Assert.True(Rifts.DrawRewards() && Rifts.DrawRewards());
        // The first draw cost nothing and the next two 20 each: 89 - 40 = 49. The free draw counts
        // in REFRESH_COUNT too.
        Assert.Equal((49, 3), (Stones, rift.REFRESH_COUNT));

        // Opening costs 50, so 49 stones are one too few and must stay untouched. With 101 it
        // works and leaves 51.
        Assert.False(Rifts.Open());
        Assert.Equal((49, false), (Stones, rift.IsOpen));
        Me.SetEdit(ECurrency.RiftStone, 101);
        Assert.True(Rifts.Open());
        Assert.False(Rifts.Open() || Rifts.DrawRewards());
        Assert.Equal((51, 1), (Stones, player.Count(QuestBehaviour.open_rift_dungeon)));
        Assert.Equal([200, 200, 200], rift.LIST_STAGE_INFO.Select(static room => room.STAGE_LEVEL));
        Assert.All(rift.LIST_STAGE_INFO, static room => Assert.True(StagesData.Instance.IsValidRiftStage(room.STAGE_TEMPLATE_ID)));
    }

    [Theory]
    [InlineData(700006, 700006, 700006, 40)]
    [InlineData(700006, 700009, 700006, 20)]
    public void Once_all_rooms_sleep_it_pays_what_was_drawn_and_another_rift_comes(int first, int second, int third, int diamondlike)
    {
        var rift = Opened();
        // Sets the drawn rewards by hand, so the sum doesn't depend on what the draw happened to
        // give.
        rift.LIST_FIXED_REWARD = [new(first, 10), new(second, 10), new(third, 10)];
        Assert.Empty(Rifts.GrantClearRewards());
        Assert.False(Rifts.CheckClearLastDiff(2));
        PutToSleep(rift);
        var currency = EnumUtils.GetCurrencyType(first);
        double before = Me.Currency(currency);
        // Three equal rewards pay a fourth: 4 x 10 = 40. In the mixed case the two equal ones pay
        // 20 and the other one is a third gain.
        Assert.Equal(diamondlike / 10 + (second == first ? 0 : 1), Rifts.GrantClearRewards().Count);
        Assert.Empty(Rifts.GrantClearRewards());
        Assert.Equal(diamondlike, Me.Currency(currency) - before);
        Assert.Equal((1, false, 0), (rift.CLEAR_COUNT, rift.IsOpen, rift.LIST_FIXED_REWARD.Count));
        // Clearing level 1 unlocks level 2 but not level 3.
        Assert.True(Rifts.CheckClearLastDiff(2) && !Rifts.CheckClearLastDiff(3));
        Assert.Equal((0, true), (Rifts.DrawCost, Rifts.Select(1)!.RIFT_INFO_TEMPLATE_KEY != 0));
    }

    [Fact]
    public void A_level_waits_for_the_one_below_and_takes_nothing_until_then()
    {
        Me.SetEdit(ECurrency.RiftStone, 1000);
        var rift = Rifts.Select(2)!;
        Assert.False(Rifts.DrawRewards());
        // With a reward put in by hand, Open can't refuse for lack of one; what stops it is the
        // level below that hasn't been cleared.
        rift.LIST_FIXED_REWARD.Add(new(700006, 1));
        Assert.False(Rifts.Open());
        Assert.Equal((1000, "전 난이도의 차원던전을 클리어해야 합니다."), (Stones, player.Toasts[^1]));
    }

    [Fact]
    public void Given_up_it_pays_nothing_and_its_dragons_rest_on()
    {
        var rift = Opened();
        (rift.LAST_ENTER_TIME, rift.LIST_USED_DRAGON) = (player.Now.Ticks, [First.Id]);
        // Even with its rooms cleared, a rift that is given up pays nothing and doesn't count as a
        // clear.
        PutToSleep(rift);
        Rifts.GiveUp();
        Assert.Empty(Rifts.GrantClearRewards());
        Assert.Equal((0, 0, 0L), (rift.CLEAR_COUNT, rift.REFRESH_COUNT, rift.START_TIME));
        Assert.False(Decks.IsRiftDeckAvailable(First));
        // GiveUp keeps the list of used dragons. They rest through the last tick of the day and
        // are free at midnight.
        player.Now = player.Now.Date.AddDays(1).AddTicks(-1);
        Assert.False(Decks.IsRiftDeckAvailable(First));
        player.Now = player.Now.AddTicks(1);
        Assert.True(Decks.IsRiftDeckAvailable(First));
        Assert.Empty(Rifts.Select(1)!.LIST_USED_DRAGON);
    }

    [Fact]
    public void A_new_day_that_begins_with_a_fight_wakes_yesterdays_winners()
    {
        var rift = Opened();
        (rift.LAST_ENTER_TIME, rift.LIST_USED_DRAGON) = (player.Now.Ticks, [First.Id]);
        player.Now = player.Now.Date.AddDays(1);
        // The deck takes the Uid of the dragon, while the list of used dragons holds its Id.
        Decks.AddRiftDragon(Decks.RiftDeck, First.Uid);
        var room = new RiftSideStage(StagesData.Instance.GetRiftStageInfo(rift.LIST_STAGE_INFO[0].STAGE_TEMPLATE_ID)!);
        Assert.True(room.Pay());
        // Paying for the room on the new day clears yesterday's list, so the dragon may fight
        // again.
        Assert.False(rift.IsResting(First.Id));
        // Midnight passes during the fight. The winner must rest from the day on which the fight
        // ends, or it would be free again at once.
        player.Now = player.Now.AddDays(1);
        room.End(win: true);
        Assert.True(rift.IsResting(First.Id) && rift.LIST_STAGE_INFO[0].IsCleared);
        Assert.False(room.Pay());
    }

    [Fact]
    public void Giving_up_before_the_door_is_open_brings_no_free_draw()
    {
        Me.SetEdit(ECurrency.RiftStone, 100);
        Rifts.Select(1);
        Assert.True(Rifts.DrawRewards());
        Rifts.GiveUp();
        // The rewards are gone but the next draw costs 20. Otherwise drawing and giving up in turn
        // would give endless free draws.
        Assert.Equal((0, 20), (Rifts.Select(1)!.LIST_FIXED_REWARD.Count, Rifts.DrawCost));
        Assert.True(Rifts.DrawRewards() && Rifts.Open());
        Rifts.GiveUp();
        Rifts.Select(1);
        // 100 - 20 for the draw - 50 for opening = 30. Once a rift has been opened, giving it up
        // does bring back the free draw.
        Assert.Equal((30, 0), (Stones, Rifts.DrawCost));
    }

    [Fact]
    public void It_keeps_its_form_in_the_save_and_a_damaged_level_costs_only_itself()
    {
        var stored = Json.Parse(Stored);
        // The level key isn't a number, so this entry can't be read as a level.
        stored["1"] = Json.Parse("""{"RIFT_DUNGEON_LEVEL_KEY":"first"}""");
        Rifts.LoadPermanentDataFromServer(stored.ToString());
        var saved = Json.Parse(Rifts.JsonStr);
        Assert.Equal(stored["2"].ToString(), saved["2"].ToString());
        // Level 1 starts afresh under its own key, and the unreadable entry is kept beside it as
        // 1_ instead of being overwritten.
        Assert.Equal(("1", "first"), (saved["1"]["RIFT_DUNGEON_LEVEL_KEY"].AsText, saved["1_"]["RIFT_DUNGEON_LEVEL_KEY"].AsText));
        Assert.Equal((4, 3), (Rifts.Select(2)!.CLEAR_COUNT, Rifts.Select(2)!.REFRESH_COUNT));
        Assert.Equal(6, Rifts.myRiftDungeonInstanceDataDic.Count);
    }
}
