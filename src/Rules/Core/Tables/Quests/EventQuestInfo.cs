namespace Emberwild.Game;

/// <summary>A quest of an event, done again and again for more each time.</summary>
public sealed class EventQuestInfo(CsvRow row) : QuestInfo(row), ITimedRow
{
    /// <summary>How often it can be done, or 0 for no limit.</summary>
    public readonly int MaxLevel = row.IntOr0("max_level");

    public DateTime StartTime { get; } = row.Start("start_time");
    public DateTime EndTime { get; } = row.End("end_time");
}
