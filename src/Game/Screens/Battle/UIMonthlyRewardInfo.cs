namespace Emberwild.Game;

/// <summary>A delivery that comes each day: what it brings, and for how many days it still comes.</summary>
public sealed class UIMonthlyRewardInfo : Button
{
    private readonly Picture monthlyIcon = new Picture().At(15, 16, 28);
    private readonly Label remainDay = new Label("hudSmall").At(33, 16);

    public UIMonthlyRewardInfo() : base("SubTab", nameof(UIMonthlyRewardInfo))
    {
        Stretches = true;
        Box = Box.At(0, 0, 0, 32);
        Children.Add([monthlyIcon, remainDay]);
    }

    public void SetInfo(LoginRewardInfo board)
    {
        bool diamonds = board.RewardSetId.Contains("dia", StringComparison.Ordinal);
        monthlyIcon.Sprite = diamonds ? "Icon_MonthDiamond" : "Icon_MonthGold";
        remainDay.Colour = diamonds ? "info" : "goldLight";
        if (RewardSystemsData.Instance.GetLoginReward(board.RewardSetId) is not { } mine) return;
        // Counted from midnight: on its last day one is left.
        int days = (new DateTime(mine.END_TIME_TICK) - ServerTime.Now.Date).Days;
        remainDay.Words = days == 1 ? T("오늘 종료") : T("MONTHLY_REWARD_TOOLTIP", days);
    }

    /// <summary>As wide as its words, in whatever language they are read.</summary>
    public override System.Numerics.Vector2 Measure(float widest) => new(remainDay.Measure(0).X + 44, 32);
}
