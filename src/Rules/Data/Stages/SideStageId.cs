namespace Emberwild.Game;

/// <summary>Names one side stage, also in the save while it is being fought.</summary>
/// <param name="Stage">its id in the table of its kind</param>
/// <param name="Raid">the raid it belongs to</param>
/// <param name="Room">its place there</param>
public sealed record SideStageId(EStageKind Kind, int Stage, long Raid = 0, int Room = -1);
