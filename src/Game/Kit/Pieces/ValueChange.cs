namespace Emberwild.Game;

/// <summary>What a value was and what it has become. 68 high.</summary>
public sealed class ValueChange : Panel
{
    private const float Counting = 0.8f;

    private readonly Label before = new("heading") { Colour = "creamSoft" }, after = new("numberBig") { Colour = "valueNext", Zoom = 0.84f };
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
