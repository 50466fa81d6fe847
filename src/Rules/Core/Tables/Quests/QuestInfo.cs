using System.Collections.Immutable;

namespace Emberwild.Game;

/// <summary>Something to do so often, and what it gives.</summary>
public class QuestInfo(CsvRow row)
{
    public readonly int Id = row.Int("id");
    public readonly QuestBehaviour Type = row.Enum<QuestBehaviour>("type");
    public readonly int Goal = row.Int("goal");
    public readonly string DescKey = row.Text("loc_desc");
    public readonly ImmutableArray<ItemAmount> Rewards = [row.Reward("reward")];

    /// <summary>The one dragon that counts, or 0.</summary>
    public readonly int KeyId = row.Optional("key_id", row.IntOr0);
}
