/*
 * Lays out five icons with a level under each, and one label for their sum. The constructor
 * creates the widgets once; SetInfo only rewrites their sprites and texts, so it can be called
 * again for another dragon.
 */
namespace Emberwild.Game;

/// <summary>The five parts of a dragon with their levels, and the levels of all together. 280 x 100.</summary>
public sealed class DragonPartsIcons : Widget
{
    private const float Step = 60;

    private readonly (Picture Icon, Label Level)[] parts;
    private readonly Label total = new("labelSmall") { Colour = "good", Align = 1, Box = new(new(1, 0), new(1, 0), new(1, 0), default, new(90, 24)) };

    public DragonPartsIcons()
    {
        // The columns stand 60 apart, at 20, 80, 140, 200 and 260.
        parts = [.. Enumerable.Range(0, 5).Select(static i => (new Picture().At(20 + i * Step, 50, 44), new Label("labelSmall").At(20 + i * Step, 90, 0.5f)))];
        foreach (var (icon, level) in parts) Children.Add([icon, level]);
        Children.Add(total);
    }

    public void SetInfo(Dragon dragon)
    {
        int sum = 0;
        for (int i = 0; i < parts.Length; i++)
        {
            int level = dragon.GetPartsLevel(i);
            // Levels are asked for by an index from 0, but icons by a number from 1.
            parts[i].Icon.Sprite = UISpriteName.GetPartsIcon(i + 1, dragon.Evol);
            parts[i].Level.Text = $"+{level}";
            sum += level;
        }
        total.Text = $"+{sum}";
    }
}
