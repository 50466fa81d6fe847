/*
 * Draws a day of the coupon book as taken, ready or still to come. Show derives what is visible
 * from the state alone and can be repeated; the constructor calls it for the first look, and Stamp
 * calls it to turn the coupon to Taken before the stamp comes down.
 */
namespace Emberwild.Game;

/// <summary>A day of the coupon book. 96 x 162.</summary>
public sealed class RaidCoupon : Panel
{
    private const float Stamping = 0.35f;

    private readonly ItemAmount reward;
    private readonly Label title, today = new Label("paperBody", T("UI/RaidCouponBook_Today")) { Colour = "paperLink" }.At(48, 138, 0.5f, 88);
    private readonly UICommonItem item = new() { Box = Box.At(8, 36, 80, 80) };
    private readonly Picture stamp, tick = new Picture("IconCheck").At(48, 138, 26), ticket = new Picture("IconTicket") { Opacity = 0.4f }.At(48, 138, 28);
    private readonly Glow light = new Glow("#FFB020", 0.9f).Around(48, 81, 92, 116);
    private readonly Panel frame = new("SelectFrame") { Box = Box.Fill(-3, -3, -3, -3) };

    public RaidCoupon(int day, ItemAmount reward, RewardState state) : base("", $"Day{day}")
    {
        this.reward = reward;
        title = new Label("paperBody", T("UI/RaidCouponBook_Day", day)).At(48, 20, 0.5f, 84);
        // Each day has its own fixed tilt between -20 and 19: day 1 gives 37 - 20 = 17, day 2
        // gives 74 % 40 - 20 = 14.
        stamp = new Picture("StampClover") { Rotation = day * 37 % 40 - 20 }.At(48, 76, 72);
        Children.Add([light, new Panel("Paper"), frame, title, item, stamp, today, tick, ticket]);
        Show(state);
    }

    private void Show(RewardState state)
    {
        bool taken = state == RewardState.Taken, ready = state == RewardState.Ready;
        (stamp.Active, tick.Active, ticket.Active) = (taken, taken, state == RewardState.Coming);
        light.Active = frame.Active = today.Active = ready;
        title.Colour = state == RewardState.Coming ? "paperInkSoft" : "paperInk";
        item.SetItemInfo(reward);
        item.Opacity = taken ? 0.5f : 1;
        if (taken) item.SetItemName("");
    }

    /// <summary>It is filled this moment.</summary>
    public void Stamp()
    {
        // Must come first, as it makes the stamp active; only then is it set large and unseen for
        // the motion to start.
        Show(RewardState.Taken);
        (stamp.Scale, stamp.Opacity) = (new(2.2f), 0);
        stamp.ScaleTo(1, Stamping).Ease(Ease.OutBounce);
        // Takes half the time, 0.175 of 0.35, so the stamp is fully seen before it comes to rest.
        stamp.FadeTo(1, Stamping / 2);
        AudioController.Instance.PlaySound(ESound.stamp);
    }
}
