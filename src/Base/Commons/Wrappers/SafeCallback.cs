namespace Orvane.Commons;

/// <summary>
/// A callback for a long operation that its owner can disarm. Whoever holds it calls <see cref="Callback"/>
/// only while <see cref="IsActive"/> is true.
/// </summary>
public sealed class SafeCallback<T>(T callback)
{
    public bool IsActive { get; private set; } = true;
    public T Callback { get; } = callback;

    public void MarkAsInactive() => IsActive = false;
}
