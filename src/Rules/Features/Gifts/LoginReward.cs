using System.Text.Json.Serialization;

namespace Emberwild.Game;

/// <summary>
/// How far the player got with a board of daily gifts, or with a delivery that she has paid for: that one comes by mail.
/// Either gives one gift on a day. Stored as it is declared.
/// </summary>
[JsonNumberHandling(JsonNumberHandling.AllowReadingFromString)]
public sealed class LoginReward
{
    public LoginReward() { }

    public LoginReward(LoginRewardInfo template) =>
        (LOGIN_REWARD_KEY, LOGIN_REWARD_TYPE, START_TIME_TICK) = (template.RewardSetId, template.LoginRewardType, Today);

    public string LOGIN_REWARD_KEY { get; set; } = "";
    public int LOGIN_REWARD_TYPE { get; set; }

    /// <summary>The next day to be taken, from 1 on. After the last one there is one more.</summary>
    public int CURRENT_REWARD_DAY { get; set; } = 1;

    /// <summary>Dates, as ticks: when it began, and when the last gift was taken; 0 for none yet.</summary>
    public long START_TIME_TICK { get; set; }
    public long GET_TICK { get; set; }

    /// <summary>The last day on which the player was here while a gift of a festival waited for her, as ticks.</summary>
    [JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingDefault)] public long WAIT_TICK { get; set; }

    /// <summary>How often it has begun anew.</summary>
    public int REPEAT_COUNT { get; set; }

    /// <summary>The two numbers that came with a letter; none until they are fetched.</summary>
    [JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingNull)] public string? EW_COUPON { get; set; }
    [JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingNull)] public string? EWM_COUPON { get; set; }

    /// <summary>None when this version doesn't know the board.</summary>
    public LoginRewardInfo? LOGIN_REWARD_TEMPLATE => RewardSystemsData.Instance.GetLoginRewardTemplate(LOGIN_REWARD_KEY);

    /// <summary>Midnight after the last gift. What was paid for moves it on with each day on which nobody was here to receive anything.</summary>
    public long END_TIME_TICK => LOGIN_REWARD_TEMPLATE switch
    {
        null => 0,
        { Repeat: not 0 } => DateTime.MaxValue.Ticks,
        { AutoGet: not 0 } row => Math.Min(row.EndTicks, (TakenToday ? Tomorrow : Today) + Math.Max(0, Days + 1 - CURRENT_REWARD_DAY) * TimeSpan.TicksPerDay),
        { } row => Math.Min(row.EndTicks, START_TIME_TICK + row.RewardDay * TimeSpan.TicksPerDay),
    };

    public bool IsRunning => Gifts is not null && Today < END_TIME_TICK;
    public bool TakenToday => GET_TICK >= Today;
    public bool AllTaken => CURRENT_REWARD_DAY > Days;

    /// <summary>A number of the letter that came with it isn't fetched yet.</summary>
    public bool HoldsNumber => LOGIN_REWARD_TEMPLATE is { ShowCoupon: not 0 } && (EW_COUPON is null || EWM_COUPON is null);

    /// <summary>What comes next; nothing after the last day of a board that doesn't begin anew.</summary>
    public ItemAmount NextGift => Gifts?.GetReward(AllTaken && LOGIN_REWARD_TEMPLATE!.Repeat != 0 ? 1 : CURRENT_REWARD_DAY) ?? default;

    private static long Today => ServerTime.Now.Date.Ticks;
    private static long Tomorrow => Today + TimeSpan.TicksPerDay;

    private LoginRewardSet? Gifts => LOGIN_REWARD_TEMPLATE?.GetRewardSet();
    private int Days => Gifts?.RewardsByDay.Count ?? 0;

    public bool CanReceiveToday() => Gifts is not null && !TakenToday && LOGIN_REWARD_TEMPLATE is { IsInPeriod: true } row && (!AllTaken || row.Repeat != 0);

    /// <summary>Gives today's gift. False when there is none. Showing it is left to the caller.</summary>
    public bool TryClaimReward() => Take(static (_, gift) =>
    {
        ItemsData.Instance.AcquireReward(gift, EItemLogReason.I_LOGIN_REWARD);
        return true;
    });

    /// <summary>Puts today's gift into the mailbox. It counts only once it lies there.</summary>
    public bool TryAutoClaim() => Take(static (day, gift) => PostData.Instance.PushPostBox(
        LocalizeText.Translate("월정액 보상"), LocalizeText.Format("MONTHLY_REWARD_DESC", day), (int)EPostType.Attend, Stored.Text(gift.Id), gift.Count));

    private bool Take(Func<int, ItemAmount, bool> give)
    {
        if (!CanReceiveToday()) return false;
        if (AllTaken) BeginAnew();
        // A day without a gift passes quietly.
        if (NextGift.Id != 0 && !give(CURRENT_REWARD_DAY, NextGift)) return false;
        (GET_TICK, CURRENT_REWARD_DAY) = (Today, CURRENT_REWARD_DAY + 1);
        RewardSystemsData.Instance.SaveStep();
        return true;
    }

    /// <summary>Notes that today's gift waits, in case the festival ends before the player takes it. True when it is new.</summary>
    public bool NoteWaiting()
    {
        if (WAIT_TICK == Today || LOGIN_REWARD_TEMPLATE is not { TotalEvent: not 0 } row || row.EndTime == DateTime.MaxValue || !CanReceiveToday()) return false;
        WAIT_TICK = Today;
        return true;
    }

    /// <summary>Takes the gift that waited when the festival ended. Giving it is left to the caller.</summary>
    public ItemAmount TakeLeftovers()
    {
        if (WAIT_TICK <= GET_TICK || LOGIN_REWARD_TEMPLATE is not { IsExpired: true }) return default;
        var gift = NextGift;
        (GET_TICK, CURRENT_REWARD_DAY) = (WAIT_TICK, CURRENT_REWARD_DAY + 1);
        return gift;
    }

    private void BeginAnew() => (CURRENT_REWARD_DAY, REPEAT_COUNT) = (1, REPEAT_COUNT + 1);

    /// <summary>Dates lie in the future only if the clock was ahead for a while: what was done then was done today. True if some did.</summary>
    public bool CheckClock()
    {
        if (GET_TICK <= Today && START_TIME_TICK <= Today && WAIT_TICK <= Today) return false;
        (GET_TICK, START_TIME_TICK, WAIT_TICK) = (Math.Min(GET_TICK, Today), Math.Min(START_TIME_TICK, Today), Math.Min(WAIT_TICK, Today));
        return true;
    }

    /// <summary>Begins anew on the day after its last gift, or when its board comes again another year. True if it did.</summary>
    public bool CheckReset()
    {
        if (Gifts is null || LOGIN_REWARD_TEMPLATE is not { IsInPeriod: true } row) return false;
        if (row.Repeat != 0 ? !AllTaken || TakenToday : row.ContainsTime(START_TIME_TICK)) return false;
        if (row.Repeat == 0) (START_TIME_TICK, GET_TICK, EW_COUPON, EWM_COUPON) = (Today, 0, null, null);
        BeginAnew();
        return true;
    }

    public Json ToJson()
    {
        var json = Stored.From(this);
        json["END_TIME_TICK"] = END_TIME_TICK;
        return json;
    }
}
