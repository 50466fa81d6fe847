namespace Emberwild.Game;

/// <summary>A square of the bingo board, done once.</summary>
public sealed class BingoQuest : Quest
{
    public BingoQuest(TimedQuestRow row)
    {
        TableInfo = row;
        Id = row.Id;
        ExpirationDate = row.EndTicks;
    }

    public override TimedQuestRow TableInfo { get; }
    protected override bool Runs => !TableInfo.IsExpired;

    /// <summary>Its reward was taken.</summary>
    public bool IsClear { get; set; }

    /// <summary>The end of the board for which it counts, in ticks.</summary>
    public long ExpirationDate { get; set; }

    public override bool Lock => IsClear;
    public override bool HaveReward => Clear;

    public override void AddCount(int amount)
    {
        if (!IsClear && Runs) base.AddCount(amount);
    }

    public override void ReceiveReward()
    {
        IsClear = true;
        PayReward();
    }

    public override void ReceiveRewardToList(List<ItemAmount>? collected)
    {
        IsClear = true;
        Pay(EItemLogReason.I_GET_QUEST_ITEM_EVENT, collected);
    }

    /// <summary>True when its board is over and another one has begun: its reward can be won once more.</summary>
    public bool CheckExpiration()
    {
        if (ExpirationDate >= ServerTime.Now.Ticks || TableInfo.IsExpired) return false;
        IsClear = false;
        ExpirationDate = TableInfo.EndTicks;
        return true;
    }

    public override Json ToJson()
    {
        var json = base.ToJson();
        json["isClear"] = Stored.Text(IsClear ? 1 : 0);
        json["ExpirationDate"] = Stored.Text(ExpirationDate);
        return json;
    }

    public override void Parse(Json json)
    {
        base.Parse(json);
        IsClear = json["isClear"].AsInt == 1;
        if (json["ExpirationDate"].AsLong is not 0 and var end) ExpirationDate = end;
    }
}
