namespace Emberwild.Game;

/// <summary>A chapter of the book, with how much of it the player knows. 218 x 80.</summary>
public sealed class BookTab : SwitchButton
{
    private readonly Label title, count;

    public BookTab(string icon, Words title, Words count, string name) : base("SideTab", "SideTabSelected", name) => Children.Add(
    [
        new Picture(icon).At(38, 40, 50), this.title = new Label("tab", title).At(72, 29, 0, 124),
        this.count = new Label("labelSmall", count) { Colour = "faint" }.At(72, 55, 0, 120),
    ]);

    /// <summary>The player has met somebody.</summary>
    public void Recount() => count.AskAgain();

    protected override void WhenShown(bool value)
    {
        (title.Style, title.Zoom) = value ? ("buttonSmallGold", 1.1f) : ("tab", 1);
        (count.Style, count.Zoom) = value ? ("buttonSmallGold", 0.82f) : ("labelSmall", 1);
        count.Colour = value ? null : "faint";
    }
}
