/*
 * Describes a consumable that takes stages off an egg's hatching, and the attributes it may be
 * used on. Those come from one cell, split at semicolons; an unknown name is reported and skipped,
 * so the rest of the row stays usable.
 */
using System.Collections.Immutable;

namespace Emberwild.Game;

/// <summary>Shortens the hatching of eggs.</summary>
public sealed class EggBoostItemInfo(CsvRow row) : ItemInfo(row, EItemType.Consumable)
{
    public readonly string BoostIcon = row.TextOrEmpty("icon");

    /// <summary>Stages taken off.</summary>
    public readonly int DecreaseValue = row.Int("decreasevalue");

    /// <summary>
    /// Empty when the cell names no known attribute.
    /// </summary>
    public readonly ImmutableArray<EAttr> UsableAttrs = ReadAttrs(row);

    /// <summary>
    /// Static, because a field initialiser can't call an instance method.
    /// </summary>
    private static ImmutableArray<EAttr> ReadAttrs(CsvRow row)
    {
        var attrs = ImmutableArray.CreateBuilder<EAttr>();
        foreach (string part in row.TextOrEmpty("attr").Split(';'))
        {
            // An empty cell still splits into one empty part, which is passed over without a
            // report.
            if (EnumUtils.TryParse(part, out EAttr attr)) attrs.Add(attr);
            else if (part.Length > 0) row.Ignore(row.Wrong("attr", $"\"{part}\" is no attribute and is left out"));
        }
        return attrs.ToImmutable();
    }
}
