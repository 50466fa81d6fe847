/*
 * Pays level by level: each payment raises RewardCnt, and with it the count that Need asks for
 * next.
 */
namespace Emberwild.Game;

public sealed class Achievement : LevelledQuest
{
    public Achievement(AchievementRow row)
    {
        TableInfo = row;
        Id = row.Id;
    }

    public override AchievementRow TableInfo { get; }
    protected override int MaxLevel => TableInfo.MaxLevel;

    public override void ReceiveReward()
    {
        RewardCnt++;
        PayReward();
        Log();
    }

    /// <summary>Takes every level that was reached.</summary>
    public override void ReceiveRewardToList(List<ItemAmount>? collected)
    {
        // With a goal of 10 and a count of 35 it pays at 10, 20 and 30; then Need is 40 and it
        // stops.
        while (HaveReward)
        {
            RewardCnt++;
            Pay(EItemLogReason.I_GET_QUEST_ITEM_ACHV, collected);
            Log();
        }
    }

    private void Log() => AnalyticsClient.LogEvent(QuestBehaviour.clr_achv, Stored.Text(Id), 1);
}
