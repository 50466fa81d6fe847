namespace Emberwild.Game;

public enum RowState { Open, Selected, Done }

/// <summary>A line of a list: picture, name and note at the left; put the action at its right. 62 to 84 high.</summary>
public sealed class ListRow : Button
{
    private readonly Picture icon;
    private readonly Label title, note;
    private RowState state;

    public ListRow(string icon, Words title, Words note = default, string name = "") : base("ListRow", name)
    {
        Children.Add(this.icon = new Picture(icon));
        Children.Add(this.title = new Label("label", title));
        Children.Add(this.note = new Label("caption", note));
    }

    /// <summary>Room at the right for the action.</summary>
    public float Right { get; set; } = Space.Gap;

    public Words Title { set => title.Words = value; }
    public string Icon { set => icon.Sprite = value; }
    public Colour NoteColour { set => note.Colour = value; }

    /// <summary>For a low row: a long title takes two lines when it is alone, and a note never does.</summary>
    public float LineHeight { set => (title.Wraps, title.LineHeight, note.Wraps) = (note.Text.Length == 0, value, false); }

    public RowState State
    {
        get => state;
        set
        {
            state = value;
            Sprite = value switch { RowState.Selected => "ListRowSelected", RowState.Done => "ListRowDone", _ => "ListRow" };
            title.Colour = value == RowState.Done ? "faint" : null;
        }
    }

    protected override void Arrange()
    {
        base.Arrange();
        float picture = Height * 0.58f, left = Height * 0.9f, width = Width - left - Right, half = Height / 2 - 6;
        icon.Put((left - picture) / 2 + 2, (Height - picture) / 2, picture, picture);
        bool alone = note.Text.Length == 0;
        title.Put(left, alone ? 0 : 6, width, alone ? Height : half);
        note.Put(left, Height / 2, width, half);
    }
}
