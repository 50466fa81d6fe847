/*
 * Reads relics and the costs of their levels from two kinds of rows; the growth per level is
 * derived here, not read.
 */
namespace Emberwild.Game;

public sealed class RelicInfo : ArtifactInfo
{
    public readonly string code;
    public readonly bool special;
    public readonly string buffDesc;
    public readonly EBonusType buffType;

    /// <summary>The bonus at level 1, and what each further level adds.</summary>
    public readonly float buffValue, addValue;

    /// <summary>
    /// What all levels after the first add together, on top of buffValue.
    /// </summary>
    public readonly float maxValue;
    public readonly int maxLv;

    public RelicInfo(CsvRow row) : base(row, EItemType.Relic)
    {
        code = row.Text("code");
        special = row.Flag("special");
        buffDesc = row.Text("loc_buff_desc");
        buffType = row.Enum<EBonusType>("buff_type");
        buffValue = row.FloatOr0("buff_value");
        maxLv = row.IntOr0("max_lv");
        maxValue = row.FloatOr0("max_value");
        // With max_value 50 and max_lv 11, ten steps add 5 each. A max_lv of 0 or 1 has no steps,
        // and the check keeps the divisor above zero.
        addValue = maxLv > 1 ? maxValue / (maxLv - 1) : 0;
    }
}

/// <summary>What raising a relic to a level takes.</summary>
public sealed class RelicLevelInfo(CsvRow row)
{
    public readonly int lv = row.Int("lv");
    public readonly int count = row.Int("count");
    public readonly int goldSeed = row.Int("gold_seed");
}
