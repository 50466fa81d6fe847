namespace Emberwild.Game;

/// <summary>A sleeping dragon.</summary>
public static class Sleeper
{
    private const float EyesClosed = 2.2f;

    /// <summary>In the middle of a blink, and quite still: that needs the least power, too.</summary>
    public static FigureView Make(string dragon, float x, float y, float zoom, bool flipped = false)
    {
        var view = new FigureView(dragon) { Zoom = zoom, Flipped = flipped, Box = Box.At(x, y) };
        view.Loaded += static figure => figure.Freeze("idle", EyesClosed, loop: true);
        return view;
    }
}
