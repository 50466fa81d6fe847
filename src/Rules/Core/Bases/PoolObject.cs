namespace Emberwild.Game;

/// <summary>One thing of a pool: its node, and what happens when it is taken and returned.</summary>
public abstract class PoolObject<TPool, TObject>
    where TPool : ObjectPool<TPool, TObject>
    where TObject : PoolObject<TPool, TObject>, new()
{
    public bool InPool { get; internal set; }
    public Node Instance { get; internal set; } = null!;
    public TPool ObjectPool { get; private set; } = null!;

    internal void Setup(TPool pool)
    {
        ObjectPool = pool;
        Setup();
    }

    /// <summary>Once, when it was made.</summary>
    public virtual void Setup() { }
    public virtual void OnPopped() { }

    /// <summary>When it is returned, and once after it was made.</summary>
    public virtual void OnPushed() { }

    public virtual void ReturnToPool() => ObjectPool.Push((TObject)this);
}

public abstract class PoolObject<TPool, TObject, TInfo> : PoolObject<TPool, TObject>
    where TPool : ObjectPool<TPool, TObject, TInfo>
    where TObject : PoolObject<TPool, TObject, TInfo>, new()
{
    public virtual void OnPopped(TInfo info) { }
}
