using System.Collections.Immutable;

namespace Emberwild.Game;

/// <summary>A bonus for a team that fits together.</summary>
public sealed class SynergyInfo(CsvRow row)
{
    private const int MostConditions = 7;

    public readonly int id = row.Int("id");
    public readonly string name = row.TextOrEmpty("loc_name");
    public readonly EBonusType buffType = row.Optional("type", row.Enum<EBonusType>);
    public readonly ESynergyRank rank = row.Optional("rank", row.Enum<ESynergyRank>);

    /// <summary>What each level adds.</summary>
    public readonly float buffIncValue = row.Optional("value", row.FloatOr0);

    public readonly float maxBuffValue = row.Optional("max_value", row.FloatOr0);
    public readonly int maxLevel = row.Optional("max_level", row.IntOr0);
    public readonly int userConditionID = row.Optional("user_condition_id", row.Int);

    /// <summary>Ids of the <see cref="SynergyActiveConditionInfo"/> that the team has to meet.</summary>
    public readonly ImmutableArray<int> activeConditionList =
        row.Many("active_condition_{0:D2}", 0, MostConditions, column => row.Optional(column, row.IntOr0)).RemoveAll(id => id == 0);
}

/// <summary>What raising a synergy of a rank from a level takes, and how it can go.</summary>
public sealed class SynergyLevelDataInfo(CsvRow row)
{
    public readonly int rank = row.Optional("rank", row.Int);
    public readonly int lv = row.Optional("lv", row.Int);
    public readonly int needGold = row.Optional("need_gold", row.Int);

    /// <summary>The chance of success, and the chance that a failure costs a level.</summary>
    public readonly float rate = row.Optional("rate", row.FloatOr0);
    public readonly float downRate = row.Optional("down_rate", row.FloatOr0);
}
