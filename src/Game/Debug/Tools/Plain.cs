namespace Emberwild.Game;

/// <summary>What the developers' tools are made of: no sprites and one font, so that they show whatever is broken.</summary>
public static class Plain
{
    public const string Heading = "#FFD35C", Grey = "#9FB2C2", White = "#FFFFFF", Good = "#7CFF7C", Bad = "#FF7A66";

    public static Label Text(string text = "", string colour = White) => new("caption", text) { Colour = colour, Wraps = false, Plain = true };

    public static Widget Panel(Box box, string colour = "#0D141CE6") => new() { Touchable = true, Box = box, Children = { new Fill(colour) } };

    public static Button Button(string text, Action press) => new("", text)
    {
        Do = press,
        Children =
        {
            new Fill("#1C2733") { Radius = 4 }, new Fill("#334455") { Radius = 3, Box = Box.Fill(1, 1, 1, 1) },
            new Label("caption", text) { Colour = White, Wraps = false, Align = 0.5f, Box = Box.Fill(5, 0, 5) },
        },
    };
}
