namespace Emberwild.Game;

/// <summary>Below a turned card: what it is called, and the marks of dragons and eggs. 160 x 62.</summary>
public sealed class UIGachaResultItemInfo : Widget
{
    private readonly Picture iconAttr = Mark(), iconRole = Mark(), iconRank = Mark();
    private readonly Label tmpItem = new Label("label").At(80, 16, 0.5f, 140);

    public UIGachaResultItemInfo() =>
        Children.Add([tmpItem, new Row { Gap = 6, Along = 0.5f, Box = Box.At(0, 28, 160, 32), Children = { iconAttr, iconRole, iconRank } }]);

    public ItemInfo? ItemInfo { get; private set; }

    public void SetItemInfo(ItemInfo? itemInfo)
    {
        if (itemInfo is null) return;
        ItemInfo = itemInfo;
        tmpItem.Words = Named(itemInfo.name);
        var (attr, role, rank) = itemInfo switch
        {
            DragonInfo dragon => (UISpriteName.GetAttrIcon(dragon.attr, small: true),
                UISpriteName.GetRoleIcon(dragon.role, small: true), UISpriteName.GetRankIcon(dragon.rank)),
            EggItemInfo egg => (egg.Attr == EAttr.None ? "" : UISpriteName.GetAttrIcon(egg.Attr, small: true), "", UISpriteName.GetRankIcon(egg.EggGrade)),
            _ => ("", "", ""),
        };
        foreach (var (icon, sprite) in (ReadOnlySpan<(Picture, string)>)[(iconAttr, attr), (iconRole, role), (iconRank, rank)])
            (icon.Sprite, icon.Active) = (sprite, sprite.Length > 0);
    }

    public Colour NameColour { set => tmpItem.Colour = value; }

    private static Picture Mark() => new() { Box = Box.At(0, 0, 0, 31) };
}
