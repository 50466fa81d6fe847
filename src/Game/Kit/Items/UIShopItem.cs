/*
 * Turns the present state of a product into the look of its card. The public SetInfo keeps the
 * product, and the private one reads limit, lock and restocking time, fills the parts, restarts
 * the countdown and lays all out. The countdown calls the private one again when its time is up,
 * so the card renews itself from the kept product. A press goes through HandleBtnBuy to
 * Shopping.Buy.
 */
namespace Emberwild.Game;

/// <summary>A product as it hangs in a shop: what is in it, what it costs, how often it may still be bought, and what is in the way.</summary>
public sealed partial class UIShopItem : Panel, IScrollViewItem<ShopProductInfo>
{
    private const int MostContents = 10;

    private readonly Countdown countdown;
    /// <summary>
    /// Null when there is no time to count down to.
    /// </summary>
    private DateTime? end;
    /// <summary>
    /// How many slots are in use, from 0 to MostContents. Both layouts also take 0 as the sign to
    /// give the description or picture more room.
    /// </summary>
    private int shown;
    private bool sold, locked;

    public ShopProductInfo? Product { get; private set; }

    /// <summary>The player has it now: the shop around it may look different.</summary>
    public Action<ShopProductInfo>? Bought { get; init; }

    private static ItemsData Items => ItemsData.Instance;

    public void UpdateScrollViewItem(ShopProductInfo data, bool selected) => SetInfo(data);

    public void SetInfo(ShopProductInfo product)
    {
        Product = product;
        SetInfo();
    }

    private void SetInfo()
    {
        if (Product is not { } product) return;
        (sold, locked) = (Items.OverLimit(product), !Shopping.IsOpen(product));
        end = Items.RestockedAt(product);
        title.Words = Named(product.name);
        desc.Words = Named(product.CustomTooltipKey);
        icon.Sprite = product.ProductIcon;
        ShowMarks(product);
        ShowContents(product);
        ShowPrice(product);
        ShowWhatIsInTheWay(product);
        // The countdown skips its work while the seconds stay the same, so without a restart a
        // second product with equal time left would keep the first one's words. It calls ShowLimit
        // at once, which needs Product and end to be set already.
        countdown.Restart();
        Lay();
    }

    private void ShowMarks(ShopProductInfo product)
    {
        // The first match wins: a product both hot and best gets only the hot badge.
        badge.Sprite = product switch { { IsHot: true } => "BadgeHot", { IsBest: true } => "BadgeBest", { IsRecommend: true } => "BadgePick", _ => "" };
        ribbon.Active = product.BonusRate.Length > 0;
        bonus.Text = product.BonusRate;
    }

    private void ShowContents(ShopProductInfo product)
    {
        // Equal things share one slot: 2 and 3 of the same id become one entry of 5, at the place
        // of the first.
        ItemAmount[] goods = [.. Items.Contents(product).GroupBy(static good => good.Id)
            .Select(static equal => equal.First() with { Count = equal.Sum(static good => good.Count) })];
        // What is bought for good is in the picture already.
        shown = goods.Length == 1 && Items.FindItemInfo(goods[0].Id) is { itemType: EItemType.AutoSpecial } ? 0 : Math.Min(goods.Length, MostContents);
        for (int i = 0; i < contents.Length; i++)
        {
            // The card may have shown a fuller product before, so slots left over must be switched
            // off.
            contents[i].Active = i < shown;
            if (i < shown) contents[i].SetItemInfo(goods[i].Id, goods[i].Count);
        }
    }

    private void ShowPrice(ShopProductInfo product)
    {
        buy.Look = product.PriceType == 0 ? Look.Green : Look.Gold;
        if (product.PriceType == 0)
        {
            buy.SetNormal();
            buy.SetAdItem();
            buy.Currency = "IconMenuAd";
        }
        else buy.SetCost(product);
        // Comes last, because the price above is set whether or not the product is sold.
        if (sold) buy.SetSold();
    }

    /// <summary>
    /// Sold outweighs locked: where both hold, the check mark and the sold words are shown. Lay may
    /// still hide the note afterwards.
    /// </summary>
    private void ShowWhatIsInTheWay(ShopProductInfo product)
    {
        shade.Active = sign.Active = note.Active = sold || locked;
        // A lock answers nothing.
        shade.Touchable = locked && !sold;
        sign.Sprite = sold ? "IconCheck" : "IconLock";
        note.Style = sold ? "heading" : "label";
        note.Colour = sold ? null : "warn";
        note.Words = sold ? T(product.PriceType == 0 ? "UI/Common_Collected" : "UI/Common_SoldOut")
            : Words.From(() => UserConditionData.Instance.GetUserConditionDesc(product.UserConditionId));
    }

    /// <summary>How many are left, and in the narrow one also for how long.</summary>
    private string ShowLimit(string time)
    {
        var product = Product!;
        string left = Shopping.LimitText(product);
        limit.Text = left;
        // The wide card has a limit label of its own, so nothing is left to say here.
        if (end is null) return wide ? "" : left;
        // Days are rounded up: 2.3 days left are told as 3.
        if (product.Term == EShopTerm.loginreward)
            return LocalizeText.Format("MONTHLY_REWARD_TOOLTIP", Math.Ceiling((end.Value - ServerTime.Now).TotalDays));
        return wide ? time : $"{left}   ·   {time}";
    }

    private void HandleBtnBuy()
    {
        // The callback holds on to the product that was pressed, even if the card shows another by
        // the time it is called.
        if (Product is { } product && !locked) Shopping.Buy(product, () => Bought?.Invoke(product));
    }
}
