/*
 * Makes one DocumentPage the whole popup; LoadPolicy or LoadPersonal fills it, and OnClickOk
 * closes it.
 */
namespace Emberwild.Game;

public sealed partial class UIPolicyDescPopup
{
    public static readonly Template Template = new(nameof(UIPolicyDescPopup), static () => new UIPolicyDescPopup().Build());

    private DocumentPage page = null!;

    private PopupGround Build() => new(this, page = new DocumentPage(OnClickOk));
}
