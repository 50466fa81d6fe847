namespace Emberwild.Game;

/// <summary>What a value was and what it has become. 68 high.</summary>
public sealed class ValueChange : Panel
{
    private const float Counting = 0.8f, Larger = 0.84f;

    /// <summary>The arrow, and some air.</summary>
    private const float Between = 56;

    private readonly Label before = new("heading") { Colour = "creamSoft" }, after = new("numberBig") { Colour = "valueNext" };
    private int from, to;

    public ValueChange(Words title, string name = "") : base("PanelDeep", name) => Children.Add(
    [
        new Label("labelSmall", title) { Colour = "muted", Align = 0.5f, Box = Box.Across(8, 22, 10, 10) },
        new Row
        {
            Gap = 10, Along = 0.5f, Box = Box.AcrossFoot(6, 34), Children = { before, new Picture("IconArrowRight") { Box = Box.At(0, 0, 0, 18) }, after },
        },
    ]);

    public void Set(int from, int to)
    {
        (this.from, this.to) = (from, to);
        before.Text = Numbers.Whole(from);
        after.Text = Numbers.Whole(to);
        // Strong dragons have long numbers.
        (before.Zoom, after.Zoom) = (1, Larger);
        float share = Math.Min(1, (Box.Size.X - Between) / (before.Measure(0).X + after.Measure(0).X));
        (before.Zoom, after.Zoom) = (share, Larger * share);
        // Keeps its place while it counts.
        after.Box = Box.At(0, 0, after.Measure(0).X);
    }

    /// <summary>Runs from the old value to the new one.</summary>
    public void Count()
    {
        after.Text = Numbers.Whole(from);
        after.CountTo(to, Counting);
    }
}
