/*
 * Counts one quest until the next midnight of the server's clock, then starts over. ExpirationDate
 * holds that midnight, and CheckReset compares the clock with it. AddCount and SetCount call
 * CheckReset first, so what is done on a new day isn't added to yesterday's count. Once Reward is
 * set, Lock turns HaveReward off until the next reset.
 */
namespace Emberwild.Game;

/// <summary>Begins anew at the server's midnight.</summary>
public sealed class DailyQuest : Quest
{
    public DailyQuest(QuestInfo row)
    {
        TableInfo = row;
        Id = row.Id;
        SetNextExpiration();
    }

    public override QuestInfo TableInfo { get; }

    /// <summary>When it begins anew, in ticks of the server's clock.</summary>
    public long ExpirationDate { get; set; }

    /// <summary>Today's reward was taken.</summary>
    public bool Reward { get; set; }

    public override bool Lock => Clear && Reward;

    private static long NextMidnight => ServerTime.Now.Date.AddDays(1).Ticks;

    public void SetNextExpiration() => ExpirationDate = NextMidnight;

    /// <summary>True when a new day has come.</summary>
    public bool CheckReset()
    {
        // Further away only if the clock was ahead for a while.
        if (ExpirationDate > NextMidnight) SetNextExpiration();
        if (ServerTime.Now.Ticks < ExpirationDate) return false;
        Curr = 0;
        Reward = false;
        SetNextExpiration();
        return true;
    }

    public override void AddCount(int amount)
    {
        CheckReset();
        if (!Clear) base.AddCount(amount);
    }

    public override void SetCount(int value)
    {
        CheckReset();
        base.SetCount(value);
    }

    public override void ReceiveReward()
    {
        Reward = true;
        PayReward();
        Done();
    }

    public override void ReceiveRewardToList(List<ItemAmount>? collected)
    {
        Reward = true;
        Pay(EItemLogReason.I_GET_QUEST_ITEM_DAILY, collected);
        Done();
    }

    private void Done()
    {
        // Taking the reward is itself a deed: it goes through the tracker to Append and counts for
        // quests of type clr_quest, daily ones among them.
        QuestTracker.Instance.AddQuestCount(QuestBehaviour.clr_quest, 1);
        AnalyticsClient.LogEvent(QuestBehaviour.clr_quest, Stored.Text(Id), 1);
    }

    public override Json ToJson()
    {
        var json = base.ToJson();
        json["ExpirationDate"] = Stored.Text(ExpirationDate);
        json["Reward"] = Reward;
        return json;
    }

    public override void Parse(Json json)
    {
        // A stored 0 lies in the past, so the next CheckReset starts the quest over.
        ExpirationDate = json["ExpirationDate"].AsLong;
        Reward = json["Reward"].AsBool;
        base.Parse(json);
    }
}
