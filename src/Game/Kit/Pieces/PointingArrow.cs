namespace Emberwild.Game;

/// <summary>
/// Hops above a button that comes next, or below it and points up. As a child of the button it follows it and goes with it.
/// </summary>
public sealed class PointingArrow : Widget
{
    private const float High = 78, Away = 12, Hop = 10, Seconds = 0.45f;

    /// <param name="flip">below the button</param>
    public PointingArrow(bool flip = false) : base(nameof(PointingArrow))
    {
        const float middle = Away + High / 2;
        TakesInput = false;
        Box = Box.AroundPin(0.5f, flip ? 1 : 0, 0, flip ? middle : -middle, High, High);
        Children.Add(new Glow("#FFF3C8", 0.7f) { Box = Box.Fill(-15, -15, -15, -15) });
        Children.Add(new Picture("GuideArrow") { Rotation = flip ? 180 : 0, Components = { new Floating { PosY = flip ? -Hop : Hop, Duration = Seconds } } });
    }
}
