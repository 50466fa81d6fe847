namespace Emberwild.Game;

/// <summary>What the best stage allows: levels, places in the deck, lands.</summary>
public sealed class CategoryProgressRow(CsvRow row)
{
    public readonly ELimitationType category = row.Enum<ELimitationType>("category");
    public readonly int highest_stage = row.Int("highest_stage");
    public readonly int lv = row.Int("lv");
    public readonly int inuse = row.Int("inuse");
    public readonly EAttr mainstage_attr = row.Enum<EAttr>("mainstage_attr");
}
