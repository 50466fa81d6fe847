using System.Numerics;

namespace Emberwild.Game;

/// <summary>A short message, as wide as its text, in the upper middle of the window.</summary>
public sealed class ToastPill : Picture
{
    private const float High = 54, Side = 28, IconRoom = 44;

    private readonly Label words;
    private readonly bool hasIcon;

    public ToastPill(Words text, string icon = "", string name = "") : base("ToastPill", name)
    {
        hasIcon = icon.Length > 0;
        Box = Box.Pinned(0.5f, 0, 0, 92); // below the bar of a boss
        if (hasIcon) Children.Add(new Picture(icon).At(42, High / 2, 34));
        Children.Add(words = new Label("toast", text) { Box = Box.Fill(Side + (hasIcon ? IconRoom : 0), 0, Side) });
    }

    public Colour TextColour { init => words.Colour = value; }

    public override Vector2 Measure(float widest) => new(words.Measure(0).X + 2 * Side + (hasIcon ? IconRoom : 0), High);
}
