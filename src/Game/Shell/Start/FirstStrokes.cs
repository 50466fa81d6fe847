namespace Emberwild.Game;

/// <summary>
/// Draws what screens are made of while the game loads, too faint to be seen. Graphics cards translate a program for each
/// kind of piece in each kind of window at the first use, and the first screens would stand still for it.
/// </summary>
public sealed class FirstStrokes : Canvas
{
    private const float Faint = 1 / 255f, Side = 130, Round = 12, Beyond = 10, Over = 20;

    public FirstStrokes() : base(nameof(FirstStrokes), DrawOrder.World)
    {
        TakesInput = false;
        // What fades is a picture by itself. One at the corner shares its programs with the window, one elsewhere with whatever moves.
        Children.Add([new Strokes(0, share: 0.4f), new Strokes(203.7f, share: 0.9f)]);
    }

    /// <summary>All have been drawn once.</summary>
    public bool Done => Children.OfType<Strokes>().All(static one => one.Done);

    private sealed class Strokes : Widget
    {
        private int drawn;

        public Strokes(float place, float share)
        {
            (Opacity, FadesAsOne, Box) = (Faint, true, Box.At(place, place, 700, 200));
            Children.Add([
                new Widget { Box = Box.At(0, 0, Side, Side), Children = { Pieces(), Shapes() } },
                Windows(0, shapes: true), Windows(Round, shapes: true), Windows(Side / 2),
                // Lists cut the cards that are scrolled half out of them.
                Windows(Round, top: Side / 2), Windows(Round, bottom: Side / 2),
                new Ring { Value = 1, Box = Box.At(0, 0, 60, 60) }, new Ring { Value = share, Box = Box.At(0, 0, 60, 60) },
                new Widget { Opacity = 0.999f, FadesAsOne = true, Box = Box.At(0, 0, Side, Side), Children = { Pieces() } },
                new Fill("night") { Radius = 4, Rotation = 20, Box = Box.At(0, 0, 60, 20) },
                Texts(),
            ]);
        }

        public bool Done => drawn == Children.Count;

        /// <summary>One in each picture, so that the title doesn't stand still for all together.</summary>
        protected override void PaintChildren(Painter painter)
        {
            if (!Done && Children[drawn].All<Picture>().All(static one => one.IsLoaded)) Children[drawn++].Paint(painter);
        }
    }

    /// <summary>Two side by side: straight edges that lie on pixels want other programs than those between them.</summary>
    private static Row Windows(float radius, bool shapes = false, float top = -Beyond, float bottom = Side + Beyond)
    {
        var row = new Row { Gap = 10.3f };
        for (int i = 0; i < 2; i++)
        {
            var window = new Widget { Clips = true, ClipRadius = radius, Box = Box.At(Beyond, -top, Side, Side), Children = { Pieces() } };
            if (shapes) window.Children.Add(Shapes());
            var list = new Widget { Clips = true, Box = Box.At(-Beyond, top, Side + 2 * Beyond, bottom - top), Children = { window } };
            row.Children.Add(new Widget { Box = Box.At(0, 0, Side, Side), Children = { list } });
        }
        return row;
    }

    /// <summary>They reach over the edges of their window: what lies within isn't cut.</summary>
    private static Widget Pieces() => new()
    {
        Box = Box.Fill(-Over, -Over, -Over, -Over),
        Children = { new Picture("IconEgg") { Stretches = true }, new Picture("IconEgg") { Stretches = true, Silhouette = true } },
    };

    private static Widget Shapes() => new()
    {
        Box = Box.Fill(-Over, -Over, -Over, -Over),
        Children =
        {
            new Picture("IconEgg") { Stretches = true, Tint = "night" },
            new Picture("IconEgg") { Stretches = true, Tint = "night", Colour = "gold" },
            new Fill("night") { Box = Box.At(0, 0, 60, 60) },
            new Fill("night") { Radius = 8, Box = Box.At(0, 0, 60, 60) },
            new Label("paperBody", "0123456789"), new Label("button", "0123456789") { Opacity = 0.5f },
        },
    };

    private static Widget Texts()
    {
        var lines = new Widget();
        foreach (string style in Theme.Of(World.Current).Styles) lines.Children.Add(new Label(style, "0123456789"));
        return lines;
    }
}
