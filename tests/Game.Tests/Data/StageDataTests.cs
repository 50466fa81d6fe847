/*
 * Checks the way through the main stages and the attribute dungeons: retreat, progress, bosses,
 * saving and what a return is worth. Setting CurrStage or the land only notes the place.
 * SetMainStageInfo, or a step such as RetreatStage or ProceedStage, then brings CurrStageInfo in
 * line with it, so the tests call one of these before they read it.
 */
namespace Emberwild.Game.Tests;

public class StageDataTests
{
    private static StagesData Stages => StagesData.Instance;

    /// <summary>
    /// Stage 37 goes back to 31 and 9 to 1, while 10 and 31 stay where they are.
    /// </summary>
    [Theory]
    [InlineData(1, 1)]
    [InlineData(9, 1)]
    [InlineData(10, 10)]
    [InlineData(31, 31)]
    [InlineData(37, 31)]
    public void A_lost_stage_sends_back_to_the_first_of_its_ten(int lost, int again)
    {
        using var player = new NewPlayer();
        Stages.CurrStage = lost;
        Stages.RetreatStage();
        Assert.Equal((again, again), (Stages.CurrStage, Stages.CurrStageInfo!.Stage));
    }

    [Theory]
    [InlineData(EAttr.Earth, 5, false)]
    [InlineData(EAttr.Earth, 15, true)]
    [InlineData(EAttr.Earth, 20, false)]
    [InlineData(EAttr.Earth, 2005, true)]
    [InlineData(EAttr.Water, 15, false)]
    public void A_land_has_hosts_who_come_nowhere_else(EAttr land, int stage, bool received)
    {
        using var player = new NewPlayer();
        (Stages.CurrStage, Stages.CurrStageAttr) = (stage, land);
        Stages.SetMainStageInfo();
        var main = Stages.CurrStageInfo!;
        // In the land of earth stages 15 and 2005 get the host 208131. Stage 20 there, and stage
        // 15 in the land of water, keep the boss of their own row.
        Assert.Equal(received ? 208131 : main.Boss, Stages.FindBoss(main));
    }

    /// <summary>Whoever comes to a land after a return would be through with its guards before they have begun. The golden pig stays as it is.</summary>
    [Fact]
    public void Guards_have_more_health_beyond_the_coast()
    {
        using var player = new NewPlayer();
        Stages.CurrStage = 80;
        Stages.SetMainStageInfo();
        int guard = Stages.FindBoss(Stages.CurrStageInfo!);
        // The land is set before the monsters are made, and they are made anew each time, because
        // their health is fixed with the land in mind. The results are the guard's health first
        // and the golden pig's second.
        float[] Healths(EAttr land)
        {
            Stages.CurrStageAttr = land;
            return [.. ((int[])[guard, WaveManager.GoldBossId]).Select(static id => new Monster(MonstersData.Instance.FindTableInfo(id), 0).Stat.Hp)];
        }
        float[] coast = Healths(EAttr.Water), mountain = Healths(EAttr.Fire);
        Assert.Equal((3, 1), (mountain[0] / coast[0], mountain[1] / coast[1]));
    }

    [Fact]
    public void A_cleared_stage_is_noted_and_the_next_one_comes()
    {
        using var player = new NewPlayer();
        (Stages.CurrStage, Stages.CurrStageAttr) = (40, EAttr.Fire);
        Stages.ProceedStage();
        Assert.Equal((41, 40, 4), (Stages.CurrStageInfo!.Stage, NewPlayer.Me.HighestStage, NewPlayer.Me.ThisUser.Lv));
        // The two reach counters take the number of the stage, 40, but the clear counter goes up
        // by one.
        Assert.Equal((40, 40, 1), (player.Count(QuestBehaviour.reach_stg), player.Count(QuestBehaviour.reach_stg_fire), player.Count(QuestBehaviour.clr_stg)));

        // Beyond the last stage there is nothing, so the player stays there and gets a single
        // message.
        int last = Stages.CurrStage = Stages.GetMaxStageCount();
        Stages.ProceedStage();
        Assert.Equal((last, last), (Stages.CurrStage, Stages.CurrStageInfo!.Stage));
        Assert.Single(player.Toasts);
    }

    [Fact]
    public void The_way_is_kept_and_a_place_beyond_the_table_is_its_end()
    {
        using var player = new NewPlayer();
        (Stages.CurrStage, Stages.CurrStageAttr, Stages.DragonLordId, Stages.Proceeding) = (123, EAttr.Dark, 109002, true);
        // Kept as a text before the next document overwrites everything.
        string kept = Stages.JsonStr;
        // Fields that are missing go back to their defaults instead of keeping the values set
        // above, and a stage beyond the table leads to the last one.
        Stages.LoadPermanentDataFromServer("""{"CurrStage": 999999}""");
        Stages.SetMainStageInfo();
        Assert.Equal((Stages.GetMaxStageCount(), EAttr.Earth, 109001, false), (Stages.CurrStageInfo!.Stage, Stages.CurrStageAttr, Stages.DragonLordId, Stages.Proceeding));
        Stages.LoadPermanentDataFromServer(kept);
        Assert.Equal((123, EAttr.Dark, 109002, true), (Stages.CurrStage, Stages.CurrStageAttr, Stages.DragonLordId, Stages.Proceeding));
    }

    [Fact]
    public void Attribute_dungeons_open_stage_by_stage_up_to_the_thirty_sixth()
    {
        using var player = new NewPlayer();
        var water = Stages.GetAttrStageInfoList(EAttr.Water);
        for (int i = 0; i < 36; i++)
        {
            Assert.False(Stages.IsLockAtdg(water[i]));
            // Clearing a stage opens just the next one, so that one must still be locked before.
            // After the 36th there is none left to check.
            if (i < 35) Assert.True(Stages.IsLockAtdg(water[i + 1]));
            Stages.SetAttrStageInfo(water[i].StageId);
            Stages.ProceedAttrStage();
        }
        // Clearing the third stage again counts for the quests, which makes 37, but leaves the
        // progress at 36.
        Stages.SetAttrStageInfo(water[2].StageId);
        Stages.ProceedAttrStage();
        Assert.Equal([1, 36, 1, 1, 1, 1], Stages.AtdgProgressList);
        Assert.Equal((37, 37), (player.Count(QuestBehaviour.clr_atdg), player.Count(QuestBehaviour.clr_atdg_water)));
    }

    [Theory]
    [InlineData(1, 0, 10, 0)]
    [InlineData(101, 63, 30, 1)]
    [InlineData(500, 1139, 110, 20)]
    public void A_return_is_worth_more_the_further_the_player_came(int stage, int growth, int timeStones, int riftStones)
    {
        using var player = new NewPlayer();
        Stages.CurrStage = stage;
        // With a growth of 63 the gold is 63 * 1999 + 10000 = 135937. At stage 1 the growth is 0
        // and only the fixed amounts are left.
        Assert.Equal((growth * 1999 + 10000, growth * 423 + 10000, growth * 183 + 2000), (Stages.PredictGold, Stages.PredictPowerStoneMain, Stages.PredictPowerStoneSub));
        Assert.Equal((timeStones, riftStones), (Stages.PredictTimeStone, Stages.PredictRiftStone));
    }
}
