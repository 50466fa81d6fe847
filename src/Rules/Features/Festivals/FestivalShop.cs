namespace Emberwild.Game;

/// <summary>A festival's shop: takes the festival's own money, and has only so much of each thing.</summary>
public sealed class FestivalShop(TotalEventInfo row)
{
    /// <summary>With their places, from 1 on. Products that are no longer known leave theirs empty.</summary>
    public IEnumerable<(int Place, ShopProductInfo Product)> Goods =>
        row.shop_product_id.Select(static (id, i) => (i + 1, ItemsData.Instance.GetItemShopProduct(id)!)).Where(static one => one.Item2 is not null);

    public int Bought(int place) => TotalEventsData.Instance.RecordOf(row).BoughtAt(place);

    public bool IsSoldOut(int place, ShopProductInfo product) => product.TermLimit > 0 && Bought(place) >= product.TermLimit;

    /// <summary>Pays and gives, or neither. Why not is said in a toast.</summary>
    public bool Buy(int place, ShopProductInfo product)
    {
        var items = ItemsData.Instance;
        if (Hindrance(place, product) is { } reason)
        {
            GameUtils.ShowToast(LocalizeText.Translate(reason));
            return false;
        }
        if (!items.PurchaseEventShop(product)) return false;
        items.UseItem(product.PriceType, product.PriceValue);
        LogManager.Instance.UseItemLog(product.PriceType, product.PriceValue, EItemLogReason.D_EVENT_SHOP);
        TotalEventsData.Instance.RecordOf(row).AddProgress(place, 1);
        TotalEventsData.Instance.SaveData();
        return true;
    }

    private string? Hindrance(int place, ShopProductInfo product)
    {
        if (IsSoldOut(place, product)) return "더 이상 구매할 수 없습니다.";
        if (product.Rewards is [{ Id: ItemsData.ITEM_ID_GOLD }, ..] && UserData.Instance.Gold >= ItemsData.MAX_GOLD_VALID) return "MAX_GOLD_POPUP";
        if (!row.IsInPeriod) return "이벤트 기간이 아닙니다.";
        return ItemsData.Instance.GetItemCount(product.PriceType) < product.PriceValue ? "NOT_ENOUGH_WEALTH" : null;
    }
}
