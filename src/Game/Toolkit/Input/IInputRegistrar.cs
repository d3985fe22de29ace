using System.Numerics;

namespace Orvane.Toolkit;

/// <summary>
/// Where boards and trays ask for gestures. Of several areas that contain a point, the one registered first is given the
/// gesture, if it has the handler for it.
/// </summary>
public interface IInputRegistrar
{
    void Register(IInteractableArea area);
    void Unregister(IInteractableArea area);
}

public interface IInteractableArea
{
    bool Contains(Vector2 point);
}

public interface ITouchableAreaEventHandler
{
    void OnTouchDown(TouchInfo touchInfo);
    void OnTouchUp();
}

public interface ITappableAreaEventHandler
{
    void OnTap(TouchInfo touchInfo);
}

public interface IDraggableAreaEventHandler
{
    void OnDragged(DragInfo dragInfo);

    /// <summary>A drag that began elsewhere has come in.</summary>
    void OnDragEnteredBounds(DragInfo dragInfo);

    void OnDragExceededBounds(DragInfo dragInfo);
    void OnDragStarted(DragInfo dragInfo);
    void OnDragEnded(Vector2 position);
}

public interface IPinchableAreaEventHandler
{
    void OnPinched(PinchInfo pinchInfo);
    void OnPinchEnded();
}
