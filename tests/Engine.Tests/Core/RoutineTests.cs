/*
 * Checks what takes time in a world: routines, awaits, physics steps and motions. Start gives each
 * test a fresh world with one host, on which routines and most motions run. Time passes only
 * through world.Frame, sixty to the second, so durations become exact numbers of frames. What has
 * ended is told by lists, counters and callbacks filled from inside the routines.
 */
using System.Numerics;
using Emberwild.Engine;

namespace Emberwild.Engine.Tests;

public class RoutineTests
{
    private sealed class Host : Component;

    private static (World, Host) Start()
    {
        var world = new World();
        var host = new Host();
        using (world.Enter()) world.Root.Children.Add(new Node("host") { Components = { host } });
        return (world, host);
    }

    [Fact]
    public void The_first_step_runs_inside_the_starting_call_and_waits_count_frames_and_seconds()
    {
        var (world, host) = Start();
        var at = new List<long>();
        Steps Walk()
        {
            at.Add(world.Clock.Frame);
            yield return null;
            at.Add(world.Clock.Frame);
            yield return Wait.Seconds(0.5f);
            at.Add(world.Clock.Frame);
            yield return Wait.Until(() => world.Clock.Frame >= 40);
            at.Add(world.Clock.Frame);
        }
        // No frame has run yet, so the single entry proves that Run itself takes the first step.
        var routine = host.Run(Walk());
        Assert.Single(at);
        for (int i = 0; i < 50; i++) world.Frame();
        // Null waits one frame, half a second is 30 frames from 1 to 31, and the condition first
        // holds in frame 40.
        Assert.Equal([0, 1, 31, 40], at);
        Assert.False(routine.IsRunning);
    }

    [Fact]
    public void Stopping_ends_what_it_waits_for_and_runs_the_finally_blocks()
    {
        var (world, host) = Start();
        var ended = new List<string>();
        Steps Inner() { try { while (true) yield return null; } finally { ended.Add("inner"); } }
        Steps Separate() { try { while (true) yield return null; } finally { ended.Add("separate"); } }
        Steps Outer(Wait wait) { try { yield return wait; } finally { ended.Add("outer"); } }
        // Two ways of waiting: here Inner is a part of the routine that waits, below Separate is a
        // routine of its own. Stopping the outer one must end both kinds.
        var nested = host.Run(Outer(Wait.For(Inner())));
        var waiting = host.Run(Outer(host.Run(Separate())));
        // The finally block of an iterator runs only if its body has been entered, so all of them
        // should be under way before the stop.
        world.Frame();
        nested.Stop();
        waiting.Stop();
        // What is waited for ends before the one that waits, as with nested calls.
        Assert.Equal(["inner", "outer", "separate", "outer"], ended);
    }

    [Fact]
    public void Deactivating_the_owner_ends_its_routines_and_an_exception_only_its_own()
    {
        var (world, host) = Start();
        int steps = 0;
        Steps Count() { while (true) { steps++; yield return null; } }
        Steps Fail() { yield return null; throw new InvalidOperationException("no"); }
        host.Run(Fail());
        host.Run(Count());
        for (int i = 0; i < 4; i++) world.Frame();
        // One step inside Run and one in each of four frames make 5. Fail threw in the first
        // frame, beside the counter, and left a single error.
        Assert.Equal((5, 1), (steps, world.Log.Errors));
        host.Node.Active = false;
        world.Frame();
        Assert.Equal(5, steps);
        Assert.Equal(0, world.Routines.Count);
    }

    [Fact]
    public void An_await_comes_back_to_its_own_world()
    {
        var (one, host) = Start();
        var (two, _) = Start();
        var aside = new TaskCompletionSource();
        World? seen = null;
        async Task Ask() { await aside.Task; seen = World.Current; }
        using (one.Enter()) _ = Ask();
        // Completed on a foreign thread, and joined, so the answer is surely on its way before any
        // frame runs. Seen must still be null then: neither that thread nor the other world may
        // continue Ask.
        var elsewhere = new Thread(aside.SetResult);
        elsewhere.Start();
        elsewhere.Join();
        for (int i = 0; i < 3; i++) { two.Frame(); Assert.Null(seen); }
        one.Frame();
        Assert.Same(one, seen);
        Assert.NotNull(host);
    }

    [Fact]
    public void Fifty_physics_steps_fall_into_sixty_frames()
    {
        var (world, _) = Start();
        var counter = new StepCounter();
        using (world.Enter()) world.Root.Add(counter);
        for (int i = 0; i < 600; i++) world.Frame();
        // 600 frames are 10 seconds, and 50 steps a second make 500. Six frames share five steps,
        // so some frames have none.
        Assert.Equal(500, counter.Steps);
    }

    private sealed class StepCounter : Component, IFixedUpdate
    {
        public int Steps;
        public void FixedUpdate() => Steps++;
    }

    [Fact]
    public void Motions_end_exactly_on_their_goal_and_with_their_target()
    {
        var (world, host) = Start();
        bool arrived = false;
        long turned = 0;
        var doomed = new Node("doomed");
        Steps OneAfterTheOther()
        {
            yield return host.Node.TurnBy(720, 0.2f);
            turned = world.Clock.Frame;
            // Starts from the 720 degrees reached and ends at 360. The angle is kept as a sum;
            // reduced to one turn, the final check would read 0.
            yield return host.Node.TurnBy(-360, 0.2f);
        }
        using (world.Enter())
        {
            world.Root.Children.Add(doomed);
            // OutBack shoots past its goal before it settles, so the exact 10 at the end isn't a
            // matter of course. Delay and motion take 0.35 seconds, about 21 frames.
            host.Node.MoveTo(new(10, 0), 0.25f).Delay(0.1f).Ease(Ease.OutBack).Then(() => arrived = true);
            doomed.MoveTo(new(10, 0), 1).Then(() => Assert.Fail("outlived its target"));
            // Two passes, there and back, bring the opacity from 1 to 0 and to 1 again.
            host.Node.FadeTo(0, 0.1f).Loop(2, backAndForth: true);
            host.Run(OneAfterTheOther());
        }
        for (int i = 0; i < 10; i++) world.Frame();
        // After 10 of the 60 frames its motion needs, so the goal is never reached.
        doomed.Destroy();
        for (int i = 0; i < 60; i++) world.Frame();
        Assert.True(arrived);
        Assert.Equal((10, 1, 360), (host.Node.Position.X, host.Node.Opacity, host.Node.Rotation));
        Assert.InRange(turned, 12, 14);
    }

    /// <summary>Whoever presses twice strikes twice.</summary>
    [Fact]
    public void Whatever_swings_lies_where_it_rests_after_a_second_blow_and_when_it_is_cut_off()
    {
        var (world, host) = Start();
        using var entered = world.Enter();
        (Vector2, Vector2) Rest() => (host.Node.Position, host.Node.Scale);
        var rest = Rest();
        Action[] blows = [() => host.Node.Punch(0.2f, 0.4f), () => host.Node.Shake(new(12, 0), 0.4f)];
        foreach (var strike in blows)
        {
            for (int i = 0; i < 4; i++)
            {
                // Each blow lasts 0.4 seconds or 24 frames, and the next one falls after 5, while
                // the node is still displaced. Were that displaced place taken for the rest, the
                // node would drift with every blow.
                strike();
                for (int frame = 0; frame < 5; frame++) world.Frame();
                Assert.NotEqual(rest, Rest());
            }
            for (int frame = 0; frame < 30; frame++) world.Frame();
            Assert.Equal(rest, Rest());
        }
        var beat = host.Node.Play(new Motion(1.2f, Ease.InOutSine, Shift.None, Shift.None with { Scale = 1.1f }, Loops: true));
        // 60 of the 72 frames of one round, so the beat is cut off in mid-swing.
        for (int frame = 0; frame < 60; frame++) world.Frame();
        Assert.NotEqual(rest, Rest());
        beat.Stop();
        // No frame runs after Stop, which therefore has to put the node back by itself.
        Assert.Equal(rest, Rest());
    }
}
