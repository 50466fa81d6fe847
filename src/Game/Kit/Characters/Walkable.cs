using System.Numerics;

namespace Emberwild.Game;

/// <summary>Lets somebody stroll about around its place: it rests, goes somewhere, and now and then stumbles as it arrives.</summary>
public sealed class Walkable : Component
{
    private const float LongestStart = 5;

    // Three of nine arrivals end with a stumble.
    private const int Stumbles = 3, Arrivals = 9;

    private Vector2 range;
    private float pause;
    private Routine? walking;
    private Tween? way;

    public required FigureView RefSpine { get; init; }

    /// <summary>Who is moved; the figure itself unless it stands in something.</summary>
    public Node? Owner { get; init; }

    /// <summary>The beginnings of animations, such as walk for walk01 and walk02. Who can't walk flies.</summary>
    public string IdleAnimationKey { get; init; } = "idle";
    public string WalkingAnimationKey { get; init; } = "walk";
    public string TripAnimationKey { get; init; } = "trip";

    /// <summary>Seconds of a rest, up to twice as long.</summary>
    public float SecondsToWait { get; init; } = 5;

    private Node Walker => Owner ?? RefSpine;

    /// <summary>Once before the first walk.</summary>
    public void PrepareWalking(float rangeX, float rangeZ) =>
        (range, pause) = (new(rangeX, rangeZ), World.Looks.Range(SecondsToWait, 2 * SecondsToWait));

    public void StartWalking()
    {
        StopWalking();
        walking = Run(WalkAround());
    }

    public void StopWalking()
    {
        walking?.Stop();
        way?.Stop();
        Rest();
    }

    private Steps WalkAround()
    {
        yield return Wait.Seconds(World.Looks.Range(0f, LongestStart));
        while (true)
        {
            yield return Wait.Seconds(pause);
            var looks = World.Looks;
            var target = new Vector2(looks.Range(-range.X / 2, range.X / 2), looks.Range(-range.Y / 2, range.Y / 2));
            RefSpine.Flipped = target.X < Walker.Position.X;
            SkeletonAnimUtil.PlayFromSetupPose(RefSpine, Variant(WalkingAnimationKey) ?? "fly", true, 0);
            float speed = (0.5f + 0.05f * looks.Range(0, 10)) * Field.Unit;
            way = Walker.MoveTo(target, Vector2.Distance(Walker.Position, target) / speed).Ease(Ease.Linear);
            yield return Wait.While(() => way.IsRunning);
            if (Variant(TripAnimationKey) is { } trip && looks.Range(1, Arrivals + 1) <= Stumbles) SkeletonAnimUtil.PlayFromSetupPose(RefSpine, trip, false, 0);
            Rest();
        }
    }

    private void Rest() => RefSpine.Living?.Queue(0, IdleAnimationKey, loop: true);

    /// <summary>Any of the numbered forms of an animation, or the one without a number; none when there is neither.</summary>
    private string? Variant(string stem)
    {
        if (RefSpine.Living is not { } figure) return null;
        int count = figure.Data.Skeleton.Animations.Count(name => name.Contains(stem));
        string variant = $"{stem}{World.Looks.Range(1, Math.Max(2, count)):00}";
        return Array.Find([variant, stem], figure.HasAnimation);
    }
}
