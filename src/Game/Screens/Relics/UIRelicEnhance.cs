namespace Emberwild.Game;

/// <summary>The shelves with all relics. The chosen one stands above and can be raised, a level with each press.</summary>
public sealed partial class UIRelicEnhance : Widget
{
    /// <summary>The one that the button raises.</summary>
    public Relic? Shown { get; private set; }

    /// <summary>Leads to where there are more.</summary>
    public Action? OpenShop { get; set; }

    /// <summary>Each time the page is opened.</summary>
    public void Initialize()
    {
        scrollView.OnClickItem -= HandleClick;
        scrollView.OnClickItem += HandleClick;
        RelicList.Fill(scrollView, onObject, emptyObject, SetRelicInfo, static relic => relic.CanRise);
        scrollView.BringIntoView(static relic => GuideMission.IsAbout(relic.Id));
        QuestTracker.Instance.AddQuestCount(QuestBehaviour.relic, 1);
    }

    private void HandleClick(Relic relic)
    {
        RelicList.Meet(scrollView, relic);
        SetRelicInfo(relic);
    }

    private void SetRelicInfo(Relic relic)
    {
        bool changed = Shown != relic;
        Shown = relic;
        refRelicInfoUI.SetInfo(relic);
        UIRelicItem.RefreshGauge(refProgressBar, relic, atOnce: changed);
        if (relic.IsMaxLv)
        {
            refPayableBtn.SetMax(T("MAX_LV_WORD"));
            return;
        }
        refPayableBtn.SetCost(ECurrency.Gold, RelicsData.Instance.GoldForLevelUp(relic));
        if (relic.Stack < RelicsData.Instance.StackForLevelUp(relic)) refPayableBtn.SetShortage();
    }

    private void HandleBtnLvUp()
    {
        if (Shown is not { } relic || !relic.CanLevelUp(showToast: true)) return;
        int copies = RelicsData.Instance.StackForLevelUp(relic);
        if (!relic.LevelUp(copies, RelicsData.Instance.GoldForLevelUp(relic))) return;
        LogManager.Instance.UseRelicLog(relic.Id, copies, EItemLogReason.UNKNOWN);
        refVFX.Play();
        relicItem.Punch(0.12f, 0.4f);
        SetRelicInfo(relic);
        scrollView.Refresh();
    }
}
