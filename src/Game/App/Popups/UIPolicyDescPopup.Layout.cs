/*
 * Builds the popup around a single document page, which gets OnClickOk and is kept in a field.
 */
namespace Emberwild.Game;

public sealed partial class UIPolicyDescPopup
{
    public static readonly Template Template = new(nameof(UIPolicyDescPopup), Build);

    private DocumentPage page = null!;

    private static PopupGround Build()
    {
        var ui = new UIPolicyDescPopup();
        return new(ui, ui.page = new DocumentPage(ui.OnClickOk));
    }
}
