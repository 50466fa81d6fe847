/*
 * Pins down the order in which components live: waking, starting, updating and saying farewell,
 * also across a change of scene. Diary writes each hook into a shared list, and the tests compare
 * that list with the expected order after every frame or change. Changes to a tree are made while
 * the world is entered. Clearing the list between steps separates what happens at once from what
 * waits for the next frame.
 */
using Emberwild.Engine;

namespace Emberwild.Engine.Tests;

public class LifeTests
{
    /// <summary>
    /// Two diaries can share one list, which is how the order between nodes becomes visible.
    /// AtStart and AtEnd let a test act, or throw, from inside a hook, after the line for it has
    /// been written.
    /// </summary>
    private sealed class Diary(List<string> lines, string who) : Component, IUpdate
    {
        public Action? AtStart, AtEnd;
        protected override void Wake() => lines.Add($"{who} wakes");
        protected override void Start() { lines.Add($"{who} starts"); AtStart?.Invoke(); }
        protected override void WhenEnabled() => lines.Add($"{who} on");
        protected override void WhenDisabled() => lines.Add($"{who} off");
        protected override void WhenDestroyed() { lines.Add($"{who} gone"); AtEnd?.Invoke(); }
        /// <summary>
        /// Written only while the list lacks it, so many frames leave one line. After a Clear the
        /// next update is noted again.
        /// </summary>
        public void Update() { if (!lines.Contains($"{who} updates")) lines.Add($"{who} updates"); }
    }

    [Fact]
    public void A_tree_wakes_when_it_is_added_and_starts_in_the_next_frame_parents_first()
    {
        using var world = new World();
        var lines = new List<string>();
        var tree = new Node("parent")
        {
            Components = { new Diary(lines, "parent") },
            Children =
            {
                new Node("child") { Components = { new Diary(lines, "child") } },
                new Node("sleeper") { Active = false, Components = { new Diary(lines, "sleeper") } },
            },
        };
        // Building a tree outside the world calls no hook, not even on active nodes.
        Assert.Empty(lines);
        using (world.Enter()) world.Root.Children.Add(tree);
        Assert.Equal(["parent wakes", "parent on", "child wakes", "child on"], lines);
        lines.Clear();
        world.Frame();
        // All starts come before the first update, so an Update may rely on what other components
        // of the same tree set up in Start.
        Assert.Equal(["parent starts", "child starts", "parent updates", "child updates"], lines);
        lines.Clear();
        using (world.Enter()) tree.Children[1].Active = true;
        // Waking and switching on happen within the assignment itself; the start isn't in the list
        // because no frame has run since.
        Assert.Equal(["sleeper wakes", "sleeper on"], lines);
    }

    [Fact]
    public void What_is_destroyed_counts_as_absent_at_once_and_says_farewell_at_the_end_of_the_frame()
    {
        using var world = new World();
        using var entered = world.Enter();
        var lines = new List<string>();
        var diary = new Diary(lines, "it");
        // Adds a node from within the farewell, when the world is busy clearing up. The newcomer
        // must wake at once, but its start is left to a later frame.
        diary.AtEnd = () => world.Root.Children.Add(new Node("heir") { Components = { new Diary(lines, "heir") } });
        var node = new Node("it") { Components = { diary } };
        world.Root.Children.Add(node);
        world.Frame();
        lines.Clear();
        node.Destroy();
        Assert.False(node.Exists());
        Assert.Null(world.Root.FindBelow("it"));
        Assert.Empty(lines);
        world.Frame();
        // There is no "it updates": once destroyed, a node gets no further update, even though its
        // farewell is still to come.
        Assert.Equal(["it off", "it gone", "heir wakes", "heir on"], lines);
    }

    [Fact]
    public void A_failing_hook_costs_only_its_component()
    {
        using var world = new World();
        var lines = new List<string>();
        // Both components sit on the same node, so the exception must neither stop the node's
        // other component nor be reported twice.
        using (world.Enter())
            world.Root.Children.Add(new Node("bad") { Components = { new Diary(lines, "bad") { AtStart = () => throw new InvalidOperationException("no") }, new Diary(lines, "good") } });
        world.Frame();
        Assert.Contains("good updates", lines);
        Assert.Equal(1, world.Log.Errors);
    }

    [Fact]
    public void Between_two_frames_answer_follows_answer()
    {
        var world = new World();
        int answers = 0;
        async Task Ask() { for (; answers < 20; answers++) await Task.Run(static () => { }); }
        Task asking;
        // Started inside the world, so that every await in Ask comes back to it. The 20 answers
        // arrive one after the other, each asked for only when the one before has been handled.
        using (world.Enter()) asking = Ask();
        SpinWait.SpinUntil(() =>
        {
            world.AnswerFor(TimeSpan.FromMilliseconds(50));
            return asking.IsCompleted;
        }, TimeSpan.FromMinutes(3));
        // Frame is still 0: AnswerFor alone carried all 20 rounds, without a frame between them.
        Assert.Equal((20, 0), (answers, world.Clock.Frame));
    }

    [Fact]
    public void Another_scene_replaces_all_but_the_survivors_and_waits_for_its_cue()
    {
        using var world = new World();
        using var entered = world.Enter();
        var prepared = new TaskCompletionSource();
        var lines = new List<string>();
        world.Scenes.Add(new Template("Main", () => new Node { Components = { new Diary(lines, "new") } }), () => prepared.Task);
        world.Root.Children.Add(new Node("old") { Components = { new Diary(lines, "old") } });
        world.Root.Children.Add(new Node("kept") { Survives = true });
        var load = world.Scenes.Load("Main", mayBegin: false);
        for (int i = 0; i < 5; i++) world.Frame();
        // Preparation is still pending here. Once it is done, progress stands at 0.9 and the old
        // scene stays until MayBegin is set.
        Assert.True(load.Progress is > 0 and < 0.9f);
        prepared.SetResult();
        for (int i = 0; i < 5; i++) world.Frame();
        Assert.Equal((0.9f, "old"), (load.Progress, world.Root.Children[0].Name));
        // Keeps the one update line on purpose. Diary then adds no second, so the list is the same
        // whether or not the old node updates once more before it goes.
        lines.RemoveAll(static line => line != "old updates");
        load.MayBegin = true;
        world.Frame();          // within one frame, or a picture would show nothing at all
        Assert.True(load.Done);
        // The template's node has no name of its own and takes that of the scene.
        Assert.Equal(["kept", "Main"], world.Root.Children.Select(c => c.Name));
        Assert.Equal(["old updates", "old off", "old gone", "new wakes", "new on", "new starts"], lines);
    }

    [Fact]
    public void Of_two_scenes_on_their_way_the_later_one_stands_in_the_end()
    {
        using var world = new World();
        using var entered = world.Enter();
        var slow = new TaskCompletionSource();
        world.Scenes.Add(new Template("Slow", () => new Node()), () => slow.Task);
        world.Scenes.Add(new Template("Quick", () => new Node()));
        world.Scenes.Load("Slow");
        world.Scenes.Load("Quick");
        for (int i = 0; i < 5; i++) world.Frame();
        // The earlier load gets ready only after the later one has taken its place, and must not
        // push it out again.
        slow.SetResult();
        for (int i = 0; i < 5; i++) world.Frame();
        Assert.Equal(("Quick", 1), (world.Scenes.Current, world.Root.Children.Count));
    }
}
