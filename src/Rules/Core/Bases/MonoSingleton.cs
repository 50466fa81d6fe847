namespace Emberwild.Game;

/// <summary>
/// A manager that exists once in a world and outlives its scenes. Asking for it makes it,
/// unless it is <see cref="IComesWithScene"/>.
/// </summary>
public abstract class MonoSingleton<T> : Component where T : MonoSingleton<T>, new()
{
    private static readonly bool ComesWithScene = typeof(IComesWithScene).IsAssignableFrom(typeof(T));

    public static T Instance => InstanceOrNone ?? Create();

    /// <summary>For whoever can do without it, such as the farewells of a world that is ending.</summary>
    public static T? InstanceOrNone
    {
        get
        {
            var world = World.Current;
            if (world.Find<T>() is { } known && known.Exists()) return known;
            // One that hasn't woken yet: the tree around it is waking just now.
            if (world.Root.GetBelow<T>() is not { } found || !found.Exists()) return null;
            world.Provide(found);
            return found;
        }
    }

    /// <summary>Off for one that belongs to its scene and ends with it.</summary>
    public bool IsDontDestroyOnLoad { get; init; } = true;

    /// <summary>Once, when the one instance wakes.</summary>
    protected virtual void Init() { }

    protected sealed override void Wake()
    {
        if (World.Find<T>() is { } first && first != this && first.Exists())
        {
            World.Log.Warn($"A second {typeof(T).Name} was taken out");
            Node.Destroy();
            return;
        }
        World.Provide((T)this);
        if (IsDontDestroyOnLoad) Node.Survives = true;
        Init();
    }

    private static T Create()
    {
        if (ComesWithScene) throw new InvalidOperationException($"{typeof(T).Name} comes with its scene, which isn't there.");
        var made = new T();
        var node = new Node("@" + typeof(T).FullName);
        node.Add(made);
        World.Current.Root.Children.Add(node);
        return made;
    }
}

/// <summary>Marks managers that are useless without the widgets their layout gives them: never made on demand.</summary>
public interface IComesWithScene;
