namespace Orvane.Gameplays.GridPainting;

/// <summary>Reports the first use of each gesture on this installation.</summary>
public sealed class UserFirstTimeGestureLogger : OrvaneObject
{
    private const string Category = "UserGestureGameplay";
    private const string FirstTime = "FirstTime";

    [Inject] private readonly IUserActionsTrackerInfo _userActionsTrackerInfo = null!;
    private readonly PrefsValue<bool> _isDragPaintingDone = new("UserGestureLogger_isDragPaintingDone_diamond", false);
    private readonly PrefsValue<bool> _isDragMoveBoardDone = new("UserGestureLogger_isDragMoveBoardDone_diamond", false);
    private readonly PrefsValue<bool> _isPinchZoomDone = new("UserGestureLogger_isPinchZoomDone_diamond", false);
    private readonly PrefsValue<bool> _isPaletteSelectColorDone = new("UserGestureLogger_isPaletteSelectColorDone_diamond", false);
    private readonly PrefsValue<bool> _isTapBoardSelectColorDone = new("UserGestureLogger_isTapBoardSelectColorDone_diamond", false);
    private readonly PrefsValue<bool> _isTapBoardPaintingDone = new("UserGestureLogger_isTapBoardPaintingDone_diamond", false);
    private readonly PrefsValue<bool> _isTapToZoomBoardDone = new("UserGestureLogger_isTapToZoomBoardDone_diamond", false);

    [LogEventOneTime("Milestones", "PictureColoredOneShape")] public OrvaneEventSource OnDragPaintingDoneMilestone { get; set; } = new();
    [LogEvent(Category, FirstTime, "DragPainting", ["count"])] public OrvaneEventSource<int> OnDragPaintingDone { get; set; } = new();
    [LogEvent(Category, FirstTime, "DragMoveBoard")] public OrvaneEventSource OnDragMoveBoardDone { get; set; } = new();
    [LogEvent(Category, FirstTime, "PinchZoom")] public OrvaneEventSource OnPinchZoomDone { get; set; } = new();
    [LogEvent(Category, FirstTime, "SelectColorOnPalette")] public OrvaneEventSource OnPaletteSelectColor { get; set; } = new();
    [LogEvent(Category, FirstTime, "TapSelectColorOnBoard")] public OrvaneEventSource OnTapBoardSelectColor { get; set; } = new();
    [LogEvent(Category, FirstTime, "TapZoomToBoard")] public OrvaneEventSource OnTapToZoomBoard { get; set; } = new();

    [LogEventOneTime("Milestones", "PictureColoredOneSpot")]
    [LogEvent(Category, FirstTime, "TapBoardPainting")]
    public OrvaneEventSource OnTapBoardPainting { get; set; } = new();

    public void Run()
    {
        var tracker = _userActionsTrackerInfo;
        tracker.OnDragToPaintTracked += CreateHandler<int, Vector2>((count, _) => TryLogFirstColoredByDrag(count));
        tracker.OnDragToMoveTracked.RegisterHandler(CreateGenericHandler(_ => TryLogFirstMoveBoardByDrag()));
        tracker.OnPinchToZoomTracked.RegisterHandler(CreateGenericHandler(_ => TryLogFirstPinchZoom()));
        tracker.OnSelectColorFromPaletteTracked.RegisterHandler(CreateGenericHandler(_ => TryLogFirstPaletteSelectColor()));
        tracker.OnTapToSelectColorTracked.RegisterHandler(CreateGenericHandler(_ => TryLogFirstTapBoardSelectColor()));
        tracker.OnTapToPaintTracked.RegisterHandler(CreateGenericHandler(_ => TryLogFirstTapBoardPainting()));
        tracker.OnTapToZoomToBoardTracked.RegisterHandler(CreateGenericHandler(_ => TryLogFirstTapBoardZoom()));
    }

    private void TryLogFirstColoredByDrag(int count)
    {
        if (count <= 1 || _isDragPaintingDone.Value) return;
        _isDragPaintingDone.Value = true;
        OnDragPaintingDone.Invoke(count);
        OnDragPaintingDoneMilestone.Invoke();
    }

    private void TryLogFirstMoveBoardByDrag() => Once(_isDragMoveBoardDone, OnDragMoveBoardDone);

    private void TryLogFirstPinchZoom() => Once(_isPinchZoomDone, OnPinchZoomDone);

    private void TryLogFirstPaletteSelectColor() => Once(_isPaletteSelectColorDone, OnPaletteSelectColor);

    private void TryLogFirstTapBoardSelectColor() => Once(_isTapBoardSelectColorDone, OnTapBoardSelectColor);

    private void TryLogFirstTapBoardPainting() => Once(_isTapBoardPaintingDone, OnTapBoardPainting);

    private void TryLogFirstTapBoardZoom() => Once(_isTapToZoomBoardDone, OnTapToZoomBoard);

    private static void Once(PrefsValue<bool> isDone, OrvaneEventSource report)
    {
        if (isDone.Value) return;
        isDone.Value = true;
        report.Invoke();
    }
}
