namespace Emberwild.Game;

/// <summary>
/// Shows a new player around: somebody speaks, or asks for something, and there is a reward. One step after the other,
/// in the order of their table, until there is none left.
/// </summary>
public sealed partial class TutorialManager : MonoSingleton<TutorialManager>
{
    /// <summary>Listens when nobody else does.</summary>
    private const string Companion = "tori";

    private TutorialProgress? progress;

    /// <summary>The mission under way; none while somebody speaks.</summary>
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
        RunCurrentStep(progress.IsAsked);
    }

    private TutorialStepRecord? Current => progress is null ? null : StepAt(progress.CurrTutoStep);
    private TutorialStepRecord? StepAt(int at) => TutorialsData.Instance.GetTutorialStepInfo(progress!.CurrTutoKey, at);

    /// <param name="isAsked">the player has heard what the mission is about</param>
    private void RunCurrentStep(bool isAsked = false)
    {
        if (progress is null) return;
        (goalReached, step) = (false, null);
        if (Current is not { } next)
        {
            CompleteTutorial(progress.CurrTutoKey);
            return;
        }
        // Nobody asks for what is done already.
        if (next.IsMission && (isAsked || next.LineKey.Length == 0 || Prepare(next))) StartMissionStep(next);
        else Run(PlayDialogueStep(next));
        Menu?.CheckButtonLock();
        AnalyticsClient.LogEvent(QuestBehaviour.tutorial_step, $"{progress.CurrTutoKey}", next.Step);
    }

    public void CompleteTutorial(ETutorialType type)
    {
        EndDialogue();
        step = null;
        progress?.CompleteTutorial(type);
        UserData.Instance.SaveData();
        if (type == ETutorialType.Basic)
        {
            button?.Destroy();
            QuestTracker.Instance.AddQuestCount(QuestBehaviour.clr_tuto, 1);
        }
        AnalyticsClient.LogEvent("tutorial_complete", "key", $"{type}");
    }

    private Steps PlayDialogueStep(TutorialStepRecord spoken)
    {
        while (dialogue is null)
        {
            if (Game is not { HasGreeted: true, MayInterrupt: true } || !OpenDialogue()) yield return null;
        }
        IsPlayingDialogue = true;
        dialogue.Play(new TutorialStepInfo(spoken));
    }

    /// <summary>False while the connection is lost: nothing opens then.</summary>
    private bool OpenDialogue()
    {
        if (UIManager.Open<UIDialogue>(UIDialogue.Template) is not { } opened) return false;
        dialogue = opened;
        opened.SetCloseCB(() => { if (dialogue == opened) HearAgain(); });
        dialogue.Cast([.. SpeakersFromNow, StepAt(progress!.CurrTutoStep - 1)?.Title ?? "", DragonLordsData.Instance.CurrentDragonLord?.Code ?? "", Companion]);
        dialogue.ReplaceListenerBtnNext(OnDialogueFinished);
        dialogue.ReplaceListenerBtnSkip(SkipDialogue);
        Game.DismissAllUI();
        Game.PauseGame();
        return true;
    }

    /// <summary>Everybody up to whoever asks for the next mission.</summary>
    private IEnumerable<string> SpeakersFromNow
    {
        get
        {
            int at = progress!.CurrTutoStep;
            for (; StepAt(at) is { IsMission: false } spoken; at++) yield return spoken.Title;
            yield return StepAt(at)?.Title ?? "";
        }
    }

    private void OnDialogueFinished()
    {
        bool isAsked = Current is { IsMission: true };
        if (!isAsked) progress!.NextStep();
        RunCurrentStep(isAsked);
    }

    /// <summary>On to the next thing to do.</summary>
    private void SkipDialogue()
    {
        while (Current is { IsMission: false }) progress!.NextStep();
        RunCurrentStep(isAsked: true);
    }

    /// <summary>Something led elsewhere and closed everything.</summary>
    private void HearAgain()
    {
        EndDialogue();
        RunCurrentStep();
    }

    private void EndDialogue()
    {
        if (dialogue is not { } ended) return;
        dialogue = null;
        ended.Close();
        IsPlayingDialogue = false;
        Game.ReadyToUseAllUI();
        Game.ResumeGame();
    }

    /// <summary>Whether things that wait may be marked with a red dot.</summary>
    public bool IsViewRedPointCondition() => progress is not null && GuideMission.HasBegun(EGuideStart.dots);
}
