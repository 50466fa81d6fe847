/*
 * Common ground of the news popups. A derived class calls Build for the layout and then
 * RefreshPage for each promotion it wants to show. RefreshPage keeps the promotion in
 * CurrPromotion, from which ProductInfo and the click handlers read, so nothing can be bought or
 * followed before its first call. Type 0 leads to the buy button with price and count, another
 * type to the action button. When the page is destroyed with its switch on, KeepAway lets the
 * derived class note the day.
 */
namespace Emberwild.Game;

/// <summary>
/// News from Penny: a picture, and below it what can be bought or where it leads.
/// It comes by itself once a day, unless she wants to see it again.
/// </summary>
public abstract class PromotionPage : ZelmarUI
{
    protected const float Wide = 836;

    private readonly FramedPicture loadedImg = new();
    /// <summary>
    /// Starts switched on, so merely closing the page counts as not wanting it again today.
    /// </summary>
    private readonly SwitchButton dontShow = new("CheckOff", "CheckOn", "DontShow") { IsOn = true, Box = Box.Pinned(0, 1, 34, -33, 42, 42) };
    private readonly Label tmpBuyCount = new("label") { Align = 0.5f, Box = Box.Fill(6, 0, 6) };
    private readonly Panel frameBuyCount = new("SubTab", "Left") { Box = Box.Pinned(1, 1, -284, -36, 84, 36) };
    private readonly PayableButton btnPayable = new(T("UI/Common_Buy"), "Buy") { Box = Box.Pinned(1, 1, -32, -22, 240, 64) };
    private readonly ActionButton btnAction = new(Look.Gold, T("UI/Promotion_Go"), name: "Go") { Box = Box.Pinned(1, 1, -32, -22, 240, 64) };

    /// <summary>The program may close while the news lie open, and then nobody finds it any more.</summary>
    protected UIManager Screens { get; } = UIManager.Instance;

    protected PromotionInfo? CurrPromotion { get; private set; }

    /// <summary>
    /// Null before the first RefreshPage and for a type other than 0, so callers test it at each
    /// use.
    /// </summary>
    protected ShopProductInfo? ProductInfo =>
        CurrPromotion is { PromotionType: 0 } promotion ? ItemsData.Instance.GetItemShopProduct(promotion.ShopProductId) : null;

    /// <param name="top">where the picture begins</param>
    /// <param name="above">what lies between that and the title</param>
    protected PopupGround Build(Words title, float high, float top, params Widget[] above)
    {
        // Attached here because field initialisers can't refer to instance methods. Call Build
        // once per page, or the count would be added to its frame twice.
        frameBuyCount.Children.Add(tmpBuyCount);
        btnPayable.Buy = OnClickBuy;
        btnAction.Do = OnClickAction;
        loadedImg.Box = Box.Fill(30, top, 30, 100);
        Frame = new PopupFrame(title, Wide, high, Close)
        {
            Children =
            {
                above, loadedImg, dontShow, new Label("label", T("UI/Promotion_DontShow")) { Colour = "creamSoft", Box = Box.Pinned(0, 1, 86, -33, 280, 42) },
                frameBuyCount, btnPayable, btnAction,
            },
        };
        return new(this, Frame);
    }

    protected PopupFrame Frame { get; private set; } = null!;

    protected void RefreshPage(PromotionInfo promotion)
    {
        CurrPromotion = promotion;
        loadedImg.Sprite = promotion.Image;
        // Unseen at first, so a new picture fades in from nothing. After a purchase RefreshProduct
        // runs alone and fades from the present opacity instead.
        loadedImg.Opacity = 0;
        // Both buttons lie in the same box. This one needs a type other than 0, btnPayable a
        // product, which only type 0 can have, so they never show together.
        btnAction.Active = promotion.PromotionType != 0;
        RefreshProduct();
    }

    /// <summary>Without a product there is nothing to press.</summary>
    private void RefreshProduct()
    {
        var product = ProductInfo;
        bool sold = product is not null && ItemsData.Instance.OverLimit(product);
        loadedImg.StopMotions();
        loadedImg.FadeTo(sold ? 0.5f : 1, 0.25f);
        btnPayable.Active = product is not null;
        frameBuyCount.Active = product is { TermLimit: >= 1 };
        if (product is null) return;
        btnPayable.SetCost(product);
        if (sold) btnPayable.SetSold();
        int bought = ItemsData.Instance.CountPurchaseCnt(product.Term, product.id);
        // With a limit of 3 and one bought it reads 2 / 3. Math.Max keeps it from falling below 0
        // when more were bought than the limit allows.
        tmpBuyCount.Text = $"{Math.Max(0, product.TermLimit - bought)} / {product.TermLimit}";
    }

    private void OnClickBuy()
    {
        if (ProductInfo is { } product) Shopping.Buy(product, RefreshProduct);
    }

    private void OnClickAction()
    {
        if (CurrPromotion is not { } promotion) return;
        if (promotion.PromotionType == 2) World.Find<SystemInfo>()?.Open(AddressOf(promotion));
        else if (promotion.PromotionType == 1) Promotions.Follow(promotion);
    }

    /// <summary>
    /// The English address serves each language but Korean, and only if there is one: with
    /// OpenUrlEn empty, an English player gets OpenUrl too.
    /// </summary>
    private static string AddressOf(PromotionInfo promotion) =>
        BackendClient.Instance.Language != ELanguage.KOR && promotion.OpenUrlEn.Length > 0 ? promotion.OpenUrlEn : promotion.OpenUrl;

    public override void OnDestroy()
    {
        // The switch is read only here, so she may change her mind as long as the page is open.
        if (dontShow.IsOn) KeepAway();
        base.OnDestroy();
    }

    /// <summary>Not again today.</summary>
    protected abstract void KeepAway();
}
