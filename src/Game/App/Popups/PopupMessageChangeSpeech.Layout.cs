/*
 * Builds the popup for changing a speech: a message, the current speech under a small caption, a
 * text field limited to Longest, and Cancel and Ok. Each build makes a new component and gives it
 * the controls as they are created, so two popups don't share any.
 */
namespace Emberwild.Game;

public sealed partial class PopupMessageChangeSpeech
{
    public static readonly Template Template = new(nameof(PopupMessageChangeSpeech), Build);

    private Speech current = null!;

    private static PopupGround Build()
    {
        var ui = new PopupMessageChangeSpeech();
        // The frame gets the same handler as the Cancel button. Its width of 396 leaves 30 on
        // either side: Cancel goes from 30 to 170 and Ok from 182 to 366, so another width means
        // moving both.
        return new(ui, new PopupFrame(T("UI/ChangeSpeech_Title"), 396, 420, ui.HandleBtnCancel)
        {
            Children =
            {
                (ui.TMPMessage = new Label("heading") { Wraps = true, LineHeight = 29, Align = 0.5f, AlignDown = 0, Box = Box.At(30, 54, 336, 88) }),
                (ui.current = new Speech("")
                {
                    Box = Box.At(34, 168, 328, 54),
                    Children = { new Label("labelSmall", T("UI/ChangeSpeech_Current")) { Colour = "muted" }.At(6, -14, 0, 300) },
                }),
                (ui.InputField = new TextField(T("UI/ChangeSpeech_Holder"), "Speech") { Limit = Longest, Box = Box.At(34, 252, 328, 54) }),
                (ui.BtnCancel = new ActionButton(Look.Blue, T("UI/Common_Cancel"), name: "Cancel") { Do = ui.HandleBtnCancel, Box = Box.At(30, 334, 140, 58) }),
                new ActionButton(Look.Gold, T("UI/Common_Ok"), name: "Ok") { Do = ui.HandleBtnOk, Box = Box.At(182, 334, 184, 58) },
            },
        });
    }
}
