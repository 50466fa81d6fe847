using System.Numerics;

namespace Emberwild.Game;

/// <summary>Things that fly from where the player touched them to where they belong.</summary>
public static class Flight
{
    private const float Seconds = 0.35f;

    /// <param name="air">lies over all that the thing flies across</param>
    /// <param name="from">on the screen</param>
    /// <param name="to">in the air's own coordinates</param>
    public static void Fly(this Widget air, string sprite, float high, Vector2 from, Vector2 to, Action arrived)
    {
        var flying = new Picture(sprite).At(to.X, to.Y, high);
        air.Children.Add(flying);
        flying.Position = air.FromScreen(from) - to;
        flying.MoveTo(default, Seconds).Ease(Ease.InOutCubic).Then(() =>
        {
            flying.Destroy();
            arrived();
        });
    }
}
