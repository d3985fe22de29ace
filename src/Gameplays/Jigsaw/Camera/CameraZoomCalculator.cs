namespace Orvane.Gameplays.Jigsaw;

/// <summary>The two ends of the zoom. The normalized zoom is the camera's height: 0 at the nearest, 1 at the farthest.</summary>
public sealed class CameraZoomCalculator
{
    private const float MAX_ZOOM_IN_MODIFIER = 65;
    private const float MAX_ZOOM_OUT_MODIFIER = 3.25f;
    private const float IDEAL_HORIZONTAL_MARGIN = 0.125f;
    private const float IDEAL_VERTICAL_MARGIN = 0.075f;
    private const float SheetMargins = 0.1f;

    // A puzzle of a few large pieces would otherwise be farther away when it is zoomed in.
    private const float LeastZoomRange = 0.8f;

    private readonly CameraHandler _camera;

    /// <summary>Leaves the camera at the farthest, from where the puzzle fits the game area.</summary>
    public CameraZoomCalculator(CameraHandler camera, Vector2 averagePieceSize, Vector3 puzzleSize, Rect gameAreaScreenRect)
    {
        _camera = camera;
        var firstDistance = MAX_ZOOM_OUT_MODIFIER * puzzleSize.X;
        camera.SetPosition(CalculatePositionForZoomValue(firstDistance));

        // The margins are shares of the view; round a small puzzle the sheet alone is wider than that.
        var corner = Vector3.Max(puzzleSize, (puzzleSize + new Vector3(SheetMargins)) * 0.85f) with { Y = 0 } / 2;
        var filled = (camera.WorldToScreenPoint(corner) - camera.WorldToScreenPoint(-corner)) / gameAreaScreenRect.Size;
        var farthest = firstDistance * Math.Max(filled.X + 2 * IDEAL_HORIZONTAL_MARGIN, filled.Y + 2 * IDEAL_VERTICAL_MARGIN);

        ZoomOutPosition = CalculatePositionForZoomValue(farthest);
        ZoomInPosition =
            CalculatePositionForZoomValue(Math.Min(averagePieceSize.X * averagePieceSize.Y * MAX_ZOOM_IN_MODIFIER, LeastZoomRange * farthest));
        camera.SetPosition(ZoomOutPosition);
    }

    public Vector3 ZoomOutPosition { get; }
    public Vector3 ZoomInPosition { get; }
    public float NormalizedZoom => GetNormalizedZoom(_camera.GetPosition());
    public bool IsMaxZoomOut => NormalizedZoom >= 1;

    public float GetNormalizedZoom(Vector3 position)
    {
        // A pull back ends at 1 but for rounding, and the tray and the timelapse wait for exactly that.
        var zoom = (position.Y - ZoomInPosition.Y) / (ZoomOutPosition.Y - ZoomInPosition.Y);
        return Math.Abs(zoom - 1) < 1e-5f ? 1 : zoom;
    }

    public Vector3 GetVectorForNormalize(float factor) => (ZoomOutPosition - ZoomInPosition) * factor;

    /// <summary>The heights of the two ends serve as distances here.</summary>
    public Vector3 GetLookAtPointPosition(float zoom, Vector3 point) =>
        _camera.GetLookAtPointPosition(float.Lerp(ZoomInPosition.Y, ZoomOutPosition.Y, zoom), point);

    private Vector3 CalculatePositionForZoomValue(float distance) => _camera.GetLookAtPointPosition(distance, Vector3.Zero);
}
