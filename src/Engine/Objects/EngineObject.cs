namespace Orvane.Engine;

/// <summary>
/// Everything that can be destroyed while plain code still holds it: nodes, components and assets.
/// A destroyed object compares equal to null, so a reference kept too long tests as missing.
/// </summary>
public abstract class EngineObject
{
    public virtual string Name { get; set; } = "";

    public bool IsDestroyed { get; private set; }

    /// <summary>Destroys the object at the end of the frame, or that many seconds later; a missing object is fine.</summary>
    public static void Destroy(EngineObject? target, float delay = 0) => GameLoop.Current.DestroyLater(target, delay);

    /// <summary>Destroys the object inside this call; a missing object is fine.</summary>
    public static void DestroyNow(EngineObject? target)
    {
        if (target == null) return;

        target.Leave();
    }

    /// <summary>Gives back what the object holds. Runs once; afterwards the object counts as missing.</summary>
    protected virtual void OnReleased() { }

    /// <summary>The end has begun: what the last callbacks do must not begin it again.</summary>
    internal bool IsLeaving { get; private set; }

    internal void Leave()
    {
        if (IsLeaving) return;

        IsLeaving = true;
        Release();
    }

    internal virtual void Release()
    {
        OnReleased();
        IsDestroyed = true;
    }

    private protected void MarkDestroyed() => IsDestroyed = true;

    public static bool operator ==(EngineObject? left, EngineObject? right)
    {
        if (ReferenceEquals(left, right)) return true;
        if (left is null) return right!.IsDestroyed;
        return right is null && left.IsDestroyed;
    }

    public static bool operator !=(EngineObject? left, EngineObject? right) => !(left == right);

    public override bool Equals(object? other) => ReferenceEquals(this, other) || (other is null && IsDestroyed);

    public override int GetHashCode() => System.Runtime.CompilerServices.RuntimeHelpers.GetHashCode(this);

    public override string ToString() => $"{Name} ({GetType().Name})";
}
