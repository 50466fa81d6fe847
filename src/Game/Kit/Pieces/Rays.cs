/*
 * A tinted ray sprite makes one even turn every 48 seconds, starting in WhenLive and looping until
 * WhenStill stops it.
 */
namespace Emberwild.Game;

/// <summary>Light that turns slowly behind a prize.</summary>
public sealed class Rays : Picture
{
    private const float Round = 48;

    public Rays(Colour colour, float strength = 0.4f) : base("Rays") => (Colour, Opacity, Stretches) = (colour, strength, true);

    /// <summary>Around a point, reaching so far.</summary>
    public Rays Around(float x, float y, float reach)
    {
        // The reach is a radius: 150 gives a box of 300 by 300.
        Box = Box.Around(x, y, 2 * reach, 2 * reach);
        return this;
    }

    protected override void WhenLive()
    {
        base.WhenLive();
        this.TurnBy(360, Round).Ease(Ease.Linear).Loop();
    }

    protected override void WhenStill()
    {
        this.StopMotions();
        base.WhenStill();
    }
}
