/*
 * Checks when skills go off: after a number of blows, after a cooldown, at the start of a wave,
 * against everybody at once, or from a slot of the lord. Most tests take from the skill table the
 * first skill with the traits they need, leave a character with only that one, let time pass with
 * Run and then compare health, buffs or the list of the slain. They call Act or DoLordSkill
 * themselves, so the moment of each cast is known. One test uses a whole BattleArena instead,
 * because it needs a dragon from a deck.
 */
using static Emberwild.Game.EBuffType;

namespace Emberwild.Game.Tests;

public class BattleSkillTests
{
    /// <summary>
    /// Searches by traits instead of a fixed id. If no skill in the table suits, First throws and
    /// the test fails, rather than passing without a skill.
    /// </summary>
    private static int Skill(Func<SkillInfo, bool> suits) => SkillsData.Instance.SkillInfoDic.Values.First(suits).id;

    /// <summary>
    /// Finds the first line of a passive skill that answers this condition and is aimed at its
    /// owner. Active skills and passive ones without such a line both give null, so the callers can
    /// use it as a yes or no.
    /// </summary>
    private static SkillBuff? Line(SkillInfo skill, ESkillCondition when) => skill.skillType == ESkillType.passive
        ? skill.buffList.FirstOrDefault(line => line.buffCondition == when && line.buffTarget == ESkillTarget.self) : null;

    /// <summary>Somebody with just this one skill.</summary>
    private static T Only<T>(T one, int skill) where T : CharacterBehaviour
    {
        // The skills that came with the character have to go first, or their buffs and blows would
        // mix with those of the skill under test.
        one.RefSkillController.RemoveSkillAll();
        one.AddSkill(skill, 1);
        return one;
    }

    [Theory]
    [InlineData(ESkillCondition.damaged, 1)]
    [InlineData(ESkillCondition.damaged5, 5)]
    [InlineData(ESkillCondition.damaged10, 10)]
    [InlineData(ESkillCondition.damaged15, 15)]
    public void Some_skills_answer_every_so_many_blows(ESkillCondition when, int every)
    {
        using var arena = new Arena();
        int id = Skill(skill => Line(skill, when) is not null);
        var given = Line(SkillsData.Instance.FindSkillInfo(id), when)!.buffType;
        // Thirty blows of 50 cost 1500 at most, so with 100,000 health the dragon outlives them
        // all.
        var dragon = Only(arena.AddDragon("forgan").Having(100, 0, 100_000), id);
        var monster = arena.AddMonster("huffcap", new(10, 0));
        var answers = new List<int>();
        for (int blow = 1; blow <= 30; blow++)
        {
            dragon.RefDamageable.TakeDamageFromSkill(50, monster, "");
            if (dragon.HaveBuff(given)) answers.Add(blow);
            // Buffs are cleared after each blow, so having the buff means that this very blow gave
            // it. With a rule of 5 the answers are 5, 10, 15, 20, 25 and 30.
            dragon.RefBuffController.RemoveBuffAll();
        }
        Assert.Equal(Enumerable.Range(1, 30).Where(blow => blow % every == 0), answers);
    }

    [Fact]
    public void A_skill_that_opens_in_the_middle_of_the_battle_goes_on_rising()
    {
        const int shielded = 101005;
        using var arena = new BattleArena(deck: (shielded, 10));
        var dragon = DragonsData.Instance.FindDragonDataById(shielded)!;
        var fighter = arena.Game.RefDragonProducer.FindDragon(dragon.Uid)!;
        while (dragon.Elite < PlayableCharacter.MaxElite) dragon.EliteUp();
        // Cleared so that the protection read below can only come from OnStartWave.
        fighter.RefBuffController.RemoveBuffAll();
        fighter.OnStartWave();
        Assert.Equal((20, 10), (dragon.Elite, fighter.RefBuffController.GetBuff(protect)!.Value));
    }

    [Fact]
    public void A_skill_waits_for_its_cooldown_in_the_time_of_the_game()
    {
        using var arena = new Arena();
        int id = Skill(static skill => skill is { skillType: ESkillType.active, cooldown: 5, baseDamage: > 0, activeRate: 1 });
        var dragon = Only(arena.AddDragon("forgan"), id);
        var monster = arena.AddMonster("huffcap", new(10, 0)).Having(0, 0, 100_000);
        // Asking is also trying: a successful Act spends the skill, and the next wait counts from
        // there.
        bool Strikes() => monster.Lost(dragon.Act) > 0;
        arena.Run(4.9f);
        Assert.False(Strikes());
        arena.Run(0.2f);
        Assert.True(Strikes());
        arena.GameSpeed = 2;
        // At double speed 2.3 seconds count as 4.6, still short of the cooldown of 5. The 0.3 that
        // follow bring it to 5.2.
        arena.Run(2.3f);
        Assert.False(Strikes());
        arena.Run(0.3f);
        Assert.True(Strikes());
    }

    [Fact]
    public void Blows_at_all_come_one_after_the_other_and_leave_nobody_out()
    {
        using var arena = new Arena();
        int id = Skill(static skill => skill is { skillType: ESkillType.active, skillTarget: ESkillTargetSelect.enemy_all, baseDamage: > 0, skillCategory: not ESkillCategory.Lord });
        var dragon = Only(arena.AddDragon("forgan").Having(100_000, 0, 100), id);
        // With 10 health against an attack of 100,000 each blow kills, so the count of the slain
        // tells how many blows have landed.
        var monsters = Enumerable.Range(0, 6).Select(i => arena.AddMonster("huffcap", new(5 + i, 0)).Having(0, 0, 10)).ToArray();
        arena.Run(SkillsData.Instance.FindSkillInfo(id).cooldown + 0.1f);
        dragon.Act();
        Assert.Single(arena.Slain);
        // This one falls between the blows, before its turn. ForceDie does not enter it in Slain,
        // so the end is five of six, and its gap must not cost another monster its blow.
        monsters[2].ForceDie();
        arena.Run(0.12f);
        Assert.Equal(3, arena.Slain.Count);
        arena.Run(0.2f);
        Assert.Equal(5, arena.Slain.Count);
    }

    [Fact]
    public void A_skill_of_the_lord_that_is_cast_twice_strikes_everybody_twice()
    {
        using var arena = new Arena();
        var lord = arena.AddLord(level: 150);
        // Each rise opens one.
        for (int i = 0; i < 3; i++) DragonLordsData.Instance.LevelSync(150);
        // Looks for the slot among the skills the lord can use by now, hence after the rises
        // above. The slots are numbered 0 to 3.
        int all = Enumerable.Range(0, 4).First(slot => lord.RefSkillController.GetLordSkill(slot)?.Info is { skillTarget: ESkillTargetSelect.enemy_all, damageAddRate: > 0 });
        // With a health of 1e9 nobody falls. The fallen would leave Monsters and so escape the
        // check at the end.
        for (int i = 0; i < 6; i++) arena.AddMonster("huffcap", new(5 + i, 0)).Having(0, 0, 1e9f);
        lord.LordMana.PlusMana = DragonLordMana.PlusManaMax;
        // Enough for exactly two casts, whatever the lord had before.
        lord.LordMana.AddMana(2 * lord.LordSkillArray[all]!.ManaCost);
        for (int cast = 0; cast < 2; cast++)
        {
            Assert.True(lord.DoLordSkill(all));
            // The second cast starts 0.1 seconds after the first, and the half second after the
            // loop lets the blows of both land.
            arena.Run(0.1f);
        }
        arena.Run(0.5f);
        Assert.All(arena.Monsters, static monster => Assert.Equal(2, monster.RefDamageable.DamagedCnt));
    }

    [Fact]
    public void Silence_stops_skills_until_it_wears_off()
    {
        using var arena = new Arena();
        int id = Skill(static skill => skill is { skillType: ESkillType.active, cooldown: 5, baseDamage: > 0 });
        var dragon = Only(arena.AddDragon("forgan"), id).With(silence, 2);
        var monster = arena.AddMonster("huffcap", new(10, 0)).Having(0, 0, 100_000);
        // Six seconds are more than the cooldown of 5, so only the silence can hold the skill
        // back. It is still there after that time, and both tries under it cost the monster
        // nothing.
        arena.Run(6);
        Assert.Equal(0, monster.Lost(() => { dragon.Act(); dragon.Act(); }));
        arena.Run(0.3f);
        Assert.True(monster.Lost(dragon.Act) > 0);
    }

    [Fact]
    public void Skills_greet_waves_and_those_who_arrive()
    {
        using var arena = new Arena();
        var dragon = Only(arena.AddDragon("forgan"), Skill(static skill => Line(skill, ESkillCondition.start_wave) is not null));
        // The start of a stage must not set off a skill that waits for a wave; without this check
        // a skill that answers to both would pass.
        dragon.OnStartStage();
        Assert.True(dragon.RefBuffController.IsEmptyBuff);
        dragon.OnStartWave();
        Assert.False(dragon.RefBuffController.IsEmptyBuff);
        var monster = Only(arena.AddMonster("huffcap", new(10, 0)), Skill(static skill => Line(skill, ESkillCondition.appear) is not null));
        // AddMonster does not announce the arrival, and the skill is only given afterwards, so the
        // test calls the condition itself.
        monster.RefSkillController.Invoke(ESkillCondition.appear);
        Assert.False(monster.RefBuffController.IsEmptyBuff);
    }

    [Fact]
    public void The_lord_pays_for_skills_and_uses_the_one_of_the_slot()
    {
        using var arena = new Arena();
        var lord = arena.AddLord(level: 1);
        var monster = arena.AddMonster("huffcap", new(10, 0)).Having(0, 0, 1_000_000);
        // LockLordSkill answers true for a slot that can be cast and false for one that has not
        // opened yet, as the casts below show.
        int open = Enumerable.Range(0, 4).First(lord.LockLordSkill), closed = Enumerable.Range(0, 4).First(slot => !lord.LockLordSkill(slot));
        // Drains the mana point by point until a point can no longer be paid, so that the first
        // cast fails for want of mana.
        while (lord.LordMana.TryUse(1)) { }
        Assert.False(lord.DoLordSkill(open));
        lord.LordMana.AddMana(20);
        float mana = lord.LordMana.Mana;
        Assert.False(lord.DoLordSkill(closed));
        lord.RefBuffController.AddAnonymousBuff(EBuffType.silence, 1);
        Assert.False(lord.DoLordSkill(open));
        lord.RefBuffController.RemoveBuffAll();
        Assert.True(lord.DoLordSkill(open));
        // The mana was read before the closed slot and the silence were tried, so this also shows
        // that a refused cast costs nothing.
        Assert.Equal(mana - lord.LordSkillArray[open]!.ManaCost, lord.LordMana.Mana);

        // One that opens while the lord fights can be used at once.
        DragonLordsData.Instance.LevelSync(lord.LordSkillArray[closed]!.OpenLv);
        lord.LordMana.AddMana(20);
        Assert.True(lord.DoLordSkill(closed));
        Assert.Equal(lord.LordSkillArray[closed]!.SkId, lord.RefSkillController.GetLordSkill(closed)!.CharSkill.SkId);
        Assert.True(monster.Lost(lord.AttackDirectly) > 0);
        // Two skills were cast before this, and only the direct attack counts.
        Assert.Equal(1, lord.NormalAttackCount);
    }
}
