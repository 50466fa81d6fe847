namespace Emberwild.Game;

/// <summary>The visitor's shop, for the silver that wins bring.</summary>
public sealed class UIAdventDungeonShop : Widget
{
    private readonly VisitorShop shop = new();
    private readonly Label tmpShopCostHaveCount = new Label("number") { Colour = "goldLight" }.At(74, 46, 0, 200);
    private readonly Picture shopCostIcon = new Picture().At(44, 34, 46);
    private readonly Grid transformEventShopGrid = new() { Columns = 4, Cell = new(152, 194), Gap = new(8, 10), Box = Box.At(10, 6, 640) };

    public UIAdventDungeonShop() : base(nameof(UIAdventDungeonShop)) => Children.Add(
    [
        shopCostIcon, new Label("labelSmall", T("UI/AdventShop_Coins")) { Colour = "muted" }.At(74, 24, 0, 200), tmpShopCostHaveCount,
        new Label("caption", T("UI/AdventShop_Hint")) { Wraps = true, Align = 0.5f, Colour = "creamSoft", Box = Box.At(224, 10, 424, 50) },
        new ScrollArea { HasThumb = true, Content = transformEventShopGrid, Box = Box.At(6, 66, 668, 510) },
    ]);

    /// <summary>Each time the page is opened.</summary>
    public void InitPage(AdventDungeonInfo visitor)
    {
        shopCostIcon.Sprite = ItemsData.Instance.FindItemInfo(AdventDungeonData.Silver) is { } row ? UISpriteName.GetItemIcon(row) : "";
        transformEventShopGrid.Children.Clear();
        transformEventShopGrid.Children.Add(shop.Goods.Select(one => new UIEventShopGridItem(shop, one.Place, one.Product, isCard: true)
        {
            MayBuy = () => !UIAdventDungeon.IsOver(visitor), Bought = Refresh,
        }));
        Refresh();
    }

    private void Refresh()
    {
        tmpShopCostHaveCount.Text = Numbers.Whole(ItemsData.Instance.GetItemCount(AdventDungeonData.Silver));
        foreach (var item in transformEventShopGrid.Children.OfType<UIEventShopGridItem>()) item.Refresh();
    }
}
