namespace Emberwild.Game;

/// <summary>A festival's wheel: some spins a day, each for its price, and every prize as likely as the others.</summary>
public sealed class LuckyWheel(TotalEventInfo row)
{
    private const int DearestSpin = 5;

    private static TotalEventsData Events => TotalEventsData.Instance;
    private TotalEvent Today => Events.RecordOf(row);

    public int Most => row.roulette_max_count + Today.ROULETTE_MAX_ADD_COUNT;
    public int Left => Math.Max(0, Most - Today.ROULETTE_BUY_COUNT);

    /// <summary>Diamonds for one more spin today. Each is dearer than the one before, up to the fifth.</summary>
    public int ExtraPrice => row.roulette_refresh_cost * Math.Min(Today.ROULETTE_MAX_ADD_COUNT + 1, DearestSpin);

    /// <summary>Pays, draws and gives in one go; the turning only shows it.</summary>
    /// <returns>Where the prize stands on the wheel, and what came of it. None, after a word to the player, when she can't spin.</returns>
    public (int Slot, List<ItemAmount> Gains)? Spin()
    {
        if (!row.IsInPeriod || row.roulette_items.Length == 0) return Refuse("이벤트 기간이 아닙니다.");
        if (Left == 0) return Refuse("남아있는 룰렛 횟수가 없습니다.");
        int slot = World.Current.Random.Range(0, row.roulette_items.Length);
        var gains = ItemsData.Instance.DrawDirect([row.roulette_items[slot]], arrange: true, directHatch: false);
        if (!Pay()) return null;
        Today.ROULETTE_BUY_COUNT++;
        ItemsData.Instance.Grant(gains, EItemLogReason.I_GET_ROULETTE);
        Events.SaveStep();
        return (slot, gains);
    }

    private bool Pay()
    {
        var (price, count) = (row.cost_id, row.roulette_cost_count);
        if (ItemsData.CurrencyDic.TryGetValue(price, out var currency))
        {
            if (!UserData.Instance.Spend(currency, count)) return false;
        }
        else if (!ItemsData.Instance.UseItem(price, count)) return GameUtils.Refuse("NOT_ENOUGH_WEALTH");
        LogManager.Instance.UseItemLog(price, count, EItemLogReason.D_USE_ROULETTE);
        return true;
    }

    /// <summary>
    /// Nobody buys a spin while she has one: a new day may have brought some while she was asked. Nor without what the wheel
    /// takes for it, or she would have paid for nothing.
    /// </summary>
    public bool CanUseMore()
    {
        if (Left > 0) return GameUtils.Refuse("룰렛 횟수가 남아있습니다.");
        if (CanPay) return true;
        GameUtils.ShowToast(LocalizeText.Format("UI/Roulette_NeedsFirst", ItemsData.Instance.GetItemName(row.cost_id)));
        return false;
    }

    private bool CanPay => row.roulette_cost_count <=
        (ItemsData.CurrencyDic.TryGetValue(row.cost_id, out var currency)
            ? UserData.Instance.Currency(currency)
            : ItemsData.Instance.GetItemCount(row.cost_id));

    public bool BuySpin()
    {
        int price = ExtraPrice;
        if (!CanUseMore() || !UserData.Instance.Spend(ECurrency.Diamond, price)) return false;
        LogManager.Instance.UseItemLog(ECurrency.Diamond, price, EItemLogReason.D_USE_ROULETTE_REFRESH);
        Today.ROULETTE_MAX_ADD_COUNT++;
        Events.SaveStep();
        return true;
    }

    private static (int, List<ItemAmount>)? Refuse(string reason)
    {
        GameUtils.Say(reason);
        return null;
    }
}
