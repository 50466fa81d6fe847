namespace Emberwild.Game;

/// <summary>
/// Two stand on a stage and speak in turn, one line at a time, letter by letter. The first press completes a line, the next one
/// goes on, and everything can be skipped.
/// </summary>
public sealed partial class UIDialogue : ZelmarUI
{
    private const int LettersInBreath = 4;

    private Action? nextListener, skipListener;
    private Routine? typing;
    private Actor? speaker;

    /// <summary>Seconds from one letter to the next.</summary>
    public float LetterTime { get; init; } = 0.03f;

    /// <summary>The land in which they speak.</summary>
    public EAttr Land { set => place.Shows = $"AttrStage{value}"; }

    /// <summary>The first of them stands at the left, the next one at the right, from the beginning. Others come when they speak.</summary>
    public void Cast(IEnumerable<string> speakers)
    {
        foreach (var (actor, who) in actors.Zip(speakers.Where(static who => who.Length > 0).Distinct())) actor.Enter(who);
    }

    /// <summary>Plays a scene to its end, and closes.</summary>
    public void Tell(IReadOnlyList<TutorialStepInfo> lines)
    {
        int next = 0;
        Cast(lines.Select(static line => line.ResCode));
        ReplaceListenerBtnNext(GoOn);
        GoOn();

        void GoOn()
        {
            if (next < lines.Count) Play(lines[next++]);
            else Close();
        }
    }

    public void Play(TutorialStepInfo step)
    {
        speaker = step.ResCode.Length > 0 ? PlaceFor(step.ResCode) : null;
        foreach (var actor in actors) if (actor != speaker) actor.Listen();
        speaker?.Enter(step.ResCode);
        speaker?.Speak(step.AnimationKey);
        TurnBubble(atRight: speaker == actors[1]);
        TMPSpeaker.Text = step.SpeakerName;
        TMPDialogue.Text = step.Dialogue;
        ribbon.Active = step.SpeakerName.Length > 0;
        typing?.Stop();
        typing = Run(Type(DialogueTextUtil.GetTextLength(step.Dialogue)));
    }

    /// <summary>Where somebody stands already, else where nobody does, else in the place of whoever has only listened.</summary>
    private Actor PlaceFor(string who) =>
        Array.Find(actors, one => one.Who == who) ?? Array.Find(actors, static one => one.Who.Length == 0) ?? actors.First(one => one != speaker);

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
        EndLine();
    }

    /// <summary>Instead of closing.</summary>
    public void ReplaceListenerBtnSkip(Action? action) => skipListener = action;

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
            if (shown % LettersInBreath == 0) speaker?.Utter();
            yield return GameUtils.GetCachedWait(LetterTime);
        }
        EndLine();
    }

    private void EndLine()
    {
        TMPDialogue.Shown = int.MaxValue;
        foreach (var actor in actors) if (actor != speaker && actor.Active) actor.Answer(TMPDialogue.Text);
    }
}
