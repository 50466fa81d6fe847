namespace Emberwild.Game;

/// <summary>A board of gifts, one for each day the player comes.</summary>
public sealed class LoginRewardInfo(CsvRow row)
{
    public readonly string RewardSetId = row.AnyText("id");
    public readonly int LoginRewardType = row.Int("loginreward_type");
    public readonly string DescKey = row.AnyText("loc_desc");
    public readonly DateTime StartTime = row.Start("start_time");
    public readonly DateTime EndTime = row.End("end_time");
    public readonly int RewardDay = row.Int("reward_day");
    public readonly int Repeat = row.Int("repeat");
    public readonly int AutoGet = row.Int("auto_get");
    public readonly int TotalEvent = row.IntOr0("total_event");
    public readonly int ShowCoupon = row.IntOr0("show_coupon");

    public long StartTicks => StartTime.Ticks;
    public long EndTicks => EndTime.Ticks;
    public bool IsInPeriod => ServerTime.IsBetween(StartTime, EndTime);

    /// <summary>Unlike <see cref="IsInPeriod"/>, the first and the last moment belong to it.</summary>
    public bool ContainsTime(long ticks) => StartTicks <= ticks && ticks <= EndTicks;

    /// <summary>What its days give; none for a board without days.</summary>
    public LoginRewardSet? GetRewardSet() => RewardSystemsData.Instance.GetLoginRewardInfo(RewardSetId);

    public string GetDescText() => DescKey.Length == 0 ? "" : LocalizeText.GetText(DescKey);
}
