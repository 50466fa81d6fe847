/*
 * Builds the widgets of the dialogue and places them on a 1280 x 720 area pinned to the foot of
 * the window. The template creates the component and its tree together, and the other half of the
 * class fills in text, actors and ribbon as lines are played. The backdrop, the speech bubble and
 * the gold button all lead to HandleBtnNext, so a press almost anywhere completes the line or goes
 * on.
 */
namespace Emberwild.Game;

public sealed partial class UIDialogue
{
    public static readonly Template Template = new(nameof(UIDialogue), static () => new UIDialogue().Build());

    private readonly Label TMPSpeaker = new("ribbon") { Align = 0.5f, Box = Box.Fill(45, 0, 45, 10) };
    private readonly Label TMPDialogue = new("paperBody", name: "Line") { Zoom = 1.34f, Wraps = true, AlignDown = 0, Box = Box.Fill(48, 44, 180, 12) };
    /// <summary>
    /// The order matters: Play takes index 1 for the right side, and Cast fills index 0 first.
    /// </summary>
    private readonly Actor[] actors = [new(atRight: false) { Box = Box.At(350, 640) }, new(atRight: true) { Box = Box.At(930, 640) }];
    private readonly Picture pointer = new("TipArrow");
    /// <summary>
    /// Set in Build, as is the ribbon, so Land can be assigned only after that.
    /// </summary>
    private Place place = null!;
    private Picture ribbon = null!;

    private Widget Build() => new()
    {
        Components = { this },
        Children =
        {
            (place = new Place($"AttrStage{StagesData.Instance.CurrStageAttr}")),
            new Fill("#2A103033"),
            new Picture("ShadeBottom") { Stretches = true, Opacity = 0.8f, Box = Box.AcrossFoot(0, 340, -30, -30) },
            new Button { Do = HandleBtnNext, Sound = "", Box = Box.Fill() },
            new Widget
            {
                Box = Box.Pinned(0.5f, 1, 0, 0, 1280, 720),
                Children =
                {
                    actors,
                    new Button("Speech", "Next")
                    {
                        Do = HandleBtnNext, Box = Box.At(90, 508, 1100, 168),
                        Children = { TMPDialogue },
                    },
                    pointer, (ribbon = new Picture("TitleRibbon") { Children = { TMPSpeaker } }),
                    new ActionButton(Look.Gold, T("UI/Dialogue_Next"), "IconArrowRight", "NextButton") { Do = HandleBtnNext, Box = Box.At(1008, 606, 160, 56) },
                },
            },
            new ActionButton(Look.Blue, T("UI/Dialogue_Skip"), name: "Skip") { Do = HandleBtnSkip, Box = Box.Pinned(1, 0, -28, 28, 146, 50) },
        },
    };

    /// <summary>Its name and its tail belong to the speaker's side.</summary>
    private void TurnBubble(bool atRight)
    {
        // Both sides mirror each other across the width of 1280: 1280 - 300 - 124 = 856, and 1280
        // - 470 = 810.
        ribbon.Box = Box.At(atRight ? 856 : 124, 478, 300, 60);
        pointer.Active = speaker is not null;
        pointer.At(atRight ? 810 : 470, 498, 36);
    }
}
