namespace Emberwild.Game;

/// <summary>Stands in until there are quests: counts what the player does and forgets it with the world. What is stored stays as it is.</summary>
public sealed class QuestsData : ZelmarData<QuestsData>, IQuestCounters
{
    public Dictionary<QuestBehaviour, int> BehaviourDic { get; } = [];
    public Dictionary<int, Achievement> AchievementDic { get; } = [];

    protected override void Init() => World.Provide<IQuestCounters>(this);
    public override Task InitializeAsync() => Task.CompletedTask;

    /// <summary>Counts anew what follows from the player's state.</summary>
    public void SetSyncMission() { }

    /// <summary>True when the quests of the day began anew.</summary>
    public bool CheckResetDaily() => false;

    public void Append(QuestBehaviour kind, int amount) => ListRandom.AddOrIncrease(BehaviourDic, kind, amount);
    public void Append(QuestBehaviour kind, int amount, int targetId) => Append(kind, amount);
    public void Set(QuestBehaviour kind, int value) => BehaviourDic[kind] = value;

    public bool HaveReward() => false;

    /// <summary>The step that the player reached in the story book of an attribute.</summary>
    public int GetStoryBookClearLv(EAttr attr) => 0;
}

public sealed class Achievement
{
    public int RewardCnt { get; set; }
}
