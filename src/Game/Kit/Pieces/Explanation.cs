using System.Numerics;

namespace Emberwild.Game;

/// <summary>
/// What a thing does, on cream paper that points at it: a title with something at its end, a text, and below a line what else there is to say.
/// </summary>
public sealed class Explanation : Picture
{
    private const float Side = 18, TitleHigh = 42, IconRoom = 72, Foot = 18, Below = 14, CornerRoom = 120;

    private readonly Label title, body, foot;
    private readonly Fill line = new("#D9A95E88");
    private readonly Picture pointer = new("TipArrow"), icon = new() { Active = false };
    private readonly Widget? corner;

    public Explanation(Words title, Words body = default, Words foot = default, Widget? corner = null) : base("Tooltip", nameof(Explanation))
    {
        this.corner = corner;
        Children.Add([this.title = new Label("paperTitle", title), this.body = new Label("paperBody", body) { Wraps = true, AlignDown = 0 }]);
        Children.Add([line, this.foot = new Label("paperBody", foot) { Colour = "paperInkSoft", Wraps = true, AlignDown = 0 }, icon, pointer]);
        if (corner is not null) Children.Add(corner);
    }

    /// <summary>How wide a longer text makes it.</summary>
    public float Widest { get; init; } = 440;

    /// <summary>A large picture at the left.</summary>
    public string Icon { init => (icon.Sprite, icon.Active) = (value, true); }

    public Colour FootColour { init => foot.Colour = value; }

    private float TextLeft => icon.Active ? Side + IconRoom : Side;
    private bool HasFoot => foot.Text.Length > 0;

    public override Vector2 Measure(float widest)
    {
        if (body.Text.Length == 0) return new(title.Measure(0).X + 2 * Side, TitleHigh);
        float width = Math.Min(widest, Widest);
        return new(width, BodyEnd(width) + (HasFoot ? Foot + foot.Measure(width - 2 * Side).Y : 0) + Below);
    }

    private float BodyEnd(float width) => TitleHigh + body.Measure(width - TextLeft - Side).Y;

    protected override void Arrange()
    {
        base.Arrange();
        float room = Width - TextLeft - Side, end = BodyEnd(Width);
        title.Put(TextLeft, 8, room - (corner is null ? 0 : Math.Min(CornerRoom, room / 2)), 28);
        body.Put(TextLeft, TitleHigh, room, end - TitleHigh);
        icon.Put(Side - 5, 17, 66, 66);
        corner?.Put(Width - Side - CornerRoom, 8, CornerRoom, 36);
        line.Active = HasFoot && body.Text.Length > 0;
        line.Put(Side, end + 7, Width - 2 * Side, 1.5f);
        foot.Put(Side, end + Foot - 4, Width - 2 * Side, foot.Measure(Width - 2 * Side).Y);
    }

    /// <summary>Turns its pointer to something beside it.</summary>
    /// <param name="x">counted from its own left end</param>
    /// <param name="isBelow">the paper hangs below that</param>
    public void PointAt(float x, bool isBelow)
    {
        pointer.Rotation = isBelow ? 0 : 180;
        pointer.Box = Box.AroundPin(0, isBelow ? 0 : 1, Math.Clamp(x, 26, Width - 26), isBelow ? -8 : 8, 26, 26);
    }
}
