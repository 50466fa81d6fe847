namespace Emberwild.Game;

/// <summary>Name, story and time of an event on its picture, whose left part is free for them. 998 x 200.</summary>
public sealed class EventBanner : FramedPicture
{
    /// <param name="room">How wide the story may be: somebody may stand beside it.</param>
    public EventBanner(string picture, string name, string text, DateTime end, float room = 410) : base(picture)
    {
        (Focus, Box) = (new(0.5f, 0.62f), Box.At(255, 83, 998, 200));
        Children.Add(
        [
            new Widget { Clips = true, ClipRadius = ClipRadius, Children = { new Glow("#07152A", 0.95f).Around(90, 100, 620, 400) } },
            new Label("hudTitle", Named(name)) { Colour = "goldLight", Zoom = 1.1f }.At(27, 39, 0, 420),
            new Label("body", Named(text)) { Colour = "cream", AlignDown = 0, Box = Box.At(27, 61, room, 84) },
            new EventTime(end) { Box = Box.Pinned(1, 0, -15, 13) },
        ]);
    }
}
