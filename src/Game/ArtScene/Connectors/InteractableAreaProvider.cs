/*
 * Keeps the area last set by the gameplay and announces it, so it can be read at any time or
 * followed by event.
 */
using Orvane.Engine.Interface;

namespace Orvane.ArtScene;

/// <summary>The gameplay's side of <see cref="IInteractableAreaProvider"/>.</summary>
public interface IInteractableAreaSetter
{
    void SetArea(Rect area);
}

[AutoRegister]
[LifetimeScope(LifetimeScope.Scene)]
public class InteractableAreaProvider : OrvaneObject, IInteractableAreaProvider, IInteractableAreaSetter
{
    private Rect _area;

    public OrvaneEventSource<Rect> OnAreaChanged { get; set; } = new();

    public Rect GetArea() => _area;

    public void SetArea(Rect area)
    {
        // Stored before the event, so a handler calling GetArea gets the new area.
        _area = area;
        OnAreaChanged.Invoke(area);
    }
}
