namespace Emberwild.Game;

/// <summary>How far the player got with one quest. The quest itself is its row.</summary>
public abstract class Quest
{
    public int Id { get; set; }

    /// <summary>Counted so far.</summary>
    public int Curr { get; set; }

    public abstract QuestInfo? TableInfo { get; }

    /// <summary>The count at which the next reward is due.</summary>
    protected virtual int Need => TableInfo?.Goal ?? 0;
    protected bool Clear => TableInfo is not null && Curr >= Need;

    /// <summary>Nothing more to do, at least for now.</summary>
    public abstract bool Lock { get; }
    public virtual bool HaveReward => Clear && !Lock;

    public string Desc => TableInfo is { } row ? LocalizeText.GetText(row.DescKey) : "";
    public virtual float Progress => (float)Curr / Need;
    public virtual string ProgressText => $"{Numbers.Whole(Curr)} / {Numbers.Whole(Need)}";
    public IReadOnlyList<ItemAmount> RewardArray => TableInfo?.Rewards ?? [];

    /// <summary>Whether a level that was reached counts now.</summary>
    protected virtual bool Runs => true;

    public virtual void AddCount(int amount) => Curr = (int)Math.Clamp((long)Curr + amount, 0, int.MaxValue);
    public virtual void SetCount(int value) => Curr = value;

    public void RaiseTo(int value)
    {
        if (Runs && Curr < value) SetCount(value);
    }

    /// <summary>Takes one reward that is due, and shows it.</summary>
    public abstract void ReceiveReward();

    /// <summary>Takes what is due and adds it to the list. Showing it is left to the caller.</summary>
    public abstract void ReceiveRewardToList(List<ItemAmount>? collected);

    protected void PayReward()
    {
        Pay(EItemLogReason.I_GET_QUEST_ITEM, null);
        IRunningGame.Current?.AddPurchaseCallBack(RewardArray, null);
    }

    protected void Pay(EItemLogReason reason, List<ItemAmount>? collected)
    {
        ItemsData.Instance.AcquireReward(RewardArray, reason);
        collected?.AddRange(RewardArray);
        QuestsData.Instance.SaveStep();
    }

    public virtual Json ToJson()
    {
        var json = Json.Object();
        json["Id"] = Stored.Text(Id);
        json["Curr"] = Stored.Text(Curr);
        return json;
    }

    public virtual void Parse(Json json)
    {
        Id = json["Id"].AsInt;
        Curr = json["Curr"].AsInt;
    }
}
