/*
 * Checks how a skill's figures follow from its table row, its level and its owner's stats, whether
 * its descriptions are complete, and how a bucket hands out its slots. A CharacterSkill is given
 * its owner first and then a row and level through Set, which can be called again to reuse the
 * object.
 */
namespace Emberwild.Game.Tests;

public class SkillTests
{
    [Fact]
    public void Skills_grow_by_level_and_take_a_share_of_their_owner()
    {
        using var player = new NewPlayer();
        var row = SkillsData.Instance.SkillInfoDic.Values.First(static skill => skill.addValueDic.ContainsKey(ESkillLevelStat.dmg_base) && skill.damageAddRate > 0);
        var skill = new CharacterSkill { OwnerCharacter = NewPlayer.First };
        skill.Set(row.id, 1);
        Assert.Equal(row.baseDamage, skill.BaseDamage);
        float share = skill.DamageAddValue;
        skill.Set(row.id, 5);
        // Level 1 is the base itself, so level 5 adds the step four times.
        Assert.Equal(row.baseDamage + 4 * row.addValueDic[ESkillLevelStat.dmg_base], skill.BaseDamage, 0.01f);
        NewPlayer.First.Stat *= 2;
        Assert.True(skill.DamageAddValue > share);
        Assert.Equal(skill.BaseDamage + skill.DamageAddValue, skill.Damage);
    }

    [Theory]
    [InlineData(Localization.Korean)]
    [InlineData(Localization.English)]
    public void Every_skill_describes_itself_with_all_its_values(string language)
    {
        using var player = new NewPlayer();
        player.World.Finish(Localization.LoadAsync);
        LocalizeText.SetLanguage(language);
        var skill = new CharacterSkill { OwnerCharacter = NewPlayer.First };
        foreach (var row in SkillsData.Instance.SkillInfoDic.Values)
        {
            skill.Set(row.id, 1);
            // A brace, a text key or an empty pair of brackets left in the text means that a value
            // or a translation wasn't filled in.
            foreach (string text in (ReadOnlySpan<string>)[skill.Desc, skill.NextDesc, skill.DamageFormulaDesc, skill.GetValueDescText(0)])
                Assert.False(text.Contains('{') || text.Contains("Script/") || text.Contains("Skill/") || text.Contains("()"), $"{row.id}: {text}");
        }
    }

    [Fact]
    public void A_full_bucket_takes_no_skill_and_a_removed_one_leaves_its_slot_free()
    {
        var bucket = new CharacterSkillBucket();
        bucket.Allocate(2);
        Assert.True(bucket.AddSkill(7, 1) && bucket.AddSkill(8, 1));
        // All four must fail: the bucket is full, 0 is no skill, and neither 9 nor 0 is there to
        // be removed.
        Assert.False(bucket.AddSkill(9, 1) || bucket.AddSkill(0, 1) || bucket.RemoveSkill(9) || bucket.RemoveSkill(0));
        // Skill 9 takes the first slot, which 7 left, while 8 stays where it was.
        Assert.True(bucket.RemoveSkill(7) && bucket.AddSkill(9, 1));
        Assert.Equal(["9;1;True", "8;1;True"], bucket.Skills.Select(static skill => skill.ToString()));
        Assert.Equal(0, bucket.UnlockSkillCnt);
    }
}
