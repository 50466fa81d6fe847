namespace Emberwild.Game;

/// <summary>A wide way into a further screen: its title, an arrow, and below them whatever tells about it.</summary>
public class Door : Button
{
    private readonly Picture arrow = new("IconArrowRight") { Opacity = 0.9f, Box = Box.AroundPin(1, 0, -20, 22, 0, 20) };
    private readonly Label title;

    public Door(Words title, string name = "") : base("ListRow", name)
    {
        Children.Add(this.title = new Label("label", title) { Box = Box.Across(8, 28, 18, 42) });
        Children.Add([arrow, Note, Dot]);
        Opens = true;
    }

    private bool Opens
    {
        set
        {
            arrow.Active = value;
            Note.Box = Box.Pinned(1, 0, value ? -36 : -18, 10, 90, 24);
        }
    }

    /// <summary>Leads nowhere; a press only explains what is to be read here.</summary>
    public string Explains
    {
        set
        {
            Opens = false;
            Do = () => ToolTipItem.Instance.ShowTooltip(title.Text, LocalizeText.Translate(value), this);
        }
    }

    /// <summary>A few signs at the end of the title's line.</summary>
    public Label Note { get; } = new("labelSmall") { Align = 1 };

    /// <summary>Something inside is ready.</summary>
    public RedDot Dot { get; } = new() { Active = false };
}
