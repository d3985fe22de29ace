namespace Orvane.Gameplays.Jigsaw;

/// <summary>Who is given the gestures on the board: the camera, or the piece in the hand.</summary>
public interface IGameAreaInputHandler
{
    void OnDragged(DragInfo drag);
    void OnDragEnded(Vector2 position);
    void OnDraggedOutOfArea();
    void OnPinched(PinchInfo pinch);
    void OnPinchEnded();
    void OnTouchUp();
    void OnTap(TouchInfo touch);
}

public interface IGameAreaInput
{
    OrvaneEventSource<Rect> OnInteractableAreaChanged { get; set; }

    Rect GetInteractableArea();
    void SetCameraAsTarget();
    void SetInteractablePieceAsTarget();
    void FitToSafeArea(Rect safeArea, float offsetFromBottom);
}

/// <summary>The part of the screen that belongs to the board.</summary>
public sealed class GameAreaInput :
    IGameAreaInput, IInteractableArea, IDraggableAreaEventHandler, IPinchableAreaEventHandler, ITouchableAreaEventHandler, ITappableAreaEventHandler,
        IDisposable
{
    private readonly Rectangle interactableArea;
    private readonly IInputRegistrar registrar;
    private readonly IGameAreaInputHandler cameraInputHandler, interactivePieceInputHandler;
    private IGameAreaInputHandler handler;

    public GameAreaInput(Rectangle area, IInputRegistrar inputRegistrar, IGameAreaInputHandler camera, IGameAreaInputHandler piece)
    {
        (interactableArea, registrar, cameraInputHandler, interactivePieceInputHandler, handler) = (area, inputRegistrar, camera, piece, camera);
        registrar.Register(this);
    }

    public OrvaneEventSource<Rect> OnInteractableAreaChanged { get; set; } = new();

    public Rect GetInteractableArea() => interactableArea.WorldBounds;
    public void SetCameraAsTarget() => handler = cameraInputHandler;
    public void SetInteractablePieceAsTarget() => handler = interactivePieceInputHandler;

    public void FitToSafeArea(Rect safeArea, float offsetFromBottom)
    {
        var scaleFactor = interactableArea.Node.WorldScale.Y;
        interactableArea.SizeDelta = new Vector2(0, (safeArea.YMax - offsetFromBottom) / scaleFactor);
        interactableArea.AnchoredPosition = new Vector2(0, offsetFromBottom / scaleFactor);
        OnInteractableAreaChanged.Invoke(GetInteractableArea());
    }

    /// <summary>
    /// A piece in the hand stays there wherever a fast pointer goes. Left and right there is no edge either: the wheel counts as two
    /// fingers beside the pointer.
    /// </summary>
    public bool Contains(Vector2 point) =>
        handler == interactivePieceInputHandler || (GetInteractableArea() is var area && point.Y >= area.YMin && point.Y < area.YMax);

    public void OnDragStarted(DragInfo dragInfo) { }
    public void OnDragEnteredBounds(DragInfo dragInfo) { }
    public void OnTouchDown(TouchInfo touchInfo) { }
    public void OnDragged(DragInfo dragInfo) => handler.OnDragged(dragInfo);
    public void OnDragExceededBounds(DragInfo dragInfo) => handler.OnDraggedOutOfArea();
    public void OnDragEnded(Vector2 position) => handler.OnDragEnded(position);
    public void OnPinched(PinchInfo pinchInfo) => handler.OnPinched(pinchInfo);
    public void OnPinchEnded() => handler.OnPinchEnded();
    public void OnTouchUp() => handler.OnTouchUp();
    public void OnTap(TouchInfo touchInfo) => handler.OnTap(touchInfo);

    public void Dispose() => registrar.Unregister(this);
}

public interface IFitToSafeArea
{
    void FitToSafeArea(Rect safeArea);
}

/// <summary>Shares the safe area out: the board gets what the tray leaves.</summary>
public sealed class ScreenAreasController : OrvaneObject, IFitToSafeArea
{
    private readonly IScrollView tray;
    private Rect safeArea = new(Vector2.Zero, Screen.Size);

    public ScreenAreasController(IScrollView tray, IGameAreaInput gameAreaInput)
    {
        this.tray = tray;
        tray.OnScrollHeightChanged += CreateHandler<float>(height => gameAreaInput.FitToSafeArea(safeArea, height));
    }

    public void FitToSafeArea(Rect area) => tray.FitToSafeArea(safeArea = area);
}
