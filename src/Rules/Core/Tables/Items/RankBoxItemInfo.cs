namespace Emberwild.Game;

/// <summary>A box that gives a random item of a random rank.</summary>
public sealed class RankBoxItemInfo(CsvRow row)
    : RankedItemInfo(row, EItemType.RankBox, RankRateTables.Of(row.Enum<EBoxItemKind>("item_type")))
{
    public readonly EBoxItemKind BoxKind = row.Enum<EBoxItemKind>("item_type");
}
