namespace Emberwild.Engine;

/// <summary>The scenes that a game is made of. Loading one replaces all that doesn't survive.</summary>
public sealed class Scenes
{
    private readonly World world;
    private readonly Dictionary<string, (Template Template, Func<Task>? Prepare)> known = [];

    private Routine? latest;

    internal Scenes(World world) => this.world = world;

    public event Action<string>? Loaded;

    public string Current { get; private set; } = "";

    /// <param name="prepare">what must be loaded before the scene can be built</param>
    public void Add(Template scene, Func<Task>? prepare = null) => known[scene.Name] = (scene, prepare);

    /// <summary>Begins to load aside. Whoever is asked for last stands in the end.</summary>
    public SceneLoad Load(string name, bool mayBegin = true)
    {
        if (!known.TryGetValue(name, out var scene)) throw new ArgumentException($"There is no scene \"{name}\".");
        var load = new SceneLoad { MayBegin = mayBegin };
        latest = world.Routines.Start(world.Root, Change(scene.Template, scene.Prepare, load, latest));
        return load;
    }

    private Steps Change(Template scene, Func<Task>? prepare, SceneLoad load, Routine? before)
    {
        var ready = prepare?.Invoke() ?? Task.CompletedTask;
        while (!ready.IsCompleted)
        {
            load.Progress = Math.Min(0.8f, load.Progress + 0.01f);
            yield return null;
        }
        if (ready.IsFaulted) world.Log.Damage($"Preparing the scene \"{scene.Name}\" failed", ready.Exception);
        load.Progress = 0.9f;
        yield return null;
        while (!load.MayBegin || before is { IsRunning: true }) yield return null;
        foreach (var node in world.Root.Children.ToArray()) if (!node.Survives) node.Destroy();
        // At once: the old scene says farewell before the new one wakes, and no picture shows neither.
        world.Bury();
        Current = scene.Name;
        scene.Make(world.Root);
        load.Progress = 1;
        load.Done = true;
        Loaded?.Invoke(scene.Name);
    }
}
