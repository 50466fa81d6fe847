namespace Emberwild.Game;

/// <summary>A press on a price, wherever it stands: what is in the way is said first, then the player is asked, and only then she pays.</summary>
public static class Shopping
{
    private static ItemsData Items => ItemsData.Instance;

    public static bool IsOpen(ShopProductInfo product) =>
        product.UserConditionId == 0 || UserConditionData.Instance.CheckCondition(product.UserConditionId);

    /// <summary>How many of how many can still be bought.</summary>
    public static string LimitText(ShopProductInfo product)
    {
        if (product.TermLimit < 1) return LocalizeText.Translate("UI/Shop_NoLimit");
        string term = product.Term switch { EShopTerm.Daily => "일", EShopTerm.Weekly => "주", EShopTerm.Monthly => "월", _ => "" };
        int left = Math.Max(0, product.TermLimit - Items.CountPurchaseCnt(product.Term, product.id));
        return $"{(term.Length > 0 ? LocalizeText.Translate(term) + "  " : "")}{left} / {product.TermLimit}";
    }

    /// <param name="bought">runs once the goods are the player's</param>
    public static void Buy(ShopProductInfo product, Action bought)
    {
        if (!IsOpen(product)) return;
        if (Items.OverLimit(product)) GameUtils.Say("CAN_NOT_PURCHASE");
        else if (product.ProductType == EProductType.FreeEvent) Watch(product, bought);
        else if (!Items.IsAffordable(product)) GameUtils.Say("NOT_ENOUGH_WEALTH");
        else if (product.ProductType == EProductType.Gold && UserData.Instance.Gold >= ItemsData.MAX_GOLD_VALID) GameUtils.Say("MAX_GOLD_POPUP");
        else Items.Purchase(product, bought);
    }

    private static void Watch(ShopProductInfo product, Action bought) =>
        ZelmarAdmob.Instance.ShowAd(() => Items.ShowFreePackAds(product, () =>
        {
            AnalyticsClient.LogEvent(product.id switch
            {
                500001 => "ad_watch_dia",
                500002 => "ad_watch_powerstone",
                500003 => "ad_watch_ticket",
                _ => "ad_watch",
            });
            QuestTracker.Instance.AddQuestCount(QuestBehaviour.watch_adv, 1);
            bought();
        }), new AdPromise(product.ProductIcon, Named(product.name)));
}
