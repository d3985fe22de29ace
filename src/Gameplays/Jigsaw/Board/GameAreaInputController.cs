namespace Orvane.Gameplays.Jigsaw;

public interface IGameAreaTargetInputSetter
{
    /// <param name="keepsPointer">It is given the gestures wherever a fast pointer goes, outside the window too, but for the depth of the tray.</param>
    void SetTarget(IGameAreaInputHandler target, bool keepsPointer);
}

/// <summary>Hands every gesture on the board to one target.</summary>
public sealed class GameAreaInputController : IGameAreaTargetInputSetter, IInteractableArea, IInputAreaEventHandler, IPinchableAreaEventHandler
{
    /// <summary>Of the tray's height: so far down a piece in the hand may tremble while it is pulled out.</summary>
    private const float TrayDepth = 0.6f;

    private readonly Rectangle interactableArea;
    private readonly IInputRegistrar inputFacadeInputRegistrar;
    private IGameAreaInputHandler handler = null!;
    private bool isEverywhere;

    public GameAreaInputController(Rectangle area, IInputRegistrar registrar)
    {
        (interactableArea, inputFacadeInputRegistrar) = (area, registrar);
        registrar.Register(this);
    }

    public void SetTarget(IGameAreaInputHandler target, bool keepsPointer) => (handler, isEverywhere) = (target, keepsPointer);

    /// <summary>A drag that comes out of the tray with nothing in hand must not pull the board along.</summary>
    private bool BeganHere => isEverywhere || Fingers.All is not [var finger, ..] || Contains(finger.StartPosition);

    /// <summary>Left and right there is no edge: the wheel counts as two fingers beside the pointer.</summary>
    public bool Contains(Vector2 point) => interactableArea.GetScreenRect() is var area
        && (isEverywhere ? point.Y >= TrayDepth * area.YMin : point.Y >= area.YMin && point.Y < area.YMax);

    public void OnDragStarted(DragInfo dragInfo) { }
    public void OnDragEnteredBounds(DragInfo dragInfo) { }
    public void OnTouchDown(TouchInfo touchInfo) { }
    public void OnDragged(DragInfo dragInfo)
    {
        if (BeganHere) handler.OnDragged(dragInfo);
    }

    public void OnDragExceededBounds(DragInfo dragInfo) => handler.OnDraggedOutOfArea();
    public void OnDragEnded(Vector2 position) => handler.OnDragEnded(position);
    public void OnPinched(PinchInfo pinchInfo) => handler.OnPinched(pinchInfo);
    public void OnPinchEnded() => handler.OnPinchEnded();
    public void OnTouchUp() => handler.OnTouchUp();
    public void OnTap(TouchInfo touchInfo) => handler.OnTap(touchInfo);

    public void Dispose() => inputFacadeInputRegistrar.Unregister(this);
}
