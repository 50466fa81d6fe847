/*
 * Describes one kind of monster, boss or not, from its table row. Everything is read at
 * construction and stays fixed; the values are the unscaled ones of the row.
 */
using System.Collections.Immutable;

namespace Emberwild.Game;

public sealed class MonsterInfo(CsvRow row)
{
    public readonly int id = row.Int("id");
    public readonly string name = row.Text("loc_name");
    public readonly string code = row.Text("code");
    public readonly bool isBoss = row.Flag("boss");

    /// <summary>The figure wears the skin named by its attribute.</summary>
    public readonly bool useSkin = row.Flag("skin");

    public readonly string attrStr = row.Text("attr");
    public readonly EAttr attr = row.Attr("attr");
    public readonly StatBlock orgStatus = row.Stats();
    /// <summary>
    /// Nothing is filtered out, so an index here is the number in the column's name: skill_2 is at
    /// index 2.
    /// </summary>
    public readonly ImmutableArray<int> skills = row.Many("skill_{0}", 0, 5, row.Int);
    /// <summary>
    /// Not among the skills above; whoever goes through those has to take this one separately.
    /// </summary>
    public readonly int passiveSkill = row.Optional("skill_common", row.IntOr0);

    /// <summary>Key of the line that describes it.</summary>
    public readonly string feature = row.Text("feature");
}
