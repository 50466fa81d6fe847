/*
 * Picks the promotions that may be shown and leads the player through them. The popups take their
 * content from Running and Solo, which both filter by IsOpen. Greet is a coroutine: for each popup
 * it asks whether it is wanted, waits until it may interrupt, opens it and waits for its closing.
 * It calls then at the end, unless a screen has been left open, as Follow may do.
 */
namespace Emberwild.Game;

/// <summary>What is offered to somebody who has just come in, and where that leads. Nobody is shown a door that is still closed.</summary>
public static class Promotions
{
    /// <summary>What can be had comes first.</summary>
    public static List<PromotionInfo> Running => [.. ItemsData.Instance.GetPromotionList().Where(IsOpen).OrderByDescending(CanBeHad)];
    public static PromotionInfo? Solo => ItemsData.Instance.GetSoloPromotion() is { } promotion && IsOpen(promotion) ? promotion : null;

    /// <summary>
    /// A type other than 0 counts at once; type 0 needs a product below its limit and enough of its
    /// currency. The sort is stable, so equals keep their order.
    /// </summary>
    private static bool CanBeHad(PromotionInfo promotion) => promotion.PromotionType != 0
        || ItemsData.Instance.GetItemShopProduct(promotion.ShopProductId) is { } product && !ItemsData.Instance.OverLimit(product)
        && ItemsData.CurrencyDic.TryGetValue(product.PriceType, out var currency) && UserData.Instance.Spendable(currency, product.PriceValue);

    private static bool IsOpen(PromotionInfo promotion) =>
        promotion.PromotionType != 1 || ShortcutManager.Instance.CheckCondition(promotion.Shortcut, showToast: false);

    /// <summary>One popup after the other. Whoever follows one of them is left alone with what she found.</summary>
    public static Steps Greet(Action then)
    {
        var ui = UIManager.Instance;
        (Template Popup, Func<bool> IsWanted)[] news =
            [(UIPromotionSoloPopup.Template, () => ui.SHOW_SOLO_PROMOTION && Solo is not null),
                (UIPromotionPopup.Template, () => ui.SHOW_PROMOTION && Running.Count > 0)];
        foreach (var (popup, isWanted) in news)
        {
            // Asked when its turn comes, so what changed during the first popup counts for the
            // second.
            if (!isWanted()) continue;
            while (!GameManager.Instance.MayInterrupt) yield return null;
            bool closed = false;
            // Without a popup nobody would ever set closed, and the wait below would not end.
            if (UIManager.Open(popup, () => closed = true) is null) continue;
            while (!closed) yield return null;
            if (ui.ExistStackUI) yield break;
        }
        then();
    }

    public static void Follow(PromotionInfo promotion)
    {
        switch (promotion.Shortcut)
        {
            case EContents.TotalEvent:
                UIManager.CloseAll();
                if (Features.TotalEvent.Open()?.Get<UITotalEvent>() is { } events) events.Force_Select = promotion.TotalEventId;
                break;
            case EContents.Shop:
                UIManager.CloseAll();
                // A SubTab that can't be read as an EProductType leads to 0.
                ShortcutManager.Instance.GotoShop(Enum.TryParse<EProductType>(promotion.SubTab, out var tab) ? (int)tab : 0);
                break;
            case not EContents.None:
                ShortcutManager.Instance.GotoContents(promotion.Shortcut);
                break;
        }
    }
}
