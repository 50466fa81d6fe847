/*
 * Reads a power stone's attribute from a whole number, not a name.
 */
namespace Emberwild.Game;

public sealed class PowerStoneItemInfo(CsvRow row) : ItemInfo(row, EItemType.PowerStone)
{
    public readonly EAttr Attr = EnumUtils.AttrFromNumber(row.Int("attribute"));
}
