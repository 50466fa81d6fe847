/*
 * Builds five pairs of icon and level label once, 60 units apart, and SetInfo then only swaps
 * their sprites and texts for the dragon it is given.
 */
namespace Emberwild.Game;

/// <summary>The five parts of a dragon with their levels. 280 x 72.</summary>
public sealed class DragonPartsIcons : Widget
{
    private const float Step = 60;

    private readonly (Picture Icon, Label Level)[] parts;

    public DragonPartsIcons()
    {
        parts = [.. Enumerable.Range(0, 5).Select(static i => (new Picture().At(20 + i * Step, 22, 44), new Label("labelSmall").At(20 + i * Step, 62, 0.5f)))];
        foreach (var (icon, level) in parts) Children.Add([icon, level]);
    }

    public void SetInfo(Dragon dragon)
    {
        for (int i = 0; i < parts.Length; i++)
        {
            // Icons are numbered from 1 but levels from 0: the first pair asks for icon 1 and
            // level 0.
            parts[i].Icon.Sprite = UISpriteName.GetPartsIcon(i + 1, dragon.Evol);
            parts[i].Level.Text = $"+{dragon.GetPartsLevel(i)}";
        }
    }
}
