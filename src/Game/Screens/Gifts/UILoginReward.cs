/*
 * Drives the login gift page for two boards, one per tab. Choosing a tab runs
 * RefreshListByLoginRewardType, which switches the parts on or off and fills the texts; Refresh
 * then updates marks, gifts and button, and is repeated every half second. Refresh picks the board
 * by everyDay.Active, so the tab handler has to set that first.
 */
namespace Emberwild.Game;

/// <summary>Clover's gifts: one for every day, and a warm first week.</summary>
public sealed partial class UILoginReward : ZelmarUI
{
    /// <summary>
    /// The place in this array is the tab number, so it must keep the order of RefTab.
    /// </summary>
    private static readonly ELoginRewardKind[] Kinds = [ELoginRewardKind.normal_login_reward, ELoginRewardKind.special_7_day];

    /// <summary>Whoever is sent here sees the gifts of her first week while there are any, unless only the other page has one for today.</summary>
    public static int FirstTab => RecordOf(1) is { AllTaken: false } week && (week.CanReceiveToday() || RecordOf(0)?.CanReceiveToday() != true) ? 1 : 0;

    private LoginReward? SelectedLoginReward => RecordOf(Math.Max(0, RefTab.Pages.CurrentIdx));

    /// <summary>
    /// A board counts only while its period runs; otherwise it is null, as if there were none.
    /// </summary>
    private static LoginReward? RecordOf(int tab) =>
        RewardSystemsData.Instance.GetLoginReward($"{Kinds[tab]}") is { LOGIN_REWARD_TEMPLATE.IsInPeriod: true } record ? record : null;

    public override void OnPreStart()
    {
        if (RecordOf(1) is null) RefTab.Hide(1);
        RefTab.Pages.Selected += RefreshListByLoginRewardType;
        // Midnight may come while she looks on.
        Repeat(0.5f, Refresh);
    }

    private void RefreshListByLoginRewardType(int tab)
    {
        if (RecordOf(tab) is not { } record)
        {
            /// <summary>
            /// A first week that has ended sends her to the daily tab. The test for tab &gt; 0
            /// keeps tab 0 from choosing itself again without end.
            /// </summary>
            if (tab > 0) RefTab.Pages.ActiveTab(0);
            return;
        }
        (everyDay.Active, firstWeek.Active, lastDesc.Active) = (tab == 0, tab == 1, tab == 1);
        specialAttendDesc.Words = Words.From(record.LOGIN_REWARD_TEMPLATE!.GetDescText);
        if (record.LOGIN_REWARD_TEMPLATE.GetRewardSet() is { } gifts && ItemsData.Instance.FindItemInfo(gifts.GetLastReward().Id) is { } last)
        {
            lastRewardIcon.Sprite = UISpriteName.GetItemIcon(last);
            lastDay.Words = T("ATTEND_DAY_TOOLTIP", gifts.RewardsByDay.Count);
            lastDesc.Words = Named(last.desc);
        }
        Refresh();
    }

    private void Refresh()
    {
        for (int tab = 0; tab < Kinds.Length; tab++) RefTab.Mark(tab, RecordOf(tab)?.CanReceiveToday() == true);
        if (SelectedLoginReward is not { } record) return;
        (everyDay.Active ? everyDay : firstWeek).SetRewardInfo(record);
        m_RecvBtn.Disabled = !record.CanReceiveToday();
        clover.ChangeCommonSpineAsset("clover", everyDay.Active && !m_RecvBtn.Disabled ? "pose" : "idle");
    }

    private void OnClickRecv()
    {
        // Asked again at the tap, since the button only shows the state of the last Refresh.
        if (SelectedLoginReward is not { } record || !record.CanReceiveToday()) return;
        GiftOfTheDay.Collect(record);
        Refresh();
        // Comes after Refresh, which may just have set Clover to idle.
        clover.PoseAnimation();
    }

    private void SayWhyNot() => GameUtils.Say(
        SelectedLoginReward is { AllTaken: true, LOGIN_REWARD_TEMPLATE.Repeat: 0 } ? "UI/LoginReward_Over" : "UI/LoginReward_Tomorrow");
}
