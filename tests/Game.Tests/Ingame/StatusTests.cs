/*
 * Checks what status effects do to fighters: how they stack, keep one another away, run out and
 * change health and rates. Every test builds its own Arena, puts statuses on dragons or monsters,
 * mostly through With, and compares exact values afterwards. An effect is moved on by the
 * fighter's own Act, by a hit, or by time passing in arena.Run. A status that has dropped to zero
 * stays in the list until the arena has run for a while, so the pauses between steps matter.
 */
using static Emberwild.Game.EBuffType;

namespace Emberwild.Game.Tests;

public class StatusTests
{
    [Fact]
    public void A_second_one_of_a_kind_strengthens_the_first_and_rates_follow_at_the_next_change()
    {
        using var arena = new Arena();
        var dragon = arena.AddDragon("forgan").Having(100, 10, 1000).With(burn, 20).With(atk_up, 1, 0.1f);
        // Burn adds up by value, 20 + 30 = 50, and both kinds keep a single entry, hence a count
        // of 2. The second atk_up doesn't reach Atk yet: it is still 100 × 1.1 = 110.
        dragon.With(burn, 30).With(atk_up, 1, 0.2f);
        Assert.Equal((50, 2, 110f), (dragon.ValueOf(burn), dragon.RefBuffController.BuffList.Count, dragon.Atk));
        // A status of a new kind makes the rates be worked out again, so the waiting 0.2 counts
        // now too: 100 × 1.3 = 130, and Def becomes 10 × 1.5 = 15.
        dragon.With(def_up, 1, 0.5f);
        Assert.Equal((130, 15), (MathF.Round(dragon.Atk), dragon.Def));
    }

    /// <summary>
    /// The last number is what remains of the held status, which starts at 2. Purify and curse pay
    /// one for each arrival they turn away, 2 to 1, while immune_stun turns stun away and stays at
    /// 2. Arrivals of another sort cost nothing.
    /// </summary>
    [Theory]
    [InlineData(immune_stun, stun, false, 2)]
    [InlineData(immune_stun, slow, true, 2)]
    [InlineData(purify, burn, false, 1)]
    [InlineData(purify, accel, true, 2)]
    [InlineData(curse, accel, false, 1)]
    [InlineData(curse, burn, true, 2)]
    public void Some_keep_others_away(EBuffType held, EBuffType arriving, bool stays, int left)
    {
        using var arena = new Arena();
        var dragon = arena.AddDragon("forgan").With(held, 2).With(arriving, 3);
        Assert.Equal((stays, left), (dragon.HaveBuff(arriving), dragon.ValueOf(held)));
    }

    [Fact]
    public void What_is_used_up_works_for_another_moment()
    {
        using var arena = new Arena();
        var dragon = arena.AddDragon("forgan").Having(100, 0, 1000).With(evasion, 1).With(accel, 1).With(rage, 8);
        var monster = arena.AddMonster("huffcap", new(10, 0));
        // The hit uses up evasion and the act uses up accel. Both are at 0 now, yet the speed rate
        // keeps its 0.7.
        dragon.RefDamageable.TakeDamageFromSkill(50, monster, "");
        dragon.Act();
        Assert.Equal((0, 0, 0.7f), (dragon.ValueOf(evasion), dragon.ValueOf(accel), dragon.BuffStatusRate.AspdRate));
        // After 0.08 seconds the spent evasion still answers HaveBuff; after 0.18 in all, only
        // rage is left and the speed rate is back at 1.
        arena.Run(0.08f);
        Assert.True(dragon.HaveBuff(evasion));
        arena.Run(0.1f);
        Assert.Equal([rage], dragon.RefBuffController.BuffList.Select(static buff => buff.BuffType));
        Assert.Equal(1, dragon.BuffStatusRate.AspdRate);
    }

    [Fact]
    public void Poison_bleeding_and_regeneration_work_with_each_act()
    {
        using var arena = new Arena();
        var monster = arena.AddMonster("huffcap", new(10, 0)).Having(10, 500, 1000).With(poison, 100).With(bleeding, 1).With(slow, 2);
        monster.Act();
        // Poison hurts by its full 100 and then halves to 50, bleeding takes 20, and slow counts
        // down by one.
        Assert.Equal((1000 - 100 - 20, 50, 1), (monster.RefDamageable.CurrentHp, monster.ValueOf(poison), monster.ValueOf(slow)));
        // The pause lets the spent bleeding go, so the second act costs just the 50 of poison,
        // with no further 20. Regeneration heals its full 40 before it halves to 20.
        arena.Run(0.3f);
        monster.With(regeneration, 40);
        monster.Act();
        Assert.Equal(880 - 50 + 40, monster.RefDamageable.CurrentHp);
        Assert.Equal(20, monster.ValueOf(regeneration));
    }

    [Fact]
    public void A_great_purification_takes_all_that_is_bad()
    {
        using var arena = new Arena();
        var dragon = arena.AddDragon("forgan").With(burn, 100).With(slow, 5).With(accel, 5).With(instant_purify, 1);
        // Burn and slow go whatever their value, and instant_purify itself is gone by the end of
        // the pause; accel stays.
        arena.Run(0.3f);
        Assert.Equal([accel], dragon.RefBuffController.BuffList.Select(static buff => buff.BuffType));
    }

    [Fact]
    public void All_the_fire_at_once_hurts_more_when_the_target_is_tired()
    {
        using var arena = new Arena();
        var lord = arena.AddLord();
        var cold = arena.AddMonster("huffcap", new(10, 0)).Having(10, 0, 10_000);
        var hot = arena.AddMonster("huffcap", new(10, 5)).Having(10, 0, 10_000).With(burn, 100).With(sloth, 5);
        // RateValue is 4, but the target with sloth is hit at 4.5: 4.5 × 100 of burn and another
        // 100 make 550, leaving 9,450. The one without burn loses nothing. Afterwards burn, sloth
        // and the skill's own status are all gone.
        foreach (var one in arena.Monsters) one.RefBuffController.AddBuff(new BuffInstance(emberlord_skill_3, 1, lord, one) { RateValue = 4 });
        Assert.Equal(10_000, cold.RefDamageable.CurrentHp);
        Assert.Equal(10_000 - (4.5f * 100 + 100), hot.RefDamageable.CurrentHp);
        arena.Run(0.3f);
        Assert.True(hot.RefBuffController.IsEmptyBuff);
    }

    [Fact]
    public void Clearing_leaves_nothing_behind()
    {
        using var arena = new Arena();
        var dragon = arena.AddDragon("forgan").With(slow, 1).With(burn, 3).With(damage_up, 1, 0.3f);
        dragon.RefBuffController.RemoveBuff(dragon.RefBuffController.GetBuff(burn)!);
        dragon.RefBuffController.RemoveBuffAll();
        Assert.Equal((true, false, 1, 1), (dragon.RefBuffController.IsEmptyBuff, dragon.HaveBuff(slow), dragon.BuffStatusRate.AspdRate, dragon.BuffStatusRate.DamageRate));
        // A burn put on after the clearing has to outlast the pause at its full 3. A removal still
        // pending from the earlier burn would show up here.
        dragon.With(burn, 3);
        arena.Run(0.3f);
        Assert.Equal(3, dragon.ValueOf(burn));
    }

    [Fact]
    public void Bonuses_of_the_player_change_what_statuses_do()
    {
        using var arena = new Arena();
        var dragon = arena.AddDragon("forgan").Having(100, 0, 1000);
        MonsterBehaviour Monster(float y) => arena.AddMonster("huffcap", new(10, y)).Having(100, 0, 10_000);

        var (poisoned, near) = (Monster(0).With(poison, 100), Monster(4));
        float share = arena.Grant(EBonusType.poison_aoe_dmg);
        poisoned.Act();
        // The neighbour loses a share of 50, half of the 100 that the poison had before the act.
        Assert.Equal(share * 50, 10_000 - near.RefDamageable.CurrentHp, 0.01f);

        var burning = Monster(0).With(burn, 100);
        share = arena.Grant(EBonusType.burn_cost_down);
        burning.RefBuffController.GetBuff(burn)!.ReduceOnInvoke();
        // The bonus shrinks the usual halving. With a share of 0.2, a burn of 100 would lose 40
        // and keep 60.
        Assert.Equal((int)((1 - (1 - share) * 0.5f) * 100), burning.ValueOf(burn));

        var silent = Monster(0).With(silence, 5);
        share = arena.Grant(EBonusType.silence_dmg_skill);
        silent.StartSkill();
        // Any active skill with a cooldown of 4 will do; running for 4.1 seconds gets past it
        // before the act is measured.
        silent.AddSkill(SkillsData.Instance.SkillInfoDic.Values.First(static skill => skill is { skillType: ESkillType.active, cooldown: 4 }).id, 1);
        arena.Run(4.1f);
        Assert.Equal(share * 100, silent.Lost(silent.Act), 0.01f);
        // The damage follows attack, so a negative attack must give 0 and not heal.
        silent.Having(-100, 0, 10_000);
        Assert.Equal(0, silent.Lost(silent.Act));

        share = arena.Grant(EBonusType.rage_add_endurance);
        // 2000 is twice the dragon's health, so endurance has to step in, and that is what brings
        // the rage.
        dragon.With(endurance, 1).RefDamageable.TakeDamageFromBuff(2000, null);
        Assert.Equal((int)MathF.Round(share * 100), dragon.ValueOf(rage));
    }
}
