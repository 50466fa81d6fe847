using System.Collections.Concurrent;
using System.Diagnostics;

namespace Emberwild.Engine;

/// <summary>Everything that runs, in equal frames, whatever the screen does. Worlds can run side by side; a restart is a new one.</summary>
public sealed class World : IDisposable
{
    [ThreadStatic] private static World? current;

    private readonly List<object?> slots = [];
    private readonly WorldQueue queue;
    private readonly Ticker<IUpdate> updates = new(static u => u.Update());
    private readonly Ticker<ILateUpdate> lateUpdates = new(static u => u.LateUpdate());
    private readonly Ticker<IFixedUpdate> fixedUpdates = new(static u => u.FixedUpdate());
    private readonly Queue<Component> starting = [];
    private readonly List<Node> doomed = [];
    private int openLoads;
    private float due;

    public World(ulong seed = 1, Log? log = null)
    {
        queue = new WorldQueue(this);
        Log = log ?? new Log();
        Clock = new Clock();
        Random = new RandomSource(seed);
        Looks = new RandomSource(seed ^ 0x9E3779B97F4A7C15);
        Finds = new RandomSource(seed ^ 0xC2B2AE3D27D4EB4F);
        Routines = new Routines(this);
        Tweens = new Tweens(this);
        Assets = new Assets(this);
        Scenes = new Scenes(this);
        Screen = new ScreenView(this);
        Input = new Input(this);
        Root = new Node("World");
        using (Enter()) Root.EnterWorld(this);
    }

    /// <summary>The world that this thread is stepping.</summary>
    public static World Current => current ?? throw new InvalidOperationException("No world is running on this thread.");
    public static World? CurrentOrNone => current;

    public Log Log { get; }
    public Clock Clock { get; }
    public Node Root { get; }
    public Routines Routines { get; }
    public Tweens Tweens { get; }
    public Assets Assets { get; }
    public Scenes Scenes { get; }
    public Collisions Collisions { get; } = new();
    public ScreenView Screen { get; }
    public Input Input { get; }

    /// <summary>For rules. The same seed and the same actions give the same game.</summary>
    public RandomSource Random { get; }

    /// <summary>For looks and sounds only, so that drawing never changes the game.</summary>
    public RandomSource Looks { get; }

    /// <summary>For what is found beside a fight, so that a festival changes nothing in the fight itself.</summary>
    public RandomSource Finds { get; }

    /// <summary>In the rig a frame waits for all open loads, so that the order of answers can't change the game.</summary>
    public bool WaitsForLoads { get; set; }

    public bool Closed { get; private set; }

    /// <summary>The computer's own clock, for what has nothing to do with the rules of the game.</summary>
    public Func<DateTimeOffset> SystemTime { get; set; } = TimeProvider.System.GetUtcNow;

    /// <summary>Makes this the current world of the thread until the result is disposed.</summary>
    public Entry Enter()
    {
        var entry = new Entry(current, SynchronizationContext.Current);
        current = this;
        SynchronizationContext.SetSynchronizationContext(queue);
        return entry;
    }

    public readonly struct Entry(World? before, SynchronizationContext? context) : IDisposable
    {
        public void Dispose()
        {
            current = before;
            SynchronizationContext.SetSynchronizationContext(context);
        }
    }

    /// <summary>Runs the action in this world's next frame at the latest. The only call that other threads may make.</summary>
    public void Post(Action action) => queue.Add(action);

    /// <summary>
    /// For the time between two frames: what comes back from elsewhere runs at once, with which the next frame would begin.
    /// So whoever loads many things one after the other doesn't wait a frame for each.
    /// </summary>
    public void AnswerFor(TimeSpan time)
    {
        if (Closed) return;
        using var entered = Enter();
        queue.DrainFor(time);
    }

    public OpenLoad Load()
    {
        Interlocked.Increment(ref openLoads);
        return new OpenLoad(this);
    }

    public readonly struct OpenLoad(World world) : IDisposable
    {
        public void Dispose()
        {
            if (Interlocked.Decrement(ref world.openLoads) == 0) world.queue.Wake();
        }
    }

    /// <summary>What somebody outside gives to the game: preferences, sound, services. One of each type.</summary>
    public void Provide<T>(T service) where T : class
    {
        while (slots.Count <= Slot<T>.Index) slots.Add(null);
        slots[Slot<T>.Index] = service;
    }

    public T? Find<T>() where T : class => Slot<T>.Index < slots.Count ? (T?)slots[Slot<T>.Index] : null;

    public T Get<T>() where T : class => Find<T>() ?? throw new InvalidOperationException($"This world has no {typeof(T).Name}.");

    public void Withdraw<T>() where T : class { if (Slot<T>.Index < slots.Count) slots[Slot<T>.Index] = null; }

    private static class Slot<T> { public static readonly int Index = Interlocked.Increment(ref Slots.Count) - 1; }
    private static class Slots { public static int Count; }

    /// <summary>
    /// For developers: so many frames pass at once. At 0.25 each stands still for four, which is slow motion. Whatever happens
    /// in them stays the same.
    /// </summary>
    public float Haste { get; set; } = 1;

    public void Frame() { for (due += Haste; due >= 1; due--) Advance(); }

    private void Advance()
    {
        if (Closed) return;
        using var entered = Enter();
        if (WaitsForLoads) queue.DrainUntilLoaded();
        queue.Drain();
        int steps = Clock.NextFrame();
        Input.Dispatch();
        for (int i = 0; i < steps; i++)
        {
            Run(fixedUpdates);
            Collisions.Step(Log);
            Routines.Run(Moment.FixedStep);
        }
        Run(updates);
        Routines.Run(Moment.Frame);
        Tweens.Run(Clock.Delta);
        Run(lateUpdates);
        Routines.Run(Moment.EndOfFrame);
        Bury();
    }

    /// <summary>Nobody is updated who hasn't started.</summary>
    private void Run<T>(Ticker<T> members) where T : class
    {
        RunStarts();
        members.Run(Log);
    }

    public void Dispose()
    {
        if (Closed) return;
        using var entered = Enter();
        Root.Destroy();
        Bury();
        Closed = true;
        Assets.Dispose();
    }

    internal void Register(Component component)
    {
        if (!component.Started) starting.Enqueue(component);
        if (component is IUpdate u) updates.Add(u);
        if (component is ILateUpdate l) lateUpdates.Add(l);
        if (component is IFixedUpdate f) fixedUpdates.Add(f);
    }

    internal void Unregister(Component component)
    {
        if (component is IUpdate u) updates.Remove(u);
        if (component is ILateUpdate l) lateUpdates.Remove(l);
        if (component is IFixedUpdate f) fixedUpdates.Remove(f);
    }

    internal void Doom(Node node) => doomed.Add(node);

    private void RunStarts()
    {
        for (int left = 100_000; left > 0 && starting.TryDequeue(out var component); left--)
            if (!component.Started && component.Running) component.RunStart();
    }

    /// <summary>Whoever was destroyed goes now, and so does whoever is destroyed by the farewells.</summary>
    internal void Bury()
    {
        for (int i = 0; i < doomed.Count; i++) doomed[i].Bury();
        doomed.Clear();
    }

    /// <summary>Continuations of awaits and answers of services wait here for the next frame.</summary>
    private sealed class WorldQueue(World world) : SynchronizationContext
    {
        private readonly ConcurrentQueue<Action> actions = new();
        private readonly AutoResetEvent something = new(false);

        public void Add(Action action)
        {
            actions.Enqueue(action);
            something.Set();
        }

        public void Wake() => something.Set();
        public override void Post(SendOrPostCallback callback, object? state) => Add(() => callback(state));
        public override void Send(SendOrPostCallback callback, object? state) => callback(state);

        /// <summary>What an answer posts at once still belongs to the same frame; the limit only guards against a loop without end.</summary>
        public void Drain()
        {
            for (int left = 100_000; left > 0 && actions.TryDequeue(out var action); left--)
            {
                try { action(); }
                catch (Exception e) { world.Log.Error("An answer failed", e); }
            }
        }

        public void DrainFor(TimeSpan time)
        {
            long start = Stopwatch.GetTimestamp();
            while (time - Stopwatch.GetElapsedTime(start) is { Ticks: > 0 } left && something.WaitOne(left)) Drain();
        }

        public void DrainUntilLoaded()
        {
            Drain();
            while (Volatile.Read(ref world.openLoads) > 0)
            {
                if (!something.WaitOne(TimeSpan.FromSeconds(60))) throw new TimeoutException("A load has been open for a minute.");
                Drain();
            }
        }
    }
}
