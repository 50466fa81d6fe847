namespace Emberwild.Game;

/// <summary>What the stages of the attribute dungeons and of the advent dungeon share.</summary>
public abstract class DungeonStageInfo : StageInfo
{
    protected DungeonStageInfo(CsvRow row)
    {
        StageId = row.Int("stage_id");
        Stage = StageId % 100;
        Attr = EnumUtils.AttrFromNumber(row.Int("attribute"));
        Boss = row.Int("boss");
        BossLv = row.Int("boss_lv");
        LimitTime = row.FloatOr0("limit_time");
    }

    public int StageId { get; }
    public EAttr Attr { get; }
    public int BossLv { get; }
}
