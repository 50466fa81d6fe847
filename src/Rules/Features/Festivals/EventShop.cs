namespace Emberwild.Game;

/// <summary>A shop that takes money of its own and has only so much of each thing.</summary>
public abstract class EventShop
{
    /// <summary>With their places, from 1 on. A product that is missing leaves its own empty.</summary>
    public abstract IEnumerable<(int Place, ShopProductInfo Product)> Goods { get; }

    protected abstract bool IsOpen { get; }
    protected abstract EItemLogReason Reason { get; }

    public abstract int Bought(int place);
    protected abstract void CountPurchase(int place);

    public bool IsSoldOut(int place, ShopProductInfo product) => product.TermLimit > 0 && Bought(place) >= product.TermLimit;

    /// <summary>Pays and gives, or neither. Why not is said in a toast.</summary>
    public bool Buy(int place, ShopProductInfo product)
    {
        var items = ItemsData.Instance;
        if (IsSoldOut(place, product)) return GameUtils.Refuse("더 이상 구매할 수 없습니다.");
        if (product.Rewards is [{ Id: ItemsData.ITEM_ID_GOLD }, ..] && UserData.Instance.Gold >= ItemsData.MAX_GOLD_VALID)
            return GameUtils.Refuse("MAX_GOLD_POPUP");
        if (!IsOpen) return GameUtils.Refuse("이벤트 기간이 아닙니다.");
        if (items.GetItemCount(product.PriceType) < product.PriceValue) return GameUtils.Refuse("NOT_ENOUGH_WEALTH");
        if (!items.PurchaseEventShop(product)) return false;
        items.UseItem(product.PriceType, product.PriceValue);
        LogManager.Instance.UseItemLog(product.PriceType, product.PriceValue, Reason);
        CountPurchase(place);
        return true;
    }
}
