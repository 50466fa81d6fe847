/*
 * Draws a small button with an icon, an amount and a remaining time, and makes it as wide as its
 * texts. Callers set the texts and the on state separately; switching off only dims the looks and
 * leaves the texts. Measure and Arrange share the same spacing and must be changed together.
 */
using System.Numerics;

namespace Emberwild.Game;

/// <summary>A lasting help: bright and with its remaining time while it works, dim while it doesn't.</summary>
public sealed class PackageBuffUI : Button
{
    private const float TextLeft = 36, Gap = 7, Margin = 10;

    private readonly Picture icon;
    private readonly Label amount = new("hudSmall"), rest = new("hudSmall") { Colour = "info", Zoom = 0.94f };

    public PackageBuffUI(string icon, string name) : base("SubTab", name)
    {
        Stretches = true;
        Box = Box.At(0, 0, 0, 32);
        Children.Add([this.icon = new Picture(icon).At(19, 16, 25), amount, rest]);
        // Needs the icon made in the line above, since it sets its opacity.
        SetOnActive(false);
    }

    public bool IsOnActive { get; private set; }

    /// <summary>What it amounts to.</summary>
    public string Value { set => amount.Text = value; }

    public void SetOnActive(bool on)
    {
        IsOnActive = on;
        icon.Opacity = on ? 1 : 0.38f;
        amount.Colour = on ? null : "faint";
    }

    public void SetCustomText(string text) => rest.Text = text;

    public override Vector2 Measure(float widest)
    {
        float words = amount.Measure(0).X, more = rest.Measure(0).X;
        // Texts 40 and 30 wide give 36 + 40 + 7 + 30 + 10 = 123. The gap counts only between two
        // texts, and with neither the button is 38 wide.
        return new(words + more == 0 ? 38 : TextLeft + words + (words > 0 && more > 0 ? Gap : 0) + more + Margin, 32);
    }

    protected override void Arrange()
    {
        base.Arrange();
        float words = amount.Measure(0).X;
        amount.Put(TextLeft, 0, words, Height);
        rest.Put(TextLeft + (words > 0 ? words + Gap : 0), 0, rest.Measure(0).X, Height);
    }
}
