namespace Emberwild.Game;

/// <summary>A small door to something that waits for the player, at the upper right.</summary>
public sealed class HudMedal : Button
{
    private const float Side = 58;

    private readonly Feature feature;
    private readonly Picture icon;

    public HudMedal(Feature feature) : base("", feature.Screen?.Name ?? "")
    {
        this.feature = feature;
        Active = feature.Leads;
        Do = Enter;
        Box = Box.At(0, 0, Side, 84);
        Children.Add([new Picture("HudMedal").At(Side / 2, Side / 2, Side), icon = new Picture(feature.Icon).At(Side / 2, Side / 2 - 1, Side * 0.62f)]);
        Children.Add(new Label("hudSmall", T(feature.Text)) { Zoom = 0.94f }.At(Side / 2, Side + 8, 0.5f, Side + 8));
        Children.Add(Dot);
    }

    private RedDot Dot { get; } = new() { Active = false };

    /// <summary>
    /// Presents come from the first day on, so these dots don't wait until the guide has told what they mean. What is still locked is
    /// faint and calls nobody.
    /// </summary>
    public void Refresh()
    {
        bool isOpen = MayEnter(tell: false);
        icon.Opacity = isOpen ? 1 : 0.45f;
        Dot.Active = Active && isOpen && feature.Waits();
    }

    private bool MayEnter(bool tell) => ShortcutManager.Instance.CheckCondition(feature, tell);

    private void Enter()
    {
        if (MayEnter(tell: true)) feature.Open();
    }
}
