namespace Emberwild.Services;

/// <summary>What a frame between the game and its community is about. The numbers travel.</summary>
public enum CommunityPacketId
{
    NONE,
    /// <summary>What the community tells by itself.</summary>
    ECHO,
    STAGE_SCORE, STAGE_RANKING_ALL_INCLUDE_ME, SYNC_USER_INFO, ENTER_GAME_SERVER, COUPON_NUMBER, AUTO_COUPON_NUMBER,
    RAID_DISCOVER = 100, RAID_STAGE_START, RAID_STAGE_END, RAID_HELP_START, RAID_HELP_END, RAID_GIVEUP, RAID_GET_RECOMMEND_LIST,
}

/// <summary>How a request ended.</summary>
public enum EPacketResult
{
    SUCCESS, INVALID_PACKET, ALREADY_COUPON,
    INVALID_USER = 1000, INVALID_COUPON = 1001, INVALID_RAID = 1018, RAID_STAGE_START_FAIL = 1040,
}
