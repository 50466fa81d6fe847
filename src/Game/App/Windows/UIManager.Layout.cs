/*
 * Builds three canvases, each with its own draw order, and keeps them in properties so that
 * screens and toasts can be placed on the right one. Build makes the component before the tree,
 * because the initialisers fill its properties as they create the canvases.
 */
namespace Emberwild.Game;

public sealed partial class UIManager
{
    public static readonly Template Template = new(nameof(UIManager), Build);

    public Canvas CanvasForPopup { get; private set; } = null!;

    /// <summary>Screens here leave the top bar visible and usable.</summary>
    public Canvas CanvasForPopupUnderTopbar { get; private set; } = null!;
    public Canvas CanvasForToast { get; private set; } = null!;

    private static Node Build()
    {
        var ui = new UIManager();
        return new Node
        {
            Components = { ui },
            Children =
            {
                (ui.CanvasForPopupUnderTopbar = new Canvas(nameof(CanvasForPopupUnderTopbar), DrawOrder.PopupsUnderTopBar)),
                (ui.CanvasForPopup = new Canvas(nameof(CanvasForPopup), DrawOrder.Popups)),
                (ui.CanvasForToast = new Canvas(nameof(CanvasForToast), DrawOrder.Toast)),
            },
        };
    }
}
