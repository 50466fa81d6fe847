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

    public override bool Lock => Clear;
    public override bool HaveReward => Clear;

    public override void AddCount(int amount)
    {
        base.AddCount(amount);
        if (Clear) Curr = Need;
        OpenBook();
    }

    public override void SetCount(int value)
    {
        base.SetCount(value);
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
    }

    /// <summary>The story book itself shows what there is to gain.</summary>
    public override void ReceiveReward()
    {
        ReceiveRewardToList(null);
        ItemsData.Instance.SaveData();
        UserData.Instance.SaveData();
        RelicsData.Instance.SaveData();
        Save();
    }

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
