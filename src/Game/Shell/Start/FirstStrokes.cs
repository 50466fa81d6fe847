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
        Children.Add([Strokes(moving: true), Strokes(moving: false)]);
    }

    private static Widget Strokes(bool moving) => new()
    {
        Opacity = Faint, FadesAsOne = moving, Scale = new(moving ? 0.97f : 1), Children = { Frames(), List(), Edges(), Texts() },
    };

    private static Node Frames() => new PopupFrame("", 540, 440, static () => { })
    {
        Children =
        {
            new Glow("#FFE3A0", 0.5f).Around(270, 112, 120, 90),
            new Picture("IconEgg") { Silhouette = true, Filled = 0.5f, Box = Box.At(0, 0, 40, 40) },
            new Picture("IconEgg") { Tint = "night", Colour = "gold", Rotation = 20, Box = Box.At(0, 0, 40, 40) },
            new ActionButton(Look.Gold, "1") { Disabled = true, Box = Box.At(0, 60, 172, 50) },
            new Ring { Value = 0.4f, Box = Box.At(0, 120, 60, 60) },
            new Ring { Value = 0.9f, Box = Box.At(70, 120, 60, 60) },
            new ProgressBar("BarFillGold") { Value = 0.4f, Box = Box.At(0, 190, 160, 20) },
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

    /// <summary>Cards that are scrolled half out of a list are cut, each side in its own way.</summary>
    private static Node Edges()
    {
        var halves = new Widget { Box = Box.At(340, 20, 300, 170) };
        foreach (bool owned in (ReadOnlySpan<bool>)[true, false])
            foreach (bool lower in (ReadOnlySpan<bool>)[true, false])
                halves.Children.Add(new Widget
                {
                    Clips = true, Box = Box.At(owned ? 0 : 150, lower ? 85 : 0, 139, 75), Children = { Card(owned, lower ? -75 : 0) },
                });
        return halves;
    }

    private static DragonCard Card(bool owned, float y = 0) =>
        new(new CardFace("tori_01", "1", "SS", "Fire", "Dealer", 1, "1", LimitBreak: 1, Training: 1, "1", owned)) { Box = Box.At(0, y, 139, 150) };
}
