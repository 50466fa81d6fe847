namespace Emberwild.Game;

/// <summary>What a regression pays, as the screen offers it.</summary>
public readonly record struct RegressionReward(int Gold, int CurrentAttrStones, int OtherAttrStones, int RiftStones);

/// <summary>What goes on while the player is away, and beginning anew.</summary>
public sealed partial class UserData
{
    private const float SecondsForWave = 24;

    /// <summary>Time away is worth half of time in the game.</summary>
    private const float ShareOfStages = 0.5f, ShareOfGold = 0.5f;

    private const int NightsInDay = 3;

    private static readonly TimeSpan Unnoticed = TimeSpan.FromMinutes(1), Night = TimeSpan.FromDays(1) / NightsInDay;

    public static readonly TimeSpan MaxOfflineTime = TimeSpan.FromHours(21);

    /// <summary>Between two regressions.</summary>
    public const int RegressionMinutes = 20;

    /// <summary>Hears how long the player was away and what that brought. It is paid already, and only for as long as absence counts.</summary>
    public event Action<TimeSpan, OfflineRewardResult>? OfflineRewarded;

    private bool timeAwayIsPaid;

    /// <summary>Notes that the player is there. Not before the time away has been paid, or it would be forgotten.</summary>
    public void StampPresence()
    {
        if (timeAwayIsPaid) SetLastActiveTime();
    }

    /// <summary>Pays for the time since the player was last there. True when it was long enough.</summary>
    public bool CheckTimeForOfflineReward()
    {
        timeAwayIsPaid = true;
        var elapsed = ServerTime.Passed - ThisUser.LastActiveTime;
        if (elapsed < Unnoticed) return false;
        RewardOfflineProceed(elapsed);
        SetLastActiveTime();
        SaveStep();
        return true;
    }

    public void RewardOfflineProceed(TimeSpan elapsed)
    {
        var span = elapsed < MaxOfflineTime ? elapsed : MaxOfflineTime;
        var result = OfflineReward(span);
        ProgressIncubationAll(result.IncubationStages);
        StagesData.Instance.CurrStage = result.ToStage;
        StagesData.Instance.SaveData();
        Income(ECurrency.Gold, result.Gold);
        OfflineRewarded?.Invoke(elapsed, result);
    }

    /// <summary>How far a night leads from a stage, in a land where the player has come so far.</summary>
    public static int AfterNight(int from, int highest) => BelowEnd(Reach(from, StagesIn(Night, from), highest));

    /// <summary>So many nights lead whoever returns now to where she has come in this land.</summary>
    public int NightsBackUp
    {
        get
        {
            int nights = 0;
            for (int stage = StagesData.Instance.PredictStartStage; stage < BelowEnd(HighestStage + 1); nights++) stage = AfterNight(stage, HighestStage);
            return nights;
        }
    }

    /// <summary>
    /// Nearly all power stones come from returns. What a day away makes good is worth one at once; otherwise staying
    /// costs more than it brings after as many days as the way back takes nights.
    /// </summary>
    public bool IsTimeToReturn
    {
        get
        {
            int nights = NightsBackUp;
            return nights <= NightsInDay || (ServerTime.Now - ThisUser.LastRegressionTime).TotalDays >= nights;
        }
    }

    private static int StagesIn(TimeSpan span, int from) =>
        (int)(span.TotalSeconds / (Math.Max(1, StagesData.Instance.GetWaveCount(from)) * SecondsForWave) * ShareOfStages);

    /// <summary>
    /// One stage beyond what she knows at most, which may lie behind the last one. After a regression the player may stand beyond
    /// the highest stage of a new land, and must not fall back.
    /// </summary>
    private static int Reach(int from, int gained, int highest) => Math.Max(from, Math.Min(from + gained, highest + 1));

    /// <summary>Where the way ends she stays at the last stage.</summary>
    private static int BelowEnd(int stage) => Math.Min(stage, StagesData.Instance.GetMaxStageCount());

    private OfflineRewardResult OfflineReward(TimeSpan span)
    {
        var stages = StagesData.Instance;
        int current = stages.CurrStage, gained = StagesIn(span, current), target = Reach(current, gained, HighestStage);
        float multiplier = BonusManager.Instance.GetBonusValue(EBonusType.offgame_bonus_up) + ShareOfGold;
        int gold = (int)(multiplier * stages.CalculateOfflineRewardGold(current, target, gained));
        return new OfflineRewardResult(current, BelowEnd(target), gained, gold, IsProgressIncubation() ? gained : 0, multiplier);
    }

    public bool PossibleRegression() => ServerTime.Now >= GetTimePossibleRegression();

    /// <summary>A last time that is still to come was noted by a clock that was ahead, and doesn't count.</summary>
    public DateTime GetTimePossibleRegression() =>
        ThisUser.LastRegressionTime > ServerTime.Now ? ServerTime.Now : ThisUser.LastRegressionTime.AddMinutes(RegressionMinutes);

    public void SetLastRegressionTime()
    {
        ThisUser.LastRegressionTime = ServerTime.Now;
        SaveData();
    }

    /// <summary>Goes back to the first stages for a sum of goods. Whoever calls this has made sure that it is time.</summary>
    public void Regression(RegressionReward reward)
    {
        Income(ECurrency.Gold, reward.Gold);
        Income(ECurrency.RiftStone, reward.RiftStones);
        for (var attr = EAttr.Earth; attr <= EAttr.Dark; attr++)
        {
            int id = ItemsData.MakePowerStoneID(attr);
            int count = attr == StagesData.Instance.CurrStageAttr ? reward.CurrentAttrStones : reward.OtherAttrStones;
            LogManager.Instance.AddItemLog(id, count, EItemLogReason.I_REGRESSION);
            ItemsData.Instance.AddItem(id, count);
        }
        StagesData.Instance.Regression();
        StagesData.Instance.SaveData();
        SetLastRegressionTime();
        QuestTracker.Instance.AddQuestCount(QuestBehaviour.regression, 1);
        AnalyticsClient.LogEvent(nameof(QuestBehaviour.regression));
        SaveStep();
    }
}
