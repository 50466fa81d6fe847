namespace Emberwild.Game;

/// <summary>Goods of a festival's shop, with what is left of them. 485 x 90.</summary>
public sealed class UIEventShopGridItem : Panel
{
    private readonly FestivalShop shop;
    private readonly int place;
    private readonly ShopProductInfo product;
    private readonly Label name, TMPBuyCount = new Label("caption").At(98, 58, 0, 200);
    private readonly UICommonItem ShopItem;
    private readonly PayableButton BtnBuy;
    private readonly Picture gone = new Picture("IconCheck") { Active = false }.At(47, 42, 44);

    public UIEventShopGridItem(FestivalShop shop, int place, ShopProductInfo product) : base("ListRow", $"Goods{place}")
    {
        (this.shop, this.place, this.product) = (shop, place, product);
        var first = product.Rewards.FirstOrDefault();
        ShopItem = new(first) { Box = Box.At(10, 8, 74, 74) };
        name = new Label("label", Words.From(() => ItemsData.Instance.GetItemName(first.Id))).At(98, 30, 0, 220);
        BtnBuy = new(name: $"Buy{place}") { Buy = OnClickBuy, Box = Box.At(325, 19, 148, 50) };
        Children.Add([ShopItem, gone, name, TMPBuyCount, BtnBuy]);
        Refresh();
    }

    public Action Bought { get; init; } = static () => { };

    public void Refresh()
    {
        int bought = shop.Bought(place), most = product.TermLimit;
        bool over = shop.IsSoldOut(place, product);
        TMPBuyCount.Text = most > 0 ? $"{Math.Max(0, most - bought)} / {most}" : $"{bought} / {LocalizeText.Translate("무제한")}";
        if (over) BtnBuy.SetMax(T("UI/Common_SoldOut"));
        else BtnBuy.SetCost(product.PriceType, product.PriceValue);
        (Sprite, gone.Active, ShopItem.Opacity) = (over ? "ListRowDone" : "ListRow", over, over ? 0.4f : 1);
        name.Colour = TMPBuyCount.Colour = over ? "faint" : null;
    }

    private void OnClickBuy()
    {
        if (!shop.Buy(place, product)) return;
        ShopItem.Punch(0.15f, 0.4f);
        Bought();
        UIManager.WhenSaved(static () => { });
    }
}
