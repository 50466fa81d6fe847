using System.Numerics;

namespace Emberwild.Game;

/// <summary>Good for what is alive or urgent: swells quickly, shrinks back and rests, over and over, while its node is active.</summary>
public sealed class HeartBeat : Component
{
    private Routine? beating;

    public float BeatScaleOffset { get; init; } = 1.05f;
    public float BeatUpSpeed { get; init; } = 5;
    public float BeatDownSpeed { get; init; } = 20;
    public float BeatDelay { get; init; }
    public float BeatSensitivity { get; init; } = 0.01f;

    protected override void WhenEnabled() => StartBeat();

    /// <summary>Begins anew. The size of this moment is its rest.</summary>
    public void StartBeat()
    {
        beating?.Stop();
        beating = Run(Beat(Node.Scale));
    }

    private Steps Beat(Vector2 rest)
    {
        while (true)
        {
            yield return Wait.For(ScaleTo(rest * BeatScaleOffset, BeatUpSpeed));
            yield return Wait.For(ScaleTo(rest, BeatDownSpeed));
            yield return GameUtils.GetCachedWait(BeatDelay);
        }
    }

    private Steps ScaleTo(Vector2 goal, float speed)
    {
        do
        {
            Node.Scale = Vector2.Lerp(Node.Scale, goal, Math.Min(1, World.Clock.Delta * speed));
            yield return null;
        }
        while (Vector2.Distance(Node.Scale, goal) >= BeatSensitivity);
    }
}
