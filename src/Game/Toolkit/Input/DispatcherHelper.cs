using System.Numerics;

namespace Orvane.Toolkit;

/// <inheritdoc cref="IInputRegistrar"/>
public sealed class DispatcherHelper : IInputRegistrar
{
    private readonly List<IInteractableArea> _interactableAreas = [];

    public void Register(IInteractableArea area) => _interactableAreas.Add(area);

    public void Unregister(IInteractableArea area) => _interactableAreas.Remove(area);

    /// <summary>None when the area is not registered, or is no such handler.</summary>
    public T? GetEventHandler<T>(IInteractableArea area) where T : class => _interactableAreas.Contains(area) ? area as T : null;

    /// <summary>The first area with that handler that contains the point.</summary>
    public T? GetPointArea<T>(Vector2 point) where T : class
    {
        foreach (var area in _interactableAreas)
            if (area is T handler && area.Contains(point)) return handler;
        return null;
    }
}
