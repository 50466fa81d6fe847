/*
 * Describes one demand on the team by attribute, role and rank, together with the way it is
 * applied. A SynergyInfo refers to it by id in its activeConditionList. The sprite names are
 * worked out from the fields at each reading.
 */
namespace Emberwild.Game;

/// <summary>Who has to be in the team, or must not be.</summary>
public sealed class SynergyActiveConditionInfo(CsvRow row)
{
    public readonly int id = row.Int("id");
    public readonly ESynergyConditionType activeType = row.Optional("active_type", row.Enum<ESynergyConditionType>);
    /// <summary>
    /// None is a value of its own, not the enum's zero, which is Earth.
    /// </summary>
    public readonly EAttr attrType = row.Optional("attr_type", row.Enum<EAttr>);
    public readonly ERole roleType = row.Optional("role_type", row.Enum<ERole>);
    public readonly ERank rank = row.Optional("rank", row.Enum<ERank>);

    public string attrSpriteName => UISpriteName.GetAttrIcon(attrType, true);
    public string roleSpriteName => UISpriteName.GetRoleIcon(roleType, true);
    public string rankSpriteName => UISpriteName.GetRankIcon(rank);
}
