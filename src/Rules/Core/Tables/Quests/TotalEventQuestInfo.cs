namespace Emberwild.Game;

/// <summary>What so many finished lines of the bingo board give.</summary>
public sealed class TotalEventQuestInfo(CsvRow row)
{
    public readonly int Id = row.Optional("id", row.Int);
    public readonly string DescKey = row.TextOrEmpty("loc_desc");
    public readonly EEventRewardType Type = row.Optional("type", row.Enum<EEventRewardType>);
    public readonly ItemAmount Reward = row.Reward("reward");
    public readonly int Goal = row.Optional("goal", row.Int);
}
