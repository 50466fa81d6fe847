namespace Emberwild.Game;

/// <summary>
/// Hears of everything the player does that may be a quest's goal, and passes it on:
/// first to the quests, then to the tutorial, then to the story book. Silent until <see cref="Initialize"/>.
/// </summary>
public sealed class QuestTracker : Singleton<QuestTracker>
{
    /// <summary>They are told what was done and look up the progress themselves.</summary>
    public Action<QuestBehaviour>? TutorialListener { get; set; }
    public Action<QuestBehaviour>? StoryBookListener { get; set; }

    public bool IsTracking { get; set; }

    public void Initialize() => IsTracking = true;

    /// <summary>It was done so many times more.</summary>
    /// <param name="targetId">counts only for quests about this one dragon; 0 for all</param>
    public void AddQuestCount(QuestBehaviour kind, int amount, int targetId = 0)
    {
        if (!IsTracking) return;
        Quests?.Append(kind, amount, targetId);
        Tell(kind);
    }

    /// <summary>A level or stage was reached.</summary>
    public void SetQuestCount(QuestBehaviour kind, int value)
    {
        if (!IsTracking) return;
        Quests?.Set(kind, value);
        Tell(kind);
    }

    private static IQuestCounters? Quests => World.Current.Find<IQuestCounters>();

    private void Tell(QuestBehaviour kind)
    {
        TutorialListener?.Invoke(kind);
        StoryBookListener?.Invoke(kind);
    }
}

/// <summary>The player's quests; they give themselves to their world under this name.</summary>
public interface IQuestCounters
{
    void Append(QuestBehaviour kind, int amount, int targetId = 0);
    void Set(QuestBehaviour kind, int value, int targetId = 0);
}
