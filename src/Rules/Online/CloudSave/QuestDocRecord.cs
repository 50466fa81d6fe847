namespace Emberwild.Game;

public class QuestDocRecord
{
    public int Id { get; set; }
    public int Curr { get; set; }

    public QuestDocRecord CopyFrom(Quest quest)
    {
        (Id, Curr) = (quest.Id, quest.Curr);
        return this;
    }
}

public sealed class FirestoreDailyQuestRecord : QuestDocRecord
{
    public long ExpirationDate { get; set; }
    public bool Reward { get; set; }

    public FirestoreDailyQuestRecord CopyFrom(DailyQuest quest)
    {
        base.CopyFrom(quest);
        (ExpirationDate, Reward) = (quest.ExpirationDate, quest.Reward);
        return this;
    }
}

public sealed class AchievementRecord : QuestDocRecord
{
    public int RewardCnt { get; set; }

    public AchievementRecord CopyFrom(Achievement achievement)
    {
        base.CopyFrom(achievement);
        RewardCnt = achievement.RewardCnt;
        return this;
    }
}

public sealed class StoryMissionDocRecord : QuestDocRecord
{
    public int CurrLv { get; set; }

    public StoryMissionDocRecord CopyFrom(StoryMission mission)
    {
        base.CopyFrom(mission);
        CurrLv = mission.CurrLv;
        return this;
    }
}
