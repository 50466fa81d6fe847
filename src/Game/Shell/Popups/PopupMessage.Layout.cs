/*
 * Builds the message popup: a text that wraps, and below it a row with Cancel and Ok. Three
 * templates share one maker, so they give the same layout under different names. Derived popups
 * call Build with their own size, or set Frame, TMPMessage and BtnCancel themselves.
 */
namespace Emberwild.Game;

public partial class PopupMessage
{
    public static readonly Template Plain = new(nameof(PopupMessage), Make);
    public static readonly Template Titled = new("PopupTitleMessage", Make);
    public static readonly Template Blocking = new("PopupBlockMessage", Make);

    /// <summary>
    /// Stays 0 unless Build(width, height) has run, and SetPopup then leaves the frame's size
    /// alone. At 250 high, with 40 and 88 kept free, 122 remain for the text; one of 150 makes the
    /// frame 278.
    /// </summary>
    private float usualHeight;

    protected PopupFrame Frame { get; set; } = null!;
    protected Label TMPMessage { get; set; } = null!;
    protected Button BtnCancel { get; set; } = null!;
    /// <summary>
    /// Made in Build(width, height) alone, which must have run before Answers is set.
    /// </summary>
    private ActionButton ok = null!;

    /// <summary>What the two buttons say instead of yes and no.</summary>
    protected (Words Cancel, Words Ok) Answers { set => (((ActionButton)BtnCancel).Text, ok.Text) = value; }

    private static PopupGround Make() => new PopupMessage().Build(460, 250);

    protected PopupGround Build(float width, float height)
    {
        usualHeight = height;
        return new(this, Frame = new PopupFrame("", width, height)
        {
            Children =
            {
                (TMPMessage = new Label("heading") { Wraps = true, LineHeight = 29, Align = 0.5f, Box = Box.Fill(30, 40, 30, 88) }),
                new Row
                {
                    Gap = Space.Base, Along = 0.5f, Box = Box.AcrossFoot(22, 54),
                    Children =
                    {
                        (BtnCancel = new ActionButton(Look.Blue, T("UI/Common_Cancel"), name: "Cancel") { Do = HandleBtnCancel, Box = Box.At(0, 0, 164, 54) }),
                        (ok = new ActionButton(Look.Gold, T("UI/Common_Ok"), name: "Ok") { Do = HandleBtnOk, Box = Box.At(0, 0, 188, 54) }),
                    },
                },
            },
        });
    }
}
