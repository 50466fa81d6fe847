namespace Emberwild.Game;

/// <summary>Names one side stage, also in the save while it is being fought.</summary>
/// <param name="Stage">its id in the table of its kind</param>
/// <param name="Raid">the raid it belongs to</param>
/// <param name="Room">its place there</param>
public sealed record SideStageId(EStageKind Kind, int Stage, long Raid = 0, int Room = -1)
{
    public Json ToJson()
    {
        var json = Json.Object();
        json["Kind"] = Stored.Text((int)Kind);
        json["Stage"] = Stored.Text(Stage);
        json["Raid"] = Stored.Text(Raid);
        json["Room"] = Stored.Text(Room);
        return json;
    }

    public static SideStageId FromJson(Json json) => new((EStageKind)json["Kind"].AsInt, json["Stage"].AsInt, json["Raid"].AsLong, json["Room"].AsInt);
}
