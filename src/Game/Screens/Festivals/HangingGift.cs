/*
 * Draws one day's gift as a card below a thread and a hook, dressed once in the constructor
 * according to its RewardState. That state is not kept or changed later: the attendance page hangs
 * new gifts when the day moves on, and calls Stamp on the one just taken. WhenLive starts the
 * swing and WhenStill stops it, while Arrange places the parts from the present width and height.
 */
namespace Emberwild.Game;

/// <summary>The gift of one day, swinging on a line. 122 x 222, or larger for the last; it hangs from the middle of its upper edge.</summary>
public sealed class HangingGift : Widget
{
    private const float Thread = 32, Swing = 1.6f, Widest = 1.1f;

    private readonly Panel card;
    private readonly Label title, name;
    private readonly UICommonItem gift;
    private readonly Picture hook;
    private readonly Stamp stamp = new();
    private readonly Glow light;
    private readonly Fill thread = new("#C98A4E");
    private readonly int day;

    public HangingGift(int day, ItemAmount reward, string hook, RewardState state) : base($"Day{day}")
    {
        this.day = day;
        // The pivot for the swing: turning about the centre would tear the thread from the rope.
        Middle = new(0.5f, 0);
        bool taken = state == RewardState.Taken, ready = state == RewardState.Ready;
        light = new(ready ? "#FFD35C" : "#FFB84A", taken ? 0 : ready ? 0.9f : 0.25f);
        card = new(ready ? "ListRowSelected" : taken ? "ListRowDone" : "ListRow");
        title = new("label", T("ATTEND_DAY_TOOLTIP", day)) { Align = 0.5f, Colour = ready ? "goldLight" : taken ? "faint" : null };
        gift = new(reward) { Opacity = taken ? 0.4f : 1 };
        if (taken) gift.SetItemName("");
        name = new("label", Words.From(() => ItemsData.Instance.GetItemName(reward.Id)))
        {
            Align = 0.5f, AlignDown = 0, Wraps = true, Colour = taken ? "faint" : null,
        };
        stamp.Active = taken;
        this.hook = new(hook) { Opacity = taken ? 0.6f : 1 };
        Children.Add([thread, light, card, title, gift, name, stamp, this.hook]);
    }

    /// <summary>It is taken this moment.</summary>
    public void Stamp() => stamp.Land();

    protected override void WhenLive()
    {
        base.WhenLive();
        // Odd days get the factor 1 and even days -1, so neighbours lean opposite ways: day 1 goes
        // from -1.1 to 1.1, day 2 from 1.1 to -1.1. The 0.13 added per day keeps them from
        // swinging in step.
        this.Animate(Swing + day * 0.13f, u => Rotation = (day % 2 * 2 - 1) * Widest * (2 * u - 1)).Ease(Ease.InOutSine).Loop(backAndForth: true);
    }

    protected override void WhenStill()
    {
        this.StopMotions();
        base.WhenStill();
    }

    protected override void Arrange()
    {
        // The usual width of 122 gives a gift of 78, the last one's 156 a gift of 96. The name
        // below moves down with it.
        float side = Width > 130 ? 96 : 78, middle = Width / 2;
        thread.Put(middle - 1.5f, 0, 3, Thread + 2);
        light.Put(-Width * 0.2f, Thread - 10, Width * 1.4f, Height - Thread + 20);
        card.Put(0, Thread, Width, Height - Thread);
        title.Put(6, Thread + 12, Width - 12, 26);
        gift.Put(middle - side / 2, Thread + 44, side, side);
        stamp.Put(middle - side / 2, Thread + 44, side, side);
        name.Put(8, Thread + 54 + side, Width - 16, 48);
        hook.Put(middle - 18, Thread - 27, 36, 36);
    }
}
