namespace Emberwild.Game;

public sealed partial class UIManager
{
    public static readonly Template Template = new(nameof(UIManager), static () => new UIManager().Build());

    public Canvas CanvasForPopup { get; private set; } = null!;

    /// <summary>Screens here leave the top bar visible and usable.</summary>
    public Canvas CanvasForPopupUnderTopbar { get; private set; } = null!;
    public Canvas CanvasForToast { get; private set; } = null!;

    private Node Build() => new()
    {
        Components = { this },
        Children =
        {
            (CanvasForPopupUnderTopbar = new Canvas(nameof(CanvasForPopupUnderTopbar), DrawOrder.PopupsUnderTopBar)),
            (CanvasForPopup = new Canvas(nameof(CanvasForPopup), DrawOrder.Popups)),
            (CanvasForToast = new Canvas(nameof(CanvasForToast), DrawOrder.Toast)),
        },
    };
}
