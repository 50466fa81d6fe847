using System.Collections.Immutable;

namespace Emberwild.Game;

/// <summary>A bonus for a team that fits together.</summary>
public sealed class SynergyInfo(CsvRow row)
{
    private const int MostConditions = 7;

    public readonly int id = row.Int("id");
    public readonly string name = row.TextOrEmpty("loc_name");
    public readonly EBonusType buffType = row.Has("type") ? row.Enum<EBonusType>("type") : default;
    public readonly ESynergyRank rank = row.Has("rank") ? row.Enum<ESynergyRank>("rank") : default;

    /// <summary>What each level adds.</summary>
    public readonly float buffIncValue = row.Has("value") ? row.FloatOr0("value") : 0;

    public readonly float maxBuffValue = row.Has("max_value") ? row.FloatOr0("max_value") : 0;
    public readonly int maxLevel = row.Has("max_level") ? row.IntOr0("max_level") : 0;
    public readonly int userConditionID = row.Has("user_condition_id") ? row.Int("user_condition_id") : 0;

    /// <summary>Ids of the <see cref="SynergyActiveConditionInfo"/> that the team has to meet.</summary>
    public readonly ImmutableArray<int> activeConditionList =
        row.Many("active_condition_{0:D2}", 0, MostConditions, column => row.Has(column) ? row.IntOr0(column) : 0).RemoveAll(id => id == 0);
}

/// <summary>What raising a synergy of a rank from a level takes, and how it can go.</summary>
public sealed class SynergyLevelDataInfo(CsvRow row)
{
    public readonly int rank = row.Has("rank") ? row.Int("rank") : 0;
    public readonly int lv = row.Has("lv") ? row.Int("lv") : 0;
    public readonly int needGold = row.Has("need_gold") ? row.Int("need_gold") : 0;

    /// <summary>The chance of success, and the chance that a failure costs a level.</summary>
    public readonly float rate = row.Has("rate") ? row.FloatOr0("rate") : 0;
    public readonly float downRate = row.Has("down_rate") ? row.FloatOr0("down_rate") : 0;
}
