namespace Emberwild.Game;

/// <summary>Keeps things that come and go many times a second, so that they are made only when all others are out.</summary>
public abstract class ObjectPool<TPool, TObject> : Component
    where TPool : ObjectPool<TPool, TObject>
    where TObject : PoolObject<TPool, TObject>, new()
{
    private bool initialized;

    public required Template Template { get; init; }
    public int InitialPoolCount { get; init; }
    public EPoolParent PoolParent { get; init; }

    /// <summary>Where the things are put. Found by the name of <see cref="PoolParent"/> unless it is given.</summary>
    public Node? Parent { get; set; }

    /// <summary>All that were ever made, in use or not.</summary>
    public List<TObject> Pool { get; } = [];

    public void Initialize()
    {
        if (initialized) return;
        for (int i = 0; i < InitialPoolCount; i++) Pool.Add(CreatePoolObject());
        initialized = true;
    }

    public virtual TObject Pop()
    {
        var taken = Take();
        taken.OnPopped();
        return taken;
    }

    public virtual void Push(TObject returned)
    {
        returned.InPool = true;
        returned.OnPushed();
    }

    public void ReturnToPoolAll()
    {
        for (int i = 0; i < Pool.Count; i++) Pool[i].ReturnToPool();
    }

    public void ClearPool()
    {
        foreach (var one in Pool) one.Instance.Destroy();
        Pool.Clear();
        initialized = false;
    }

    protected virtual void OnPoolObjectCreated(TObject made) { }

    protected TObject Take()
    {
        var free = Pool.Find(static one => one.InPool);
        if (free is null) Pool.Add(free = CreatePoolObject());
        free.InPool = false;
        return free;
    }

    protected TObject CreatePoolObject()
    {
        Parent ??= World.Root.FindBelow(PoolParent.ToString())
            ?? throw new InvalidOperationException($"The scene has no {PoolParent} for {GetType().Name}.");
        var made = new TObject { Instance = Template.Make(Parent), InPool = true };
        made.Setup((TPool)this);
        made.OnPushed();
        OnPoolObjectCreated(made);
        return made;
    }
}

/// <summary>A pool whose things are told something when they are taken, such as a place.</summary>
public abstract class ObjectPool<TPool, TObject, TInfo> : ObjectPool<TPool, TObject>
    where TPool : ObjectPool<TPool, TObject, TInfo>
    where TObject : PoolObject<TPool, TObject, TInfo>, new()
{
    public virtual TObject Pop(TInfo info)
    {
        var taken = Take();
        taken.OnPopped(info);
        return taken;
    }
}
