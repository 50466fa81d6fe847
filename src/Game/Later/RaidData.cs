namespace Emberwild.Game;

/// <summary>Stands in until there are raids: none is under way. What is stored stays as it is.</summary>
public sealed class RaidData : ZelmarData<RaidData>
{
    public override Task InitializeAsync() => Task.CompletedTask;
    public Raid? myRaidData { get; set; }

    /// <summary>The player's own or somebody else's that is known.</summary>
    public Raid? Find(long uuid) => myRaidData?.RAID_UUID == uuid ? myRaidData : null;

    /// <summary>Takes over the state of somebody else's raid. False when it isn't known.</summary>
    public bool ParseOhterRaid(long uuid, Json raid) => false;
}

public sealed class Raid
{
    public long RAID_UUID { get; set; }
    public List<RaidStage> LIST_STAGE_INFO { get; } = [];

    /// <summary>Ids of the dragons that have fought already.</summary>
    public List<int> LIST_USED_DRAGON { get; } = [];

    public bool Parse(Json raid) => true;
}

public enum ERaidStageStatus
{
    RAID_STAGE_STATUS_NONE, RAID_STAGE_STATUS_DISCOVER, RAID_STAGE_STATUS_WEAK_POINT_FOUND, RAID_STAGE_STATUS_CLEAR, RAID_STAGE_STATUS_END,
}

public sealed class RaidStage
{
    public int STAGE_TEMPLATE_ID { get; set; }
    public int STAGE_LEVEL { get; set; }
    public ERaidStageStatus RAID_STAGE_STATUS { get; set; }
}
