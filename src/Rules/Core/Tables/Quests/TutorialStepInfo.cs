namespace Emberwild.Game;

/// <summary>One spoken line: of a story, or made from a step of the tutorial.</summary>
public sealed class TutorialStepInfo
{
    public TutorialStepInfo(CsvRow row)
    {
        StepId = row.Int("id");
        Index = row.Int("idx");
        SpeakerNameKey = row.TextOrEmpty("t_name");
        DialogueKey = row.Text("loc_dialogue");
        ResCode = row.Text("res_code");
        PosX = row.IntOr0("pos_x");
        PosY = row.IntOr0("pos_y");
        Scale = row.FloatOr0("scale");
        AnimationKey = row.Text("animation_key");
    }

    public TutorialStepInfo(TutorialStepRecord step)
    {
        StepId = step.Step;
        (SpeakerNameKey, DialogueKey) = step.IsMission ? ($"Story/SPEAKER_{step.Title.ToUpperInvariant()}", step.LineKey) : (step.TitleKey, step.DescKey);
        ResCode = step.Title;
        Scale = 1;
        AnimationKey = "idle";
    }

    /// <summary>The dialogue that the line belongs to, and its place there.</summary>
    public int StepId { get; }
    public int Index { get; }

    /// <summary>Code of the character that speaks; empty for nobody.</summary>
    public string ResCode { get; }

    public int PosX { get; }
    public int PosY { get; }
    public float Scale { get; }
    public string AnimationKey { get; }
    public string SpeakerNameKey { get; }
    public string DialogueKey { get; }

    public string SpeakerName => LocalizeText.GetText(SpeakerNameKey);
    public string Dialogue => LocalizeText.GetText(DialogueKey);
}
