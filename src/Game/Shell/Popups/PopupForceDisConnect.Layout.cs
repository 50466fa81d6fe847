/*
 * Lays out the notice that ends the player's stay: a figure, the message and a single button,
 * which leads to HandleBtnOk and so out of the game.
 */
namespace Emberwild.Game;

public sealed partial class PopupForceDisConnect
{
    public static readonly Template Template = new(nameof(PopupForceDisConnect), static () => new PopupForceDisConnect().Build());

    private readonly Label TMPMessage = new("body") { Align = 0.5f, AlignDown = 0, Box = Box.At(44, 204, 472, 100) };

    private PopupGround Build() => new(this, new PopupFrame(T("UI/ForceDisconnect_Title"), 560, 420)
    {
        Children =
        {
            new FigureView("jinju_01") { Zoom = 0.9f, Box = Box.At(280, 180) },
            TMPMessage,
            new ActionButton(Look.Red, T("UI/ForceDisconnect_Quit"), "IconExit", "Quit") { Do = HandleBtnOk, Box = Box.At(170, 330, 220, 58) },
        },
    });
}
