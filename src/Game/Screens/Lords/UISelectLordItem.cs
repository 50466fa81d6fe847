/*
 * Shows one lord as a card in the scrolling list of UISelectLord. The constructor lays out the
 * parts, and UpdateScrollViewItem fills them from the lord's row, the player's own lords and the
 * current leader. Because a card can be filled again for another lord, each call sets both the
 * owned and the not owned state in full.
 */
namespace Emberwild.Game;

/// <summary>A lord to choose from. The one who leads now has a tick. 160 x 156.</summary>
public sealed class UISelectLordItem : Button, IScrollViewItem<DragonLordInfo>
{
    private readonly FigureView face = new() { FaceWidth = 0.64f, FacePlace = new(0.5f, 0.48f), Box = Box.Fill() };
    private readonly Picture attr = new Picture().At(20, 21, 30), role = new Picture().At(20, 52, 28), leads = new Picture("CheckOn").At(142, 18, 30);
    private readonly Picture select = new("SelectFrame") { Active = false, Box = Box.Fill(-2, -2, -2, -2) };
    private readonly Picture lockObject = new("CardShade") { Opacity = 0.4f, Box = Box.Fill(6, 6, 6, 6) }, padlock = new Picture("IconLock").At(80, 62, 44);
    private readonly Label title = new Label("label").At(80, 116, 0.5f, 140), level = new Label("hudSmall").At(80, 138, 0.5f, 140);

    /// <summary>
    /// The order of children is the order of layers: the shade covers the clipped face, while
    /// padlock, icons, texts, tick and frame stay above it.
    /// </summary>
    public UISelectLordItem() => Children.Add(
    [
        new Widget
        {
            Clips = true, ClipRadius = 12, Box = Box.Fill(6, 6, 6, 6),
            Children = { new Glow("#FFFFFF", 0.35f).Around(74, 54, 90, 70), face, new Panel("CardBand") { Box = Box.AcrossFoot(0, 62, -3, -3) } },
        },
        lockObject, padlock, attr, role, title, level, leads, select,
    ]);

    public void UpdateScrollViewItem(DragonLordInfo lord, bool selected)
    {
        Name = $"Lord{lord.id}";
        // The row describes any lord; only the player's own copy has a level, and null means she
        // doesn't own him.
        var owned = DragonLordsData.Instance.FindLord(lord.id);
        Sprite = UISpriteName.GetAttrFrame(lord.attr);
        (face.Figure, face.Silhouette) = (lord.code, owned is null);
        (attr.Sprite, role.Sprite) = (UISpriteName.GetAttrIcon(lord.attr, small: true), UISpriteName.GetRoleIcon(lord.role, small: true));
        lockObject.Active = padlock.Active = owned is null;
        // The tick marks the saved leader, the frame below marks the lord being looked at. They
        // part as soon as another card is clicked.
        leads.Active = lord.id == StagesData.Instance.DragonLordId;
        select.Active = selected;
        title.Words = Named(lord.name);
        level.Words = owned is null ? T("UI/Common_NotOwned") : T("UI/Common_Lv", Numbers.Whole(owned.Lv));
        level.Colour = owned is null ? "warn" : "creamSoft";
    }
}
