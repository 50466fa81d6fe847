namespace Emberwild.Game;

/// <summary>A soft light behind something that matters.</summary>
public sealed class Glow : Picture
{
    public Glow(Colour colour, float strength = 0.5f) : base("Glow") => (Colour, Opacity, Stretches) = (colour, strength, true);

    /// <summary>Around a point, reaching so far to the sides and up.</summary>
    public Glow Around(float x, float y, float reachX, float reachY)
    {
        Box = Box.Around(x, y, 2 * reachX, 2 * reachY);
        return this;
    }
}
