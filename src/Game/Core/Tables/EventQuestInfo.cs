namespace Emberwild.Game;

/// <summary>A quest of an event, done again and again for more each time.</summary>
public sealed class EventQuestInfo(CsvRow row) : QuestInfo(row)
{
    /// <summary>How often it can be done, or 0 for no limit.</summary>
    public readonly int MaxLevel = row.IntOr0("max_level");

    public readonly DateTime StartTime = row.Start("start_time");
    public readonly DateTime EndTime = row.End("end_time");

    public long StartTicks => StartTime.Ticks;
    public long EndTicks => EndTime.Ticks;
    public bool IsInPeriod => ServerTime.IsBetween(StartTime, EndTime);
    public bool IsExpired => ServerTime.Now >= EndTime;
}
