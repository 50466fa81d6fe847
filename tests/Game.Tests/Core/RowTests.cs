/*
 * Builds rows, rewards and waves from short texts and checks what they work out from their cells,
 * such as weights, growth, end times and periods. Row parses one line of cells under a header, and
 * Skill uses it with all columns of the real skill table and a few cells filled in. Some tests
 * also make and enter a World, which holds the random numbers and counts logged errors.
 */
namespace Emberwild.Game.Tests;

/// <summary>What the rows of the tables work out themselves.</summary>
public class RowTests
{
    /// <summary>
    /// With one number the reward is a plain count. A second number makes it a range, whose lower
    /// end also serves as the count, and a fourth field is ignored.
    /// </summary>
    [Theory]
    [InlineData("700001;100", 100, 0, 0, EAmountMode.NONE)]
    [InlineData("700001;100;500", 100, 100, 500, EAmountMode.USE_MIN_MAX)]
    [InlineData("700001;100;500;9", 100, 100, 500, EAmountMode.USE_MIN_MAX)]
    public void Rewards_are_a_count_or_a_range(string text, int count, int min, int max, EAmountMode mode)
    {
        var amount = new ItemAmount(text);
        Assert.Equal(new ItemAmount(700001, count) { Min = min, Max = max, CountMode = mode }, amount);
        Assert.Equal("""{"id":700001,"count":100}""", amount.ToJson().ToString());
        // The JSON carries the id and the count alone, so a range of 100 to 500 comes back as a
        // plain count of 100.
        Assert.Equal(new ItemAmount(700001, 100), new ItemAmount(amount.ToJson()));
    }

    /// <summary>
    /// Only empty text means no reward. Any other text needs a number after the first semicolon, so
    /// even "0" fails.
    /// </summary>
    [Theory]
    [InlineData("700001")]
    [InlineData("700001;x")]
    [InlineData("700001;1;x")]
    [InlineData("0")]
    public void A_reward_without_a_count_fails(string text) => Assert.Throws<FormatException>(() => new ItemAmount(text));

    [Fact]
    public void An_empty_reward_is_none() => Assert.Equal(default, new ItemAmount(""));

    [Fact]
    public void Eggs_and_boxes_weigh_the_ranks_of_their_span()
    {
        var egg = new EggItemInfo(Row("id,egg_type,attr,rank_min,rank_max,egg_grade,role,hatching_stage,icon,specificId", "1,Egg_ba,fire,B,A,A,healer,30,x,"));
        Assert.Equal([ERank.B, ERank.A], egg.Ranks);
        Assert.Equal([0.95f, 0.05f], egg.Weights);
        // The role cell says healer, and the role comes out as Dealer.
        Assert.Equal((1f, EAttr.Fire, ERole.Dealer), (egg.TotalWeight, egg.Attr, egg.Role));

        const string columns = "id,item_type,attr,rank_min,rank_max";
        // A relic box still lists the three ranks from C to A, but each weighs 0.
        Assert.Equal([0f, 0f, 0f], new RankBoxItemInfo(Row(columns, "1,Relic,None,C,A")).Weights);
        // A span whose first rank lies above its last is empty; it is not turned round.
        Assert.Empty(new RankBoxItemInfo(Row(columns, "1,Dragon,None,A,C")).Ranks);
        Assert.Throws<CsvException>(() => new RankBoxItemInfo(Row(columns, "1,Dragon,None,C,U")));
    }

    [Fact]
    public void Bundles_leave_out_groups_without_an_item()
    {
        string columns = "id," + string.Join(",", Enumerable.Range(0, 4).Select(i => $"item_{i:D2},min_{i:D2},max_{i:D2},weight_{i:D2}"));
        // After the id come four groups of item, min, max and weight. The second has item 0 and is
        // left out, so 10 + 20 + 30 gives the total of 60.
        var bundle = new ItemBundleInfo(Row(columns, "1,5,1,2,10,0,0,0,0,6,1,1,20,7,3,4,30"));
        Assert.Equal([new(5, 1, 2, 10), new(6, 1, 1, 20), new(7, 3, 4, 30)], bundle.Entries);
        Assert.Equal(60, bundle.TotalWeight);
        // A row without any group columns is an empty bundle and no error.
        Assert.Empty(new ItemBundleInfo(Row("id", "1")).Entries);
    }

    [Fact]
    public void Skills_grow_evenly_to_their_highest_level()
    {
        var skill = Skill(("max_lv", "10"), ("lvup_stat_01", "dmg_base"), ("max_value_01", "280"), ("lvup_stat_02", "buff_add_rate3"), ("max_value_02", "2"));
        // The growth for one level is the way from the first value to the highest, shared among
        // the levels after the first: (280 - 100) / (10 - 1) = 20. For the rate below it is (2 -
        // 0.2) / 9 = 0.2.
        Assert.Equal(20, skill.addValueDic[ESkillLevelStat.dmg_base]);
        Assert.Equal(0.2f, skill.addValueDic[ESkillLevelStat.buff_add_rate3], 1e-6f);
        // Slots count from 1 in the columns and from 0 here, so slots 1 and 3 become 0 and 2. The
        // array keeps a null for the empty slot, while the list leaves it out.
        Assert.Equal([0, 2], skill.buffList.Select(b => b.buffIdx));
        Assert.Null(skill.buffArray[1]);
        // This list is not in the order of the slots: start_wave stands in slot 3 and damaged in
        // slot 1.
        Assert.Equal([ESkillCondition.start_wave, ESkillCondition.damaged], skill.useBuffList.Select(b => b.buffCondition));
        // With a single level there are no steps to share the growth among, so it must be 0 and
        // not a division by zero.
        Assert.Equal(0, Skill(("max_lv", "1"), ("lvup_stat_01", "dmg_base"), ("max_value_01", "280")).addValueDic[ESkillLevelStat.dmg_base]);
    }

    /// <summary>A value that grows needs its slot, and a number at the end.</summary>
    [Theory]
    [InlineData("buff_base2", "9")]
    [InlineData("dmg_base", "plenty")]
    public void A_broken_skill_is_logged_and_keeps_what_was_read(string grows, string most)
    {
        using var world = new World();
        using var entered = world.Enter();
        // Skill fills only the slots 1 and 3, so buff_base2 has no effect to grow, and plenty is
        // no number. In both cases the constructor logs one error instead of throwing, and the
        // base damage of 100 stays.
        var skill = Skill(("max_lv", "10"), ("lvup_stat_01", grows), ("max_value_01", most));
        Assert.Equal((1, 100, 0), (world.Log.Errors, skill.baseDamage, skill.addValueDic.Count));
    }

    /// <summary>
    /// The key is put together from the type and the value. A value without a text, such as 30,
    /// gives an empty description, and so does the type none.
    /// </summary>
    [Theory]
    [InlineData(50, "act", "Script/BUFF_REDUCE_ACT_50")]
    [InlineData(1, "act", "Script/BUFF_REDUCE_ACT_1")]
    [InlineData(100, "invoke", "Script/BUFF_REDUCE_INVOKE_100")]
    [InlineData(30, "act", "")]
    [InlineData(50, "none", "")]
    public void Statuses_say_how_they_wear_off(int value, string type, string text)
    {
        using var world = new World();
        using var entered = world.Enter();
        var buff = new BuffInfo(Row("id,loc_name,loc_desc,display,buff,category,code,buff_value,reduce_type,reduce_value,use_rate_value", $"1,,,1,1,cc,slow,0,{type},{value},0"));
        Assert.Equal(text, buff.ReduceDesc);
    }

    /// <summary>
    /// Attack goes evenly from 0.1 to 0.5 over the levels of one evolution. Evolution 0 spans 0 to
    /// 100, so level 50 gives 0.3, and 101 is held at 0.5. Evolution 1 begins at level 100 and ends
    /// at 300, so level 100 gives 0.1 and 200 gives 0.3. An unknown evolution such as 7 gives 0.
    /// </summary>
    [Theory]
    [InlineData(0, 100, 50, 0.3f)]
    [InlineData(0, 100, 0, 0.1f)]
    [InlineData(0, 100, 101, 0.5f)]
    [InlineData(1, 300, 100, 0.1f)]
    [InlineData(1, 300, 200, 0.3f)]
    [InlineData(2, 1200, 1200, 0.5f)]
    [InlineData(7, 1200, 1200, 0f)]
    public void Trained_parts_grow_with_their_level(int evolution, int maxLv, int level, float attack)
    {
        var part = new DragonPartsInfo(Row("loc_name,evolution,part,max_lv,atk_rate,max_atk_rate,def_rate,max_def_rate,hp_rate,max_hp_rate", $"x,{evolution},1,{maxLv},0.1,0.5,0,0,0,0"));
        Assert.Equal(attack, part.GetStatsAtLevel(level).Atk, 1e-6f);
    }

    [Fact]
    public void Stages_drop_evolution_stones_by_their_rates()
    {
        using var world = new World(7);
        using var entered = world.Enter();
        // Id 0 means that nothing dropped. With a rate of 100 the stone comes on each of the 1000
        // rolls, so no 0 is left among the keys.
        Assert.Equal([0], Drops("0,0,0").Keys);
        Assert.Equal([706001], Drops("100,0,0").Keys);
        var half = Drops("0,0,50");
        Assert.Equal([0, 706003], half.Keys.Order());
        // About 500 of 1000 rolls should miss at a rate of 50. The seed of the world makes the
        // count the same on each run.
        Assert.InRange(half[0], 400, 600);
        Assert.Equal(4, Stage("0,0,0").Difficulty);

        StageInfo Stage(string rates) => new(Row(
            "stage,difficulty,wave,boss,managem_wave,managem_stage,managem_monster,managem_boss,limit_time,dropEvolStoneRate_1,dropEvolStoneRate_2,dropEvolStoneRate_3",
            "1,7,1,1,1,1,1,1,60," + rates));
        Dictionary<int, int> Drops(string rates)
        {
            var stage = Stage(rates);
            return Enumerable.Range(0, 1000).Select(_ => stage.RollEvolStoneDrop()).CountBy(id => id).ToDictionary();
        }
    }

    /// <summary>
    /// The time saved is cut to a half, and the rest is rounded down to whole minutes: 90 * 0.75 =
    /// 67.5 gives 67, and 0.8 counts as 0.5 and gives 45. One minute can shrink to 0. A negative
    /// bonus is not held back and lengthens the time: 60 * 1.5 = 90.
    /// </summary>
    [Theory]
    [InlineData(90, 0.25f, 67)]
    [InlineData(90, 0.8f, 45)]
    [InlineData(180, 0.35f, 117)]
    [InlineData(1, 0.1f, 0)]
    [InlineData(60, -0.5f, 90)]
    public void Bonuses_shorten_expeditions_by_half_at_most(int minutes, float saved, int expected)
    {
        var info = new ExpeditionInfo(Row("id,group,help_open_img,img,background,time,successrate,userconditionid,reward_0,reward_1,reward_2,successreward,rank", $"7,0,,,,{minutes},0,0,,,,,A"));
        Assert.Equal(1000 + expected * TimeSpan.TicksPerMinute, info.GetEndTimeTick(1000, saved));
    }

    [Fact]
    public void Boards_give_a_reward_for_each_day()
    {
        var set = new LoginRewardSet("board");
        foreach (int day in (int[])[1, 2, 3]) Assert.True(set.TryAddReward(day, new ItemAmount(700001, day)));
        // A day that is taken refuses a second reward and keeps its first, so day 2 still gives 2
        // below. A day without a reward gives the default, with a count of 0.
        Assert.False(set.TryAddReward(2, new ItemAmount(700001, 99)));
        Assert.Equal((2, 3, 0), (set.GetReward(2).Count, set.GetLastReward().Count, set.GetReward(9).Count));
        // Day 7 leaves a gap after day 3, and with a gap the board has no last reward.
        set.TryAddReward(7, new ItemAmount(700001, 7));
        Assert.Equal(default, set.GetLastReward());
    }

    [Fact]
    public void Periods_leave_out_their_first_and_last_moment()
    {
        using var world = new World();
        using var entered = world.Enter();
        var quest = new EventQuestInfo(Row("id,loc_desc,type,goal,reward,max_level,start_time,end_time", "1,x,slain_monster,1,,0,2026-01-01 00:00:00,2026-03-01 00:00:00"));
        // An empty end_time means no end, so this row stays in its period at each moment tried
        // below.
        var bingo = new TimedQuestRow(Row("id,loc_desc,type,goal,reward,end_time", "1,x,slain_monster,1,,"));
        var seen = new List<(bool, bool)>();
        foreach (long ticks in (long[])[quest.StartTicks, quest.StartTicks + 1, quest.EndTicks - 1, quest.EndTicks])
        {
            // Puts the clock on the moment to be tried. At the start itself the quest is neither
            // running nor expired, and at the end itself it is expired already.
            ServerTime.Follow(() => new DateTime(ticks));
            seen.Add((quest.IsInPeriod, quest.IsExpired));
            Assert.Equal((true, false), (bingo.IsInPeriod, bingo.IsExpired));
        }
        Assert.Equal([(false, false), (true, false), (true, false), (false, true)], seen);
    }

    [Fact]
    public void Waves_name_their_monsters_and_points()
    {
        var wave = new WaveInfo(Json.Parse("""{"Idx":3,"Group2":["1001;Basic;PA1;PG2","abc;Basic;PO26;nowhere;x;1.5;2"]}"""));
        // Group names are matched with their case, so group2 finds nothing, and a group that is
        // absent gives null.
        Assert.Equal((3, null, null, null), (wave.Idx, wave["Group1"], wave["group2"], wave["Group6"]));
        var spawns = wave["Group2"]!.Select(text => new SpawnMonsterInfo(text, 2)).ToArray();
        // The fields are monster, appearance, start, end, path, delay and speed. The last three
        // may be missing and then become "x", 0 and 0.
        Assert.Equal((1001, "Basic", new(3, -7.5f, 0), new(3, 0, 0), "x", 0, 0), Parts(spawns[0]));
        // A monster that is no number becomes 0 and an unknown point becomes the default position,
        // both without an error, so bad wave data has to be found by a check of its own.
        Assert.Equal((0, "Basic", new(33, -9.5f, 0), default, "x", 1.5f, 2), Parts(spawns[1]));
        // With a delay of 1.5 the monster is ready at 1.5 and not at 1.4. A second argument of 1
        // holds it back even at 2.
        Assert.Equal([true, false, false], new[] { spawns[1].IsReady(1.5f, 3), spawns[1].IsReady(1.4f, 3), spawns[1].IsReady(2, 1) });
        Assert.Throws<FormatException>(() => new SpawnMonsterInfo("1;Basic;PA1", 1));

        static (int, string, System.Numerics.Vector3, System.Numerics.Vector3, string, float, float) Parts(SpawnMonsterInfo s) =>
            (s.monsterIdx, s.appearType, s.startPos, s.endPos, s.pathKey, s.delay, s.speed);
    }

    /// <summary>
    /// The first cell must not be empty, because the parser skips such a line and there would be no
    /// row to take.
    /// </summary>
    private static CsvRow Row(string columns, string cells) => CsvReader.Parse($"{columns}\n{cells}")[0];

    /// <summary>A skill with effects in the slots 1 and 3, and these cells.</summary>
    private static SkillInfo Skill(params (string Column, string Cell)[] changes)
    {
        var cells = Content.Table("TableSkill").Columns.ToDictionary(c => c, _ => "");
        // The changes stand last, so a cell given by a test replaces the one set here. Columns
        // named by neither stay empty.
        foreach (var (column, cell) in (IEnumerable<(string, string)>)
            [("id", "1"), ("category", "1"), ("type", "active"), ("target_count", "1"), ("dmg_base", "100"), ("buff_type1", "slow"), ("buff_condition1", "damaged"),
             ("buff_type3", "burn"), ("buff_condition3", "start_wave"), ("buff_add_rate3", "0.2"), .. changes]) cells[column] = cell;
        return new SkillInfo(Row(string.Join(",", cells.Keys), string.Join(",", cells.Values)));
    }
}
