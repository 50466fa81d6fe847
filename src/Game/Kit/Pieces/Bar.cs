namespace Emberwild.Game;

/// <summary>Shows a share. What was lost stays for a moment as a pale trail that catches up.</summary>
public sealed class Bar : Widget
{
    private readonly Picture trail, fill;
    private Tween? filling, trailing;
    private float value;

    public Bar(string fillSprite = "BarFillGold", string track = "BarTrack", string name = "") : base(name)
    {
        Children.Add(new Picture(track));
        Children.Add(trail = new Picture(fillSprite) { Filled = 0, Tint = "hpTrail" });
        Children.Add(fill = new Picture(fillSprite) { Filled = 0 });
    }

    /// <summary>From 0 to 1. Follows in a short motion once it can be seen.</summary>
    public float Value
    {
        get => value;
        set
        {
            this.value = Math.Clamp(value, 0, 1);
            if (Live) Follow();
            else Show(this.value);
        }
    }

    public string FillSprite { set => trail.Sprite = fill.Sprite = value; }

    /// <summary>Stands at a value at once.</summary>
    public void Show(float share)
    {
        filling?.Stop();
        trailing?.Stop();
        value = fill.Filled = trail.Filled = Math.Clamp(share, 0, 1);
    }

    private void Follow()
    {
        filling?.Stop();
        trailing?.Stop();
        filling = Move(fill, "bar");
        trailing = Move(trail, value < trail.Filled ? "barGhost" : "bar");
    }

    private Tween Move(Picture picture, string motion)
    {
        var (from, to, how) = (picture.Filled, value, Theme.Of(World!).Motion(motion));
        return this.Animate(how.Seconds, u => picture.Filled = from + (to - from) * u).Ease(how.Ease).Delay(how.Delay);
    }

    protected override void Arrange()
    {
        base.Arrange();
        float inset = Height > 14 ? 3 : 2;
        fill.Put(inset, inset, Width - 2 * inset, Height - 2 * inset);
        trail.Put(inset, inset, Width - 2 * inset, Height - 2 * inset);
    }
}
