namespace Emberwild.Game;

/// <summary>A thing that is given or sold: it always tells how many, and chests also the best rank in them.</summary>
public sealed class UIRewardItem : UIRankBoxItem
{
    private readonly Picture best = new() { Active = false };

    public UIRewardItem(string name = "") : base(name) => Children.Add(best);

    public UIRewardItem(ItemAmount amount) : this() => SetItemInfo(amount.Id, amount.Count);

    protected override void OnSetItemInfo()
    {
        base.OnSetItemInfo();
        Amount = ItemFace.Amount(ItemCount);
        best.Active = Chest is not null;
        if (Chest is { } chest) best.Sprite = UISpriteName.GetRankIcon(chest.RankMax);
    }

    protected override void Arrange()
    {
        base.Arrange();
        if (!best.Active) return;
        float high = Height * 0.3f, wide = best.Measure(0) is { Y: > 0 } art ? high * art.X / art.Y : high;
        best.Put(Width - wide - Width * 0.04f, Height * 0.05f, wide, high);
    }
}
