/*
 * Builds the message popup: a wrapped text above a centred row with Cancel and Ok. The templates
 * share one Build and differ here only in their names. Each build makes a new PopupMessage and
 * hands it its controls while the tree is put together.
 */
namespace Emberwild.Game;

public partial class PopupMessage
{
    public static readonly Template Plain = new(nameof(PopupMessage), Build);
    public static readonly Template Titled = new("PopupTitleMessage", Build);
    public static readonly Template Blocking = new("PopupBlockMessage", Build);

    /// <summary>
    /// Null until Build assigns it, so the constructor can't use it; the same goes for the text and
    /// the Cancel button.
    /// </summary>
    protected PopupFrame Frame { get; set; } = null!;
    protected Label TMPMessage { get; set; } = null!;
    protected Button BtnCancel { get; set; } = null!;

    private static PopupGround Build()
    {
        var ui = new PopupMessage();
        // The frame is assigned only after its initializer has run, so nothing among the children
        // may read ui.Frame.
        return new(ui, ui.Frame = new PopupFrame("", 460, 250)
        {
            Children =
            {
                (ui.TMPMessage = new Label("heading") { Wraps = true, LineHeight = 29, Align = 0.5f, Box = Box.Fill(30, 40, 30, 88) }),
                new Row
                {
                    Gap = Space.Base, Along = 0.5f, Box = new(new(0, 1), new(1, 1), new(0, 1), new(0, -22), new(0, 54)),
                    Children =
                    {
                        (ui.BtnCancel = new ActionButton(Look.Blue, T("UI/Common_Cancel"), name: "Cancel") { Do = ui.HandleBtnCancel, Box = Box.At(0, 0, 164, 54) }),
                        new ActionButton(Look.Gold, T("UI/Common_Ok"), name: "Ok") { Do = ui.HandleBtnOk, Box = Box.At(0, 0, 188, 54) },
                    },
                },
            },
        });
    }
}
