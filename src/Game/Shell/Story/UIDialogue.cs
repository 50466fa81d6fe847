namespace Emberwild.Game;

/// <summary>Somebody speaks, one line at a time, letter by letter. The first press completes the line, the next one goes on.</summary>
public sealed partial class UIDialogue : ZelmarUI
{
    private Action? nextListener, skipListener;
    private Routine? typing;

    /// <summary>Seconds from one letter to the next.</summary>
    public float LetterTime { get; init; } = 0.03f;

    /// <summary>The land in which they speak.</summary>
    public EAttr Land { set => place.Shows = $"AttrStage{value}"; }

    public void Play(TutorialStepInfo step)
    {
        TMPSpeaker.Text = step.SpeakerName;
        TMPDialogue.Text = step.Dialogue;
        ribbon.Active = step.SpeakerName.Length > 0;
        typing?.Stop();
        typing = Run(Type(DialogueTextUtil.GetTextLength(step.Dialogue)));
        SpineSpeaker.Active = step.ResCode.Length > 0;
        if (SpineSpeaker.Active) ShowSpeaker(step);
    }

    /// <summary>What the next press does once the line stands.</summary>
    public void ReplaceListenerBtnNext(Action? action) => nextListener = action;

    public void HandleBtnNext()
    {
        if (typing is not { IsRunning: true })
        {
            nextListener?.Invoke();
            return;
        }
        typing.Stop();
        TMPDialogue.Shown = int.MaxValue;
    }

    /// <summary>Instead of closing.</summary>
    public void ReplaceListenerBtnSkip(Action? action) => skipListener = action;

    public void SetBtnSkip(bool show) => BtnSkip.Active = show;

    public void HandleBtnSkip()
    {
        if (skipListener is null) Close();
        else skipListener();
    }

    /// <summary>Whoever has to hear it goes on with Escape, too.</summary>
    public override void Back()
    {
        if (nextListener is null) Close();
        else HandleBtnNext();
    }

    private Steps Type(int length)
    {
        for (int shown = 1; shown <= length; shown++)
        {
            TMPDialogue.Shown = shown;
            yield return GameUtils.GetCachedWait(LetterTime);
        }
        TMPDialogue.Shown = int.MaxValue;
    }

    /// <summary>Dragons that speak are still hatches.</summary>
    private void ShowSpeaker(TutorialStepInfo step)
    {
        string code = World.Get<FigureStore>().Exists(step.ResCode) ? step.ResCode : step.ResCode + "_01";
        if (!SpineSpeaker.ChangeCommonSpineAsset(code, step.AnimationKey)) SpineSpeaker.ChangeAni(step.AnimationKey, loop: true);
    }
}
