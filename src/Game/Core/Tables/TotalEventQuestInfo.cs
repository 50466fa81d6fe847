namespace Emberwild.Game;

/// <summary>What so many finished lines of the bingo board give.</summary>
public sealed class TotalEventQuestInfo(CsvRow row)
{
    public readonly int Id = row.Has("id") ? row.Int("id") : 0;
    public readonly string DescKey = row.TextOrEmpty("loc_desc");
    public readonly EEventRewardType Type = row.Has("type") ? row.Enum<EEventRewardType>("type") : default;
    public readonly ItemAmount Reward = row.Reward("reward");
    public readonly int Goal = row.Has("goal") ? row.Int("goal") : 0;
}
