namespace Emberwild.Game;

/// <summary>
/// The way through one story book, step by step. Step 0 is what opens the book: it pays nothing and is left by itself.
/// After the last step there is no row any more.
/// </summary>
public sealed class StoryMission : Quest
{
    public StoryMission(int book) => Id = book;

    public int CurrLv { get; set; }

    public override StoryMissionInfo? TableInfo =>
        QuestsData.Instance.StoryMissionInfoDic.GetValueOrDefault(Id)?.GetValueOrDefault(CurrLv);

    /// <summary>The cover, with the book's title and land.</summary>
    public StoryMissionInfo? Front => QuestsData.Instance.StoryMissionInfoDic.GetValueOrDefault(Id)?.GetValueOrDefault(0);

    /// <summary>The step's count, where it follows from what the player has. Goods of other stories don't count.</summary>
    private int? Owned => TableInfo switch
    {
        { Type: QuestBehaviour.get_dropitem } row when DropEventsData.Instance.TutoEventInfoDic.TryGetValue(row.UseDrop, out var drop) =>
            ItemsData.Instance.GetItemCount(drop.DropItemId),
        { } row => QuestsData.ReachedLevel(row.Type),
        null => null,
    };

    /// <summary>The way that lies behind her counts from the start; every stage to come is told.</summary>
    private int? Travelled => TableInfo is { Type: >= QuestBehaviour.reach_stg_earth and <= QuestBehaviour.reach_stg_dark } row
        ? Math.Max(Curr, UserData.UserStat.GetHighestStage(StagesData.AttrOf(row.Type))) : null;

    public override bool Lock => Clear;
    public override bool HaveReward => Clear;

    public override void AddCount(int amount)
    {
        if (Owned is { } now) Curr = now;
        else base.AddCount(amount);
        Settle();
    }

    public override void SetCount(int value)
    {
        base.SetCount(value);
        Settle();
    }

    /// <summary>Looks again at what the player has.</summary>
    public void Sync()
    {
        if ((Owned ?? Travelled) is not { } now || Math.Min(now, Need) == Curr) return;
        SetCount(now);
        QuestsData.Instance.SaveData();
    }

    private void Settle()
    {
        if (Clear) Curr = Need;
        OpenBook();
    }

    private void OpenBook()
    {
        if (CurrLv != 0 || !Clear) return;
        NextStep();
        QuestsData.Instance.SaveData();
    }

    private void NextStep()
    {
        CurrLv++;
        Curr = 0;
        Sync();
    }

    /// <summary>The story book itself shows what there is to gain.</summary>
    public override void ReceiveReward() => ReceiveRewardToList(null);

    public override void ReceiveRewardToList(List<ItemAmount>? collected)
    {
        Pay(EItemLogReason.I_GET_QUEST_ITEM_STROY, collected);
        NextStep();
    }

    public override Json ToJson()
    {
        var json = base.ToJson();
        json["CurrLv"] = Stored.Text(CurrLv);
        return json;
    }

    public override void Parse(Json json)
    {
        CurrLv = json["CurrLv"].AsInt;
        base.Parse(json);
    }
}
