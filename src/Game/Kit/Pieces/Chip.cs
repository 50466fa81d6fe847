/*
 * Shows a picture and words as one centred group on a switch. WhenShown sets how they look on or
 * off, and Arrange applies it again before it places them. Take goes the other way and reads a
 * group of chips back into a set.
 */
namespace Emberwild.Game;

/// <summary>One value of a filter, chosen or not. 46 high.</summary>
public sealed class Chip : SwitchButton
{
    private const float Picture = 32, Gap = 4;

    private readonly Picture icon;
    private readonly Label words;

    public Chip(string icon, Words text = default, string name = "") : base("ListRow", "ListRowSelected", name)
    {
        Children.Add(this.icon = new Picture(icon));
        Children.Add(words = new Label("labelSmall", text) { Colour = "muted" });
    }

    /// <summary>Those whose chips are on become the chosen ones.</summary>
    public static void Take<T>(HashSet<T> chosen, Dictionary<T, Chip> chips) where T : notnull
    {
        // The caller's own set is changed, and keys without a chip drop out too.
        chosen.Clear();
        chosen.UnionWith(chips.Where(static chip => chip.Value.IsOn).Select(static chip => chip.Key));
    }

    protected override void WhenShown(bool value)
    {
        words.Colour = value ? "cream" : "muted";
        // Only a chip without words dims its picture; otherwise the colour of the words tells the
        // state.
        icon.Opacity = value || words.Text.Length > 0 ? 1 : 0.55f;
    }

    protected override void Arrange()
    {
        base.Arrange();
        WhenShown(IsOn);
        float side = icon.Sprite.Length > 0 ? Picture : 0, gap = side > 0 && words.Text.Length > 0 ? Gap : 0;
        float width = Math.Min(words.Measure(0).X, Width - 16 - side - gap), left = (Width - width - side - gap) / 2;
        // The box is twice as wide as high around the same middle: with left at 20 it spans 4 to
        // 68, centred on 36.
        icon.Put(left - side / 2, (Height - side) / 2, 2 * side, side);
        words.Put(left + side + gap, 0, width, Height);
    }
}
