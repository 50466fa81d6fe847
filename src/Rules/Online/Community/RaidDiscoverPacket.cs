namespace Emberwild.Game;

public enum ERaidPacketType { RAID_PACKET_DISCOVER, RAID_PACKET_START, RAID_PACKET_END, RAID_PACKET_HELP }

/// <summary>What a game tells the community about a raid.</summary>
/// <param name="sender">the player's UserUid</param>
public abstract class RaidPacket(string sender, ERaidPacketType type)
{
    public virtual Json ToJson()
    {
        var json = Json.Object();
        (json["UUID"], json["PACKET_TYPE"]) = (sender, (int)type);
        return json;
    }
}

/// <summary>The raid that the player's game has drawn and proposes.</summary>
public sealed class RaidDiscoverPacket(Raid raid) : RaidPacket(raid.RAID_OWNER, ERaidPacketType.RAID_PACKET_DISCOVER)
{
    public override Json ToJson()
    {
        var json = base.ToJson();
        (json["RAID_RANK"], json["TEMPLATE_ID"]) = (raid.GRADE, raid.RAID_INFO_TEMPLATE_KEY);
        json["STAGE_LIST"] =
            Json.Array(raid.LIST_STAGE_INFO.Select(static (room, i) => new RaidStageEntry(i, room.STAGE_TEMPLATE_ID, room.STAGE_LEVEL).ToJson()));
        return json;
    }
}

/// <summary>One room of it.</summary>
public readonly record struct RaidStageEntry(int Index, int TemplateId, int StageLevel)
{
    public Json ToJson()
    {
        var json = Json.Object();
        (json["INDEX"], json["TEMPLATE_ID"], json["STAGE_LEVEL"]) = (Index, TemplateId, StageLevel);
        return json;
    }
}
