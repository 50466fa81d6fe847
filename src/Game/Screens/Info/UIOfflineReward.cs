namespace Emberwild.Game;

/// <summary>Welcomes the player back: how long she was away, how far her dragons came, and the gold they collected. That is hers already.</summary>
public sealed partial class UIOfflineReward : ZelmarUI
{
    private const int Coins = 12;

    private int gold;

    public override void OnStart() => AudioController.Instance.PlaySound(ESound.welcome_back);

    public void SetInfo(TimeSpan away, OfflineRewardResult result)
    {
        gold = result.Gold;
        time.Words = Words.From(() => UIUtils.GetRemainTimeText(away.Ticks));
        before.Words = Tell("OFFLINE_STAGE", result.FromStage);
        after.Words = Tell("OFFLINE_STAGE", result.ToStage);
        further.Active = after.Active = result.ToStage != result.FromStage;
        repeated.Words = Tell("OFFLINE_REPEAT_STAGE", result.StageCount + result.FromStage - result.ToStage);
        efficiency.Words = T("OFFLINE_EFFICIENCY", Tinted(result.GoldRate.ToString("P0", Numbers.Culture)));
        // They had time for more, but didn't know the way. At its end there is nothing more to know.
        bool knowNoFurther = result.ToStage < Math.Min(result.FromStage + result.StageCount, StagesData.Instance.GetMaxStageCount());
        limit.Words = T(knowNoFurther ? "UI/OfflineReward_Known" : "UI/OfflineReward_Cap");
        nap.Active = knowNoFurther && away > UserData.MaxOfflineTime;
        eggs.Words = Tell("OFFLINE_EGG_PROGRESS", result.IncubationStages);
        eggFact.Active = result.IncubationStages > 0;
        reward.SetItemInfo(ItemsData.ITEM_ID_GOLD, gold);
        reward.Rank = nameof(ERank.SS);
        again.Active = gold > 0 && ZelmarAdmob.Instance.IsReady;
    }

    private static Words Tell(string key, int value) => T(key, Tinted(Numbers.Whole(value)));

    private void HandleBtnOk()
    {
        if (gold > 0) RollingCurrencyController.Instance.ShowCoins(reward.CentreOnScreen, Coins);
        Close();
    }

    private void HandleBtnAD() => GameUtils.Ask(LocalizeText.Translate("OFFLINE_CONFIRM_SHOW_AD"), ShowAd);
    private void ShowAd() => ZelmarAdmob.Instance.ShowAd(OnAdWatched, new("IconGold150", NumberFormat.ToShortString(gold, oneDecimal: true)));

    /// <summary>The same gold once more.</summary>
    private void OnAdWatched()
    {
        AnalyticsClient.LogEvent("ad_watch_offline");
        QuestTracker.Instance.AddQuestCount(QuestBehaviour.watch_adv, 1);
        UserData.Instance.Income(ECurrency.Gold, gold);
        UserData.Instance.SaveStep();
        HandleBtnOk();
    }
}
