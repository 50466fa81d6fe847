namespace Emberwild.Game;

/// <summary>
/// One kind of summon: what it sells, what it is paid with, and what is counted for it. What comes is settled first, then
/// the player pays, and all is counted and given in the same step. Without enough nothing changes, and the player hears why.
/// </summary>
/// <param name="Mileage">Stamps for each.</param>
public sealed record Summon(int ProductId, QuestBehaviour Paid, QuestBehaviour Free, int Mileage)
{
    public const int MileageForEgg = 250;
    private const int EggForMileage = 763001;

    public static readonly Summon
        Common = new(590103, QuestBehaviour.gacha_summon_1, QuestBehaviour.gacha_summon_free, 1),
        Rare = new(590104, QuestBehaviour.gacha_summon_5, QuestBehaviour.gacha_summon_5_free, 5),
        Points = new(590105, QuestBehaviour.gacha_summon_ticket, QuestBehaviour.gacha_summon_ticket, 0);

    public ShopProductInfo? Product => ItemsData.Instance.GetItemShopProduct(ProductId);

    /// <summary>How often an egg of this grade answers, as a share.</summary>
    public double Chance(ERank grade) => Chance(item => item is EggItemInfo egg && egg.EggGrade == grade);

    /// <summary>How often something else answers, as a share.</summary>
    public double ChanceOfPresent => Chance(static item => item is not EggItemInfo);

    private double Chance(Func<ItemInfo, bool> counts) => Product is { Rewards: [var bundle, ..] } ? ChanceIn(bundle.Id, counts) : 0;

    private static double ChanceIn(int item, Func<ItemInfo, bool> counts) => ItemsData.Instance.ItemInfoDic[item] switch
    {
        ItemBundleInfo bundle => bundle.Entries.Sum(entry => entry.Weight * ChanceIn(entry.ItemId, counts)) / bundle.TotalWeight,
        var one => counts(one) ? 1 : 0,
    };

    public List<ItemAmount>? Buy() => Draw(Paid, static product =>
    {
        if (!ItemsData.CurrencyDic.TryGetValue(product.PriceType, out var currency) || !UserData.Instance.Spend(currency, product.PriceValue)) return false;
        LogManager.Instance.UseItemLog(currency, product.PriceValue, EItemLogReason.D_SUMMON_DRAGON);
        return true;
    });

    public List<ItemAmount>? TakeFree(Ticket ticket) => Draw(Free, _ => ticket.TryUse() || GameUtils.Refuse("NOT_ENOUGH_TICKET"));

    private List<ItemAmount>? Draw(QuestBehaviour counter, Func<ShopProductInfo, bool> pay)
    {
        if (Product is not { } product) return null;
        var gains = ItemsData.Instance.DrawDirect(product.Rewards, arrange: false, directHatch: true);
        if (!pay(product)) return null;
        QuestTracker.Instance.AddQuestCount(QuestBehaviour.dragon_summon, 1);
        QuestTracker.Instance.AddQuestCount(counter, 1);
        if (Mileage > 0) UserData.Instance.AddSummonMileage(Mileage);
        UserData.Instance.SaveStep();
        return ItemsData.Instance.Grant(gains, EItemLogReason.I_SUMMON_DRAGON);
    }

    /// <summary>An egg for feathers. With too few nothing happens.</summary>
    public static ItemAmount? TradeMileage()
    {
        if (UserData.Instance.SummonMileage < MileageForEgg || !UserData.Instance.Spend(ECurrency.SummonMileage, MileageForEgg)) return null;
        LogManager.Instance.UseItemLog(ECurrency.SummonMileage, MileageForEgg, EItemLogReason.D_USE_MILEAGE);
        var egg = new ItemAmount(EggForMileage, 1);
        ItemsData.Instance.AcquireReward(egg, EItemLogReason.I_GET_GACHA_MILEAGE_REWARD);
        UserData.Instance.SaveStep();
        return egg;
    }
}
