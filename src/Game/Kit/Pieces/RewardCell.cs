namespace Emberwild.Game;

public enum RewardState { Coming, Ready, Taken }

/// <summary>A gift with its day or step above it. What was taken wears a stamp; what is ready shines. 120 x 106 unless it is told otherwise.</summary>
public sealed class RewardCell : Button
{
    private const float Stamping = 0.35f;

    private readonly Label title;
    private readonly UICommonItem item = new() { TakesInput = false };
    private readonly Picture stamp = new("StampClover") { Active = false };
    private readonly Glow light = new("#FFD75E", 0.6f) { Active = false };
    private RewardState state;

    public RewardCell(Words title, ItemAmount reward, string name = "") : base("ListRow", name)
    {
        Box = Box.At(0, 0, 120, 106);
        Children.Add([light, this.title = new Label("hudSmall", title) { Align = 0.5f }, item, stamp]);
        item.SetItemInfo(reward.Id, reward.Count);
        Do = item.ShowToolTip;
    }

    public RewardState State
    {
        get => state;
        set
        {
            state = value;
            Sprite = value switch { RewardState.Ready => "ListRowSelected", RewardState.Taken => "ListRowDone", _ => "ListRow" };
            title.Colour = value switch { RewardState.Ready => "goldLight", RewardState.Taken => "faint", _ => null };
            light.Active = value == RewardState.Ready;
            stamp.Active = value == RewardState.Taken;
            item.Opacity = value == RewardState.Taken ? 0.4f : 1;
        }
    }

    /// <summary>It is taken this moment: the stamp comes down on it.</summary>
    public void Stamp()
    {
        State = RewardState.Taken;
        (stamp.Scale, stamp.Opacity) = (new(2.2f), 0);
        stamp.ScaleTo(1, Stamping).Ease(Ease.OutBounce);
        stamp.FadeTo(1, Stamping / 2);
    }

    protected override void Arrange()
    {
        base.Arrange();
        float side = Height - 48;
        title.Put(4, 5, Width - 8, 24);
        item.Put((Width - side) / 2, 33, side, side);
        stamp.Put((Width - side) / 2 - 2, 31, side + 4, side + 4);
        light.Put(-18, -18, Width + 36, Height + 36);
    }
}
