/*
 * Lays out the notice for a lost connection: a figure, the message, a busy sign for the waiting
 * and one button that quits. The template builds the popup, and SetPopup then fills in the
 * message.
 */
namespace Emberwild.Game;

public sealed partial class PopupDisConnect
{
    public static readonly Template Template = new(nameof(PopupDisConnect), static () => new PopupDisConnect().Build());

    /// <summary>
    /// Empty until SetPopup. It ends at 196 + 80 = 276, where the waiting row begins.
    /// </summary>
    private readonly Label TMPMessage = new("body") { Align = 0.5f, AlignDown = 0, Box = Box.At(44, 196, 472, 80) };

    private PopupGround Build() => new(this, new PopupFrame(T("UI/Disconnect_Title"), 560, 420)
    {
        Children =
        {
            new FigureView("bandi_01") { Zoom = 0.9f, Box = Box.At(280, 180) },
            TMPMessage,
            new Row
            {
                Gap = 14, Along = 0.5f, Box = Box.Across(276, 36),
                Children = { new BusySign(), new Label("label", T("UI/Disconnect_Waiting")) { Colour = "info" } },
            },
            new ActionButton(Look.Red, T("UI/Disconnect_Quit"), "IconExit", "Quit") { Do = HandleBtnCancel, Box = Box.At(170, 330, 220, 58) },
        },
    });
}
