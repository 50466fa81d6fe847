namespace Emberwild.Game;

/// <summary>A board of gifts, one for each day the player comes.</summary>
public sealed class LoginRewardInfo(CsvRow row) : ITimedRow
{
    public readonly string RewardSetId = row.AnyText("id");
    public readonly int LoginRewardType = row.Int("loginreward_type");
    public readonly string DescKey = row.AnyText("loc_desc");
    public DateTime StartTime { get; } = row.Start("start_time");
    public DateTime EndTime { get; } = row.End("end_time");
    public readonly int RewardDay = row.Int("reward_day");
    public readonly int Repeat = row.Int("repeat");
    public readonly int AutoGet = row.Int("auto_get");
    public readonly int TotalEvent = row.IntOr0("total_event");
    public readonly int ShowCoupon = row.IntOr0("show_coupon");

    /// <summary>What its days give; none for a board without days.</summary>
    public LoginRewardSet? GetRewardSet() => RewardSystemsData.Instance.GetLoginRewardInfo(RewardSetId);

    public string GetDescText() => DescKey.Length == 0 ? "" : LocalizeText.GetText(DescKey);
}
