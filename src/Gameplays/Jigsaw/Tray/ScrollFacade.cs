namespace Orvane.Gameplays.Jigsaw;

/// <summary>The tray as a whole, and its area on the screen.</summary>
public sealed class ScrollFacade : IScroll, IScrollContainer, IInteractableArea, IInputAreaEventHandler
{
    private const float ScreenWidthsOfANotch = 0.225f;

    private readonly IScrollContainer scrollContainer;
    private readonly ScrollViewController scrollViewManager;
    private readonly IAutoMovement scrollMover;
    private readonly IInputAreaEventHandler inputController;
    private readonly IInputRegistrar inputRegistrar;
    private readonly Rectangle interactableAreaRect;

    public ScrollFacade(
        IScrollContainer row, ScrollViewController view, IAutoMovement mover, IInputAreaEventHandler input, SuppliersDependencies suppliers)
    {
        scrollContainer = row;
        scrollViewManager = view;
        scrollMover = mover;
        inputController = input;
        (inputRegistrar, interactableAreaRect) = suppliers.Input;
        inputRegistrar.Register(this);
        suppliers.Updater.OnUpdate += Turn;
        Screen.Changed += KeepToEnds;
    }

    public OrvaneEventSource<PieceID, Vector2> OnPieceExtracted
    {
        get => scrollContainer.OnPieceExtracted;
        set => scrollContainer.OnPieceExtracted = value;
    }

    public OrvaneEventSource<float> OnScrollHeightChanged
    {
        get => scrollViewManager.OnScrollHeightChanged;
        set => scrollViewManager.OnScrollHeightChanged = value;
    }

    public bool IsHiding => scrollViewManager.IsHiding;
    public bool IsHidden => scrollViewManager.IsHidden;

    public void ShowScroll()
    {
        scrollViewManager.ShowScroll();
        KeepToEnds();
    }

    public void HideScroll(bool shouldHidePermanently) => scrollViewManager.HideScroll(shouldHidePermanently);
    public void FitToSafeArea(Rect safeArea) => scrollViewManager.FitToSafeArea(safeArea);

    public void MoveBy(PieceID id) => SetDistanceFromLeftEdge(-GetPiecePositionInScroll(id));
    public void GlideTo(PieceID id) => scrollMover.GlideToDistanceFromLeftEdge(-GetPiecePositionInScroll(id));
    public void SetDistanceFromLeftEdge(float screenWidths) => scrollMover.SetDistanceFromLeftEdge(screenWidths);
    public float GetPosition() => GetLeftEdgeDistanceInScreenWidths();

    public void ShowItem(PieceID id) => scrollContainer.ShowItem(id);
    public void HideItem(PieceID id) => scrollContainer.HideItem(id);
    public void RemoveItem(PieceID id) => scrollContainer.RemoveItem(id);
    public ISingleItemManipulator? FindItemAtPosition(Vector2 point) => scrollContainer.FindItemAtPosition(point);
    public void SetScrollVerticalOffset(float offset) => scrollContainer.SetScrollVerticalOffset(offset);
    public void SetScrollVerticalPosition(float position) => scrollContainer.SetScrollVerticalPosition(position);
    public float GetLeftEdgeDistanceInScreenWidths() => scrollContainer.GetLeftEdgeDistanceInScreenWidths();
    public float GetRightEdgeDistanceInScreenWidths() => scrollContainer.GetRightEdgeDistanceInScreenWidths();
    public float GetPiecePositionInScroll(PieceID id) => scrollContainer.GetPiecePositionInScroll(id);
    public float GetOffsetFromLeftEdgeOffset(float position) => scrollContainer.GetOffsetFromLeftEdgeOffset(position);
    public void SetPositionInScreenWidths(float position, float alignFactor) => scrollContainer.SetPositionInScreenWidths(position, alignFactor);

    public bool Contains(Vector2 point) => interactableAreaRect.Contains(point);
    public void OnDragStarted(DragInfo dragInfo) => inputController.OnDragStarted(dragInfo);
    public void OnDragged(DragInfo dragInfo) => inputController.OnDragged(dragInfo);
    public void OnDragEnded(Vector2 point) => inputController.OnDragEnded(point);
    public void OnDragExceededBounds(DragInfo dragInfo) => inputController.OnDragExceededBounds(dragInfo);
    public void OnDragEnteredBounds(DragInfo dragInfo) => inputController.OnDragEnteredBounds(dragInfo);
    public void OnTouchDown(TouchInfo touchInfo) => inputController.OnTouchDown(touchInfo);
    public void OnTouchUp() => inputController.OnTouchUp();
    public void OnTap(TouchInfo touchInfo) => inputController.OnTap(touchInfo);

    public void Dispose()
    {
        Screen.Changed -= KeepToEnds;
        inputRegistrar.Unregister(this);
        inputController.Dispose();
        scrollViewManager.Dispose();
    }

    /// <summary>What was at the left edge stays there, unless the row would end in the middle of the tray; a short one lies in its middle.</summary>
    private void KeepToEnds() => SetDistanceFromLeftEdge(GetPosition());

    private void Turn(float seconds)
    {
        var notches = NotchesOfKeys() + (IsUncovered(Input.PointerPosition) ? Input.Wheel.Y - Input.Wheel.X : 0);
        if (notches == 0) return;

        var row = new ScrollDimensionProvider(scrollContainer).Get();
        if (row.ScrollSize > 0) scrollMover.GlideBy(notches * ScreenWidthsOfANotch, row);
    }

    /// <summary>They turn the row wherever the pointer is, as they scroll any list in sight.</summary>
    private float NotchesOfKeys()
    {
        const float WholeRow = 1000;
        if (Input.KeysWentDown.Count == 0 || !IsUncovered(new Vector2(Screen.Width / 2f, 1))) return 0;

        var page = 4f * Screen.Width / Screen.PhoneWidth;
        return Input.KeysWentDown.Sum(key => key switch
        {
            Key.Right or Key.Down => -1,
            Key.Left or Key.Up => 1,
            Key.PageDown => -page,
            Key.PageUp => page,
            Key.End => -WholeRow,
            Key.Home => WholeRow,
            _ => 0,
        });
    }

    private bool IsUncovered(Vector2 point) => Contains(point) && !Input.IsOverInterface(point);
}
