namespace Emberwild.Game;

/// <summary>The visitor's shop takes silver, and has only so much of each thing in a month.</summary>
public static class VisitorShop
{
    private static AdventDungeonData Visitors => AdventDungeonData.Instance;
    private static ItemsData Items => ItemsData.Instance;

    /// <summary>With their places, from 1 on. A product that is missing leaves its own empty.</summary>
    public static IEnumerable<(int Place, ShopProductInfo Product)> Goods => Items.TypeShopProductList(EProductType.AdventShop).Select(static (product, i) => (i + 1, product));

    public static int Bought(int place) => Visitors.DIC_SHOP_BUY_COUNT.GetValueOrDefault(place)?.BUY_COUNT ?? 0;

    public static bool IsSoldOut(int place, ShopProductInfo product) => product.TermLimit > 0 && Bought(place) >= product.TermLimit;

    /// <summary>Pays and gives, or neither. Why not is said in a toast.</summary>
    public static bool Buy(int place, ShopProductInfo product)
    {
        if (IsSoldOut(place, product)) return GameUtils.Refuse("더 이상 구매할 수 없습니다.");
        if (Items.GetItemCount(product.PriceType) < product.PriceValue) return GameUtils.Refuse("NOT_ENOUGH_WEALTH");
        if (!Items.PurchaseEventShop(product)) return false;
        Items.UseItem(product.PriceType, product.PriceValue);
        LogManager.Instance.UseItemLog(product.PriceType, product.PriceValue, EItemLogReason.D_ADVENT_SHOP);
        Visitors.AddBuyCount(place, 1);
        return true;
    }
}
