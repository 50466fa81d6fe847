namespace Emberwild.Game;

/// <summary>What Clover has written down for today, and what is never done for good.</summary>
public sealed partial class UIQuest : ZelmarUI
{
    private const int Daily = 0;

    private static QuestsData Quests => QuestsData.Instance;

    private bool IsDaily => RefTab.Pages.CurrentIdx <= Daily;

    public override void OnPreStart()
    {
        RefTab.Pages.Selected += _ => ShowTab();
        Repeat(1, () => { scrollView.Refresh(); Refresh(); });
    }

    private void ShowTab()
    {
        (clover.Active, tori.Active, newIn.Active) = (IsDaily, !IsDaily, IsDaily);
        Quests.CheckResetDaily();
        scrollView.SetItems([.. (IsDaily ? Quests.DailyQuestDic.Values : Quests.AchievementDic.Values.AsEnumerable<Quest>())
            .Order(Comparer<Quest>.Create(SortComparers.CompareQuest))], fromStart: true);
        Refresh();
    }

    /// <summary>What is ready stands first, what is done last.</summary>
    private void SortForReward()
    {
        scrollView.SortItems(SortComparers.CompareQuest);
        Refresh();
    }

    /// <summary>The night may end while she looks on, and monsters fall behind the screen.</summary>
    private void Refresh()
    {
        if (Quests.CheckResetDaily()) scrollView.SortItems(SortComparers.CompareQuest);
        bool mayMark = TutorialManager.Instance.IsViewRedPointCondition();
        RefTab.Mark(Daily, mayMark && Quests.HaveRewardQuest());
        RefTab.Mark(Daily + 1, mayMark && Quests.HaveRewardAchievement());
        BtnAllRecv.Disabled = !(IsDaily ? Quests.HaveRewardQuest() : Quests.HaveRewardAchievement());
        string mood = BtnAllRecv.Disabled ? "idle" : "pose";
        clover.ChangeCommonSpineAsset("clover", mood);
        tori.ChangeCommonSpineAsset("tori_03", mood);
        if (mayMark && Quests.HaveRewardStory()) NotiIconHelper.ShowNotiIcon(storyBooks);
        else NotiIconHelper.HideNotiIcon(storyBooks);
    }

    private void HandleClick(Quest quest)
    {
        if (!quest.HaveReward) return;
        quest.ReceiveReward();
        SortForReward();
    }

    /// <summary>Everything is given and marked in one go; only showing it waits for the save.</summary>
    private void OnClickAllRecvBtn()
    {
        var gains = new List<ItemAmount>();
        foreach (var quest in scrollView.DataList) if (quest.HaveReward) quest.ReceiveRewardToList(gains);
        SortForReward();
        if (gains.Count == 0) return;
        UIManager.ShowGains(ItemsData.ArrangeReward(gains));
    }
}
