namespace Emberwild.Game;

/// <summary>Also knows chests whose content is drawn by rank: their frame tells the range, a mark the attribute, and there is no number.</summary>
public class UIRankBoxItem : UICommonItem
{
    private readonly Picture iconAttr = new() { Active = false };

    public UIRankBoxItem(string name = "") : base(name) => Children.Add(iconAttr);

    protected RankBoxItemInfo? Chest => CommonItemInfo as RankBoxItemInfo;

    protected override void OnSetItemInfo()
    {
        iconAttr.Active = Chest is { Attr: not EAttr.None };
        if (Chest is not { } chest) return;
        Amount = "";
        if (iconAttr.Active) iconAttr.Sprite = UISpriteName.GetAttrIcon(chest.Attr, small: true);
        SetActiveRankFrame(true);
    }

    public void SetActiveRankFrame(bool active)
    {
        if (Chest is not { } chest) return;
        if (active) Ground = UISpriteName.GetAtdgRewardFrame(chest.RankMin, chest.RankMax);
        else Rank = $"{ERank.C}";
    }

    protected override void Arrange()
    {
        base.Arrange();
        iconAttr.Put(Height * 0.02f, Height * 0.02f, Height * 0.36f, Height * 0.36f);
    }
}
