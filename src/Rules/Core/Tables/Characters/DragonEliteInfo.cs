namespace Emberwild.Game;

/// <summary>One step of raising a dragon's level limit.</summary>
public sealed class DragonEliteInfo(CsvRow row)
{
    public readonly int rank = row.Int("rank");
    public readonly int elite = row.Int("elite");
    public readonly int limitLv = row.Int("limit_lv");
    public readonly int goldSeed = row.Int("gold_seed");
    public readonly int needCount = row.Int("need_count");
}
