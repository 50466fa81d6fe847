using System.Collections.Immutable;

namespace Emberwild.Game;

/// <summary>A stage of the attribute dungeons.</summary>
public sealed class AttrStageInfo : DungeonStageInfo
{
    public AttrStageInfo(CsvRow row) : base(row)
    {
        Kind = EStageKind.Atdg;
        Gold = row.Int("gold");
        Rewards = [new ItemAmount(ItemsData.ITEM_ID_GOLD, Gold), row.Reward("reward_0"), row.Reward("reward_1")];
    }

    public int Gold { get; }

    /// <summary>The gold comes first, even when there is none.</summary>
    public ImmutableArray<ItemAmount> Rewards { get; }
}
