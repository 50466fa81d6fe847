namespace Emberwild.Game;

/// <summary>From a list of rewards to goods in the player's hands.</summary>
public sealed partial class ItemsData
{
    private const int GrantFailed = 6401;

    /// <summary>Opens what is closed, gives everything to the player and returns what that was.</summary>
    /// <param name="arrange">Puts equal goods together.</param>
    public List<ItemAmount> UnpackageRewards(IEnumerable<ItemAmount> amounts, bool arrange, EItemLogReason reason) =>
        Grant(Unpack(amounts, arrange, RollBundle), reason);

    /// <summary>The same, and eggs out of bundles may hatch at once.</summary>
    public List<ItemAmount> UnpackageRewardsDirect(IEnumerable<ItemAmount> amounts, EItemLogReason reason, bool arrange, bool directHatch) =>
        Grant(DrawDirect(amounts, arrange, directHatch), reason);

    /// <summary>What that would give, for whoever pays in between. Hand it over with <see cref="Grant"/>.</summary>
    public List<ItemAmount> DrawDirect(IEnumerable<ItemAmount> amounts, bool arrange, bool directHatch) =>
        Unpack(amounts, arrange, bundle => RollBundleDirect(bundle, directHatch));

    /// <summary>Equal pieces of equipment are only shown together: each is given by itself.</summary>
    public List<ItemAmount> Grant(List<ItemAmount> goods, EItemLogReason reason)
    {
        foreach (var amount in goods)
            if (FindItemInfo(amount.Id)?.itemType != EItemType.Equipment) AcquireReward(amount, reason);
            else
                for (int piece = 0; piece < amount.Count; piece++) AcquireReward(amount with { Count = 1 }, reason);
        return goods;
    }

    /// <summary>Draws all that is left to chance. Nothing is given yet: an unknown id fails before the player has paid or received anything.</summary>
    private List<ItemAmount> Unpack(IEnumerable<ItemAmount> amounts, bool arrange, Func<ItemBundleInfo, ItemAmount> open)
    {
        var goods = new List<ItemAmount>();
        foreach (var amount in amounts) Unpack(amount, open, goods);
        return arrange ? ArrangeReward(goods) : goods;
    }

    private void Unpack(ItemAmount amount, Func<ItemBundleInfo, ItemAmount> open, List<ItemAmount> goods)
    {
        if (amount.Id == 0 || amount.Count == 0) return;
        switch (ItemInfoDic[amount.Id])
        {
            case RankBoxItemInfo box:
                for (int i = 0; i < amount.Count; i++) goods.Add(RollRankBox(box));
                break;
            case ItemBundleInfo bundle:
                // What comes out may be closed itself.
                for (int i = 0; i < amount.Count; i++) Unpack(open(bundle), RollBundle, goods);
                break;
            default:
                goods.Add(amount.CountMode == EAmountMode.USE_MIN_MAX ? amount with { Count = Roll(amount), CountMode = EAmountMode.NONE } : amount);
                break;
        }
    }

    private static int Roll(ItemAmount amount) => World.Current.Random.Range(amount.Min, amount.Max + 1);

    private static ItemAmount RollRankBox(RankBoxItemInfo box)
    {
        var rank = box.Ranks[GameUtils.RandomRange(box.Weights.AsSpan())];
        int id = box.BoxKind switch
        {
            EBoxItemKind.Relic or EBoxItemKind.AttrRelic or EBoxItemKind.SpecialRelic =>
                RelicsData.Instance.GetRankBoxItemId(box.BoxKind, rank, box.Attr),
            EBoxItemKind.Equipment => EquipmentsData.Instance.GetRankBoxItemId(rank),
            EBoxItemKind.Dragon => DragonsData.Instance.GetRankBoxItemId(rank),
            _ => 0,
        };
        return new ItemAmount(id, 1);
    }

    private static ItemAmount RollBundle(ItemBundleInfo bundle)
    {
        var entry = bundle.Entries[GameUtils.RandomRange(bundle.Weights.AsSpan(), bundle.TotalWeight)];
        return new ItemAmount(entry.ItemId, World.Current.Random.Range(entry.MinCount, entry.MaxCount + 1));
    }

    /// <summary>Looks through bundles in the bundle, and sometimes gives a dragon instead of its egg.</summary>
    private ItemAmount RollBundleDirect(ItemBundleInfo bundle, bool directHatch)
    {
        var drawn = RollBundle(bundle);
        while (ItemInfoDic[drawn.Id] is ItemBundleInfo inner) drawn = RollBundle(inner);
        return ItemInfoDic[drawn.Id] is EggItemInfo egg && directHatch && HatchesAtOnce(egg) && IncubateEgg(egg) is { Id: not 0 } dragon ? dragon : drawn;
    }

    private bool HatchesAtOnce(EggItemInfo egg) =>
        World.Current.Random.Range(0f, 100f) < GetDirectRate(egg.EggGrade) + TotalEventsData.Instance.PlusRate();

    /// <summary>The chance in percent that an egg hatches at once, without events.</summary>
    public float GetDirectRate(ERank grade) => grade == ERank.C ? 10 : 5;

    /// <summary>The dragon that comes out of an egg; id 0 when nothing does.</summary>
    public ItemAmount IncubateEgg(EggItemInfo egg)
    {
        int id = egg.EggType switch
        {
            EEggType.Egg_s => DragonsData.Instance.GetRewardSpecificEgg(egg),
            EEggType.Egg_cb => 0,
            _ => DragonsData.Instance.GetRewardEgg(egg, egg.Ranks[GameUtils.RandomRange(egg.Weights.AsSpan())]),
        };
        return new ItemAmount(id, 1);
    }

    /// <summary>One entry for each id, in the order of the ids.</summary>
    public static List<ItemAmount> ArrangeReward(IEnumerable<ItemAmount> amounts)
    {
        var sums = new Dictionary<int, ItemAmount>();
        foreach (var amount in amounts)
        {
            bool rolls = amount.CountMode == EAmountMode.USE_MIN_MAX;
            int count = rolls ? Roll(amount) : amount.Count;
            if (sums.TryGetValue(amount.Id, out var sum)) sums[amount.Id] = new ItemAmount(amount.Id, sum.Count + count);
            else sums[amount.Id] = rolls ? new ItemAmount(amount.Id, count) : amount;
        }
        return [.. sums.Values.OrderBy(static amount => amount.Id)];
    }

    public void AcquireReward(IEnumerable<ItemAmount> amounts, EItemLogReason reason)
    {
        foreach (var amount in amounts) AcquireReward(amount, reason);
    }

    /// <summary>Gives one thing. One that can't be given is reported, so that the others of a list still arrive.</summary>
    public void AcquireReward(ItemAmount amount, EItemLogReason reason)
    {
        if (amount.Id == 0) return;
        try
        {
            int count = amount.CountMode == EAmountMode.USE_MIN_MAX ? Roll(amount) : amount.Count;
            AcquireReward(ItemInfoDic[amount.Id].itemType, amount.Id, count, reason);
        }
        catch (Exception e)
        {
            World.Log.Error($"{amount.Count} of {amount.Id} can't be given", e);
            GameUtils.ShowErrorNotice(GrantFailed);
        }
    }

    /// <summary>Nothing comes of cash, of tickets, of products and of boxes that are still closed.</summary>
    public void AcquireReward(EItemType kind, int id, int count, EItemLogReason reason)
    {
        switch (kind)
        {
            case EItemType.Currency when id != ITEM_ID_CASH:
                if (id is not (ITEM_ID_GOLD or ITEM_ID_TIMESTONE)) LogManager.Instance.AddItemLog(id, count, reason);
                UserData.Instance.Income((ECurrency)(id - ITEM_ID_GOLD), count);
                break;
            case EItemType.Relic:
                LogManager.Instance.AddRelicLog(id, count, reason);
                RelicsData.Instance.Give(id, count);
                break;
            case EItemType.Dragon:
                LogManager.Instance.AddDragonLog(id, count, reason);
                DragonsData.Instance.AddDragon(id, count);
                break;
            case EItemType.Equipment or EItemType.PowerStone or EItemType.Egg or EItemType.AutoSpecial
                or EItemType.EvolStone or EItemType.DropItem or EItemType.Consumable or EItemType.Fake:
                LogManager.Instance.AddItemLog(id, count, reason);
                if (kind == EItemType.Equipment) EquipmentsData.Instance.AddEquipment(id);
                else if (kind == EItemType.Egg) GiveEgg(id, count);
                else AddItem(id, kind == EItemType.PowerStone ? WithBonus(count, EBonusType.powerstone_up) : count);
                break;
        }
    }

    /// <summary>A kind that isn't in the basket is marked there until the player looks at it.</summary>
    private void GiveEgg(int id, int count)
    {
        string key = id.ToString(Numbers.Culture);
        if (GetEggItemCount(id) == 0 && !NewEggIdList.Contains(key)) NewEggIdList.Add(key);
        AddEggItem(id, count);
    }

    /// <summary>A reward as it arrives: dragons find a few more power stones.</summary>
    public ItemAmount Received(ItemAmount amount) =>
        ItemInfoDic.GetValueOrDefault(amount.Id)?.itemType == EItemType.PowerStone
            ? amount with { Count = WithBonus(amount.Count, EBonusType.powerstone_up) }
            : amount;

    private static int WithBonus(int count, EBonusType type)
    {
        BonusManager.Instance.ApplyBonus(ref count, type);
        return count;
    }

    /// <summary>For developers.</summary>
    public void GetTutorialEgg() => AcquireReward(EItemType.Egg, 761311, 1, EItemLogReason.UNKNOWN);

    /// <summary>For developers.</summary>
    public void GetPowerStoneAll()
    {
        for (int i = 0; i < 6; i++) AcquireReward(EItemType.PowerStone, FirstPowerStone + i, 1_000_000, EItemLogReason.UNKNOWN);
        AcquireReward(EItemType.EvolStone, ITEM_ID_EVOL_STONE_2, 10_000, EItemLogReason.UNKNOWN);
        AcquireReward(EItemType.Currency, ITEM_ID_RIFT_STONE, 10_000, EItemLogReason.UNKNOWN);
    }
}
