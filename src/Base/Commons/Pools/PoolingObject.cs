namespace Orvane.Commons;

/// <summary>An object that goes back to its pool when it is no longer needed.</summary>
public abstract class PoolingObject<T> : OrvaneSceneObject where T : PoolingObject<T>
{
    private Pool<T> pool = null!;

    /// <summary>1 while handed out, 0 while idle.</summary>
    protected int refCounter;

    public void SetPool(Pool<T> pool)
    {
        this.pool = pool;
        OnCreate();
    }

    /// <summary>Called by the pool when it hands the object out.</summary>
    public virtual void Acquire()
    {
        refCounter++;
        BeforeGetFromPool();
    }

    public virtual void ReturnToPool()
    {
        BeforeReturnToPool();
        pool.ReturnObject(this);
    }

    /// <summary>Lets go of one use. What the object holds stays: it will be used again.</summary>
    public new void Dispose() => refCounter--;

    /// <summary>The copy has been made and knows its pool.</summary>
    protected virtual void OnCreate() { }

    protected virtual void BeforeReturnToPool() { }

    protected virtual void BeforeGetFromPool() { }
}
