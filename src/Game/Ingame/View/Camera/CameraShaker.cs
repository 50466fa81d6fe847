using System.Numerics;

namespace Emberwild.Game;

/// <summary>Shakes what it is on when something heavy happens. Of several blows the heaviest counts.</summary>
public sealed class CameraShaker : Component, ILateUpdate
{
    /// <summary>Turns a second, sideways and up: not the same, so that it never swings in a line.</summary>
    private const float Across = 11, Up = 13;

    /// <summary>Light blows come all the time: between two that shake there is a rest.</summary>
    private const float Light = 5, Rest = 1.2f;

    private double begun = double.NegativeInfinity;
    private float pixels, seconds;

    private float Left => pixels * Math.Max(0, 1 - (float)(World.Clock.Now - begun) / seconds);

    public void Shake(Shake blow)
    {
        if (seconds > 0 && blow.Pixels < Left || blow.Pixels <= Light && World.Clock.Now < begun + Rest) return;
        Begin(blow.Pixels, blow.Seconds);
    }

    private void Begin(float size, float duration)
    {
        begun = World.Clock.Now;
        pixels = size;
        seconds = duration;
    }

    /// <summary>Shakes the camera of the battle, whatever shakes it now.</summary>
    /// <param name="amplitude">in units of the field</param>
    public static void Shake(float amplitude, float duration)
    {
        if (World.Current.Find<CameraShaker>() is { } shaker && shaker.Exists()) shaker.Begin(amplitude * Field.Unit, duration);
    }

    protected override void WhenEnabled() => World.Provide(this);

    public void LateUpdate()
    {
        if (seconds == 0) return;
        float size = Left, age = (float)(World.Clock.Now - begun) * MathF.Tau;
        if (size == 0) seconds = 0;
        Node.Position = size * new Vector2(MathF.Sin(age * Across), MathF.Cos(age * Up));
    }
}
