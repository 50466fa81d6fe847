namespace Emberwild.Game;

/// <summary>Clover's mark on what was taken.</summary>
public sealed class Stamp() : Picture("StampClover")
{
    private const float Landing = 0.35f;

    /// <summary>It comes down this moment, with a small bounce.</summary>
    public void Land()
    {
        float strength = Opacity;
        (Scale, Opacity) = (new(2.2f), 0);
        this.ScaleTo(1, Landing).Ease(Ease.OutBounce);
        this.FadeTo(strength, Landing / 2);
    }
}
