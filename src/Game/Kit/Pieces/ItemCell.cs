namespace Emberwild.Game;

/// <summary>A good with its rank and amount, 76 x 76 unless it is told otherwise.</summary>
public class ItemCell : Button
{
    private readonly Picture icon, frame;
    private readonly Label amount;

    public ItemCell(string icon = "", string rank = "C", Words amount = default, string name = "") : base("CardBack" + rank, name)
    {
        Box = Box.At(0, 0, Sizes.Cell, Sizes.Cell);
        Children.Add(this.icon = new Picture(icon));
        Children.Add(frame = new Picture("FrameCharRank" + rank));
        Children.Add(this.amount = new Label("hudSmall", amount) { Align = 0.5f });
    }

    public string Icon { get => icon.Sprite; set => (icon.Sprite, icon.Opacity) = (value, 1); }

    /// <summary>Only a hint of its shape: the player never had it.</summary>
    public bool IsUnknown { set => icon.Silhouette = value; }
    public Words Amount { set => amount.Words = value; }

    /// <summary>Instead of the style's own.</summary>
    public Colour AmountColour { set => amount.Colour = value; }
    public string Rank { set { Sprite = "CardBack" + value; frame.Sprite = "FrameCharRank" + value; } }

    /// <summary>A frame that lies behind the picture, instead of the rank's.</summary>
    protected string Ground { set => (Sprite, frame.Sprite) = (value, ""); }

    /// <summary>A place that waits for something.</summary>
    /// <param name="hint">a picture of what could lie there</param>
    public void SetEmpty(string hint)
    {
        (Sprite, frame.Sprite, Amount) = ("Slot", "", "");
        (icon.Sprite, icon.Opacity) = (hint, 0.22f);
    }

    protected override void Arrange()
    {
        base.Arrange();
        float side = Height;
        icon.Put(Width / 2 - side * 0.32f, side * 0.14f, side * 0.64f, side * 0.64f);
        amount.Put(4, side - (side < 64 ? 11 : 15) - 10, Width - 8, 20);
    }
}
