/*
 * StartAI runs Live, which takes one step at a time from a queue and waits until its routine has
 * ended. Idle, Fly and Act each queue what follows them, so the loop feeds itself: a flight leads
 * to an attack, an attack or a pose to idling, and idling draws lots. Start it once the figure is
 * loaded, because ChangeAni does nothing before that.
 */
using System.Numerics;
using SkiaSharp;

namespace Emberwild.Game;

public enum EAIState { None, idle, fly_fast, attack, pose, Count }

/// <summary>Lets a dragon live on a screen: it idles, flies about, attacks where it lands and strikes a pose now and then.</summary>
public sealed class SpineForUIController : Component
{
    private const float Arrived = 10, LongestFrame = 0.1f;

    private readonly record struct AIStep(EAIState State, Vector2 Target, bool FlyAtOnce);

    private readonly Queue<AIStep> nextSteps = [];
    private Routine? aiRoutine;

    public required SpineForUI RefSpine { get; init; }

    /// <summary>Units in a second.</summary>
    public float fMoveSpeed { get; init; } = 50;

    /// <summary>Where it may land, seen from where the layout put it.</summary>
    public SKRect Room { get; init; } = new(-500, -219, 500, 171);

    public EAIState CURRENT_AI_STATE { get; private set; }

    public void StartAI()
    {
        // Two loops would take steps from the same queue. Steps still waiting in it are kept for
        // the new loop.
        aiRoutine?.Stop();
        aiRoutine = Run(Live());
    }

    /// <summary>
    /// Waits behind what is queued already and doesn't interrupt the running step. Only fly_fast
    /// reads the target, and only idle reads flyAtOnce.
    /// </summary>
    public void AddNextAI(EAIState state, Vector2 target = default, bool flyAtOnce = false) => nextSteps.Enqueue(new(state, target, flyAtOnce));

    private Steps Live()
    {
        while (true)
        {
            if (!nextSteps.TryDequeue(out var step))
            {
                yield return null;
                AddNextAI(EAIState.idle);
                continue;
            }
            CURRENT_AI_STATE = step.State;
            // None and Count have no case: they only change CURRENT_AI_STATE, and the next step
            // follows at once.
            switch (step.State)
            {
                case EAIState.idle: yield return Wait.For(Idle(step.FlyAtOnce)); break;
                case EAIState.fly_fast: yield return Wait.For(Fly(step.Target)); break;
                case EAIState.attack or EAIState.pose: yield return Wait.For(Act(step.State)); break;
            }
        }
    }

    private Steps Idle(bool flyAtOnce)
    {
        RefSpine.ChangeAni("idle", true);
        if (!flyAtOnce) yield return Wait.Seconds(World.Looks.Range(1f, 2f));
        // Draws 0, 1 or 2: fly, pose or idle once more.
        int next = flyAtOnce ? 0 : World.Looks.Range(0, 3);
        if (next == 0) AddNextAI(EAIState.fly_fast, AnyPlace());
        else AddNextAI(next == 1 ? EAIState.pose : EAIState.idle);
    }

    private Vector2 AnyPlace() => new(World.Looks.Range(Room.Left, Room.Right), World.Looks.Range(Room.Top, Room.Bottom));

    private Steps Fly(Vector2 target)
    {
        RefSpine.ChangeAni("fly_fast", true);
        while (Vector2.Distance(RefSpine.Position, target) is var way && way >= Arrived)
        {
            // A long frame counts as 0.1 seconds at most, so at a speed of 50 nobody jumps further
            // than 5 units. With 100 units to go that is a Lerp share of 0.05.
            float step = fMoveSpeed * Math.Min(World.Clock.Delta, LongestFrame);
            RefSpine.FlipX(target.X < RefSpine.Position.X);
            RefSpine.Position = Vector2.Lerp(RefSpine.Position, target, Math.Min(1, step / way));
            yield return null;
        }
        // On the right half it turns left and on the left half right, so it attacks towards the
        // middle.
        RefSpine.FlipX(RefSpine.Position.X >= 0);
        AddNextAI(EAIState.attack);
    }

    private Steps Act(EAIState state)
    {
        RefSpine.ChangeAni(state.ToString(), false);
        // ChangeAni raises mAniState before this first looks at it. Without the wait, the idle
        // that follows would be ignored, since ChangeAni refuses everything while the flag is up.
        yield return Wait.While(() => RefSpine.mAniState);
        AddNextAI(EAIState.idle);
    }
}
