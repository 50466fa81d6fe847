namespace Emberwild.Game;

/// <summary>What the rounds of rift dungeons and raids share.</summary>
public abstract class RoundInfo : StageInfo
{
    protected RoundInfo(CsvRow row)
    {
        RoundId = row.Int("round_id");
        Img = row.AnyText("img");
        NameKey = row.AnyText("loc_name");
        DescKey = row.AnyText("loc_desc");
        Boss = row.Int("boss_id");
        Difficulty = row.Int("difficulty");
        Wave = row.Int("wave");
        LimitTime = row.FloatOr0("limit_time");
        BossIdWeak = row.Int("boss_id_weak");
        UseDragon = row.Int("use_dragon");
        RoundGroup = row.Int("round_group");
    }

    public int RoundId { get; }
    public string Img { get; }
    public string NameKey { get; }
    public string DescKey { get; }
    public int BossIdWeak { get; }

    /// <summary>How many dragons may fight in this round.</summary>
    public int UseDragon { get; }

    /// <summary>The group from which the round is drawn.</summary>
    public int RoundGroup { get; }
}

public sealed class RiftRoundInfo : RoundInfo
{
    public RiftRoundInfo(CsvRow row) : base(row)
    {
        Kind = EStageKind.RiftDungeon;
        Attr = (EAttr)row.Int("attribute"); // counts from 0 here, unlike in the dungeons
        SpecialBossId = row.Optional("special_boss_id", row.Int);
        SpecialBeam = row.Int("special_beam");
    }

    public EAttr Attr { get; }
    public int SpecialBossId { get; }
    public int SpecialBeam { get; }
}

/// <summary>The same row as a raid plays it.</summary>
public sealed class RaidRoundInfo : RoundInfo
{
    public RaidRoundInfo(CsvRow row) : base(row) => Kind = EStageKind.Raid;
}
