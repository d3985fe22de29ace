namespace Orvane.Library;

/// <summary>A resource on loan: its provider hears of it through <see cref="OnRelease"/> when the user disposes it.</summary>
public class OrvaneResource<T>(T resource) : OrvaneObject
{
    public OrvaneEventSource OnRelease { get; set; } = new();

    /// <summary>Empty once released.</summary>
    public T? Resource { get; private set; } = resource;

    protected override void OnDispose()
    {
        Resource = default;
        OnRelease.Invoke();
        base.OnDispose();
    }
}
