namespace Emberwild.Game;

/// <summary>A wide way into a further screen: its title, an arrow, and below them whatever tells about it.</summary>
public sealed class Door : Button
{
    public Door(Words title, string name = "") : base("ListRow", name)
    {
        Children.Add(new Label("label", title) { Box = Box.Across(8, 28, 18, 42) });
        Children.Add(new Picture("IconArrowRight") { Opacity = 0.9f, Box = new Box(new(1, 0), new(1, 0), new(0.5f), new(-20, 22), new(0, 20)) });
        Children.Add(Dot);
    }

    /// <summary>Something inside is ready.</summary>
    public RedDot Dot { get; } = new() { Active = false };
}
