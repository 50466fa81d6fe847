namespace Emberwild.Game;

/// <summary>
/// Draws what screens are made of while the game loads, too faint to be seen. Graphics cards translate their programs
/// at the first use, and the first screen would stand still for it.
/// </summary>
public sealed class FirstStrokes : Canvas
{
    private const float Faint = 1 / 255f;

    public FirstStrokes() : base(nameof(FirstStrokes), DrawOrder.World)
    {
        TakesInput = false;
        // Screens move in as one picture and then stand by themselves.
        foreach (bool moving in (ReadOnlySpan<bool>)[true, false]) Children.Add(new Widget { Opacity = Faint, FadesAsOne = moving, Scale = new(moving ? 0.97f : 1), Children = { Frames(), List(), Texts() } });
    }

    private static Node Frames() => new PopupFrame("", 540, 440, static () => { })
    {
        Children =
        {
            new Glow("#FFE3A0", 0.5f).Around(270, 112, 120, 90),
            new Picture("IconEgg") { Silhouette = true, Filled = 0.5f, Box = Box.At(0, 0, 40, 40) },
            new Picture("IconEgg") { Tint = "night", Colour = "gold", Rotation = 20, Box = Box.At(0, 0, 40, 40) },
            new ActionButton(Look.Gold, "1") { Disabled = true, Box = Box.At(0, 60, 172, 50) },
            new Ring { Value = 0.4f, Box = Box.At(0, 120, 60, 60) },
            new Bar("BarFillGold") { Value = 0.4f, Box = Box.At(0, 190, 160, 20) },
            new Label("paperBody", "1").At(0, 220),
        },
    };

    private static Node Texts()
    {
        var lines = new Widget();
        foreach (string style in Theme.Of(World.Current).Styles) lines.Children.Add(new Label(style, "0123456789").At(600, 100));
        return lines;
    }

    private static Node List() => new Widget
    {
        Clips = true, Box = Box.At(20, 20, 300, 170), Children = { new Row { Children = { Card(owned: true), Card(owned: false) } } },
    };

    private static DragonCard Card(bool owned) =>
        new(new CardFace("tori_01", "1", "SS", "Fire", "Dealer", 1, "1", LimitBreak: 1, Training: 1, "1", owned)) { Box = Box.At(0, 0, 139, 150) };
}
