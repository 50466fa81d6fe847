/*
 * Lays out the popup for the player's words in a ranking: the question, what she says now, the
 * field and two buttons. The first two hang from the top, field and buttons from the foot, so
 * SetPopup can take out the height between them when there are no words yet.
 */
namespace Emberwild.Game;

public sealed partial class PopupMessageChangeSpeech
{
    public static readonly Template Template = new(nameof(PopupMessageChangeSpeech), static () => new PopupMessageChangeSpeech().Build());

    /// <summary>
    /// Without current words the frame is 420 - 82 = 338 high, and the field's top moves from 252
    /// to 170, about where those words stood.
    /// </summary>
    private const float Wide = 396, High = 420, ForCurrent = 82;

    private PopupFrame frame = null!;
    private Speech current = null!;

    private PopupGround Build() => new(this, frame = new PopupFrame(T("UI/ChangeSpeech_Title"), Wide, High, HandleBtnCancel)
    {
        Children =
        {
            (TMPMessage = new Label("heading") { Wraps = true, LineHeight = 29, Align = 0.5f, AlignDown = 0, Box = Box.At(30, 54, 336, 88) }),
            (current = new Speech("")
            {
                Box = Box.At(34, 168, 328, 54),
                Children = { new Label("labelSmall", T("UI/ChangeSpeech_Current")) { Colour = "muted" }.At(6, -14, 0, 300) },
            }),
            (InputField = new TextField(T("UI/ChangeSpeech_Holder"), "Speech") { Limit = OneLine.LongestSpeech, Box = Box.Pinned(0, 1, 34, -114, 328, 54) }),
            (BtnCancel = new ActionButton(Look.Blue, T("UI/Common_Cancel"), name: "Cancel") { Do = HandleBtnCancel, Box = Box.Pinned(0, 1, 30, -28, 140, 58) }),
            new ActionButton(Look.Gold, T("UI/Common_Ok"), name: "Ok") { Do = HandleBtnOk, Box = Box.Pinned(0, 1, 182, -28, 184, 58) },
        },
    });
}
