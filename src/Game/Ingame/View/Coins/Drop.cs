namespace Emberwild.Game;

/// <summary>What a flying icon brings home. Coins that only keep another one company bring nothing.</summary>
/// <param name="OfStory">the story book waits for it</param>
public readonly record struct Drop(int Gold, int ItemId = 0, int Count = 0, bool OfStory = false)
{
    public void Credit()
    {
        if (Gold > 0) UserData.Instance.AddGoldFrequently(Gold);
        if (ItemId == 0) return;
        ItemsData.Instance.AddItem(ItemId, Count);
        ItemsData.Instance.SaveData();
        if (!OfStory) GameManager.Instance.RefreshEventWealth();
        if (OfStory) QuestTracker.Instance.AddQuestCount(QuestBehaviour.get_dropitem, Count);
    }
}
