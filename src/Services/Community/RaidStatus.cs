namespace Emberwild.Services;

/// <summary>How far a raid is. The numbers travel, and those of its rooms too.</summary>
public enum ERaidStatus { RAID_STATUS_NONE, RAID_STATUS_DISCOVER, RAID_STATUS_START, RAID_STATUS_END }

public enum ERaidStageStatus
{
    RAID_STAGE_STATUS_NONE, RAID_STAGE_STATUS_DISCOVER, RAID_STAGE_STATUS_WEAK_POINT_FOUND, RAID_STAGE_STATUS_CLEAR, RAID_STAGE_STATUS_END,
}
