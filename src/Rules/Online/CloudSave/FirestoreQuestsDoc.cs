namespace Emberwild.Game;

public sealed class FirestoreQuestsDoc : FirestoreDataBase
{
    private static QuestsData Quests => QuestsData.Instance;

    public Dictionary<string, FirestoreDailyQuestRecord> DailyQuests { get; set; } = Map(Quests.DailyQuestDic,
        static one => new FirestoreDailyQuestRecord().CopyFrom(one));
    public Dictionary<string, AchievementRecord> Achievements { get; set; } = Map(Quests.AchievementDic, static one => new AchievementRecord().CopyFrom(one));
    public Dictionary<string, StoryMissionDocRecord> StoryMissions { get; set; } = Map(Quests.StoryMissionDic,
        static one => new StoryMissionDocRecord().CopyFrom(one));
}
