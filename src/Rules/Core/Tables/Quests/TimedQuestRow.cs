namespace Emberwild.Game;

/// <summary>A quest of the bingo board. It has an end but no beginning.</summary>
public sealed class TimedQuestRow(CsvRow row) : QuestInfo(row), ITimedRow
{
    public DateTime StartTime { get; } = default;
    public DateTime EndTime { get; } = row.End("end_time");
}
