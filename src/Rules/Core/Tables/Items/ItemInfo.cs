namespace Emberwild.Game;

/// <summary>Anything a player can own.</summary>
public abstract class ItemInfo(CsvRow row, EItemType? type = null)
{
    public readonly int id = row.Int("id");
    public readonly string name = row.TextOrEmpty("loc_name");
    public readonly string desc = row.TextOrEmpty("loc_desc");

    /// <summary>Key of the text that tells how to get it.</summary>
    public readonly string get_desc = row.TextOrEmpty("loc_get");

    public readonly EItemType itemType = type ?? row.Optional("type", row.Enum<EItemType>);
}
