/*
 * Moves its node's scale to TargetScale or back to the scale it had on waking, at once or over
 * several frames. Both ways share one routine, so a new call replaces a motion that still runs.
 */
using System.Numerics;

namespace Emberwild.Game;

/// <summary>Good for what opens out of a point: grows or shrinks its node to a size and back, with a bounce if wanted.</summary>
public sealed class ObjectScaler : Component
{
    private const float Near = 0.05f;
    /// <summary>
    /// Factors of the goal, passed in turn; the last is 1, so the swings end at the goal itself.
    /// </summary>
    private static readonly float[] Bounces = [1.05f, 0.95f, 1.025f, 0.975f, 1];

    private Vector2 home;
    private Routine? scaling;

    public float Speed { get; init; } = 10;
    public Vector2 TargetScale { get; init; } = Vector2.One;
    public bool Bounce { get; init; }

    protected override void Wake() => home = Node.Scale;

    public void ScaleToTarget(bool animate) => ScaleTo(TargetScale, animate);
    public void ScaleToOrg(bool animate) => ScaleTo(home, animate);

    private void ScaleTo(Vector2 goal, bool animate)
    {
        // Must come before a direct set too, or the old routine would go on changing the scale.
        scaling?.Stop();
        if (animate) scaling = Run(Scale(goal));
        else Node.Scale = goal;
    }

    private Steps Scale(Vector2 goal)
    {
        foreach (float factor in Bounce ? Bounces : [1])
            do
            {
                // The share is capped at 1, so a long frame lands on the goal and not beyond: at
                // Speed 10, 0.2 seconds would give 2.
                Node.Scale = Vector2.Lerp(Node.Scale, goal * factor, Math.Min(1, World.Clock.Delta * Speed));
                yield return null;
            }
            while (Vector2.Distance(Node.Scale, goal * factor) >= Near);
        // The loop ends within Near of the goal; this closes the rest.
        Node.Scale = goal;
    }
}
