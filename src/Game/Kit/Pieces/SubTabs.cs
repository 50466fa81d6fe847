/*
 * Lets one of several equally wide parts be chosen, with a marker behind the chosen one. A press
 * sets Chosen, which recolours the faces, lays out anew, starts the glide if the widget is live
 * and then tells the listeners. The public ways to build it differ only in the faces they hand to
 * the private constructor.
 */
namespace Emberwild.Game;

/// <summary>A choice within a panel: the selected part lies on a track and glides to where the finger was.</summary>
public sealed class SubTabs : Widget
{
    private const float Unchosen = 0.75f;

    private readonly Picture selected = new("SubTabSelected");
    private readonly Button[] parts;
    private int chosen;

    public SubTabs(params Words[] choices) : this([.. choices.Select(static text => new Label("labelSmall", text) { Align = 0.5f, Box = Box.Fill(6, 0, 6) })]) { }

    private SubTabs(Widget[] faces)
    {
        Children.Add(new Picture("SubTab"));
        Children.Add(selected);
        // The face must stay the first child of its button, since Colour and Arrange look for it
        // there.
        parts = [.. faces.Select((face, i) => new Button(name: $"Choice{i}") { Do = () => Chosen = i, Children = { face } })];
        foreach (var part in parts) Children.Add(part);
        Colour();
    }

    /// <summary>A choice between pictures.</summary>
    public static SubTabs Of(params IEnumerable<string> sprites) => new([.. sprites.Select(static sprite => new Picture(sprite) { Box = Box.Fill(6, 7, 6, 7) })]);

    /// <summary>A choice between things that have a picture and a name.</summary>
    public static SubTabs Of(params (string Icon, Words Text)[] choices) => new([.. choices.Select(static choice => new Row
    {
        Gap = Space.Small, Along = 0.5f, Box = Box.Fill(6, 0, 6), Children = { new Picture(choice.Icon) { Box = Box.At(0, 0, 34, 34) }, new Label("label", choice.Text) },
    })]);

    public event Action<int>? Switched;

    /// <summary>Adds a listener; made for object initialisers.</summary>
    public Action<int> OnSwitch { set => Switched += value; }

    public int Chosen
    {
        get => chosen;
        set
        {
            // Choosing the same part again does nothing, and listeners hear nothing.
            if (chosen == value) return;
            // Taken before chosen changes, as it needs the old place. With three parts in a width
            // of 300, going from 0 to 2 gives -200: the marker starts that far left of its new
            // place.
            float way = (chosen - value) * Width / parts.Length;
            chosen = value;
            Colour();
            Relayout();
            if (Live) GlideFrom(way);
            // Comes last, so a listener already reads the new choice. Setting Chosen from code
            // raises it just as a press does.
            Switched?.Invoke(value);
        }
    }

    private void GlideFrom(float way)
    {
        var motion = Theme.Of(World!).Motion("tab");
        selected.StopMotions();
        // Position is a shift from the laid-out place, and the glide ends at zero. Adding what is
        // left of an interrupted glide lets the marker go on from where it is seen.
        selected.Position = new(way + selected.Position.X, 0);
        selected.MoveTo(default, motion.Seconds).Ease(motion.Ease);
    }

    private void Colour()
    {
        for (int i = 0; i < parts.Length; i++)
        {
            // Words are dimmed by colour, other faces by opacity.
            if (parts[i].Children[0] is Label words) words.Colour = i == chosen ? null : "muted";
            else parts[i].Children[0].Opacity = i == chosen ? 1 : Unchosen;
        }
    }

    protected override void Arrange()
    {
        base.Arrange();
        float width = Width / parts.Length;
        string style = Height < 42 ? "labelSmall" : "label";
        for (int i = 0; i < parts.Length; i++)
        {
            if (parts[i].Children[0] is Label words) words.Style = style;
            parts[i].Put(i * width, 0, width, Height);
        }
        selected.Put(chosen * width, 0, width, Height);
    }
}
