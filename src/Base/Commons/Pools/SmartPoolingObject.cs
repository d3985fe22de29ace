namespace Orvane.Commons;

/// <summary>A pooled object with several users, which goes back when the last one lets it go.</summary>
public abstract class SmartPoolingObject<T> : PoolingObject<T> where T : PoolingObject<T>
{
    private int _references;
    private bool _isDestroyed;

    public bool IsShared => _references > 1;

    public override void Acquire()
    {
        _references = 1;
        base.Acquire();
    }

    /// <summary>One more user of an object that is already handed out.</summary>
    public void Borrow() => _references++;

    public override void ReturnToPool()
    {
        _references--;
        if (_references == 0 && !_isDestroyed) base.ReturnToPool();
    }

    protected override void OnDestroyed()
    {
        _isDestroyed = true;
        base.OnDestroyed();
    }
}
