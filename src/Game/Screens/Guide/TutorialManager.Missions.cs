namespace Emberwild.Game;

/// <summary>The steps in which the player does something.</summary>
public sealed partial class TutorialManager
{
    private const int HatchStep = 25, DeckStep = 45, DungeonStep = 56, SunstoneStep = 91, Ondro = 101002;

    /// <summary>Up to where the guide has Tori trained, by its step: so many parts, to that level.</summary>
    private static readonly Dictionary<int, (int Parts, int Level)> Trainings = new() { [34] = (1, 10), [70] = (1, 90), [72] = (Dragon.PartsCount, 100), [74] = (Dragon.PartsCount, 100) };

    private const float LookEvery = 0.25f;

    private TutorialFloatingBtn? button;
    private bool goalReached;
    private Routine? watching;

    private void StartMissionStep()
    {
        EndDialogue();
        if (!button.Exists() && Game.RefUIGame is { } screen) screen.Missions.Children.Insert(0, button = new TutorialFloatingBtn());
        GrantStepSafetyItems();
        if (Seen(step!) is { } seen) progress!.CurrProgress = seen;
        button?.SetInfo(step!);
        RefreshMissionCount();
        watching ??= Repeat(LookEvery, Look);
    }

    /// <summary>What a mission counts that can be read from what the player has. None for what has to be done anew.</summary>
    private int? Seen(TutorialStepRecord step) => step.QuestType switch
    {
        QuestBehaviour.reach_stg => StagesData.Instance.CurrStage,
        // What isn't saved yet may still be undone.
        QuestBehaviour.dragon_use_count when Ways.IsEditing => progress!.CurrProgress,
        QuestBehaviour.dragon_use_count => DeckData.Instance.CurrDeck.Dragons.Count(),
        >= QuestBehaviour.reach_stg_earth and <= QuestBehaviour.reach_stg_dark => UserData.UserStat.GetHighestStage(StagesData.AttrOf(step.QuestType)),
        // She may have trained before she was asked to, and there is an end to it.
        QuestBehaviour.drg_ptup when DragonsData.Instance.FindDragonDataById(Ways.Tori) is { } tori =>
            Math.Max(progress!.CurrProgress, tori.PartsLvs.Sum() - TrainedBefore(step)),
        // The egg hatches quickly: she may have opened it before she was asked to.
        QuestBehaviour.incubate_egg when step.Step == HatchStep && DragonsData.Instance.ExistDragon(Ondro) => step.QuestValue,
        _ => QuestsData.ReachedLevel(step.QuestType),
    };

    private static int TrainedBefore(TutorialStepRecord step) => Enumerable.Range(1, step.Step - 1)
        .Select(static at => TutorialsData.Instance.GetTutorialStepInfo(ETutorialType.Basic, at)).Where(static one => one!.QuestType == QuestBehaviour.drg_ptup).Sum(static one => one!.QuestValue);

    /// <summary>Hears of everything the player does.</summary>
    public void ProceedProgress(QuestBehaviour kind)
    {
        if (goalReached || step is null || step.QuestType == QuestBehaviour.dialogue) return;
        if (Seen(step) is { } seen) Count(seen);
        else if (kind == step.QuestType) Count(progress!.CurrProgress + 1);
    }

    /// <summary>Some things happen without being told, such as a dragon that leaves the deck.</summary>
    private void Look()
    {
        if (step is { QuestType: not QuestBehaviour.dialogue } && !goalReached && Seen(step) is { } seen) Count(seen);
        PointOut();
    }

    private void Count(int count)
    {
        if (count == progress!.CurrProgress) return;
        progress.CurrProgress = count;
        UserData.Instance.SaveData();
        RefreshMissionCount();
        isElsewhere = UIManager.InstanceOrNone is { ExistStackUI: true };
    }

    private void RefreshMissionCount()
    {
        if (step is null) return;
        button?.SetCount(progress!.CurrProgress, step.QuestValue);
        if (!CheckClearCurrTuto()) return;
        goalReached = true;
        button?.AchieveGoal();
    }

    public bool CheckClearCurrTuto() => step is not null && progress!.CurrProgress >= step.QuestValue;

    /// <summary>Nobody is to stand before a step without what it needs.</summary>
    private void GrantStepSafetyItems()
    {
        var user = UserData.Instance;
        if (step!.Step == DeckStep && !DragonsData.Instance.ExistDragon(Ondro))
        {
            DragonsData.Instance.AddDragon(Ondro, 1);
            LogManager.Instance.AddDragonLog(Ondro, 1, EItemLogReason.I_FORCE_SEND_TUTOREWARD);
            DragonsData.Instance.SaveData();
        }
        else if (Trainings.TryGetValue(step.Step, out var training) && DragonsData.Instance.FindDragonDataById(Ways.Tori) is { } tori)
        {
            int stones = ItemsData.MakePowerStoneID(tori.Attr);
            int missing = Enumerable.Range(0, training.Parts).Sum(part => StonesFor(tori.GetPartsLevel(part), training.Level)) - ItemsData.Instance.GetItemCount(stones);
            if (missing > 0) ItemsData.Instance.AcquireReward(new ItemAmount(stones, missing), EItemLogReason.I_FORCE_SEND_TUTOREWARD);
        }
        else if (step.Step == SunstoneStep && user.YellowStone == 0) user.Income(ECurrency.YellowStone, 1);
        else if (step.Step == DungeonStep && user.TicketAttrStage is { ReadyToUse: false } ticket)
        {
            ticket.Count = 1;
            user.SaveData();
        }
    }

    private static int StonesFor(int from, int to) => from < to ? DragonsData.Instance.GetDragonPartsMaterialCount(from, to - from) : 0;

    /// <summary>The reward and the way to the next step go into one save; only showing that step waits for the popup.</summary>
    public void RewardAndNextStep()
    {
        if (!goalReached || step is null) return;
        var rewards = step.Rewards;
        (goalReached, step) = (false, null);
        button?.HideDetail();
        ItemsData.Instance.AcquireReward(rewards, EItemLogReason.I_TUTORIAL_REWARD);
        progress!.NextStep();
        UserData.Instance.SaveData();
        UIManager.ShowGains(rewards, () =>
        {
            RunCurrentStep();
            if (button is { Fold: EMissionFold.Folding }) button.ShowDetail();
        });
    }

    /// <summary>Leads to where the mission is done. False when that is right here.</summary>
    public bool Shortcut()
    {
        if (step is not { Shortcut: not EContents.None }) return false;
        if (Game.PlayRaid || Game.PlayRift) GameUtils.ShowToast(LocalizeText.Translate("전투중엔 사용 할 수 없습니다."));
        else ShortcutManager.Instance.GotoContents(step.Shortcut);
        return true;
    }

    /// <summary>For developers: the mission counts as done.</summary>
    public void SetClearTuto()
    {
        if (IsDoneTutorial(ETutorialType.Basic) || step is null || step.QuestType == QuestBehaviour.dialogue) return;
        Count(step.QuestValue);
        GameUtils.ShowToast("setting clear");
    }
}
