/*
 * Pins down what a blow costs, with plain numbers in place of the game's own stats. Having gives
 * attack, defence and health, With adds buffs, and a call on RefDamageable deals the damage, whose
 * effect is read as lost health or as what is left of a buff. The first tests look at one blow
 * between two characters; the later ones at what it sets off in others, at falling and at rising
 * again.
 */
using static Emberwild.Game.EBuffType;

namespace Emberwild.Game.Tests;

public class DamageTests
{
    /// <summary>Attack 100 against defence 20: 80 remain.</summary>
    public static TheoryData<string, (EBuffType, int, float)[], (EBuffType, int, float)[], float> Blows => new()
    {
        { "plain", [], [], 80 },
        { "burning: less defence, and the fire adds its value", [], [(burn, 10, 0)], 82 + 10 },
        { "armour", [], [(armor, 30, 0)], 50 },
        { "armour thicker than the blow heals", [], [(armor, 100, 0)], -20 },
        { "poison", [], [(poison, 50, 0)], 88 },
        { "rage", [(rage, 25, 0)], [], 105 },
        { "focus", [(focus, 1, 0)], [], 104 },
        { "beyond", [(beyond, 1, 0)], [], 160 },
        { "shield and protection", [], [(shield, 1, 0), (protect, 1, 0)], 32 },
        { "fury on both sides", [(berserk, 10, 0)], [(berserk, 10, 0)], 80 * 1.3f },
        { "focus turns fury round", [(berserk, 10, 0), (focus, 1, 0), (berserk_reverse, 1, 0)], [], 80 * 1.2f },
        { "focus saves the furious from their fury", [], [(berserk, 10, 0), (focus, 1, 0), (berserk_immune_I_have_focus, 1, 0)], 80 },
        { "frostbite counts for skills", [], [(frostbite, 1, 0)], 240 },
        { "slow monsters", [], [(slow, 1, 0)], 160 },
        { "delusion", [], [(delusion, 1, 0)], 100 },
        { "more against the slow", [(damage_up_attack_slow, 1, 0.5f)], [(slow, 1, 0)], 200 },
        { "more while raging", [(damage_up_I_have_rage, 1, 0.5f), (rage, 20, 0)], [], 140 },
        { "less from those who burn", [(burn, 1, 0)], [(damage_reduce_taken_burn, 1, 0.25f)], 60 },
        { "a blind attacker", [(blind, 1, 0)], [], 0 },
        { "an evasive target", [], [(evasion, 1, 0)], 0 },
        { "the charmed heal", [(fascination, 1, 0)], [], -80 },
    };

    /// <summary>
    /// The numbers show the order of the steps. Burning lowers defence from 20 to 18, hence 82, and
    /// adds its 10 afterwards. Bonuses on the same blow are summed: twice for the slow and half
    /// more give 80 × 2.5 = 200, not 80 × 2 × 1.5 = 240. Rage comes after the bonuses: 80 × 1.5 +
    /// 20 = 140, where adding it first would give 150.
    /// </summary>
    [Theory, MemberData(nameof(Blows))]
    public void Buffs_change_what_a_skill_costs(string why, (EBuffType, int, float)[] attacker, (EBuffType, int, float)[] target, float expected)
    {
        using var arena = new Arena();
        var dragon = arena.AddDragon("forgan").Having(100, 0, 1000);
        var monster = arena.AddMonster("huffcap", new(10, 0)).Having(0, 20, 1000);
        foreach (var (buff, value, rate) in attacker) dragon.With(buff, value, rate);
        foreach (var (buff, value, rate) in target) monster.With(buff, value, rate);
        // Takes the monster well below full health before the measuring starts. Otherwise the rows
        // that expect -20 and -80 would find no room to heal and lose 0.
        monster.RefDamageable.TakeDamageFromBuff(500, null);
        float lost = monster.Lost(() => monster.RefDamageable.TakeDamageFromSkill(100, dragon, ""));
        // The name of the row is put into the message, as the numbers alone would not tell which
        // case failed.
        Assert.True(MathF.Abs(expected - lost) < 0.01f, $"{why}: {lost}");
    }

    [Fact]
    public void Attributes_decide_and_something_always_hurts()
    {
        using var arena = new Arena();
        var fire = arena.AddDragon("forgan").Having(100, 0, 1000);
        var water = arena.AddDragon("meriselle").Having(100, 0, 1000);
        var wind = arena.AddMonster("huffcap", new(10, 0), attr: EAttr.Wind).Having(0, 20, 1000);
        var hard = arena.AddMonster("huffcap", new(10, 0), attr: EAttr.Fire).Having(0, 500, 1000);
        // The advantage works on the blow before defence is taken off: 100 × 1.2 - 20 = 100.
        // Applied afterwards it would be 96. The water dragon has no advantage here and gets the
        // plain 80.
        Assert.Equal(100, wind.Lost(() => wind.RefDamageable.TakeDamageFromDirectAttack(100, fire, "")), 0.01f);
        Assert.Equal(80, wind.Lost(() => wind.RefDamageable.TakeDamageFromDirectAttack(100, water, "")), 0.01f);
        // Defence 500 is far more than the blow, yet 8 remain, so defence alone cannot bring a
        // blow down to nothing.
        Assert.Equal(8, hard.Lost(() => hard.RefDamageable.TakeDamageFromDirectAttack(100, water, "")), 0.01f);
    }

    /// <summary>
    /// An advantage is worth 1.2 and a disadvantage 0.8, between light and dark 1.3 and 0.7, and
    /// pairs without a relation leave the blow as it is. The order counts: earth against water is
    /// not water against earth.
    /// </summary>
    [Theory]
    [InlineData(EAttr.Earth, EAttr.Water, 1.2f)]
    [InlineData(EAttr.Water, EAttr.Earth, 0.8f)]
    [InlineData(EAttr.Earth, EAttr.Fire, 1)]
    [InlineData(EAttr.Wind, EAttr.Earth, 1.2f)]
    [InlineData(EAttr.Fire, EAttr.Light, 1.2f)]
    [InlineData(EAttr.Light, EAttr.Dark, 1.3f)]
    [InlineData(EAttr.Dark, EAttr.Light, 0.7f)]
    [InlineData(EAttr.Dark, EAttr.None, 1)]
    public void Attributes_beat_each_other(EAttr attacker, EAttr defender, float expected)
    {
        using var arena = new Arena();
        var affinity = AttributeAffinity.Instance;
        Assert.Equal(expected, affinity.GetDamageMultiplier(affinity.GetAffinity(attacker, defender)), 1e-6f);
    }

    [Fact]
    public void Thorns_vampires_and_shocks_reach_the_others()
    {
        using var arena = new Arena();
        var dragon = arena.AddDragon("forgan").Having(100, 0, 1000).With(vampire, 40);
        var near = arena.AddMonster("huffcap", new(10, 0)).Having(0, 20, 1000).With(shock, 30).With(thorn, 50);
        // They stand 2, 4 and 9 away from the one who is struck, so the shock must reach the first
        // two and miss the third.
        var others = new[] { 2, 4, 9 }.Select(y => arena.AddMonster("huffcap", new(10, y)).Having(0, 20, 1000)).ToArray();
        // Makes room for the healing by the vampire buff, which would be lost at full health.
        dragon.RefDamageable.TakeDamageFromBuff(500, null);

        near.RefDamageable.TakeDamageFromSkill(100, dragon, "");
        // The blow costs 80 after defence, and the shock also hurts the one who bears it, by its
        // full 30.
        Assert.Equal(1000 - 80 - 30, near.RefDamageable.CurrentHp, 0.01f);
        Assert.Equal([970, 970, 1000], others.Select(other => other.RefDamageable.CurrentHp));
        // The thorns take 50 from the attacker and the vampire buff gives back its value of 40,
        // not the 80 of the blow, which leaves 490.
        Assert.Equal(500 - 50 + 40, dragon.RefDamageable.CurrentHp, 0.01f);
        // Each of the three is halved by being used: 40 to 20, 30 to 15 and 50 to 25.
        Assert.Equal((20, 15, 25), (dragon.ValueOf(vampire), near.ValueOf(shock), near.ValueOf(thorn)));
    }

    [Fact]
    public void Whoever_falls_to_a_shock_is_slain_once()
    {
        using var arena = new Arena();
        var dragon = arena.AddDragon("forgan").Having(100, 0, 1000);
        const int rageForEachKill = 810054;
        dragon.AddSkill(rageForEachKill, 1);
        // With 20 health both the blow of 100 and the shock of 30 are deadly, so one attack has
        // two chances to kill the same monster.
        var monster = arena.AddMonster("huffcap", new(10, 0)).Having(0, 0, 20);
        // Built by hand because With would enter the monster in both places, while here the dragon
        // comes first.
        monster.RefBuffController.AddBuff(new BuffInstance(shock, 30, dragon, monster));
        monster.RefDamageable.TakeDamageFromSkill(100, dragon, "");
        // The skill gives rage for each kill, so the amount shows how many were counted; 58
        // belongs to one.
        Assert.Equal(58, dragon.ValueOf(rage));
    }

    [Fact]
    public void Endurance_saves_once_and_absorption_turns_pain_into_strength()
    {
        using var arena = new Arena();
        var dragon = arena.AddDragon("forgan").Having(100, 0, 100).With(endurance, 1).With(absortion, 1);
        var monster = arena.AddMonster("huffcap", new(10, 0)).Having(300, 0, 100);
        dragon.RefDamageable.TakeDamageFromSkill(300, monster, "");
        // A blow of 300 against 100 health would kill, but endurance stops the fall at 1.
        Assert.Equal((1, false), (dragon.RefDamageable.CurrentHp, dragon.Dead));
        // Half of 300 goes to each buff. The whole blow counts, not the 99 health that were really
        // lost.
        Assert.Equal((150, 150), (dragon.ValueOf(rage), dragon.ValueOf(regeneration)));
        // Endurance is gone after this short time, so the same blow now kills.
        arena.Run(0.3f);
        Assert.False(dragon.HaveBuff(endurance));
        dragon.RefDamageable.TakeDamageFromSkill(300, monster, "");
        Assert.True(dragon.Dead);
    }

    [Fact]
    public void Burning_leaps_from_one_who_falls_to_the_next_but_not_when_the_field_is_cleared()
    {
        using var arena = new Arena();
        // Everyone carries both buffs, so each one who falls can pass the fire on.
        MonsterBehaviour Add(float x) => arena.AddMonster("huffcap", new(x, 0)).Having(0, 0, 100).With(ignite, 1).With(burn, 60);
        // The gaps are 5, 5 and 8. The fire crosses the first two and dies out before the last.
        var row = new[] { Add(0), Add(5), Add(10), Add(18) };
        row[0].RefDamageable.TakeDamageFromBuff(100, null);
        Assert.Equal([true, true, true, false], row.Select(one => one.Dead));
        Assert.Equal(3, arena.Slain.Count);
        // Added only after the chain is over, so that it has full health, and just 1 away from the
        // one that is about to go.
        var alone = Add(17);
        // A forced death passes on no fire and does not reach Slain, so the count stays at 3,
        // although CountsAsKill is true.
        row[3].ForceDie();
        Assert.Equal((100, 3, true), (alone.RefDamageable.CurrentHp, arena.Slain.Count, row[3].CountsAsKill));
    }

    [Fact]
    public void Nobody_rises_above_full_health_and_the_fallen_feel_nothing()
    {
        using var arena = new Arena();
        var dragon = arena.AddDragon("forgan").Having(100, 0, 100);
        // Armour of 500 against a blow of 80 would heal 420, but the monster is already at its
        // 1000.
        var monster = arena.AddMonster("huffcap", new(10, 0)).Having(50, 20, 1000).With(armor, 500);
        monster.RefDamageable.TakeDamageFromSkill(100, dragon, "");
        Assert.Equal(1000, monster.RefDamageable.CurrentHp);
        dragon.RefDamageable.GainHealth(50);
        Assert.Equal(100, dragon.RefDamageable.CurrentHp);
        for (int i = 0; i < 3; i++) dragon.RefDamageable.TakeDamageFromSkill(500, monster, "");
        // Three deadly blows leave a single entry: the first one kills, and the others on the
        // fallen dragon report nothing. False means that it was not the lord.
        Assert.Equal([false], arena.Fallen);
        dragon.Revive();
        Assert.Equal((100, false, ECharacterState.Entry), (dragon.RefDamageable.CurrentHp, dragon.RefDamageable.Invulnerable, dragon.CurrentState));
    }
}
