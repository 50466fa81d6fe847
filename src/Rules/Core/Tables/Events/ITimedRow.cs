namespace Emberwild.Game;

/// <summary>A row that counts only for a while.</summary>
public interface ITimedRow
{
    DateTime StartTime { get; }
    DateTime EndTime { get; }
}

public static class TimedRows
{
    extension(ITimedRow row)
    {
        public long StartTicks => row.StartTime.Ticks;
        public long EndTicks => row.EndTime.Ticks;

        /// <summary>The first and the last moment don't belong to it.</summary>
        public bool IsInPeriod => ServerTime.IsBetween(row.StartTime, row.EndTime);
        public bool IsExpired => ServerTime.Now >= row.EndTime;

        /// <summary>The day, in ticks, is one of its days, the last moment included. The first counts from midnight, whenever it begins.</summary>
        public bool ContainsTime(long day) => row.StartTime.Date.Ticks <= day && day <= row.EndTime.Ticks;
    }
}
