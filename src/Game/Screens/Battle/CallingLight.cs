namespace Emberwild.Game;

/// <summary>Rings of light go out from behind a round button: pressing it would help right now.</summary>
public sealed class CallingLight : Widget
{
    private const float Radius = 34, Line = 5, Round = 0.9f, Spread = 0.55f;

    public CallingLight(float x, float y) => (Box, Active) = (Box.Around(x, y, 2 * Radius, 2 * Radius), false);

    protected override void WhenLive()
    {
        base.WhenLive();
        this.Animate(Round, u => (Scale, Opacity) = (new(1 + Spread * u), 1 - u)).Ease(Ease.Linear).Loop();
    }

    protected override void WhenStill()
    {
        this.StopMotions();
        base.WhenStill();
    }

    protected override void Draw(Painter painter) => painter.Arc(Size / 2, Radius, 1, Theme.Of(World!).Colour("gold"), Line);
}
