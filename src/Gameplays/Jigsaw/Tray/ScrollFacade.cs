namespace Orvane.Gameplays.Jigsaw;

/// <summary>The tray as a whole. Every drag in it moves the row, and one that leaves it upwards takes a piece along.</summary>
public sealed class ScrollFacade : IScroll, IInteractableArea, IDraggableAreaEventHandler, ITouchableAreaEventHandler
{
    private const float ScreenWidthsOfANotch = 0.225f;

    private readonly ItemsController items;
    private readonly PositionController position;
    private readonly ScrollViewController view;
    private readonly MovementController movement;
    private readonly ItemExtractionController extraction;
    private readonly Rectangle area;
    private readonly IInputRegistrar registrar;

    public ScrollFacade(
        ItemsController items, PositionController position, ScrollViewController view, MovementController movement,
        ItemExtractionController extraction, Rectangle area, IInputRegistrar registrar, IUpdater updater)
    {
        (this.items, this.position, this.view, this.movement) = (items, position, view, movement);
        (this.extraction, this.area, this.registrar) = (extraction, area, registrar);
        registrar.Register(this);
        updater.OnUpdate += FollowWheel;
    }

    public OrvaneEventSource<PieceID, Vector2> OnPieceExtracted { get => items.OnPieceExtracted; set => items.OnPieceExtracted = value; }
    public OrvaneEventSource<float> OnScrollHeightChanged { get => view.OnScrollHeightChanged; set => view.OnScrollHeightChanged = value; }
    public bool IsHiding => view.IsHiding;
    public bool IsHidden => view.IsHidden;

    public void ShowItem(PieceID id) => items.ShowItem(id);
    public void HideItem(PieceID id) => items.HideItem(id);
    public void RemoveItem(PieceID id) => items.RemoveItem(id);
    public void MoveBy(PieceID id) => SetDistanceFromLeftEdge(-position.GetOffset(items.Find(id)));
    public void SetDistanceFromLeftEdge(float screenWidths) => movement.SetDistanceFromLeftEdge(screenWidths);
    public void ShowScroll() => view.ShowScroll();
    public void HideScroll(bool shouldHidePermanently) => view.HideScroll(shouldHidePermanently);
    public void FitToSafeArea(Rect safeArea) => view.FitToSafeArea(safeArea);
    public float GetPosition() => position.Dimension.Left;
    public bool Contains(Vector2 point) => area.WorldBounds.Contains(point);

    public void OnDragStarted(DragInfo dragInfo)
    {
        movement.OnDragStarted();
        extraction.OnDragStarted(dragInfo.Start);
    }

    /// <summary>The row moves by the whole way of the finger; straight up or down counts as to the right.</summary>
    public void OnDragged(DragInfo dragInfo)
    {
        movement.OnDragged((dragInfo.Offset.X < 0 ? -1 : 1) * dragInfo.Offset.Length() / Screen.Width);
        extraction.OnDragged(dragInfo.End);
    }

    public void OnDragEnded(Vector2 point)
    {
        movement.OnDragEnded();
        extraction.OnDragEnded();
    }

    public void OnDragExceededBounds(DragInfo dragInfo)
    {
        extraction.OnDragExceededBounds(dragInfo.End);
        movement.OnDragExceededBounds();
    }

    public void OnDragEnteredBounds(DragInfo dragInfo) => movement.OnDragEnteredBounds();
    public void OnTouchDown(TouchInfo touchInfo) => movement.OnTouchDown();
    public void OnTouchUp() { }

    public void Dispose()
    {
        registrar.Unregister(this);
        movement.Dispose();
        view.Dispose();
    }

    private void FollowWheel(float seconds)
    {
        var notches = Input.Wheel.Y - Input.Wheel.X;
        if (notches != 0 && Contains(Input.PointerPosition)
            && !Input.IsOverInterface(Input.PointerPosition)) movement.GlideBy(notches * ScreenWidthsOfANotch);
    }
}
