/*
 * Holds one condition of a synergy, read from a table row, and derives the icon names for its
 * attribute, role and rank at each reading.
 */
namespace Emberwild.Game;

/// <summary>Who has to be in the team, or must not be.</summary>
public sealed class SynergyActiveConditionInfo(CsvRow row)
{
    public readonly int id = row.Int("id");
    /// <summary>
    /// Without a value the field falls back to the enum member numbered 0, which afterwards looks
    /// the same as a cell naming that member.
    /// </summary>
    public readonly ESynergyConditionType activeType = row.Has("active_type") ? row.Enum<ESynergyConditionType>("active_type") : default;
    public readonly EAttr attrType = row.Has("attr_type") ? row.Enum<EAttr>("attr_type") : default;
    public readonly ERole roleType = row.Has("role_type") ? row.Enum<ERole>("role_type") : default;
    public readonly ERank rank = row.Has("rank") ? row.Enum<ERank>("rank") : default;

    public string attrSpriteName => UISpriteName.GetAttrIcon(attrType, true);
    public string roleSpriteName => UISpriteName.GetRoleIcon(roleType, true);
    public string rankSpriteName => UISpriteName.GetRankIcon(rank);
}
