namespace Emberwild.Game;

/// <summary>Stands in until somebody shows new players around.</summary>
public sealed class TutorialManager : MonoSingleton<TutorialManager>
{
    public void Initialize() { }
    /// <summary>Somebody speaks, and the battle holds its breath.</summary>
    public bool IsPlayingDialogue { get; set; }

    public void StartTutorial(ETutorialType type) { }

    /// <summary>Points at what comes next when a list of dragons has opened.</summary>
    public void SecondStepPointingArrow() { }

    /// <summary>Keeps the news that a feature is open until there is room for it.</summary>
    public void ReservNoti(EContents content) { }

    /// <summary>Tells that a feature is open, if that is news.</summary>
    public void OpenContentsNoti(EContents content) { }

    public bool IsDoneTutorial(ETutorialType type) => UserData.Instance.TutorialProgress.DoneTutoKeys.Contains(type);

    /// <summary>Whether things that wait may be marked with a red dot.</summary>
    public bool IsViewRedPointCondition() => true;

    /// <summary>The dragon that the step under way needs, or 0.</summary>
    public int GetTutorialSummonDragonCode() => 0;
}
