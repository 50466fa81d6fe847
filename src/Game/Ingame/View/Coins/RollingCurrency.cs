using System.Numerics;

namespace Emberwild.Game;

/// <summary>A coin or another good that jumps out of a monster, waits a moment and flies to its counter.</summary>
public sealed class RollingCurrency : Picture
{
    private const float Side = 30, ScatterSeconds = 0.5f, FlightSeconds = 1, TurnsPerSecond = 2, Hop = 46, SmallAtHome = 0.72f;

    private Vector2 start, scatter;
    private Widget? target;
    private float age, wait;

    public RollingCurrency() => Box = Box.Around(0, 0, Side, Side);

    public Drop Drop { get; private set; }

    /// <param name="target">the counter it belongs to; what has none flies up and away</param>
    public void Roll(Drop drop, string sprite, Vector2 from, Vector2 to, float delay, Widget? target)
    {
        Drop = drop;
        Sprite = sprite;
        start = from;
        scatter = to;
        wait = delay;
        this.target = target;
        age = 0;
        Move(0);
    }

    /// <returns>False when it has arrived.</returns>
    public bool Move(float seconds)
    {
        age += seconds;
        Rotation = age * TurnsPerSecond * 360 % 360;
        float home = (age - ScatterSeconds - wait) / FlightSeconds;
        if (home <= 0)
        {
            float jump = Math.Min(1, age / ScatterSeconds);
            Position = Vector2.Lerp(start, scatter, Ease.OutCubic(jump)) - new Vector2(0, Hop * MathF.Sin(jump * MathF.PI));
            Scale = Vector2.One;
            return true;
        }
        float way = Ease.InOutQuad(Math.Min(1, home));
        Vector2 end = target.Exists() ? target.CentreOnScreen : start with { Y = -Side };
        Position = Vector2.Lerp(scatter, end, way);
        Scale = new Vector2(1 + (SmallAtHome - 1) * way);
        return home < 1;
    }

    public void PunchTarget()
    {
        if (MainCameraHolder.IsSeen && target.Exists() && target.Scale == Vector2.One) target.Punch(0.3f, 0.2f);
    }
}
