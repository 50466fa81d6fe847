namespace Emberwild.Game;

/// <summary>Remaining times, and the weeks and months by which purchases are counted.</summary>
public static class UIUtils
{
    /// <summary>All units from the largest that isn't 0 down to seconds.</summary>
    public static string GetRemainTimeText(long ticks)
    {
        var time = new TimeSpan(ticks);
        string key = time switch
        {
            { TotalDays: >= 1 } => "{0: d}일 {0: h}시 {0: m}분 {0: s}초",
            { TotalHours: >= 1 } => "{0: h}시 {0: m}분 {0: s}초",
            { TotalMinutes: >= 1 } => "{0: m}분 {0: s}초",
            _ => "{0: s}초",
        };
        return LocalizeText.Format(key, time);
    }

    /// <summary>The two largest units.</summary>
    public static string GetTimeSpanText(long ticks) => new TimeSpan(ticks) switch
    {
        { TotalDays: >= 1 } time => LocalizeText.Format("{0: d}일 {0: h}시", time),
        { TotalHours: >= 1 } time => LocalizeText.Format("{0: h}시 {0: m}분", time),
        _ => GetRemainTimeText(ticks),
    };

    /// <summary>Weeks begin on Monday.</summary>
    public static DateTime GetWeekStartDate(long ticks)
    {
        var date = new DateTime(ticks).Date;
        return date.AddDays(-(((int)date.DayOfWeek + 6) % 7));
    }

    public static DateTime GetNextWeekStart(long ticks) => GetWeekStartDate(ticks).AddDays(7);

    public static DateTime GetFirstDayOfMonth(long ticks)
    {
        var date = new DateTime(ticks).Date;
        return date.AddDays(1 - date.Day);
    }

    public static DateTime GetNextMonthStartDate(long ticks) => GetFirstDayOfMonth(ticks).AddMonths(1);

    /// <summary>Lays it out within the call; otherwise that happens before the next drawing.</summary>
    public static void RebuildVerticalLayout(Column group) => Rebuild(group);
    public static void RebuildHorizontalLayout(Row group) => Rebuild(group);

    private static void Rebuild(Widget group)
    {
        group.Relayout();
        group.EnsureLayout();
    }

    public static void DestroyChildren(Node node)
    {
        foreach (var child in node.Children.ToArray()) child.Destroy();
    }
}
