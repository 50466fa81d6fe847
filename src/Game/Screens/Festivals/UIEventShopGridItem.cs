/*
 * Offers one product of an EventShop and shows how many can still be bought. The constructor lays
 * it out as a row or a card; from then on both behave alike. Refresh reads the count from the shop
 * and sets text, button and colours. A purchase asks MayBuy, then the shop, and reports success
 * through Bought; the item does not refresh itself afterwards, so its owner has to.
 */
namespace Emberwild.Game;

/// <summary>Goods of a festival's or a visitor's shop, with what is left of them: a row of 485 x 90, or a card of 152 x 194.</summary>
public sealed class UIEventShopGridItem : Panel
{
    private readonly EventShop shop;
    /// <summary>
    /// The product's position in the shop, under which the shop counts purchases; it must match the
    /// product given.
    /// </summary>
    private readonly int place;
    private readonly ShopProductInfo product;
    private readonly Label name, TMPBuyCount;
    private readonly UICommonItem ShopItem;
    private readonly PayableButton BtnBuy;
    private readonly Picture gone;

    public UIEventShopGridItem(EventShop shop, int place, ShopProductInfo product, bool isCard = false) : base("ListRow", $"Goods{place}")
    {
        (this.shop, this.place, this.product) = (shop, place, product);
        var first = product.Rewards.FirstOrDefault();
        var title = Words.From(() => ItemsData.Instance.GetItemName(first.Id));
        ShopItem = new(first) { Box = isCard ? Box.At(33, 12, 86, 86) : Box.At(10, 8, 74, 74) };
        gone = isCard ? new Picture("IconCheck").At(76, 55, 50) : new Picture("IconCheck").At(47, 42, 44);
        name = isCard ? new Label("labelSmall", title).At(76, 112, 0.5f, 140) : new Label("label", title).At(98, 30, 0, 220);
        TMPBuyCount = isCard ? new Label("caption").At(76, 131, 0.5f, 140) : new Label("caption").At(98, 58, 0, 200);
        BtnBuy = new(name: $"Buy{place}") { Buy = OnClickBuy, Box = isCard ? Box.At(10, 144, 132, 42) : Box.At(325, 19, 148, 50) };
        Children.Add([ShopItem, gone, name, TMPBuyCount, BtnBuy]);
        Refresh();
    }

    /// <summary>Asked before anything is paid.</summary>
    public Func<bool> MayBuy { get; init; } = static () => true;
    public Action Bought { get; init; } = static () => { };

    public void Refresh()
    {
        int bought = shop.Bought(place), most = product.TermLimit;
        bool over = shop.IsSoldOut(place, product);
        // With a limit of 5 and 2 bought this reads "3 / 5". A limit of 0 means none, and the
        // number bought is shown instead. Max keeps the rest from falling below zero.
        TMPBuyCount.Text = most > 0 ? $"{Math.Max(0, most - bought)} / {most}" : $"{bought} / {LocalizeText.Translate("무제한")}";
        if (over) BtnBuy.SetMax(T("UI/Common_SoldOut"));
        else BtnBuy.SetCost(product.PriceType, product.PriceValue);
        (Sprite, gone.Active, ShopItem.Opacity) = (over ? "ListRowDone" : "ListRow", over, over ? 0.4f : 1);
        name.Colour = TMPBuyCount.Colour = over ? "faint" : null;
    }

    /// <summary>Saved before anything else can be pressed.</summary>
    private void OnClickBuy()
    {
        // MayBuy comes first, so a refusal there never reaches the shop. If either says no,
        // nothing moves and Bought is not called.
        if (!MayBuy() || !shop.Buy(place, product)) return;
        ShopItem.Punch(0.15f, 0.4f);
        Bought();
        UIManager.WhenSaved(static () => { });
    }
}
