/*
 * Shows the goods of a festival shop beside the player's stock of the item that pays for them. The
 * constructor makes one cell per product and gives it Refresh to call after a purchase. While the
 * page is live, the game's wealth event calls Refresh as well, so the count and the cells follow
 * both spending and new drops.
 */
namespace Emberwild.Game;

/// <summary>A festival's shop, for what monsters drop as long as it takes place.</summary>
public sealed class UITotalEvent_Shop : EventPage
{
    private const float Counting = 0.4f;

    private readonly int money;
    private readonly UIEventShopGridItem[] cells;
    private readonly Label TMPShopCostHaveCount = new Label("number") { Colour = "goldLight" }.At(230, 25, 1, 90);
    private int have;

    public UITotalEvent_Shop(TotalEventInfo row) : base(row)
    {
        money = row.cost_id;
        var shop = new FestivalShop(row);
        cells = [.. shop.Goods.Select(one => new UIEventShopGridItem(shop, one.Place, one.Product) { Bought = Refresh })];
        // What monsters drop has a name and a story of its own.
        var (name, text, end) = row.GetDropEventInfo() is { } drop ? (drop.NameKey, drop.DescKey, drop.EndTime) : (row.loc_name, row.loc_desc, row.EndTime);
        string icon = ItemsData.Instance.FindItemInfo(money) is { } item ? UISpriteName.GetItemIcon(item) : "";
        // Written directly, so the page opens with the right number and only later changes are
        // counted up.
        have = ItemsData.Instance.GetItemCount(money);
        TMPShopCostHaveCount.Text = Numbers.Whole(have);
        Children.Add(
        [
            new EventBanner(row.load_img, name, text, end),
            new Panel("ToastPill")
            {
                Box = Box.At(276, 228, 250, 50),
                Children = { new Picture(icon).At(30, 24, 42), new Label("labelSmall", T("UI/EventShop_Have")).At(58, 25, 0, 80), TMPShopCostHaveCount },
            },
            new Label("hudSmall", T("UI/EventShop_Keeps")) { Active = end < DateTime.MaxValue, Wraps = true, LineHeight = 19, Box = Box.At(538, 228, 186, 50) },
            List(cells),
        ]);
    }

    /// <summary>Monsters go on dropping it meanwhile.</summary>
    protected override void WhenLive()
    {
        base.WhenLive();
        GameManager.Instance.RefreshEventWealthDelegate += Refresh;
    }

    protected override void WhenStill()
    {
        base.WhenStill();
        // Undoes the subscription made in WhenLive, so the event no longer calls a page that is
        // not live. The game manager may already be gone, hence InstanceOrNone.
        if (GameManager.InstanceOrNone is { } game) game.RefreshEventWealthDelegate -= Refresh;
    }

    public override void Refresh()
    {
        int now = ItemsData.Instance.GetItemCount(money);
        // have takes the new value as the counting starts, so another Refresh with the same stock
        // does not start it again.
        if (now != have) TMPShopCostHaveCount.CountTo(have = now, Counting);
        foreach (var cell in cells) cell.Refresh();
    }
}
