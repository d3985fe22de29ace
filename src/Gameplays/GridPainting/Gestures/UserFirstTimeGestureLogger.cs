namespace Orvane.Gameplays.GridPainting;

/// <summary>Reports the first use of each gesture on this installation.</summary>
public sealed class UserFirstTimeGestureLogger : OrvaneObject
{
    private const string Category = "UserGestureGameplay";
    private const string FirstTime = "FirstTime";

    [Inject] private readonly IUserActionsTrackerInfo _userActionsTrackerInfo = null!;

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
        var paintedByDrag = Flag("UserGestureLogger_isDragPaintingDone_diamond");
        tracker.OnDragToPaintTracked += CreateHandler<int, Vector2>((count, _) =>
        {
            if (count <= 1 || paintedByDrag.Value) return;
            paintedByDrag.Value = true;
            OnDragPaintingDone.Invoke(count);
            OnDragPaintingDoneMilestone.Invoke();
        });
        Once(tracker.OnDragToMoveTracked, "UserGestureLogger_isDragMoveBoardDone_diamond", OnDragMoveBoardDone);
        Once(tracker.OnPinchToZoomTracked, "UserGestureLogger_isPinchZoomDone_diamond", OnPinchZoomDone);
        Once(tracker.OnSelectColorFromPaletteTracked, "UserGestureLogger_isPaletteSelectColorDone_diamond", OnPaletteSelectColor);
        Once(tracker.OnTapToSelectColorTracked, "UserGestureLogger_isTapBoardSelectColorDone_diamond", OnTapBoardSelectColor);
        Once(tracker.OnTapToPaintTracked, "UserGestureLogger_isTapBoardPaintingDone_diamond", OnTapBoardPainting);
        Once(tracker.OnTapToZoomToBoardTracked, "UserGestureLogger_isTapToZoomBoardDone_diamond", OnTapToZoomBoard);
    }

    private static PrefsValue<bool> Flag(string key) => new(key, false);

    private void Once(OrvaneEventSourceBase gesture, string key, OrvaneEventSource report)
    {
        var isDone = Flag(key);
        gesture.RegisterHandler(CreateGenericHandler(_ =>
        {
            if (isDone.Value) return;
            isDone.Value = true;
            report.Invoke();
        }));
    }
}
