namespace Emberwild.Game;

/// <summary>Eggs of one kind in the basket.</summary>
/// <param name="isChosen">They are shown below the list. Asked whenever the cell is drawn anew.</param>
public sealed class UIDragonEggItem(Func<DragonEgg, bool> isChosen) : UICommonItem, IScrollViewItem<DragonEgg>
{
    private readonly Picture attr = new() { Box = Box.Around(15, 16, 0, 25) }, rank = new() { Box = Box.Pinned(1, 0, -5, 4, 0, 24) };
    private readonly Picture auto = new("CheckOn") { Active = false, Box = Box.AroundPin(1, 1, -14, -18, 0, 26) };

    private readonly RedDot isNew = new() { Active = false, Box = Box.AroundPin(1, 0, 1, -1, 0, 21) };

    public void UpdateScrollViewItem(DragonEgg data, bool selected)
    {
        if (attr.Parent is null) Children.Add([attr, rank, auto, isNew]);
        Name = $"Stack{data.Id}";
        SetItemInfo(data);
        SetItemNameColor(data.Cnt < 1 ? "bad" : null);
        attr.Sprite = UISpriteName.GetAttrIcon(data.TableInfo.Attr, small: true);
        rank.Sprite = UISpriteName.GetRankIcon(data.TableInfo.EggGrade);
        auto.Active = UserData.Instance.AutoHatching && UserData.Instance.AutoHatchingEggID == data.Id;
        isNew.Active = ItemsData.Instance.IsNewEgg(data.Id);
        SetSelectItem(isChosen(data));
    }

    /// <summary>A tap chooses it, and then all about it stands below.</summary>
    public override void ShowToolTip() { }
}
