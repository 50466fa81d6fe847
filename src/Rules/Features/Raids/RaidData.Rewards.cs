namespace Emberwild.Game;

/// <summary>What raids pay: a present for each that the player has had a part in, and a page of the coupon book for each day.</summary>
public sealed partial class RaidData
{
    private const string Book = "raidreward_2";

    private Dictionary<string, RaidRewardSet> coupons = [];
    private long paidRaid;
    private DateTime lastCoupon;

    public IReadOnlyDictionary<int, ItemAmount> CouponBook => GetRaidCouponRewardInfo(Book)!.RewardsByDay;

    /// <summary>So many days of the coupon book are paid.</summary>
    public int CouponDays { get; private set; }

    /// <summary>The player has put a room to sleep today.</summary>
    public bool HasCouponToday => lastCoupon == ServerTime.Now.Date;

    /// <summary>Today's page of the book is still empty. Once the book is full, nothing more waits in it.</summary>
    public bool CouponWaits => !HasCouponToday && NextCoupon.Id != 0;

    private ItemAmount NextCoupon => GetRaidCouponReward(Book, CouponDays + 1);

    /// <summary>A paid one is closed, whatever the community server still tells about it.</summary>
    public bool HasRaid => myRaidData.LIST_STAGE_INFO.Count > 0 && !IsPaid;

    /// <summary>When the next one can begin: not before the time of a paid one is over.</summary>
    public DateTime NextRaid => IsPaid ? myRaidData.End : default;

    /// <summary>The community may have news of it.</summary>
    public bool GoesOn => myRaidData.RAID_UUID != 0 && !IsPaid;

    private bool IsPaid => myRaidData.RAID_UUID != 0 && myRaidData.RAID_UUID == paidRaid;

    /// <summary>Nothing is paid to somebody who left all rooms to the others.</summary>
    public bool CanCollect => HasRaid && myRaidData.IsOver && myRaidData.LIST_STAGE_INFO.Exists(static room => room.IsMine);

    /// <summary>What the raid pays, by its grade.</summary>
    public ItemAmount Reward => GetRaidInfo(myRaidData.RAID_INFO_TEMPLATE_KEY) is { } row ? row.Rewards.ElementAtOrDefault(myRaidData.GRADE - 1) : default;

    /// <summary>Pays for the raid and closes it.</summary>
    /// <returns>null when there is nothing to collect</returns>
    public IReadOnlyList<ItemAmount>? Collect()
    {
        if (!CanCollect || Reward.Id == 0) return null;
        paidRaid = myRaidData.RAID_UUID;
        SaveStep();
        return ItemsData.Instance.UnpackageRewards([Reward], true, EItemLogReason.I_RIFT_CLEAR);
    }

    public RaidRewardSet? GetRaidCouponRewardInfo(string key) => coupons.GetValueOrDefault(key);

    /// <summary>Nothing (id 0) for a day that has none.</summary>
    public ItemAmount GetRaidCouponReward(string key, int day) => GetRaidCouponRewardInfo(key)?.GetReward(day) ?? default;

    /// <summary>The player has put a room to sleep, her own or somebody else's. The first time each day fills a page of the book.</summary>
    /// <returns>what that brings; null when it brings nothing</returns>
    public IReadOnlyList<ItemAmount>? TakeCoupon()
    {
        if (!CouponWaits) return null;
        var reward = NextCoupon;
        (CouponDays, lastCoupon) = (CouponDays + 1, ServerTime.Now.Date);
        SaveStep();
        return ItemsData.Instance.UnpackageRewards([reward], true, EItemLogReason.I_RIFT_CLEAR);
    }

    private static async Task<Dictionary<string, RaidRewardSet>> LoadCouponsAsync()
    {
        var books = new Dictionary<string, RaidRewardSet>();
        var pages = await TableShelf.LoadAsync("TableRaidCouponReward",
            static row => (row.AnyText("rewardkey"), row.Int("rewardday"), row.Reward("rewarditem")));
        foreach (var (key, day, reward) in pages)
        {
            if (!books.TryGetValue(key, out var days)) books.Add(key, days = new RaidRewardSet(key));
            if (!days.TryAddReward(day, reward)) World.Current.Log.Error($"duplicate day reward : {key} : {day}");
        }
        return books;
    }

    /// <summary>The raid belongs to the account: it pays no other adventure once more.</summary>
    public void KeepPaid(Json adventure)
    {
        if (paidRaid != 0) adventure["PAID_RAID"] = paidRaid;
    }

    public override string JsonStr
    {
        get
        {
            var json = Json.Object();
            (json["PAID_RAID"], json["COUPON_DAYS"], json["LAST_COUPON"]) = (paidRaid, CouponDays, lastCoupon.Ticks);
            return json.ToString();
        }
    }

    protected override void Read(Json stored) =>
        (paidRaid, CouponDays, lastCoupon) = (stored["PAID_RAID"].AsLong, stored["COUPON_DAYS"].AsInt, Stored.Time(stored["LAST_COUPON"]));
}
