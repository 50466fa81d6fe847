namespace Emberwild.Game;

/// <summary>The raid that the player's game has drawn and proposes.</summary>
/// <param name="sender">the player's UserUid</param>
/// <param name="rank">from 1 to 6</param>
/// <param name="template">a row of the rifts</param>
public sealed class RaidDiscoverPacket(string sender, int rank, int template, IReadOnlyList<RaidStageEntry> stages)
{
    private const int Discover = 0;

    public Json ToJson()
    {
        var json = Json.Object();
        (json["UUID"], json["PACKET_TYPE"], json["RAID_RANK"], json["TEMPLATE_ID"]) = (sender, Discover, rank, template);
        json["STAGE_LIST"] = Json.Array(stages.Select(static stage => stage.ToJson()));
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
