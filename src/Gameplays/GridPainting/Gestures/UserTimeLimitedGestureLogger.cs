using Orvane.BusinessLogic;

namespace Orvane.Gameplays.GridPainting;

/// <summary>Reports every gesture with its measures, for a while of the first game.</summary>
public sealed class UserTimeLimitedGestureLogger : OrvaneObject
{
    private const string Category = "UserTimeLimitedGesture";

    [Inject] private readonly IUserActionsTrackerInfo _userActionsTrackerInfo = null!;
    [Inject] private readonly UserTimeLimitedGestureLoggerConfig _config;
    private readonly PrefsValue<bool> _eventsLogged = new("UserTimeLimitedGestureLogger_eventsLogged", false);

    [LogEvent(Category, "DragPainting", ["paintedCount", "screenDragLenght", "pixelsPositionLenght", "dragTimeSeconds", "zoomLevel"])]
    public OrvaneEventSource<int, string, string, string, string> OnDragPaintingDone { get; set; } = new();

    [LogEvent(Category, "DragMoveBoard", ["initialPosition", "finishPosition", "distance", "dragTimeSeconds", "zoomLevel"])]
    public OrvaneEventSource<string, string, string, string, string> OnDragMoveBoardDone { get; set; } = new();

    [LogEvent(Category, "PinchZoomFinished", ["zoomOnStartPercentage", "zoomOnFinishPercentage"])]
    public OrvaneEventSource<string, string> OnPinchZoomDone { get; set; } = new();

    [LogEvent(Category, "SelectColorOnPalette", ["color"])]
    public OrvaneEventSource<string> OnPaletteSelectColor { get; set; } = new();

    [LogEvent(Category, "TapSelectColorOnBoard", ["position", "pixelPosition", "color"])]
    public OrvaneEventSource<string, string, string> OnTapBoardSelectColor { get; set; } = new();

    [LogEvent(Category, "TapBoardPainting", ["position", "pixelPosition"])]
    public OrvaneEventSource<string, string> OnTapBoardPainting { get; set; } = new();

    [LogEvent(Category, "TapZoomToBoard", ["position"])]
    public OrvaneEventSource<string> OnTapToZoomBoard { get; set; } = new();

    /// <summary>Ends when the time is over; the reports end with this object.</summary>
    public Task Run()
    {
        if (!_config.IsEnabled || _eventsLogged.Value) return Task.CompletedTask;
        _eventsLogged.Value = true;

        var tracker = _userActionsTrackerInfo;
        tracker.OnDragToMoveTracked += CreateHandler<Vector2, Vector2, float, float, float>((start, end, distance, seconds, zoom) =>
            OnDragMoveBoardDone.Invoke(Show(start), Show(end), Show(distance), Show(seconds), Show(zoom)));
        tracker.OnDragToPaintFinishedTracked += CreateHandler<int, Vector2, Vector2, float, float>((count, pixels, cells, seconds, zoom) =>
            OnDragPaintingDone.Invoke(count, Show(pixels), Show(cells), Show(seconds), Show(zoom)));
        tracker.OnPinchToZoomFinished += CreateHandler<float, float>((start, end) => OnPinchZoomDone.Invoke(Show(start), Show(end)));
        tracker.OnSelectColorFromPaletteTracked += CreateHandler<Color>(color => OnPaletteSelectColor.Invoke(Show(color)));
        tracker.OnTapToSelectColorTracked += CreateHandler<Vector2, Cell, Color>((position, cell, color) =>
            OnTapBoardSelectColor.Invoke(Show(position), Show(cell), Show(color)));
        tracker.OnTapToPaintTracked += CreateHandler<Vector2, Cell>((position, cell) => OnTapBoardPainting.Invoke(Show(position), Show(cell)));
        tracker.OnTapToZoomToBoardTracked += CreateHandler<Vector2>(position => OnTapToZoomBoard.Invoke(Show(position)));
        return Async.Delay(_config.SecondsToDisableLogging);
    }

    private static string Show(float number) => FormattableString.Invariant($"{number:F2}");

    private static string Show(Vector2 point) => $"(x:{Show(point.X)}_y:{Show(point.Y)})";

    private static string Show(Cell cell) => $"(x:{cell.X}_y:{cell.Y})";

    private static string Show(Rgba color) => $"({color.R},{color.G},{color.B})";
}
