namespace Emberwild.Game;

/// <summary>Out and home again. Each step pays and changes all at once, or says what is in the way.</summary>
public sealed partial class ExpeditionData
{
    public const int RefreshCost = 50;
    private const float ForHelp = 15, Certain = 100;

    public bool IsAway => SELECTED_EXPEDITIONDATA.START_TIME_TICK != 0;

    /// <summary>An expedition is back with its finds.</summary>
    public bool CanCollect => IsAway && TimeLeft <= TimeSpan.Zero;

    /// <summary>Until they are home. Setting a clock doesn't hurry them.</summary>
    public TimeSpan TimeLeft => GetExpeditionInfo(SELECTED_EXPEDITIONDATA.EXPEDITION_ID) is { } row
        ? new(row.GetEndTimeTick(SELECTED_EXPEDITIONDATA.START_TIME_TICK, TimeSaved) - ServerTime.Passed.Ticks)
        : TimeSpan.Zero;

    /// <summary>Shares, as bonuses are.</summary>
    public static float TimeSaved => BonusManager.Instance.GetBonusValue(EBonusType.reduce_expedition_time_per);
    public static float Luck => BonusManager.Instance.GetBonusValue(EBonusType.increase_expedition_success);

    public bool Start(ExpeditionInfo row)
    {
        if (IsAway) return GameUtils.Refuse("Already Start Expedition");
        SELECTED_EXPEDITIONDATA = new() { EXPEDITION_ID = row.ExpeditionId, START_TIME_TICK = ServerTime.Passed.Ticks };
        TOTAL_SEND_COUNT++;
        QuestTracker.Instance.AddQuestCount(QuestBehaviour.start_expedition, 1);
        SaveStep();
        return true;
    }

    public bool CheckValidGetExpedition(ExpeditionInfo row)
    {
        if (row.ExpeditionId != SELECTED_EXPEDITIONDATA.EXPEDITION_ID) return GameUtils.Refuse("InValid Expedition Template Id");
        return IsAway ? CanCollect : GameUtils.Refuse("Expedition Not Start Now");
    }

    /// <summary>Takes in what was found; new places are offered. None while they are still away.</summary>
    /// <returns>With a big success, what that brought comes last.</returns>
    public (List<ItemAmount> Gains, bool BigSuccess)? Collect(ExpeditionInfo row)
    {
        if (!CheckValidGetExpedition(row)) return null;
        float chance = row.SuccessRate + ForHelp * SELECTED_EXPEDITIONDATA.HELP_COUNT + 100 * Luck;
        bool big = chance >= Certain || World.Random.Range(0f, 100f) < chance;
        var gains = ItemsData.Instance.UnpackageRewards(big ? [.. row.Rewards, row.SuccessReward] : row.Rewards, false, EItemLogReason.I_GET_EXPEDITION);
        InitExpedition();
        SaveStep();
        QuestTracker.Instance.AddQuestCount(QuestBehaviour.end_expedition, 1);
        return (gains, big);
    }

    /// <summary>Whoever is away is home at once.</summary>
    public void CallHome()
    {
        if (!IsAway || CanCollect) return;
        SELECTED_EXPEDITIONDATA.START_TIME_TICK -= TimeLeft.Ticks;
        SaveStep();
    }

    /// <summary>Other places to go, for diamonds. At least one of them wasn't offered before.</summary>
    public bool Redraw()
    {
        if (IsAway) return GameUtils.Refuse("Already Start Expedition");
        if (!UserData.Instance.Spend(ECurrency.Diamond, RefreshCost)) return false;
        LogManager.Instance.UseItemLog(ECurrency.Diamond, RefreshCost, EItemLogReason.D_REFRESH_EXPEDITION);
        string[] before = [.. LIST_EXPEDITION_TEMPLATE_ID];
        bool hasOthers = SortClearConditionExpedition().Except(before).Any();
        do InitExpedition();
        while (hasOthers && !LIST_EXPEDITION_TEMPLATE_ID.Except(before).Any());
        SaveStep();
        return true;
    }
}
