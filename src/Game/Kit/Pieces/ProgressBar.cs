namespace Emberwild.Game;

/// <summary>
/// Shows a share, and on it the numbers or another text once it is told any. What
/// was lost stays for a moment as a pale trail that catches up.
/// </summary>
/// <param name="fill">the sprite of the bar itself</param>
public sealed class ProgressBar : Widget
{
    private readonly Picture trail, fill;
    private readonly Label text = new("hudSmall") { Align = 0.5f };
    private Tween? filling, trailing;
    private float value;

    public ProgressBar(string fill = "BarFillGold", string track = "BarTrack", string name = "") : base(name)
    {
        DefaultColor = fill;
        Children.Add([new Picture(track), trail = new Picture(fill) { Filled = 0, Tint = "hpTrail" }, this.fill = new Picture(fill) { Filled = 0 }, text]);
    }

    public string DefaultColor { get; }

    /// <summary>What the bar looks like once it is full.</summary>
    public string FullColor { get; init; } = "BarFillGreen";

    /// <summary>The numbers stand elsewhere.</summary>
    public bool IsPlain { init => text.Active = !value; }

    /// <summary>Of the words on it.</summary>
    public float Zoom { init => text.Zoom = value; }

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

    /// <summary>Stands at a value at once.</summary>
    public void Show(float share)
    {
        filling?.Stop();
        trailing?.Stop();
        value = fill.Filled = trail.Filled = Math.Clamp(share, 0, 1);
    }

    /// <param name="atOnce">without the motion: it shows something else than before</param>
    public void SetValue(float value, float max, bool atOnce = false)
    {
        float share = max > 0 ? value / max : 1;
        if (atOnce) Show(share);
        else Value = share;
        SetText(string.Create(Numbers.Culture, $"{value}/{max}"));
        SetFull(value >= max);
    }

    /// <summary>Instead of the numbers.</summary>
    public void SetText(string words) => text.Text = words;

    public void SetFull(bool full) => SetColor(full);

    /// <summary>The bar in the colour of what is full, or in its own.</summary>
    public void SetColor(bool full) => Paint(full ? FullColor : DefaultColor);

    /// <summary>There is nothing beyond: it shines like gold.</summary>
    public void SetMax(bool show) { if (show) Paint("BarFillGold"); }

    private void Paint(string sprite) => trail.Sprite = fill.Sprite = sprite;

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
