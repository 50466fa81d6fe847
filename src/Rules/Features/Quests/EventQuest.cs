namespace Emberwild.Game;

/// <summary>A quest of an event. When the event comes again, it begins anew.</summary>
public sealed class EventQuest : LevelledQuest
{
    /// <param name="row">none for an event that is no longer known; what was stored is kept</param>
    public EventQuest(EventQuestInfo? row)
    {
        TableInfo = row;
        Id = row?.Id ?? 0;
        ExpirationDate = row?.EndTicks ?? 0;
    }

    public override EventQuestInfo? TableInfo { get; }
    protected override int MaxLevel => TableInfo?.MaxLevel ?? 0;
    protected override bool Runs => TableInfo is { IsInPeriod: true };
    public override bool HaveReward => Clear;

    /// <summary>A reward waits to be collected.</summary>
    public bool IsReady => HaveReward && !Lock && Runs;

    public string CustomKey { get; set; } = "";

    /// <summary>The end of the event for which it counts, in ticks.</summary>
    public long ExpirationDate { get; set; }

    public override void AddCount(int amount)
    {
        if (Runs) base.AddCount(amount);
    }

    public override void ReceiveReward()
    {
        RewardCnt++;
        PayReward();
    }

    public override void ReceiveRewardToList(List<ItemAmount>? collected)
    {
        RewardCnt++;
        Pay(EItemLogReason.I_GET_QUEST_ITEM_EVENT, collected);
    }

    /// <summary>Takes all that was won and not collected before the event was over. Giving it is left to the caller.</summary>
    public ItemAmount TakeLeftovers()
    {
        if (TableInfo is not { IsExpired: true, Goal: > 0, Rewards: [var reward, ..] } row) return default;
        int won = row.MaxLevel == 0 ? Curr / row.Goal : Math.Min(Curr / row.Goal, row.MaxLevel), taken = RewardCnt;
        RewardCnt = Math.Max(won, taken);
        return reward with { Count = reward.Count * (RewardCnt - taken) };
    }

    /// <summary>True when its event is over and runs again.</summary>
    public bool CheckReset()
    {
        if (ExpirationDate == 0 || ServerTime.Now.Ticks < ExpirationDate || !Runs) return false;
        Curr = RewardCnt = 0;
        ExpirationDate = TableInfo!.EndTicks;
        return true;
    }

    public override Json ToJson()
    {
        var json = base.ToJson();
        json["CustomKey"] = CustomKey;
        json["ExpirationDate"] = Stored.Text(ExpirationDate);
        return json;
    }

    public override void Parse(Json json)
    {
        base.Parse(json);
        CustomKey = json["CustomKey"].AsText;
        if (json["ExpirationDate"].AsLong is not 0 and var end) ExpirationDate = end;
    }
}
