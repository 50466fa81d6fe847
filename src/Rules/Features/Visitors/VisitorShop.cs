namespace Emberwild.Game;

/// <summary>The visitor's shop, for silver. Its shelves are full again with each month's visitor.</summary>
public sealed class VisitorShop : EventShop
{
    private static AdventDungeonData Visitors => AdventDungeonData.Instance;

    public override IEnumerable<(int Place, ShopProductInfo Product)> Goods =>
        ItemsData.Instance.TypeShopProductList(EProductType.AdventShop).Select(static (product, i) => (i + 1, product));

    protected override bool IsOpen => Visitors.IsOpenAdventDungeon();
    protected override EItemLogReason Reason => EItemLogReason.D_ADVENT_SHOP;

    public override int Bought(int place) => Visitors.DIC_SHOP_BUY_COUNT.CountAt(place);
    protected override void CountPurchase(int place) => Visitors.AddBuyCount(place, 1);
}
