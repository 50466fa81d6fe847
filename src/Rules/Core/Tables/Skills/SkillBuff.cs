namespace Emberwild.Game;

/// <summary>One of up to four effects of a skill. <paramref name="slot"/> counts from 0, its columns from 1.</summary>
public sealed class SkillBuff(CsvRow row, int slot)
{
    public readonly int buffIdx = slot;
    public readonly EBuffType buffType = row.Enum<EBuffType>($"buff_type{slot + 1}");
    public readonly ESkillTarget buffTarget = row.Enum<ESkillTarget>($"buff_target{slot + 1}");
    public readonly int buffTargetCount = row.IntOr0($"buff_target_count{slot + 1}");
    public readonly ESkillCondition buffCondition = row.Enum<ESkillCondition>($"buff_condition{slot + 1}");

    /// <summary>The value and the rate at skill level 1.</summary>
    public readonly int baseValue = row.IntOr0($"buff_base{slot + 1}");
    public readonly float addRate = row.FloatOr0($"buff_add_rate{slot + 1}");

    public readonly EBuffAddStat addStat = row.Enum<EBuffAddStat>($"buff_add_stat{slot + 1}");

    /// <summary>A number or a text that only this kind of effect understands.</summary>
    public readonly object buffEtc = row.Value($"buff_etc{slot + 1}");
}
