/*
 * Decides whether a slain monster drops the event's item, and how many. The caller checks IsOpen,
 * then RollDrop, and asks RollCount only for a drop that came up. Both rolls draw from
 * World.Current.Finds, so an additional or left-out draw shifts the ones that follow.
 */
namespace Emberwild.Game;

/// <summary>While it is open, slain monsters may drop its item.</summary>
public sealed class DropEventInfo(CsvRow row) : ITimedRow
{
    public readonly int Id = row.Int("id");
    public readonly int Type = row.IntOr0("type");
    public readonly int DropItemId = row.Int("dropItemId");
    public readonly string DropItemImg = row.AnyText("dropItemImg");

    /// <summary>Percent for each monster.</summary>
    public readonly float DropRate = row.FloatOr0("dropRate");

    public readonly string NameKey = row.AnyText("loc_name");
    public readonly string DescKey = row.AnyText("loc_desc");
    public DateTime StartTime { get; } = row.Start("startTime");
    public DateTime EndTime { get; } = row.End("endTime");
    public readonly int MinCount = row.Int("minCount");
    public readonly int MaxCount = row.Int("maxCount");

    /// <summary>
    /// The rolls don't look at the period themselves.
    /// </summary>
    public bool IsOpen => this.IsInPeriod;

    /// <summary>
    /// With a rate of 2.5, draws below 2.5 out of 100 win; a rate of 0 never does.
    /// </summary>
    public bool RollDrop() => World.Current.Finds.Range(0f, 100f) < DropRate;
    /// <summary>
    /// The upper bound of the draw is excluded, hence the + 1: 1 to 3 calls Range(1, 4). Equal
    /// bounds take no draw at all.
    /// </summary>
    public int RollCount() => MinCount == MaxCount ? MinCount : World.Current.Finds.Range(MinCount, MaxCount + 1);
}
