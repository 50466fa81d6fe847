namespace Emberwild.Game;

/// <summary>What the shops sell, for how much, and how often.</summary>
public sealed partial class ItemsData
{
    private readonly Dictionary<EProductType, List<ShopProductInfo>> productsByType = [];

    /// <summary>What was bought this month and this week, and what is sold only once; by the ticks of the day's midnight.</summary>
    public OrderedDictionary<long, List<PurchaseRecord>> PurchaseRecordDic { get; private set; } = [];

    public ShopProductInfo? GetItemShopProduct(int id) => ItemShopProductInfoDic.GetValueOrDefault(id);

    private void RecordPurchase(ShopProductInfo product)
    {
        ForgetOldPurchases();
        Remember(new PurchaseRecord(product.Term == EShopTerm.Once ? PurchaseRecord.OnceDate : ServerTime.Now.Ticks, product.id));
    }

    /// <summary>Nobody counts them any more. A clock that is set to another month for a while fills no shelf.</summary>
    private void ForgetOldPurchases()
    {
        long now = Math.Min(ServerTime.Now.Ticks, ServerTime.Passed.Ticks);
        long since = Math.Min(UIUtils.GetWeekStartDate(now).Ticks, UIUtils.GetFirstDayOfMonth(now).Ticks);
        foreach (long day in PurchaseRecordDic.Keys.Where(day => day < since && day != PurchaseRecord.OnceDate).ToArray()) PurchaseRecordDic.Remove(day);
    }

    private void Remember(PurchaseRecord record)
    {
        if (!PurchaseRecordDic.TryGetValue(record.Day, out var day)) PurchaseRecordDic.Add(record.Day, day = []);
        day.Add(record);
    }

    /// <summary>How often a product was bought in the current day, week or month, or ever.</summary>
    public int CountPurchaseCnt(EShopTerm term, int productId)
    {
        long now = ServerTime.Now.Ticks;
        return term switch
        {
            EShopTerm.Daily => CountBetween(new DateTime(now).Date, now, productId),
            EShopTerm.Weekly => CountBetween(UIUtils.GetWeekStartDate(now), now, productId),
            EShopTerm.Monthly => CountBetween(UIUtils.GetFirstDayOfMonth(now), now, productId),
            EShopTerm.Once => CountOn(PurchaseRecord.OnceDate, productId),
            EShopTerm.loginreward => IsRunning(GetItemShopProduct(productId)) ? 1 : 0,
            _ => 0,
        };
    }

    /// <summary>When a product can be bought anew; none for what has no such day.</summary>
    public DateTime? RestockedAt(ShopProductInfo product)
    {
        var now = ServerTime.Now;
        return product.Term switch
        {
            EShopTerm.Daily => now.Date.AddDays(1),
            EShopTerm.Weekly => UIUtils.GetNextWeekStart(now.Ticks),
            EShopTerm.Monthly => UIUtils.GetNextMonthStartDate(now.Ticks),
            EShopTerm.loginreward when IsRunning(product) => new DateTime(RewardSystemsData.Instance.GetLoginReward(product.CustomKey)!.END_TIME_TICK),
            _ => null,
        };
    }

    private int CountBetween(DateTime start, long end, int productId) =>
        PurchaseRecordDic.Keys.Where(day => day >= start.Ticks && day <= end).Sum(day => CountOn(day, productId));

    private int CountOn(long day, int productId) =>
        PurchaseRecordDic.GetValueOrDefault(day)?.Count(record => record.productId == productId) ?? 0;

    /// <summary>A product of daily rewards can be bought again when they have ended.</summary>
    private static bool IsRunning(ShopProductInfo? product) =>
        product is { CustomKey.Length: > 0 } && RewardSystemsData.Instance.GetLoginReward(product.CustomKey) is { } reward
        && ServerTime.Now.Ticks < reward.END_TIME_TICK;

    public bool OverLimit(ShopProductInfo product) =>
        product.TermLimit >= 1 && CountPurchaseCnt(product.Term, product.id) >= product.TermLimit;

    public bool Purchasable(ShopProductInfo product) => !OverLimit(product) && IsAffordable(product);

    public bool IsAffordable(ShopProductInfo product) =>
        CurrencyDic.TryGetValue(product.PriceType, out var currency) && UserData.Instance.Spendable(currency, product.PriceValue);

    /// <summary>What a product brings now: sacks of gold grow with the player.</summary>
    public IReadOnlyList<ItemAmount> Contents(ShopProductInfo product) => product.ProductType != EProductType.Gold ? product.Rewards
        : [.. product.Rewards.Select(reward => reward.Id == ITEM_ID_GOLD
            ? reward with { Count = GoldFor(StagesData.Instance.StageManaGem(UserData.Instance.ThisUser.Lv * 10), product.PriceValue) }
            : reward)];

    /// <param name="stageGold">what a stage at the player's level brings</param>
    public static int GoldFor(int stageGold, int price)
    {
        float worth = (long)stageGold * price * 0.5f * (1 + price * 0.002f);
        return worth < int.MaxValue ? (int)worth : int.MaxValue;
    }

    /// <summary>Asks the player first. <paramref name="completed"/> is called once the goods are there.</summary>
    public void Purchase(ShopProductInfo product, Action completed)
    {
        if (!CurrencyDic.ContainsKey(product.PriceType)) return;
        if (product.PriceType == ITEM_ID_CASH)
        {
            // The wallet would always have enough of it.
            GameUtils.Say("UI/Shop_NoMoney");
            return;
        }
        string question = LocalizeText.Format("CONFIRM_PURCHASE", LocalizeText.GetText(product.name));
        if (product.ProductType == EProductType.Gold) question += "\n" + LocalizeText.Translate("MAX_GOLD_TOOLTIP");
        if (product.Term == EShopTerm.loginreward) question += SumOfParcels(product.CustomKey);
        GameUtils.AskToBuy(question, product.ProductIcon, product.PriceType, product.PriceValue, () => { if (Buy(product)) completed(); });
    }

    /// <summary>Nobody pays for a delivery without knowing what comes in all.</summary>
    private static string SumOfParcels(string key)
    {
        if (RewardSystemsData.Instance.GetLoginRewardTemplate(key)?.GetRewardSet() is not { RewardsByDay: var parcels }) return "";
        var lines = ArrangeReward(parcels.Values)
            .Select(all => "\n" + LocalizeText.Format("UI/Shop_InAll", parcels.Count, Instance.GetItemName(all.Id), Numbers.Whole(all.Count)));
        return string.Concat(lines);
    }

    /// <summary>Pays and receives, or neither: what the product contains is settled before anything is paid.</summary>
    private bool Buy(ShopProductInfo product)
    {
        var currency = CurrencyDic[product.PriceType];
        if (OverLimit(product) || Prepare(product) is not { } delivery || !UserData.Instance.Spend(currency, product.PriceValue)) return false;
        LogManager.Instance.UseItemLog(currency, product.PriceValue, EItemLogReason.D_PACKAGE_SHOP);
        Deliver(product, delivery);
        return true;
    }

    /// <summary>For shops that take their own money first, and for products that come by mail.</summary>
    public bool GrantProduct(ShopProductInfo product)
    {
        // It would take the place of one that was paid for.
        if (product.Term == EShopTerm.loginreward && IsRunning(product)) return GameUtils.Refuse("UI/MonthlyReward_StillComes");
        if (Prepare(product) is not { } delivery) return false;
        Deliver(product, delivery);
        return true;
    }

    public bool PurchaseEventShop(ShopProductInfo product) => GrantProduct(product);
    public bool ForceAddProductItem(ShopProductInfo product) => GrantProduct(product);

    private void Deliver(ShopProductInfo product, Action delivery)
    {
        RecordPurchase(product);
        SaveData();
        delivery();
        SaveStep();
    }

    /// <summary>What will hand out the contents. Null, after a word to the player, when there is nothing that can be given.</summary>
    private Action? Prepare(ShopProductInfo product)
    {
        try
        {
            var delivery = product switch
            {
                { Rewards.Length: > 0 } => PrepareGoods(Contents(product)),
                { Term: EShopTerm.loginreward } => PrepareDailyRewards(product.CustomKey),
                { Term: EShopTerm.Once } => PreparePass(product.CustomKey),
                _ => null,
            };
            if (delivery is not null) return delivery;
            World.Log.Error($"The product {product.id} gives nothing");
        }
        catch (Exception e) { World.Log.Error($"The product {product.id} can't be given", e); }
        if (product.Term == EShopTerm.loginreward) GameUtils.ShowToast("reward template null Error");
        else GameUtils.ShowErrorNotice(GrantFailed);
        return null;
    }

    private Action? PrepareGoods(IEnumerable<ItemAmount> rewards)
    {
        var goods = Unpack(rewards, arrange: true, RollBundle);
        return goods.Count == 0 ? null : () =>
        {
            Grant(goods, EItemLogReason.UNKNOWN);
            IRunningGame.Current?.AddPurchaseCallBack(goods, null);
        };
    }

    /// <summary>Rewards for coming back each day.</summary>
    private static Action? PrepareDailyRewards(string key)
    {
        if (RewardSystemsData.Instance.GetLoginRewardTemplate(key) is not { } template) return null;
        return () =>
        {
            RewardSystemsData.Instance.AddLoginRewardInstance(new LoginReward(template));
            IRunningGame.Current?.RefreshMonthlyReward();
        };
    }

    private static Action? PreparePass(string key)
    {
        if (!ItemAmount.TryParse(key, out var pass) || pass.Count is not (1 or 2) || PassRewardsData.Instance.GetPassRewardList(pass.Id).Count == 0)
            return null;
        return () =>
        {
            PassRewardsData.Instance.AddPassRewardInstance(pass.Id, pass.Count);
            GameUtils.Say("UI/PassReward_Opened");
        };
    }

    /// <summary>After an advertisement was watched. Does nothing for what isn't free, or was taken already.</summary>
    public void ShowFreePackAds(ShopProductInfo product, Action completed)
    {
        if (product.ProductType == EProductType.FreeEvent && product.PriceType == 0 && !OverLimit(product) && GrantProduct(product)) completed();
    }

    public bool HasFreeAdItem(IEnumerable<ShopProductInfo?> products) =>
        products.Any(product => product is not null && CountPurchaseCnt(product.Term, product.id) < product.TermLimit);

    /// <summary>The products of a kind. One that follows another takes its place when that one was bought.</summary>
    public IReadOnlyList<ShopProductInfo> TypeShopProductList(EProductType type)
    {
        if (!productsByType.TryGetValue(type, out var products))
            productsByType[type] = products = [.. ItemShopProductInfoDic.Values.Where(product => product.ProductType == type)];
        if (products.All(static product => product.Prior <= 0)) return products;

        var shown = new OrderedDictionary<int, ShopProductInfo>();
        foreach (var product in products)
        {
            int place = product.Prior > 0 ? shown.IndexOf(product.Prior) : -1;
            if (product.Prior > 0 && CountPurchaseCnt(product.Term, product.Prior) == 0) continue;
            if (place >= 0) shown.SetAt(place, product.id, product);
            else shown.Add(product.id, product);
        }
        return [.. shown.Values];
    }

    /// <summary>The tabs that are open now, one for each place.</summary>
    public List<ShopListInfo> GetCurrentShopList() =>
        [.. ShopListTemplateDic.Values.Where(static tab => tab.IsInPeriod).DistinctBy(static tab => tab.TabPriority)];

    public List<PromotionInfo> GetPromotionList() =>
        [.. PromotionTemplateDic.Values.Where(static promotion => promotion.IsInPeriod && promotion.Solo != 1 && IsFor(promotion))];

    public PromotionInfo? GetSoloPromotion() =>
        PromotionTemplateDic.Values.FirstOrDefault(static promotion => promotion.IsInPeriod && promotion.Solo == 1);

    private static bool IsFor(PromotionInfo promotion) =>
        (promotion.Condition == 0 || UserConditionData.Instance.CheckCondition(promotion.Condition))
        && (promotion.Shortcut != EContents.TotalEvent || TotalEventsData.Instance.GetTotalEventTemplate(promotion.TotalEventId) is { IsInPeriod: true });
}
