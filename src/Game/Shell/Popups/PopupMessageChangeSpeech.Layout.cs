namespace Emberwild.Game;

public sealed partial class PopupMessageChangeSpeech
{
    public static readonly Template Template = new(nameof(PopupMessageChangeSpeech), static () => new PopupMessageChangeSpeech().Build());

    private Speech current = null!;

    private PopupGround Build() => new(this, new PopupFrame(T("UI/ChangeSpeech_Title"), 396, 420, HandleBtnCancel)
    {
        Children =
        {
            (TMPMessage = new Label("heading") { Wraps = true, LineHeight = 29, Align = 0.5f, AlignDown = 0, Box = Box.At(30, 54, 336, 88) }),
            (current = new Speech("")
            {
                Box = Box.At(34, 168, 328, 54),
                Children = { new Label("labelSmall", T("UI/ChangeSpeech_Current")) { Colour = "muted" }.At(6, -14, 0, 300) },
            }),
            (InputField = new TextField(T("UI/ChangeSpeech_Holder"), "Speech") { Limit = Longest, Box = Box.At(34, 252, 328, 54) }),
            (BtnCancel = new ActionButton(Look.Blue, T("UI/Common_Cancel"), name: "Cancel") { Do = HandleBtnCancel, Box = Box.At(30, 334, 140, 58) }),
            new ActionButton(Look.Gold, T("UI/Common_Ok"), name: "Ok") { Do = HandleBtnOk, Box = Box.At(182, 334, 184, 58) },
        },
    });
}
