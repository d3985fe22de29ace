namespace Orvane.Gameplays.Jigsaw;

public interface IInputAreaEventHandler : IDraggableAreaEventHandler, ITouchableAreaEventHandler, ITappableAreaEventHandler, IDisposable;

/// <summary>A drag in the tray moves the row until it has climbed enough to take a piece along.</summary>
public sealed class ScrollInputController(MovementInputTranslatorProxy movementInput, ItemExtractionController itemExtractionController)
    : IInputAreaEventHandler
{
    private readonly MovementInputTranslatorProxy movementInput = movementInput ?? throw new ArgumentNullException(nameof(movementInput));

    private readonly ItemExtractionController itemExtractionController =
        itemExtractionController ?? throw new ArgumentNullException(nameof(itemExtractionController));

    public void OnDragStarted(DragInfo dragInfo) => movementInput.OnDragStarted();

    public void OnDragged(DragInfo dragInfo)
    {
        if (itemExtractionController.OnDragged(dragInfo.End)) movementInput.OnPieceTaken();
        else movementInput.OnDragged(dragInfo.Offset);
    }

    public void OnDragEnded(Vector2 point)
    {
        movementInput.OnDragEnded();
        itemExtractionController.OnDragEnded();
    }

    public void OnDragExceededBounds(DragInfo dragInfo)
    {
        if (itemExtractionController.OnDragExceededBounds(dragInfo.End)) movementInput.OnPieceTaken();
        else movementInput.OnDragExceededBounds();
    }

    public void OnDragEnteredBounds(DragInfo dragInfo) => movementInput.OnDragEnteredBounds();

    public void OnTouchDown(TouchInfo touchInfo)
    {
        movementInput.OnTouchDown();
        itemExtractionController.OnTouchDown(touchInfo.Position);
    }

    public void OnTouchUp() => itemExtractionController.OnTouchUp();
    public void OnTap(TouchInfo touchInfo) { }

    public void Dispose()
    {
        movementInput.Dispose();
        itemExtractionController.Dispose();
    }
}

/// <summary>Tells the movement of the finger's way in screen widths.</summary>
public sealed class MovementInputTranslatorProxy(MovementController movementController, FromScreenToUnitsConverter converter) : IDisposable
{
    /// <summary>The row moves by the whole way of the finger; straight up or down counts as to the right.</summary>
    public void OnDragged(Vector2 offset) =>
        movementController.OnDragged((offset.X < 0 ? -1 : 1) * converter.ConvertWorldUnitsToScreenWidths(offset.Length()));

    public void OnDragStarted() => movementController.OnDragStarted();
    public void OnDragEnded() => movementController.OnDragEnded();
    public void OnDragExceededBounds() => movementController.OnDragExceededBounds();
    public void OnPieceTaken() => movementController.OnPieceTaken();
    public void OnDragEnteredBounds() => movementController.OnDragEnteredBounds();
    public void OnTouchDown() => movementController.OnTouchDown();
    public void Dispose() => movementController.Dispose();
}
