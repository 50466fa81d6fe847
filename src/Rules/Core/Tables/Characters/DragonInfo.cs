/*
 * Turns one table row into the fixed description of a dragon kind, on top of what ItemInfo takes
 * from the same row. All cells are read while the object is constructed; nothing is looked up in
 * the table afterwards.
 */
using System.Collections.Immutable;

namespace Emberwild.Game;

/// <summary>A kind of dragon.</summary>
public sealed class DragonInfo(CsvRow row) : ItemInfo(row, EItemType.Dragon)
{
    public readonly string code = row.Text("code");
    /// <summary>
    /// The cell as written; attr holds the same cell parsed, and role and rank come in such pairs
    /// too.
    /// </summary>
    public readonly string attrStr = row.Text("attr");
    public readonly EAttr attr = row.Attr("attr");
    public readonly string roleStr = row.Text("role");
    public readonly ERole role = row.Role("role");
    public readonly string rankStr = row.Text("rank");
    public readonly ERank rank = row.Enum<ERank>("rank");

    /// <summary>By slot; 0 for none.</summary>
    public readonly ImmutableArray<int> skillIds = row.Many("skill_{0}", 0, 4, row.Int);

    public readonly string? intro = row.Optional("loc_intro", row.AnyText);
    public readonly StatBlock orgStatus = row.Stats();
}
