namespace Orvane.Gameplays.Jigsaw;

public interface IGameAreaTargetInputSetter
{
    /// <param name="keepsPointer">It is given the gestures wherever the pointer goes, outside the window too. A piece let go over the tray counts as leaving the board.</param>
    void SetTarget(IGameAreaInputHandler target, bool keepsPointer);
}

/// <summary>Hands every gesture on the board to one target.</summary>
public sealed class GameAreaInputController : IGameAreaTargetInputSetter, IInteractableArea, IInputAreaEventHandler, IPinchableAreaEventHandler
{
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

    /// <summary>
    /// It ends only at the tray: the near board shows between the buttons of the header, too, and the wheel counts as two fingers beside
    /// the pointer.
    /// </summary>
    public bool Contains(Vector2 point) => isEverywhere || point.Y >= interactableArea.GetScreenRect().YMin;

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
    public void OnTap(TouchInfo touchInfo) => handler.OnTap(touchInfo);

    public void OnTouchUp()
    {
        // The piece counts, which may float above the finger.
        if (isEverywhere && Fingers.All is [var finger, ..] && (finger.Position + PieceOffsetCalculator.GetPieceOffset()).Y < interactableArea.GetScreenRect().YMin)
            handler.OnDraggedOutOfArea();
        else handler.OnTouchUp();
    }

    public void Dispose() => inputFacadeInputRegistrar.Unregister(this);
}
