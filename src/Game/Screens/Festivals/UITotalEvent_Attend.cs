/*
 * Hangs the gifts of an attendance event on a rope, with a button to take today's and, for some
 * events, another that opens the coupon popup. Refresh runs twice a second from the screen, but
 * hangs the gifts anew only when the day or its readiness differs from shownDay. Collecting goes
 * through GiftOfTheDay, then Refresh, which stamps the gift just taken, then Claimed. Rope.Height
 * serves both the drawing of the rope and the placing of the gifts, so the two stay together.
 */
using System.Numerics;
using SkiaSharp;

namespace Emberwild.Game;

/// <summary>A week of gifts on a line, one for each day the player comes while the festival lasts.</summary>
public sealed class UITotalEvent_Attend : EventPage
{
    /// <summary>
    /// Step leaves 12 between gifts. With seven, the last starts at 13 + 6 * 134 = 817 and ends at
    /// 973, within the frame of 998.
    /// </summary>
    private const float LastWide = 156, Wide = 122, Step = 134;

    /// <summary>What lies behind the line, what holds the gifts on it, and how dark the evening is.</summary>
    private static readonly Dictionary<string, (string Place, string Hook, string Dim)> Festivals = new()
    {
        ["Banner1"] = ("AttrStageLight", "707001", "#1A3B6A55"),
        ["Banner2"] = ("AttrStageEarth", "707002", "#0F3B2A55"), ["Banner3"] = ("AttrStageDark", "707003", "#14082C66"),
        ["Banner4"] = ("AttrStageWater", "707004", "#0F3B4A55"),
        ["Banner5"] = ("AttrStageWind", "707005", "#1C1A6A60"), ["Banner6"] = ("AttrStageDark", "707006", "#14082C66"),
    };

    private readonly Widget line = new("Gifts");
    private readonly ActionButton m_RecvBtn = new(Look.Gold, T("UI/Common_Collect"), "IconGift", "CollectGift") { Box = Box.At(361, 331, 276, 60) };
    private readonly ActionButton ShowCoupon = new(Look.Gold, T("UI/LoginReward_Letter"), "IconMenuMail", "OpenLetter") { Box = Box.At(507, 331, 276, 60) };
    private readonly string hook;
    /// <summary>
    /// Above zero: the day whose gift can be taken. Below zero: the current day, negated, while
    /// none can. Zero: nothing hung yet.
    /// </summary>
    private int shownDay;

    public UITotalEvent_Attend(TotalEventInfo row) : base(row)
    {
        (string place, hook, string dim) = Festivals.GetValueOrDefault(row.load_img, ("AttrStageWind", "IconMenuMail", "#0F3B4A55"));
        m_RecvBtn.Do = OnClickRecv;
        m_RecvBtn.Refuse = () => GameUtils.Say(AllTaken ? "UI/LoginReward_Over" : "UI/EventAttend_Tomorrow");
        // Hidden when there is no schedule or when its AutoGet is not 0.
        m_RecvBtn.Active = Schedule?.LOGIN_REWARD_TEMPLATE is { AutoGet: 0 };
        ShowCoupon.Do = static () => UIManager.Open(UIEventCouponCheckPopup.Template);
        ShowCoupon.Refuse = static () => GameUtils.Say("SPECIAL_ATTEND_COUPON_TOOLTIP");
        ShowCoupon.Active = IsLetter(row);
        // Alone the button is centred at 499. As a pair they span 215 to 783, with 16 between them
        // and the same centre.
        if (ShowCoupon.Active) m_RecvBtn.Box = Box.At(215, 331, 276, 60);
        Children.Add(
        [
            new EventBanner(row.load_img, row.loc_name, row.loc_desc, row.EndTime),
            new FramedPicture
            {
                Box = Box.At(255, 297, 998, 400),
                Children =
                {
                    new Widget { Clips = true, ClipRadius = 16, Children = { new Place(place) { Box = Box.At(0, -161, 998, 561) }, new Fill(dim) } },
                    new Rope(), line, m_RecvBtn, ShowCoupon,
                },
            },
        ]);
        Refresh();
    }

    /// <summary>Today's gift was taken.</summary>
    public Action Claimed { get; init; } = static () => { };

    private LoginReward? Schedule => RewardSystemsData.Instance.GetLoginReward(TOTAL_EVENT_TEMPLATE.attend_id);
    private bool Waits => TOTAL_EVENT_TEMPLATE.HasReward;

    /// <summary>Its gifts came from afar, and bring numbers along.</summary>
    public static bool IsLetter(TotalEventInfo row) => RewardSystemsData.Instance.GetLoginRewardTemplate(row.attend_id) is { ShowCoupon: not 0 };

    private bool AllTaken => Schedule is { AllTaken: true };

    public override void Refresh()
    {
        (m_RecvBtn.Disabled, ShowCoupon.Disabled) = (!Waits, !AllTaken);
        if (Schedule is not { LOGIN_REWARD_TEMPLATE: { } board } schedule || board.GetRewardSet() is not { } gifts) return;
        int day = m_RecvBtn.Disabled ? -schedule.CURRENT_REWARD_DAY : schedule.CURRENT_REWARD_DAY;
        // Hanging them anew each time would start their swing over twice a second.
        if (day == shownDay) return;
        // Taking day 3 moves the current day to 4 and disables the button: shownDay is 3, day is
        // -4, and 4 == 3 + 1. The stamp then lands on gift 4 - 1 = 3.
        bool justTaken = shownDay > 0 && -day == shownDay + 1;
        shownDay = day;
        UIUtils.DestroyChildren(line);
        int last = gifts.RewardsByDay.Count;
        for (int i = 1; i <= last; i++)
        {
            float wide = i == last ? LastWide : Wide, x = 13 + (i - 1) * Step;
            // A negative day matches no i, so the current gift counts as still coming until it can
            // be taken.
            var state = i < schedule.CURRENT_REWARD_DAY ? RewardState.Taken : i == day ? RewardState.Ready : RewardState.Coming;
            // Hung where the rope passes its middle: gift 1 has its middle at 13 + 61 = 74, where
            // the rope is about 30 down.
            var gift = new HangingGift(i, gifts.GetReward(i), hook, state) { Box = Box.At(x, Rope.Height(x + wide / 2), wide, i == last ? 254 : 222) };
            line.Children.Add(gift);
            if (justTaken && i == -day - 1) gift.Stamp();
        }
    }

    private void OnClickRecv()
    {
        // Schedule is used below without a null test, so this relies on HasReward being true only
        // where a schedule exists.
        if (!Waits) return;
        GiftOfTheDay.Collect(Schedule!);
        Refresh();
        Claimed();
    }

    /// <summary>Hangs through a little.</summary>
    private sealed class Rope : Widget
    {
        private const float Ends = 21, Slack = 34, Half = 499, Piece = 20;

        /// <summary>
        /// A parabola: 21 at x = 0 and x = 998, and 21 + 34 = 55 at the middle, 499.
        /// </summary>
        public static new float Height(float x) => Ends + Slack * (1 - MathF.Pow((x - Half) / Half, 2));

        protected override void Draw(Painter painter)
        {
            // The thick dark line goes first and the thin light one over it, which leaves a dark
            // edge.
            foreach (var (thick, colour) in (ReadOnlySpan<(float, SKColor)>)[(5, new(26, 15, 16)), (2.4f, new(201, 138, 78))])
                for (float x = 0; x < Width; x += Piece)
                {
                    // Cuts the last piece at the edge: at a width of 998 it runs from 980 to 998.
                    float next = Math.Min(Width, x + Piece);
                    painter.Line(new(x, Height(x)), new(next, Height(next)), colour, thick);
                }
        }
    }
}
