namespace Emberwild.Game;

/// <summary>
/// Shows a new player around: somebody speaks, then there is something to do, with a reward. One step after the other,
/// in the order of their table, until there is none left.
/// </summary>
public sealed partial class TutorialManager : MonoSingleton<TutorialManager>
{
    private const int LastStepWithoutDots = 50;

    /// <summary>Listens when nobody else does.</summary>
    private const string Companion = "tori";

    private TutorialProgress? progress;
    private TutorialStepRecord? step;
    private UIDialogue? dialogue;

    /// <summary>Somebody speaks, and the battle holds its breath.</summary>
    public bool IsPlayingDialogue { get; set; }

    private static GameManager Game => GameManager.Instance;
    private UIMenu? Menu => World.Root.GetBelow<UIMenu>();

    public void Initialize()
    {
        progress = UserData.Instance.TutorialProgress;
        QuestTracker.Instance.TutorialListener = ProceedProgress;
        Menu?.CheckButtonLock();
    }

    public bool IsDoneTutorial(ETutorialType type) => UserData.Instance.TutorialProgress.DoneTutoKeys.Contains(type);

    /// <summary>Begins, or goes on where the player left. One at a time.</summary>
    public void StartTutorial(ETutorialType type)
    {
        if (progress is null || IsDoneTutorial(type)) return;
        if (progress.CurrTutoKey == ETutorialType.None) (progress.CurrTutoKey, progress.CurrTutoStep) = (type, 1);
        else if (progress.CurrTutoKey == type) AnalyticsClient.LogEvent("tutorial_begin", "key", $"{type}");
        else return;
        RunCurrentStep();
    }

    private void RunCurrentStep()
    {
        if (progress is null) return;
        goalReached = false;
        step = TutorialsData.Instance.GetTutorialStepInfo(progress.CurrTutoKey, progress.CurrTutoStep);
        if (step is null)
        {
            EndDialogue();
            CompleteTutorial(progress.CurrTutoKey);
            return;
        }
        if (step.QuestType == QuestBehaviour.dialogue) Run(PlayDialogueStep(step));
        else StartMissionStep();
        Menu?.CheckButtonLock();
        AnalyticsClient.LogEvent("tutorial_step", $"{progress.CurrTutoKey}", step.Step);
    }

    public void CompleteTutorial(ETutorialType type)
    {
        progress?.CompleteTutorial(type);
        UserData.Instance.SaveData();
        if (type == ETutorialType.Basic)
        {
            button?.Destroy();
            QuestTracker.Instance.AddQuestCount(QuestBehaviour.clr_tuto, 1);
        }
        AnalyticsClient.LogEvent("tutorial_complete", "key", $"{type}");
    }

    /// <summary>Nobody is interrupted: whoever reads, fights a side stage or listens to a story hears it afterwards.</summary>
    private Steps PlayDialogueStep(TutorialStepRecord spoken)
    {
        while (!dialogue.Exists())
        {
            bool mayBegin = UIManager.InstanceOrNone is not { ExistStackUI: true } && !IsPlayingDialogue && Game.RefGameDirector.DirectingDone;
            if (!mayBegin || !OpenDialogue()) yield return null;
        }
        IsPlayingDialogue = true;
        dialogue.Play(new TutorialStepInfo(spoken));
    }

    /// <summary>False while the connection is lost: nothing opens then.</summary>
    private bool OpenDialogue()
    {
        if (UIManager.Open<UIDialogue>(UIDialogue.Template) is not { } opened) return false;
        dialogue = opened;
        dialogue.Cast([.. SpeakersFromNow, DragonLordsData.Instance.CurrentDragonLord?.Code ?? "", Companion]);
        dialogue.ReplaceListenerBtnNext(OnDialogueFinished);
        dialogue.ReplaceListenerBtnSkip(SkipDialogue);
        Game.DismissAllUI();
        Game.DisconnectState();
        Game.SetDragonFiringAll(false);
        return true;
    }

    private IEnumerable<string> SpeakersFromNow => Enumerable.Range(progress!.CurrTutoStep, LastStepWithoutDots)
        .Select(at => TutorialsData.Instance.GetTutorialStepInfo(progress.CurrTutoKey, at))
        .TakeWhile(static one => one is { QuestType: QuestBehaviour.dialogue }).Select(static one => one!.Title);

    private void OnDialogueFinished()
    {
        progress!.NextStep();
        RunCurrentStep();
    }

    /// <summary>On to the next thing to do.</summary>
    private void SkipDialogue()
    {
        do progress!.NextStep();
        while (TutorialsData.Instance.GetTutorialStepInfo(progress.CurrTutoKey, progress.CurrTutoStep) is { QuestType: QuestBehaviour.dialogue });
        RunCurrentStep();
    }

    private void EndDialogue()
    {
        if (!dialogue.Exists()) return;
        dialogue.Close();
        dialogue = null;
        IsPlayingDialogue = false;
        Game.ReadyToUseAllUI();
        Game.SetDragonStateAll(ECharacterState.Attack);
        Game.SetDragonFiringAll(true);
        Game.SetMonsterFiringAll(true);
    }

    /// <summary>Whether things that wait may be marked with a red dot.</summary>
    public bool IsViewRedPointCondition() => progress is not null && (IsDoneTutorial(ETutorialType.Basic) || progress.CurrTutoStep > LastStepWithoutDots);
}
