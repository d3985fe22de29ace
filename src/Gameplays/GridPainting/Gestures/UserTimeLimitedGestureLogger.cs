using Orvane.ArtScene;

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
        tracker.OnDragToMoveTracked += CreateHandler<Vector2, Vector2, float, float, float>(TryLogMoveBoardByDrag);
        tracker.OnDragToPaintFinishedTracked += CreateHandler<int, Vector2, Vector2, float, float>(TryLogColoredByDrag);
        tracker.OnPinchToZoomFinished += CreateHandler<float, float>(TryLogPinchZoom);
        tracker.OnSelectColorFromPaletteTracked += CreateHandler<Color>(TryLogPaletteSelectColor);
        tracker.OnTapToSelectColorTracked += CreateHandler<Vector2, Cell, Color>(TryLogTapBoardSelectColor);
        tracker.OnTapToPaintTracked += CreateHandler<Vector2, Cell>(TryLogTapBoardPainting);
        tracker.OnTapToZoomToBoardTracked += CreateHandler<Vector2>(TryLogTapBoardZoom);
        return Async.Delay(_config.SecondsToDisableLogging);
    }

    private void TryLogMoveBoardByDrag(Vector2 start, Vector2 end, float distance, float seconds, float zoom) =>
        OnDragMoveBoardDone.Invoke(ParseVector2(start), ParseVector2(end), ParseFloat(distance), ParseFloat(seconds), ParseFloat(zoom));

    private void TryLogColoredByDrag(int count, Vector2 pixels, Vector2 cells, float seconds, float zoom) =>
        OnDragPaintingDone.Invoke(count, ParseVector2(pixels), ParseVector2(cells), ParseFloat(seconds), ParseFloat(zoom));

    private void TryLogPinchZoom(float start, float end) => OnPinchZoomDone.Invoke(ParseFloat(start), ParseFloat(end));

    private void TryLogPaletteSelectColor(Color color) => OnPaletteSelectColor.Invoke(ParseColor(color));

    private void TryLogTapBoardSelectColor(Vector2 position, Cell cell, Color color) =>
        OnTapBoardSelectColor.Invoke(ParseVector2(position), ParseVector2Int(cell), ParseColor(color));

    private void TryLogTapBoardPainting(Vector2 position, Cell cell) => OnTapBoardPainting.Invoke(ParseVector2(position), ParseVector2Int(cell));

    private void TryLogTapBoardZoom(Vector2 position) => OnTapToZoomBoard.Invoke(ParseVector2(position));

    private static string ParseFloat(float number) => FormattableString.Invariant($"{number:F2}");

    private static string ParseVector2(Vector2 point) => FormattableString.Invariant($"(x:{point.X:F2}_y:{point.Y:F2})");

    private static string ParseVector2Int(Cell cell) => $"(x:{cell.X}_y:{cell.Y})";

    private static string ParseColor(Rgba color) => $"({color.R},{color.G},{color.B})";
}
