namespace Emberwild.Backend;

/// <summary>
/// Whose work comes first at a server where more waits than can be done at once: each house has one piece done in its turn, and within
/// a house each game. So whoever asks for a lot keeps herself waiting. What belongs to no house comes before all, in its old order.
/// </summary>
internal static class Turns
{
    public static List<Job> Arrange(List<Job> jobs) => jobs.Count > 1 && jobs.Exists(static job => job.House is not null)
        ? [.. TakeTurns(TakeTurns(jobs, static job => job.House is null ? null : job.Owner), static job => job.House)]
        : jobs;

    private static IEnumerable<Job> TakeTurns(IEnumerable<Job> jobs, Func<Job, object?> findWhose)
    {
        var turns = new Dictionary<object, int>();
        int TurnOf(Job job) => findWhose(job) is { } whose ? turns[whose] = turns.GetValueOrDefault(whose) + 1 : 0;
        return jobs.Select(job => (Job: job, Turn: TurnOf(job))).ToArray().OrderBy(static one => one.Turn).Select(static one => one.Job);
    }
}
