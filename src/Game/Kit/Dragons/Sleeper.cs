namespace Emberwild.Game;

/// <summary>A sleeping dragon.</summary>
public static class Sleeper
{
    public const string Animation = "sleep";

    /// <param name="still">doesn't even breathe: that needs the least power</param>
    public static FigureView Make(string dragon, float x, float y, float zoom, bool flipped = false, bool still = false)
    {
        var view = new FigureView(dragon) { Animation = Animation, Zoom = zoom, Flipped = flipped, Box = Box.At(x, y) };
        if (still) view.Loaded += static figure => figure.Speed = 0;
        return view;
    }
}
