/*
 * Feeds a festival's goods, period and log reason into the purchase steps of its base, and counts
 * purchases in the festival's own record.
 */
namespace Emberwild.Game;

/// <summary>A festival's shop, for what monsters drop as long as it takes place.</summary>
public sealed class FestivalShop(TotalEventInfo row) : EventShop
{
    /// <summary>
    /// Numbered before the filter: without the second of three products, places 1 and 3 keep their
    /// stored counts.
    /// </summary>
    public override IEnumerable<(int Place, ShopProductInfo Product)> Goods =>
        row.shop_product_id.Select(static (id, i) => (i + 1, ItemsData.Instance.GetItemShopProduct(id)!)).Where(static one => one.Item2 is not null);

    protected override bool IsOpen => row.IsInPeriod;
    protected override EItemLogReason Reason => EItemLogReason.D_EVENT_SHOP;

    private static TotalEventsData Events => TotalEventsData.Instance;

    /// <summary>
    /// RecordOf first clears counts left from an earlier run of the festival.
    /// </summary>
    public override int Bought(int place) => Events.RecordOf(row).DIC_SHOP_BUY_COUNT.CountAt(place);

    protected override void CountPurchase(int place)
    {
        Events.RecordOf(row).AddProgress(place, 1);
        Events.SaveData();
    }
}
