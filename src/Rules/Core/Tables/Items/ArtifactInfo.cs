namespace Emberwild.Game;

/// <summary>Equipment or a relic: raises the values of dragons.</summary>
public abstract class ArtifactInfo(CsvRow row, EItemType type) : ItemInfo(row, type)
{
    public readonly ERank rank = row.Enum<ERank>("rank");
    public readonly EAttr attr = row.Has("attr") ? row.Attr("attr") : EAttr.Earth;
}
