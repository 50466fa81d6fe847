/*
 * Turns one table row into a stage of the advent dungeon, with everything read once in the
 * constructor.
 */
namespace Emberwild.Game;

/// <summary>A stage of the seasonal advent dungeon.</summary>
public sealed class AdventStageInfo : StageInfo
{
    public AdventStageInfo(CsvRow row)
    {
        Kind = EStageKind.AdventDungeon;
        StageId = row.Int("stage_id");
        // Keeps the last two digits of the id: 1203 gives stage 3, 1200 gives 0.
        Stage = StageId % 100;
        Attr = EnumUtils.AttrFromNumber(row.Int("attribute"));
        Boss = row.Int("boss");
        BossLv = row.Int("boss_lv");
        Reward = row.Reward("reward");
        LimitTime = row.FloatOr0("limit_time");
    }

    public EAttr Attr { get; }
    public int StageId { get; }
    public int BossLv { get; }
    public ItemAmount Reward { get; }
}
