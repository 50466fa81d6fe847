namespace Emberwild.Game;

/// <summary>What was won at a festival and not collected before its end comes by mail.</summary>
public static class LostAndFound
{
    /// <summary>True when there was something.</summary>
    public static bool Send()
    {
        var (posts, quests, boards) = (PostData.Instance, QuestsData.Instance, RewardSystemsData.Instance);
        if (posts.Unreadable) return false;
        var found = ItemsData.ArrangeReward(quests.EventQuestDic.Values.Select(static quest => quest.TakeLeftovers())
            .Concat(boards.DIC_LOGIN_REWARD_INSTANCE.Values.Select(static board => board.TakeLeftovers())).Where(static gift => gift.Count > 0));
        if (found.Count == 0) return false;
        quests.SaveData();
        boards.SaveData();
        foreach (var gift in found)
            posts.PushPostBox(LocalizeText.Translate("UI/LostAndFound_Title"),
                LocalizeText.Translate("UI/LostAndFound_Desc"), (int)EPostType.TimeEvent, Stored.Text(gift.Id), gift.Count);
        return true;
    }
}
