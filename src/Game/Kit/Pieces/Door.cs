namespace Emberwild.Game;

/// <summary>A wide way into a further screen: its title, an arrow, and below them whatever tells about it.</summary>
public class Door : Button
{
    private readonly Label title;

    public Door(Words title, string name = "") : base("ListRow", name)
    {
        Children.Add(this.title = new Label("label", title) { Box = Box.Across(8, 28, 18, 42) });
        Children.Add([new Picture("IconArrowRight") { Opacity = 0.9f, Box = Box.AroundPin(1, 0, -20, 22, 0, 20) }, Note, Dot]);
    }

    /// <summary>The key of a sentence for whoever rests on it.</summary>
    public string Explains
    {
        get;
        set
        {
            if (field.Length == 0) this.Explain(() => new(title.Text, LocalizeText.Translate(Explains)));
            field = value;
        }
    } = "";

    /// <summary>A few signs at the end of the title's line.</summary>
    public Label Note { get; } = new("labelSmall") { Align = 1, Box = Box.Pinned(1, 0, -36, 10, 90, 24) };

    /// <summary>Something inside is ready.</summary>
    public RedDot Dot { get; } = new() { Active = false };
}
