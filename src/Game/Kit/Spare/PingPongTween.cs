namespace Emberwild.Game;

/// <summary>
/// Good as the start of further motions like <see cref="ScaleTween"/>: goes evenly from
/// a start to an end and back, over and over, while its node is active.
/// </summary>
public abstract class PingPongTween : Component, IUpdate
{
    private float elapsed;
    private bool reversed;

    /// <summary>Seconds for one way.</summary>
    public float pingpongtime { get; init; } = 1;

    protected override void WhenEnabled() => elapsed = 0;

    public void Update()
    {
        elapsed += World.Clock.Delta;
        float way = Math.Min(1, elapsed / pingpongtime);
        Show(reversed ? 1 - way : way);
        if (way >= 1) (elapsed, reversed) = (0, !reversed);
    }

    /// <param name="way">0 at the start, 1 at the end</param>
    protected abstract void Show(float way);
}
