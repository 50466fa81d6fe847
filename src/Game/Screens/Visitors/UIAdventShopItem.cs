namespace Emberwild.Game;

/// <summary>Goods of the visitor's shop, with what is left of them. 152 x 194.</summary>
public sealed class UIAdventShopItem : Panel
{
    private readonly VisitorShop shop;
    private readonly UICommonItem item;
    private readonly Label name, count = new Label("caption").At(76, 131, 0.5f, 140);
    private readonly Picture gone = new Picture("IconCheck").At(76, 55, 50);
    private readonly PayableButton buy;

    public UIAdventShopItem(VisitorShop shop, int place, ShopProductInfo product) : base("ListRow", $"Goods{place}")
    {
        (this.shop, Place, Product) = (shop, place, product);
        var goods = product.Rewards.FirstOrDefault();
        item = new(goods) { Box = Box.At(33, 12, 86, 86) };
        name = new Label("labelSmall", Words.From(() => ItemsData.Instance.GetItemName(goods.Id))).At(76, 112, 0.5f, 140);
        buy = new(name: $"Buy{place}") { Buy = () => Buy(this), Box = Box.At(10, 144, 132, 42) };
        Children.Add([item, gone, name, count, buy]);
    }

    public int Place { get; }
    public ShopProductInfo Product { get; }
    public Action<UIAdventShopItem> Buy { private get; init; } = static _ => { };

    public void Refresh()
    {
        int bought = shop.Bought(Place), most = Product.TermLimit;
        bool over = shop.IsSoldOut(Place, Product);
        count.Words = over ? T("UI/Common_SoldOut") : most > 0 ? $"{most - bought} / {most}" : Words.From(() => $"{bought} / {LocalizeText.Translate("무제한")}");
        buy.SetCost(Product.PriceType, Product.PriceValue);
        if (over) buy.SetSold();
        (Sprite, gone.Active, item.Opacity, name.Colour) = (over ? "ListRowDone" : "ListRow", over, over ? 0.4f : 1, over ? "faint" : null);
    }
}
