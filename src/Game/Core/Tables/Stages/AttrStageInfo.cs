/*
 * Turns one table row into a stage of the attribute dungeons and gathers its gold and two further
 * rewards in one list.
 */
using System.Collections.Immutable;

namespace Emberwild.Game;

/// <summary>A stage of the attribute dungeons.</summary>
public sealed class AttrStageInfo : StageInfo
{
    public AttrStageInfo(CsvRow row)
    {
        Kind = EStageKind.Atdg;
        StageId = row.Int("stage_id");
        Stage = StageId % 100;
        Attr = EnumUtils.AttrFromNumber(row.Int("attribute"));
        Boss = row.Int("boss");
        BossLv = row.Int("boss_lv");
        Gold = row.Int("gold");
        // Takes the Gold property, so it has to be read first. The list has three entries in fixed
        // places: gold at 0, the others at 1 and 2.
        Rewards = [new ItemAmount(ItemsData.ITEM_ID_GOLD, Gold), row.Reward("reward_0"), row.Reward("reward_1")];
        LimitTime = row.FloatOr0("limit_time");
    }

    public EAttr Attr { get; }
    public int StageId { get; }
    public int BossLv { get; }
    public int Gold { get; }

    /// <summary>The gold comes first, even when there is none.</summary>
    public ImmutableArray<ItemAmount> Rewards { get; }
}
