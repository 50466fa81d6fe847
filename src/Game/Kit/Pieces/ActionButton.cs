/*
 * Centres the picture and the words as one group. Measure and Arrange both call Dress before they
 * measure the words, because style and zoom depend on the height and change how wide the words
 * are.
 */
using System.Numerics;

namespace Emberwild.Game;

/// <summary>A button with words, and a picture before them if there is one.</summary>
public sealed class ActionButton : ButtonColor
{
    private const float Gap = 8, Margin = 14;

    private readonly Label words;
    private readonly Picture icon;

    public ActionButton(Look look, Words text, string icon = "", string name = "") : base(look, name)
    {
        Children.Add(this.icon = new Picture(icon));
        Children.Add(words = new Label("button", text) { Align = 0.5f });
    }

    public Words Text { set => words.Words = value; }
    /// <summary>
    /// The picture takes room from the words, so a change needs a new layout.
    /// </summary>
    public string Icon { get => icon.Sprite; set { icon.Sprite = value; Relayout(); } }

    private float Used => Icon.Length > 0 ? Height * 0.56f + Gap : 0;

    /// <summary>As wide as its words.</summary>
    public override Vector2 Measure(float widest)
    {
        // Without a height of its own in Box it counts with the standard one.
        float height = Box.Size.Y > 0 ? Box.Size.Y : Sizes.Button;
        Dress(height);
        return new(words.Measure(0).X + (Icon.Length > 0 ? 72 : 44), height);
    }

    protected override void Arrange()
    {
        base.Arrange();
        Dress(Height);
        // At 200 by 50 the picture and gap use 36. Words 100 wide then give left = (200 - 100 -
        // 36) / 2 = 32, and they start at 68. Longer words are held to room, here 136.
        float room = Width - 2 * Margin - Used, width = Math.Min(words.Measure(0).X, room), left = (Width - width - Used) / 2;
        icon.Opacity = Disabled ? 0.55f : 1;
        Put(icon, left, Used - Gap);
        Put(words, left + Used, width);
    }

    private void Dress(float height)
    {
        bool small = height < Sizes.Button - 4;
        // Disabled outweighs both size and look, so a disabled gold button loses its gold writing.
        words.Style = Disabled ? "buttonOff" : (small ? "buttonSmall" : "button") + (Look == Look.Gold ? "Gold" : "");
        words.Zoom = height >= 60 ? 1.12f : Disabled && small ? 0.8f : 1;
    }
}
