namespace Emberwild.Game;

/// <summary>What belongs to the tab of one event. Its coordinates are those of the whole page.</summary>
public abstract class EventPage(TotalEventInfo row) : Widget(row.id)
{
    public TotalEventInfo TOTAL_EVENT_TEMPLATE => row;

    /// <summary>Shows what has changed meanwhile: the fight goes on behind it.</summary>
    public virtual void Refresh() { }

    /// <summary>The event's picture fills the page.</summary>
    protected static FramedPicture Ground(TotalEventInfo row, float focus, Colour dim) =>
        new(row.load_img) { Box = Box.At(255, 83, 998, 614), Focus = new(focus, 0.5f), Children = { new Fill(dim) } };

    /// <summary>Rows of 485 x 90 in two columns below the banner. More than eight scroll.</summary>
    protected static Panel List(IReadOnlyCollection<Widget> rows) => new()
    {
        Box = Box.At(252, 294, 1004, 406),
        Children =
        {
            new ScrollArea
            {
                HasThumb = rows.Count > 8, Box = Box.Fill(8, 9, 2, 9),
                Content = new Grid { Columns = 2, Cell = new(485, 90), Gap = new(6), Box = Box.At(6, 4, 976), Children = { rows } },
            },
        },
    };
}
