namespace Emberwild.Game;

/// <summary>What is added for good to attack, defence and health of some dragons. 424 x 50.</summary>
public sealed class UIStatisticsBuffInfoItem : Widget
{
    public UIStatisticsBuffInfoItem(string icon, Words title, StatBlock bonus, bool shaded)
    {
        if (shaded) Children.Add(new Fill("#FFFFFF12") { Radius = 12 });
        Children.Add(
        [
            new Picture(icon).At(26, 25, 34), new Label("label", title).At(50, 25, 0, 130),
            Rate(bonus.Atk, "statAtk", 258), Rate(bonus.Def, "statDef", 338), Rate(bonus.Hp, "statHp", 418),
        ]);
    }

    private static Label Rate(float rate, string colour, float right) =>
        new Label("labelSmall", rate.ToString("P2", Numbers.Culture)) { Colour = colour }.At(right, 25, 1, 76);
}
