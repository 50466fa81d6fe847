/*
 * Pins down how bonuses are summed, rounded and turned into stats. BonusManager keeps running sums
 * by bonus type, fed step by step by relics and level buffs or rebuilt as a whole by RefreshAll
 * and RebuildFromLists; both ways must come to the same values. StatCalculator and Monster then
 * show what levels make of the base values in StatOrg. The manager is shared, so each test makes
 * its own NewPlayer before touching it.
 */
using static Emberwild.Game.Tests.NewPlayer;

namespace Emberwild.Game.Tests;

public class BonusTests
{
    private static BonusManager Bonuses => BonusManager.Instance;

    [Fact]
    public void Without_bonuses_everything_stays_as_it_is()
    {
        using var player = new NewPlayer();
        // Too large for a float to hold exactly: the nearest one is 1,234,567,936. A detour
        // through float would show even without a bonus.
        int value = 1_234_567_891, gold = value, price = value;
        Bonuses.ApplyBonus(ref value, EBonusType.powerstone_up);
        Bonuses.ApplyGoldBonus(ref gold, EBonusType.gold_up_wave);
        Bonuses.ApplyGoldDiscount(ref price, EBonusType.gold_down_level_up);
        Assert.Equal((1_234_567_891, 1_234_567_891, 1_234_567_891), (value, gold, price));
    }

    [Fact]
    public void Relics_count_with_their_first_value_and_then_with_each_step_and_the_same_after_a_restart()
    {
        using var player = new NewPlayer();
        float lordsAttack = Lords.CurrentDragonLord!.Stat.Atk;
        var relic = Relics.AddRelic(Relics.RelicInfoDic.Values.First(static row => row.buffType == EBonusType.atk_up_fire).id, 1)!;
        Assert.Equal(lordsAttack * (1 + relic.RelicInfo.buffValue), Lords.CurrentDragonLord.Stat.Atk, 0.01f);
        Assert.Equal(relic.RelicInfo.buffValue, Bonuses.GetBonusValue(EBonusType.atk_up_fire));
        relic.Lv++;
        // Adding the same relic again after a step must bring the sum to CurrBuffValue, not add
        // the whole value a second time.
        Bonuses.AddRelicBonus(relic);
        float sum = Bonuses.GetBonusValue(EBonusType.atk_up_fire);
        Assert.Equal(relic.CurrBuffValue, sum);
        // Done twice, because a rebuild that failed to clear the old sums would count the relic
        // again.
        for (int i = 0; i < 2; i++) Bonuses.RefreshAll();
        Assert.Equal(sum, Bonuses.GetBonusValue(EBonusType.atk_up_fire));
        // The fire bonus goes into attack alone and reaches a fire dragon of any role asked for;
        // the water one gets nothing.
        Assert.Equal(new StatBlock(sum, 0, 0), Bonuses.GetStatBonus(EAttr.Fire, ERole.Tanker));
        Assert.Equal(default, Bonuses.GetStatBonus(EAttr.Water, ERole.Tanker));
    }

    /// <summary>4.5, 7.5 and 16.5; and a great sum to the last coin.</summary>
    [Theory]
    [InlineData(0.5f, 3, 4)]
    [InlineData(0.5f, 5, 8)]
    [InlineData(0.1f, 15, 16)]
    [InlineData(0.1f, 1_000_000_010, 1_100_000_011)]
    [InlineData(1, 1_500_000_000, int.MaxValue)]
    public void Bonuses_are_rounded_to_the_even_number(float bonus, int gold, int expected)
    {
        using var player = new NewPlayer();
        // A relic made from a row of text can have whatever value the case needs. It raises
        // gold_up_all, which must also count when gold_up_wave is asked for.
        var row = CsvReader.Parse($"id,loc_name,loc_desc,rank,code,special,loc_buff_desc,buff_type,buff_value,max_lv,max_value\n1,x,x,C,x,0,x,gold_up_all,{bonus},2,1")[0];
        Bonuses.AddRelicBonus(new Relic(new RelicInfo(row)));
        // 1,000,000,010 × 1.1 must be exact to the coin, and 1,500,000,000 doubled is more than an
        // int holds, so it stops at int.MaxValue.
        Bonuses.ApplyGoldBonus(ref gold, EBonusType.gold_up_wave);
        Assert.Equal(expected, gold);
    }

    [Fact]
    public void Levels_bring_each_bonus_once_and_only_at_the_right_age()
    {
        using var player = new NewPlayer();
        var buffs = Dragons.DragonLevelBuffInfoDic[First.Id];
        var late = buffs.First(static buff => buff.activeEvolution > EEvolution.Hatch);
        // The level is reached but not the age, so the first call switches on only the buffs that
        // Hatch allows. The second finds nothing new and returns false.
        First.Lv = late.activeLv;
        Assert.True(Bonuses.ActivateLevelBuffs(First));
        Assert.False(Bonuses.ActivateLevelBuffs(First));
        First.Evol = late.activeEvolution;
        Assert.True(Bonuses.ActivateLevelBuffs(First));
        // The expected sum takes each active buff of the type once, so one counted twice or left
        // out on growing up would show.
        float all = buffs.Where(buff => buff.type == late.type && buff.IsActive(First.Lv, First.Evol)).Sum(static buff => buff.value);
        Assert.Equal(all, Bonuses.GetBonusValue(late.type), 1e-5f);
    }

    [Fact]
    public void Fights_can_be_tried_with_the_bonuses_of_others()
    {
        using var player = new NewPlayer();
        var (dragon, buffs) = Dragons.DragonLevelBuffInfoDic.GetAt(3);
        var relic = Relics.RelicInfoDic.Values.First(row => row.buffType == EBonusType.gold_up_wave);
        // The player's own relics must have no part in the result, which is built from the two
        // lists only.
        Relics.AddAllRelic(1);
        // Entries that can't be read, such as "nonsense" and "5;6;7", are passed over and don't
        // stop the rest. A relic at level 3 counts its first value and two steps.
        Bonuses.RebuildFromLists($"{dragon};2,nonsense,5;6;7", $"{relic.id};3");
        Assert.Equal(buffs[..2].Where(buff => buff.type == buffs[0].type).Sum(static buff => buff.value), Bonuses.GetBonusValue(buffs[0].type));
        Assert.Equal(relic.buffValue + 2 * relic.addValue, Bonuses.GetBonusValue(EBonusType.gold_up_wave), 1e-6f);
    }

    /// <summary>By what a level multiplies the values of a monster; from 3001 on a fixed amount of health is taken off.</summary>
    [Theory]
    [InlineData(10, -0.9648f, -0.3048f, 0.6732f)]
    [InlineData(80, 0.3298f, 1.0985f, 2.6579f)]
    [InlineData(81, 1.3491f, 1.6194f, 2.4784f)]
    [InlineData(3000, 53.6218f, 52.7593f, 135.8979f)]
    [InlineData(3001, 53.6278f, 52.8709f, 291.8893f)]
    [InlineData(4000, 57.2343f, 152.4291f, 427.5213f)]
    [InlineData(4001, 54.7732f, 155.31f, 427.6633f)]
    public void Monsters_grow_in_stretches(int level, float atk, float def, float hp)
    {
        using var player = new NewPlayer();
        var monster = new Monster(MonstersData.Instance.MonsterInfoDic.GetAt(0).Value, level);
        var (stat, first) = (monster.Stat, monster.StatOrg);
        Assert.Equal(atk, stat.Atk / first.Atk, 1e-3f);
        Assert.Equal(def, stat.Def / first.Def, 1e-3f);
        // Above 3000 the fixed 63500 is added back before dividing, so the quotient shows the
        // growth alone.
        Assert.Equal(hp, (stat.Hp + (level > 3000 ? 63500 : 0)) / first.Hp, 1e-2f);
    }

    [Fact]
    public void Dragons_grow_by_role_and_their_deck_helps_only_on_request()
    {
        using var player = new NewPlayer();
        StatCalculator.CalcStats(First, 0, skipPermanentBonus: true, includeDeckSynergy: false);
        // At level 0 nothing has grown, and the factor 0.8 applies to attack only; defence and
        // health equal the base.
        Assert.Equal(First.StatOrg with { Atk = First.StatOrg.Atk * 0.8f }, First.Stat);
        var tank = Dragons.AddDragon(Dragons.DragonInfoDic.Values.First(static row => row.role == ERole.Tanker).id, 1);
        StatCalculator.CalcStats(tank, 100, skipPermanentBonus: true, includeDeckSynergy: false);
        // Attack grows to 8.5 times and then takes the same 0.8, which makes 6.8 times the base.
        Assert.Equal(tank.StatOrg.Atk * 8.5f * 0.8f, tank.Stat.Atk, 0.01f);
        Assert.Equal(tank.StatOrg.Def * 5.2f, tank.Stat.Def, 0.01f);
        Assert.Equal(tank.StatOrg.Hp * 4.3f, tank.Stat.Hp, 0.1f);
    }
}
