namespace Emberwild.Game;

/// <summary>A drop with the mana that something takes.</summary>
public sealed class ManaCost : Widget
{
    private readonly Label amount = new("hud") { Align = 0.5f, Zoom = 0.9f, Box = Box.Fill(0, 8) };

    public ManaCost() => Children.Add([new Picture("IconMana"), amount]);

    public int Amount { set => amount.Text = $"{value}"; }
}
