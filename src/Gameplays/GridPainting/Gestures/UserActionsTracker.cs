namespace Orvane.Gameplays.GridPainting;

/// <summary>Hears of each gesture that has ended. Points are pixels of the screen, heights those of the camera.</summary>
public interface IUserActionsTracker
{
    void TrackTapToPaint(Vector2 position, Cell cell);

    void TrackTapToZoomToBoard(Vector2 position);

    void TrackTapToSelectColor(Vector2 position, Cell cell, Color color);

    void TrackToSelectColorFromPalette(Color color);

    void TrackPinchToZoom(Vector2 center);

    void TrackPinchToZoomFinished(float startHeight, float endHeight);

    void TrackDragToPaint(int paintedCount, Vector2 start, Vector2 screenExtent, Vector2 cellExtent, float seconds, float height);

    void TrackDragToMove(Vector2 start, Vector2 end, float seconds, float height);
}

/// <summary>Passes the gestures on, with heights as a zoom level from 0 (nearest) to 100.</summary>
public interface IUserActionsTrackerInfo
{
    OrvaneEventSource<Vector2, Cell> OnTapToPaintTracked { get; set; }

    /// <summary>Start, end, distance, seconds, zoom level.</summary>
    OrvaneEventSource<Vector2, Vector2, float, float, float> OnDragToMoveTracked { get; set; }

    OrvaneEventSource<int, Vector2> OnDragToPaintTracked { get; set; }
    OrvaneEventSource<Vector2, Cell, Color> OnTapToSelectColorTracked { get; set; }
    OrvaneEventSource<Color> OnSelectColorFromPaletteTracked { get; set; }
    OrvaneEventSource<Vector2> OnPinchToZoomTracked { get; set; }
    OrvaneEventSource<float, float> OnPinchToZoomFinished { get; set; }
    OrvaneEventSource<Vector2> OnTapToZoomToBoardTracked { get; set; }

    /// <summary>Cells, extent on the screen, extent in cells, seconds, zoom level.</summary>
    OrvaneEventSource<int, Vector2, Vector2, float, float> OnDragToPaintFinishedTracked { get; set; }
}

[AutoRegister]
[LifetimeScope(LifetimeScope.Scene)]
public sealed class UserActionsTracker : OrvaneObject, IUserActionsTracker, IUserActionsTrackerInfo
{
    [Inject] private readonly IGridPaintingPanningLimits _panningLimits = null!;

    public OrvaneEventSource<Vector2, Cell> OnTapToPaintTracked { get; set; } = new();
    public OrvaneEventSource<Vector2, Vector2, float, float, float> OnDragToMoveTracked { get; set; } = new();
    public OrvaneEventSource<int, Vector2> OnDragToPaintTracked { get; set; } = new();
    public OrvaneEventSource<Vector2, Cell, Color> OnTapToSelectColorTracked { get; set; } = new();
    public OrvaneEventSource<Color> OnSelectColorFromPaletteTracked { get; set; } = new();
    public OrvaneEventSource<Vector2> OnPinchToZoomTracked { get; set; } = new();
    public OrvaneEventSource<float, float> OnPinchToZoomFinished { get; set; } = new();
    public OrvaneEventSource<Vector2> OnTapToZoomToBoardTracked { get; set; } = new();
    public OrvaneEventSource<int, Vector2, Vector2, float, float> OnDragToPaintFinishedTracked { get; set; } = new();

    public void TrackTapToPaint(Vector2 position, Cell cell) => OnTapToPaintTracked.Invoke(position, cell);

    public void TrackTapToZoomToBoard(Vector2 position) => OnTapToZoomToBoardTracked.Invoke(position);

    public void TrackTapToSelectColor(Vector2 position, Cell cell, Color color) => OnTapToSelectColorTracked.Invoke(position, cell, color);

    public void TrackToSelectColorFromPalette(Color color) => OnSelectColorFromPaletteTracked.Invoke(color);

    public void TrackPinchToZoom(Vector2 center) => OnPinchToZoomTracked.Invoke(center);

    public void TrackPinchToZoomFinished(float startHeight, float endHeight) =>
        OnPinchToZoomFinished.Invoke(ZoomLevelAsPercentage(startHeight), ZoomLevelAsPercentage(endHeight));

    public void TrackDragToPaint(int paintedCount, Vector2 start, Vector2 screenExtent, Vector2 cellExtent, float seconds, float height)
    {
        OnDragToPaintTracked.Invoke(paintedCount, start);
        OnDragToPaintFinishedTracked.Invoke(paintedCount, screenExtent, cellExtent, seconds, ZoomLevelAsPercentage(height));
    }

    public void TrackDragToMove(Vector2 start, Vector2 end, float seconds, float height) =>
        OnDragToMoveTracked.Invoke(start, end, Vector2.Distance(start, end), seconds, ZoomLevelAsPercentage(height));

    private float ZoomLevelAsPercentage(float height)
    {
        var limits = _panningLimits.GetCameraHeightLimits();
        return limits.X == limits.Y ? 0 : 100 * Math.Clamp((height - limits.X) / (limits.Y - limits.X), 0, 1);
    }
}
