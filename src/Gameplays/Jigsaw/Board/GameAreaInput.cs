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
public sealed class GameAreaInput : IGameAreaInput
{
    private readonly IGameAreaTargetInputSetter targetInputSetter;
    private readonly Rectangle interactableArea;
    private readonly IGameAreaInputHandler cameraInputHandler, interactivePieceInputHandler;

    public GameAreaInput(IGameAreaTargetInputSetter target, Rectangle area, IGameAreaInputHandler camera, IGameAreaInputHandler piece)
    {
        targetInputSetter = target;
        interactableArea = area;
        cameraInputHandler = camera;
        interactivePieceInputHandler = piece;
        SetCameraAsTarget();
    }

    public OrvaneEventSource<Rect> OnInteractableAreaChanged { get; set; } = new();

    public Rect GetInteractableArea() => interactableArea.GetScreenRect();
    public void SetCameraAsTarget() => targetInputSetter.SetTarget(cameraInputHandler, keepsPointer: false);
    public void SetInteractablePieceAsTarget() => targetInputSetter.SetTarget(interactivePieceInputHandler, keepsPointer: true);

    public void FitToSafeArea(Rect safeArea, float offsetFromBottom)
    {
        var scaleFactor = interactableArea.Node.WorldScale.Y;
        interactableArea.SizeDelta = new Vector2(0, (safeArea.YMax - offsetFromBottom) / scaleFactor);
        interactableArea.AnchoredPosition = new Vector2(0, offsetFromBottom / scaleFactor);
        OnInteractableAreaChanged.Invoke(GetInteractableArea());
    }
}

public interface IFitToSafeArea
{
    void FitToSafeArea(Rect safeArea);
}

/// <summary>Shares the safe area out: the board gets what the tray leaves.</summary>
public sealed class ScreenAreasController : OrvaneObject, IFitToSafeArea
{
    private readonly IFitToSafeArea scrollSizeFitter;
    private Rect safeArea = new(Vector2.Zero, Screen.Size);

    public ScreenAreasController(IFitToSafeArea trayView, IScrollSize scrollSize, IGameAreaInput gameAreaInput)
    {
        scrollSizeFitter = trayView;
        scrollSize.OnScrollHeightChanged += CreateHandler<float>(height => gameAreaInput.FitToSafeArea(safeArea, height));
    }

    public void FitToSafeArea(Rect area) => scrollSizeFitter.FitToSafeArea(safeArea = area);
}
