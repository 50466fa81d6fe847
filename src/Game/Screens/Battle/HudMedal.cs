namespace Emberwild.Game;

/// <summary>A small door to something that waits for the player, at the upper right.</summary>
public sealed class HudMedal : Button
{
    private const float Side = 58;

    public HudMedal(string name, string icon, string text) : base("", name)
    {
        Box = Box.At(0, 0, Side, 84);
        Children.Add([new Picture("HudMedal").At(Side / 2, Side / 2, Side), new Picture(icon).At(Side / 2, Side / 2 - 1, Side * 0.62f)]);
        Children.Add(new Label("hudSmall", T(text)) { Zoom = 0.94f }.At(Side / 2, Side + 8, 0.5f, Side + 14));
        Children.Add(Dot);
    }

    /// <summary>Something waits there.</summary>
    public RedDot Dot { get; } = new() { Active = false };
}
