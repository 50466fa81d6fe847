/*
 * Follows dragons, lords, monsters and equipment through growth and battle values, starting from
 * the state of a new player. Creating a NewPlayer comes first in every test but the one for mana,
 * and the names imported from that class, such as First, Dragons and Lords, then lead to the
 * player's data. Growing also raises quest counters, which player.Count reads, so many tests check
 * both the new value and how often it was counted.
 */
using static Emberwild.Game.Tests.NewPlayer;

namespace Emberwild.Game.Tests;

public class CharacterTests
{
    [Fact]
    public void A_new_player_sets_out_with_two_dragons_a_lord_and_500_gold()
    {
        using var player = new NewPlayer();
        Assert.Equal([103009, 102002], Decks.CurrDeck.GetDragonIds());
        Assert.All(Dragons.DragonObjectDic.Values, static dragon => Assert.Equal((1, 1, 0, EEvolution.Hatch), (dragon.Lv, dragon.Elite, dragon.Stack, dragon.Evol)));
        Assert.All(Dragons.DragonObjectDic.Values, static dragon => Assert.True(dragon.Power > 0));
        Assert.Equal(109001, Lords.CurrentDragonLord!.Id);
        Assert.Equal((500, 100, 0), (Me.Gold, Me.SummonPoint, Me.Diamond));
    }

    /// <summary>
    /// A higher rank alone doesn't mean more power: C and SSS give the same number, while B and U
    /// add to it.
    /// </summary>
    [Theory]
    [InlineData(ERank.C, 6842)]
    [InlineData(ERank.SSS, 6842)]
    [InlineData(ERank.B, 8682)]
    [InlineData(ERank.U, 12479)]
    public void Power_counts_values_limits_skills_and_rank(ERank rank, int power)
    {
        using var player = new NewPlayer();
        // Fixed values replace those from the tables, so a change of the dragon's own values there
        // doesn't move the expected power.
        First.Stat = new StatBlock(100, 50, 1000);
        First.Rank = rank;
        Assert.Equal(power, First.Power);
    }

    [Fact]
    public void Breaking_limits_opens_the_skills_one_by_one_and_makes_them_stronger()
    {
        using var player = new NewPlayer();
        // Takes a dragon without a 0 among its skill ids, so that there is a real skill in each
        // slot to open.
        var dragon = Dragons.AddDragon(Dragons.DragonInfoDic.Values.First(static row => !row.skillIds.Contains(0)).id, 1);
        List<int> open = [];
        for (; dragon.Elite < PlayableCharacter.MaxElite; dragon.EliteUp())
        {
            // Notes the elite value at which the number of open skills has grown. It adds one
            // entry a turn, so two skills opening together would shift the list and fail the
            // comparison.
            if (dragon.SkBucket.UnlockSkillCnt > open.Count) open.Add(dragon.Elite);
            Assert.All(dragon.SkBucket.Skills, skill => Assert.Equal(dragon.Elite, skill.SkLv));
        }
        Assert.Equal([1, 4, 7, 10], open);
        // At the maximum a further call changes nothing and isn't counted. Going from 1 to 20
        // takes 19 steps, and the milestones at 10 and 20 count once each.
        dragon.EliteUp();
        Assert.Equal(20, dragon.Elite);
        Assert.Equal((19, 1, 1), (player.Count(QuestBehaviour.dragon_eliteup), player.Count(QuestBehaviour.drg_ehc_10), player.Count(QuestBehaviour.drg_ehc_20)));
    }

    /// <summary>
    /// Each level of a leap counts for dragon_lvup, but the leap reports only the first milestone
    /// it crosses: from 90 to 600 it is the one at 100.
    /// </summary>
    [Theory]
    [InlineData(49, 1, QuestBehaviour.dragon_reach_lv_50)]
    [InlineData(99, 1, QuestBehaviour.dragon_reach_lv_100, QuestBehaviour.drg_lv_100)]
    [InlineData(90, 510, QuestBehaviour.dragon_reach_lv_100, QuestBehaviour.drg_lv_100)]
    [InlineData(1400, 200, QuestBehaviour.drg_lv_1500)]
    public void Levels_count_for_quests_and_a_leap_for_its_first_milestone(int from, int levels, params QuestBehaviour[] reached)
    {
        using var player = new NewPlayer();
        First.Lv = from;
        First.LevelUp(levels);
        Assert.Equal(from + levels, First.Lv);
        Assert.Equal(levels, player.Count(QuestBehaviour.dragon_lvup));
        // Compares all counters above zero, so a milestone reported too much fails as surely as a
        // missing one. Both sides are sorted because the order of the dictionary says nothing.
        Assert.Equal(reached.Order(), QuestsData.Instance.BehaviourDic.Where(static count => count.Value > 0 && count.Key != QuestBehaviour.dragon_lvup).Select(static count => count.Key).Order());
    }

    [Fact]
    public void A_growing_dragon_changes_its_parts_table_and_its_portrait()
    {
        using var player = new NewPlayer();
        First.PartsLevelUp(0, 100);
        Assert.True(First.IsPartsLevelMax(0));
        var before = First.StatPS;
        First.Evolve();
        // Evolving brings a table with higher limits, so the part that was at its maximum can grow
        // again. The next two lines pin the new limit between 200 and 201.
        Assert.False(First.IsPartsLevelMax(0));
        Assert.False(First.IsPartsLevelMax(0, 200));
        Assert.True(First.IsPartsLevelMax(0, 201));
        Assert.True(First.StatPS.Atk >= before.Atk);
        Assert.Equal($"{First.Code}_02", First.IconCharacter);
        First.Evolve();
        // The third call finds the dragon adult already and does nothing, which is why
        // dragon_evolution stands at 2.
        First.Evolve();
        Assert.Equal(EEvolution.Adult, First.Evol);
        Assert.Equal((1, 1, 2), (player.Count(QuestBehaviour.drg_evol), player.Count(QuestBehaviour.drg_evol_3), player.Count(QuestBehaviour.dragon_evolution)));
    }

    [Fact]
    public void All_lords_rise_together_and_open_their_skills_one_at_a_time()
    {
        using var player = new NewPlayer();
        var lord = Lords.CurrentDragonLord!;
        List<int> opened = [];
        lord.SkillOpenCb += opened.Add;
        // A leap of 40 levels opens only skill 1, and skill 2 follows with the next single level.
        lord.LevelUp(40);
        Assert.Equal([1], opened);
        lord.LevelUp();
        Assert.Equal([1, 2], opened);
        // Only the current lord was raised, yet all share its level: 1 + 40 + 1 = 42.
        Assert.All(Lords.LordDic.Values, static other => Assert.Equal((42, false, true), (other.Lv, other.DragonLordSkillArray[2]!.Lock, other.DragonLordSkillArray[3]!.Lock)));
        lord.LevelUp(60);
        // The levels gained are 40 + 1 + 60 = 101. They count once and not again for each lord who
        // rises along.
        Assert.Equal((101, 1, 1), (player.Count(QuestBehaviour.lord_lvup), player.Count(QuestBehaviour.lord_reach_lv_50), player.Count(QuestBehaviour.lord_reach_lv_100)));
    }

    [Fact]
    public void Mana_comes_back_once_the_battle_has_begun_and_pays_for_skills()
    {
        var mana = new DragonLordMana();
        Assert.Equal(("5 / 5", true, 1), (mana.ToString(), mana.Full, mana.ManaRate));
        Assert.True(mana.TryUse(3));
        mana.Regenerate(1);
        // Two mana are left of five. Had the second before EnableRegen counted, there would be
        // three and this would succeed.
        Assert.False(mana.TryUse(3));
        mana.EnableRegen();
        mana.Regenerate(2.9f);
        mana.Regenerate(0.5f);
        // Mana is checked against the maximum before it grows, not cut afterwards: 2 + 2.9 = 4.9
        // may still grow to 5.4, but from there the last half second adds nothing.
        mana.Regenerate(0.5f);
        Assert.Equal(5.4f, mana.Mana, 0.001f);
    }

    [Theory]
    [InlineData(3, 0.5f)]
    [InlineData(4, 0.75f)]
    [InlineData(100, 0.75f)]
    [InlineData(101, 1)]
    public void The_first_bosses_of_the_main_stages_are_weaker(int stage, float share)
    {
        using var player = new NewPlayer();
        var boss = MonstersData.Instance.MonsterInfoDic.Values.First(static row => row.isBoss);
        // The measure for both comparisons, taken before a stage is set.
        var full = new Monster(boss, 1200).Stat;
        StagesData.Instance.CurrStage = stage;
        // An empty StageInfo is enough to stand for a main stage. Stage and info must both be set
        // before the next monster is made.
        StagesData.Instance.CurrStageInfo = new StageInfo();
        Assert.Equal(full * share, new Monster(boss, 1200).Stat);
        // The stage number stays as low as before, but with the info of another kind of stage the
        // boss has its full strength.
        StagesData.Instance.CurrStageInfo = new AdventStageInfo(Content.Table("TableAdventDungeonStage")[0]);
        Assert.Equal(full, new Monster(boss, 1200).Stat);
    }

    [Fact]
    public void A_monster_brings_the_first_skills_of_its_kind_and_the_common_one()
    {
        using var player = new NewPlayer();
        foreach (var row in MonstersData.Instance.MonsterInfoDic.Values)
        {
            var monster = new Monster(row, 1);
            monster.InitSkills(0);
            // An id of 0 means no skill and is dropped. The order counts: the first skill of the
            // kind comes before the common one.
            int[] expected = [.. new[] { row.skills[0], row.passiveSkill }.Where(static id => id != 0)];
            Assert.Equal(expected, monster.SkBucket.Skills.Where(static skill => !skill.Empty).Select(static skill => skill.SkId));
            // All five slots are open even where no skill fills them.
            Assert.Equal(5, monster.SkBucket.UnlockSkillCnt);
        }
    }

    [Fact]
    public void Equipment_strengthens_its_wearer_and_nobody_else()
    {
        using var player = new NewPlayer();
        var second = Dragons.DragonObjectDic.GetAt(1).Value;
        Equipments.AddEquipment(Equipments.EquipmentInfoDic.GetAt(0).Key);
        // The values without equipment are taken before anything is worn, as the measure for both
        // later comparisons.
        var (piece, bare) = (Equipments.OwnedEquipmentList[0], First.Stat);

        First.Equip(piece);
        // Which of the three values grows depends on the piece, so one of them is enough.
        Assert.True(First.Stat.Atk > bare.Atk || First.Stat.Def > bare.Def || First.Stat.Hp > bare.Hp);
        // Equipping a second dragon takes the piece from the first without a call of its own, and
        // the first falls back to exactly its bare values.
        second.Equip(piece);
        Assert.Equal((false, true, bare), (First.HasEquipment(), second.HasEquipment(), First.Stat));
        // Removing a piece from the player's possession also takes it off whoever wears it.
        Equipments.RemoveEquipment(piece);
        Assert.False(second.HasEquipment());
    }
}
