namespace Orvane.Gameplays.Jigsaw;

/// <summary>The two ends of the zoom. The normalized zoom is the camera's height: 0 at the nearest, 1 at the farthest.</summary>
public sealed class CameraZoomCalculator
{
    private const float MAX_ZOOM_IN_MODIFIER = 65;

    // A puzzle of a few large pieces would otherwise be farther away when it is zoomed in.
    private const float LeastZoomRange = 0.8f;

    // The tray is away at the very end of the zoom, so the whole puzzle is shown with it just before.
    private const float FarthestWithTray = 0.99f;

    // Below the puzzle lie the loose pieces, and in the end a bar, so it stands a little above the middle. A share of the distance.
    private const float Raise = 0.042f;

    private readonly CameraHandler _camera;
    private readonly Vector2 averagePieceSize;
    private CameraZoomOutCalculator board = null!;

    /// <summary>Leaves the camera at the farthest, from where the puzzle fits the game area.</summary>
    public CameraZoomCalculator(CameraHandler camera, Vector2 averagePieceSize, CameraZoomOutCalculator zoomOut)
    {
        (_camera, this.averagePieceSize) = (camera, averagePieceSize);
        Fit(zoomOut);
    }

    public Vector3 ZoomOutPosition { get; private set; }
    public Vector3 ZoomInPosition { get; private set; }

    /// <summary>From here the whole puzzle lies above the tray.</summary>
    public Vector3 WholeWithTrayPosition { get; private set; }

    public float NormalizedZoom => GetNormalizedZoom(_camera.GetPosition());
    public bool IsMaxZoomOut => NormalizedZoom >= 1;
    public bool IsMaxZoomIn => NormalizedZoom == 0;

    /// <summary>Finds both ends for a screen of another shape, and leaves the camera at the farthest.</summary>
    public void Fit(CameraZoomOutCalculator zoomOut)
    {
        board = zoomOut;
        var farthest = CalculateFinalZoomOutAndAlignCamera(zoomOut);
        WholeWithTrayPosition = zoomOut.GetPlaceAboveTray(FarthestWithTray * ZoomOutPosition.Y);
        ZoomInPosition = CalculatePositionForZoomValue(Math.Min(CalculateMaxZoomIn(averagePieceSize), LeastZoomRange * farthest));
    }

    public static float CalculateMaxZoomIn(Vector2 averagePieceSize) => averagePieceSize.X * averagePieceSize.Y * MAX_ZOOM_IN_MODIFIER;

    public float GetNormalizedZoom(Vector3 position)
    {
        // A pull back ends at 0 or 1 but for rounding, and the tray and the timelapse wait for exactly that.
        var zoom = (position.Y - ZoomInPosition.Y) / (ZoomOutPosition.Y - ZoomInPosition.Y);
        return Math.Abs(zoom - 1) < 1e-5f ? 1 : Math.Abs(zoom) < 1e-5f ? 0 : zoom;
    }

    public Vector3 GetVectorForNormalize(float factor) => (ZoomOutPosition - ZoomInPosition) * factor;

    /// <summary>The heights of the two ends serve as distances here.</summary>
    public Vector3 GetLookAtPointPosition(float zoom, Vector3 point) =>
        _camera.GetLookAtPointPosition(float.Lerp(ZoomInPosition.Y, ZoomOutPosition.Y, zoom), point);

    /// <summary>The place itself, or one next to it from which no piece at the puzzle's edge is cut.</summary>
    public Vector3 SparePiecesAtEdge(Vector3 place) => board.ReachEdge(place, averagePieceSize);

    public Vector3 CalculatePositionForZoomValue(float distance) => _camera.GetLookAtPointPosition(distance, -Vector3.UnitZ * Raise * distance);

    /// <summary>The camera looks from a first guess, and what it sees there tells how much nearer or farther it belongs.</summary>
    private float CalculateFinalZoomOutAndAlignCamera(CameraZoomOutCalculator zoomOut)
    {
        SetMaxZoomOutAndAlignCamera(zoomOut.GetDefaultZoomAndOffset());
        var distance = zoomOut.CalculateMaxZoomOut(zoomOut.MeasureFit());
        SetMaxZoomOutAndAlignCamera(distance);
        return distance;
    }

    private void SetMaxZoomOutAndAlignCamera(float distance) => _camera.SetPosition(ZoomOutPosition = CalculatePositionForZoomValue(distance));
}

/// <summary>How far away the camera has to be for the whole puzzle.</summary>
public sealed class CameraZoomOutCalculator(ICameraProjectFunctions camera, Rect gameAreaScreenRect, Vector3 puzzleSize)
{
    private const float MAX_ZOOM_OUT_MODIFIER = 3.25f;
    private const float IDEAL_HORIZONTAL_MARGIN = 0.125f;
    private const float IDEAL_VERTICAL_MARGIN = 0.075f;
    private const float MAGIC_MULTIPLIER = 1;
    private const float SheetMargins = 0.1f;

    // Shares of the screen. On a narrow one the header lies above the puzzle, on a wide one beside it.
    private const float Gap = 0.015f, TrayWithGap = 0.235f, HeaderWithGap = 0.09f;

    // In pixels, both ways. It lies in the corner above the tray.
    private const float Offer = 170;

    // Pieces that lie stand out of the board, and so reach farther up the screen than their slots.
    private const float PieceHeight = Puzzles.Pjd.MeshesParser.PieceHeight;

    public float GetDefaultZoomAndOffset() => MAX_ZOOM_OUT_MODIFIER * puzzleSize.X;

    public float CalculateMaxZoomOut(float factor) => GetDefaultZoomAndOffset() * factor;

    /// <summary>
    /// The nearest place from which all of the puzzle shows between header and tray, above an offer or beside it, but for a height that is not to
    /// be exceeded. The puzzle lies in the middle, or as high as the offer needs it.
    /// </summary>
    public Vector3 GetPlaceAboveTray(float greatestHeight)
    {
        var (left, right, top) = SeeCorners();
        var offer = See(Gap + Offer / Screen.Width, TrayWithGap + Offer / Screen.Height);
        var height = Math.Max(Math.Max(HeightFor(right.X - left.X), HeightOver(left.Y)), Math.Min(HeightFor(-2 * offer.X), HeightOver(offer.Y)));
        height = Math.Min(greatestHeight, height);
        var (middle, highest) = ((PieceHeight * top.Y - height * (left + top).Y) / 2, puzzleSize.Z / 2 - (height - PieceHeight) * top.Y);
        return new Vector3(0, height, Math.Max(highest, Math.Min(middle, -puzzleSize.Z / 2 - height * offer.Y)));

        float HeightFor(float width) => PieceHeight + puzzleSize.X / width;

        float HeightOver(float foot) => (puzzleSize.Z + PieceHeight * top.Y) / (top.Y - foot);
    }

    /// <summary>Moves on to an edge of the puzzle that is no farther out of sight than that.</summary>
    public Vector3 ReachEdge(Vector3 place, Vector2 reach)
    {
        var (left, right, top) = SeeCorners();
        var half = puzzleSize.OnBoard() / 2;
        var (beyondLeft, beyondRight) = (place.X + place.Y * left.X + half.X, half.X - place.X - place.Y * right.X);
        var (below, above) = (place.Z + place.Y * left.Y + half.Y, half.Y - place.Z - (place.Y - PieceHeight) * top.Y);
        return place + new Vector3(Way(beyondRight, beyondLeft, reach.X), 0, Way(above, below, reach.Y));

        static float Way(float ahead, float behind, float reach) => IsNear(ahead, behind, reach) ? ahead : IsNear(behind, ahead, reach) ? -behind : 0;

        // The other edge must not go out of sight for it.
        static bool IsNear(float beyond, float other, float reach) => beyond > 0 && beyond < reach && (other > 0 || other + beyond <= 0);
    }

    /// <summary>The lower corners above the tray and the middle of the upper edge below the header, on the board from the point below a camera at height 1.</summary>
    private (Vector2 Left, Vector2 Right, Vector2 Top) SeeCorners() =>
        (See(Gap, TrayWithGap), See(1 - Gap, TrayWithGap), See(0.5f, 1 - (Screen.IsWide ? Gap : HeaderWithGap)));

    private Vector2 See(float x, float y)
    {
        var way = camera.ScreenPointToRay(new Vector2(x, y) * Screen.Size).Direction;
        return way.OnBoard() / -way.Y;
    }

    /// <summary>How many times the puzzle with its margins fills the game area, as the camera stands now.</summary>
    public float MeasureFit()
    {
        // The margins are shares of the view; round a small puzzle the sheet alone is wider than that.
        var corner = Vector3.Max(puzzleSize, (puzzleSize + new Vector3(SheetMargins)) * 0.85f) with { Y = 0 } / 2;
        var filled = (camera.WorldToScreenPoint(corner) - camera.WorldToScreenPoint(-corner)) / gameAreaScreenRect.Size;
        return MAGIC_MULTIPLIER * Math.Max(filled.X + 2 * IDEAL_HORIZONTAL_MARGIN, filled.Y + 2 * IDEAL_VERTICAL_MARGIN);
    }
}
