/*
 * Lays out a coupon for each day of the book over two pages. Without gains, Open only shows how
 * things stand. With gains, today's coupon first appears as ready and is then stamped, followed by
 * the window with what was won. For this the day must already be counted in CouponDays, as
 * SetRewardInfo takes it off again.
 */
namespace Emberwild.Game;

/// <summary>A page for each day on which the player puts a room to sleep, her own or a neighbour's.</summary>
public sealed class UIRaidCouponBook : ZelmarUI
{
    private static readonly Template Template = new(nameof(UIRaidCouponBook), static () => new UIRaidCouponBook().Build());

    private const int Columns = 5, OnPage = 15;
    private const float BeforeStamp = 0.8f, BeforeGains = 0.9f;

    private readonly Widget cells = new();

    private static RaidData Raids => RaidData.Instance;

    private ScreenGround Build() => new(this, T("UI/RaidCouponBook_Title"), new Page
    {
        Children =
        {
            new ToastPill(T("UI/RaidCouponBook_Hint"), "IconMoonSleep") { Box = Box.Pinned(0.5f, 0, 0, 72) },
            new Panel("BookPageLeft") { Box = Box.At(64, 136, 576, 566) }, new Panel("BookPageRight") { Box = Box.At(640, 136, 576, 566) }, cells,
        },
    });

    /// <param name="gains">what today's page has just brought: its stamp comes down before the player's eyes</param>
    public static void Open(IReadOnlyList<ItemAmount>? gains = null) => UIManager.Open<UIRaidCouponBook>(Template, underTopbar: true)?.SetRewardInfo(gains);

    private void SetRewardInfo(IReadOnlyList<ItemAmount>? gains)
    {
        // With CouponDays at 4, gains make 3 days taken and day 4 ready. Without gains day 5 is
        // ready, or, if today's coupon is already there, today is 0, which matches no day.
        int taken = Raids.CouponDays - (gains is null ? 0 : 1), today = gains is not null || !Raids.HasCouponToday ? taken + 1 : 0;
        foreach (var (day, reward) in Raids.CouponBook)
        {
            var state = day <= taken ? RewardState.Taken : day == today ? RewardState.Ready : RewardState.Coming;
            // Day 17 has place 1: right page, first row, second column, at x 666 + 104 = 770.
            int place = (day - 1) % OnPage;
            cells.Children.Add(new RaidCoupon(day, reward, state)
            {
                Box = Box.At((day <= OnPage ? 98 : 666) + place % Columns * 104, 158 + place / Columns * 174, 96, 162),
            });
        }
        // Index taken is day taken + 1, today's, as long as the book runs in order from day 1 and
        // cells holds nothing else.
        if (gains is not null) Run(Stamp((RaidCoupon)cells.Children[taken], gains));
    }

    private static Steps Stamp(RaidCoupon coupon, IReadOnlyList<ItemAmount> gains)
    {
        yield return GameUtils.GetCachedWait(BeforeStamp);
        coupon.Stamp();
        yield return GameUtils.GetCachedWait(BeforeGains);
        UIManager.Instance.OpenUIAcquisition(gains, null);
    }
}
