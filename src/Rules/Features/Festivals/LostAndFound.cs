/*
 * Gathers leftover gifts from event quests and login boards, saves both, and then posts one letter
 * for each arranged gift.
 */
namespace Emberwild.Game;

/// <summary>What was won at a festival and not collected before its end comes by mail.</summary>
public static class LostAndFound
{
    /// <summary>True when there was something.</summary>
    public static bool Send()
    {
        var (posts, quests, boards) = (PostData.Instance, QuestsData.Instance, RewardSystemsData.Instance);
        // Must come before the loops: a board's TakeLeftovers already marks its gift as taken, so
        // without a usable mailbox it would be lost.
        if (posts.Unreadable) return false;
        List<ItemAmount> found = [];
        foreach (var (_, quest) in quests.EventQuestDic) Keep(quest.TakeLeftovers());
        foreach (var (_, board) in boards.DIC_LOGIN_REWARD_INSTANCE) Keep(board.TakeLeftovers());
        if (found.Count == 0) return false;
        quests.SaveData();
        boards.SaveData();
        foreach (var gift in ItemsData.ArrangeReward(found))
            posts.PushPostBox(LocalizeText.Translate("UI/LostAndFound_Title"),
                LocalizeText.Translate("UI/LostAndFound_Desc"), (int)EPostType.TimeEvent, Stored.Text(gift.Id), gift.Count);
        return true;

        void Keep(ItemAmount gift)
        {
            // A board with nothing waiting returns a default gift, whose count is 0.
            if (gift.Count > 0) found.Add(gift);
        }
    }
}
