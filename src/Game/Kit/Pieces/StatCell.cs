namespace Emberwild.Game;

/// <summary>A value with its name and picture, to be read only. 56 high.</summary>
public sealed class StatCell : Picture
{
    /// <param name="colour">Of the name, such as statAtk.</param>
    public StatCell(string icon, Words label, string colour, Words value = default, string name = "") : base("PanelDeep", name)
    {
        Children.Add(new Picture(icon).At(28, 28, 34));
        Children.Add(new Label("labelSmall", label) { Colour = colour, Box = Box.Across(5, 24, 52, 8) });
        Children.Add(Number = new Label("number", value) { Box = Box.Across(25, 26, 52, 8) });
    }

    public Label Number { get; }
    public Words Value { set => Number.Words = value; }
}
