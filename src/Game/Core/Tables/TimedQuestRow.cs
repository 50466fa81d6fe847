namespace Emberwild.Game;

/// <summary>A quest of the bingo board. It has an end but no beginning.</summary>
public sealed class TimedQuestRow(CsvRow row) : QuestInfo(row)
{
    public readonly DateTime StartTime = default;
    public readonly DateTime EndTime = row.End("end_time");

    public long StartTicks => StartTime.Ticks;
    public long EndTicks => EndTime.Ticks;
    public bool IsInPeriod => ServerTime.IsBetween(StartTime, EndTime);
    public bool IsExpired => ServerTime.Now >= EndTime;
}
