using Orvane.ArtScene;

namespace Orvane.Gameplays.BlockJigsaw;

/// <summary>Shares the safe area out: the puzzle at the top and the feeder below, or both side by side where that makes the puzzle larger.</summary>
[AutoRegisterUseCase]
public sealed class AdjustBoardDimensionsUseCase : OrvaneUseCase, IAdjustBoardDimensionsUseCase
{
    private const float BoardRatio = 0.6f, FeederRatio = 0.4f;

    /// <summary>The rim of the board, and the table between it and the feeder.</summary>
    private const float Rim = 0.08f, Gap = 0.06f;

    [Inject] private readonly IProgressInfoProvider _progressInfoProvider = null!;

    public void AdjustToRect(Camera camera, Rect rect)
    {
        if (_progressInfoProvider.IsFinished()) return;

        var controller = new CameraController(camera, rect, GetDependency<ICameraRigCoordinatesTranslator>());
        GetDependency<IBoardZoom>().TakeWholeView(() =>
        {
            LayFeederBelow(controller, rect);
            var height = camera.Position.Y;
            LaySideBySide(controller, rect);
            // The nearer the camera, the larger the board.
            if (camera.Position.Y > height) LayFeederBelow(controller, rect);
        });
    }

    private void LayFeederBelow(CameraController controller, Rect rect)
    {
        var bounds = GetDependency<IPuzzleContentStatsProvider>().GetPuzzleBounds();
        var feeder = GetDependency<IPuzzlePiecesFeederComponent>().BoardAdjustingController;
        // Where the board is as wide as the window, so are large blocks in the feeder.
        var boardRatio = Math.Min(BoardRatio, bounds.Size.Z / (bounds.Size.Z + 2 * Rim + Gap + feeder.LeastDepth));
        controller.AdjustCameraToBoard(bounds, boardRatio);
        feeder.AdjustFeederToBoard(controller.GetBottomWorldBoardPosition(), FeederRatio);
        GetDependency<IInteractableAreaSetter>().SetArea(new Rect(rect.X, rect.Y, rect.Width, boardRatio * rect.Height));
    }

    /// <summary>The puzzle takes the whole height, and the feeder stands upright beside it.</summary>
    private void LaySideBySide(CameraController controller, Rect rect)
    {
        var bounds = GetDependency<IPuzzleContentStatsProvider>().GetPuzzleBounds();
        var edge = new Vector3(bounds.Max.X + Rim + Gap, 0, bounds.Center.Z);
        var width = GetDependency<IPuzzlePiecesFeederComponent>().BoardAdjustingController.StandUpright(edge, bounds.Size.Z + Rim);
        controller.AdjustCameraToWideBoard(bounds, Rim, Gap + width + Gap);
        var left = GetDependency<ICameraRigCoordinatesTranslator>().BoardToScreen(new BoardPosition(edge)).x;
        GetDependency<IInteractableAreaSetter>().SetArea(new Rect(rect.X, rect.Y, left, rect.Height));
    }
}

/// <summary>Moves the camera, without turning it, until the puzzle fits a rectangle of the screen.</summary>
public sealed class CameraController(Camera camera, Rect rect, ICameraRigCoordinatesTranslator translator)
{
    private const float PaddingMargin = 0.1f;

    /// <param name="boardRatio">The share of the rectangle's height that the puzzle may take.</param>
    public void AdjustCameraToBoard(Bounds bounds, float boardRatio)
    {
        var top = bounds.Center + Vector3.UnitZ * (bounds.Extents.Z + PaddingMargin);
        camera.Position += top - BoardAt(rect.YMax);

        var margin = Vector3.UnitX * PaddingMargin;
        BackAway(top, (ScreenXOf(bounds.Max + margin) - ScreenXOf(bounds.Min - margin)) / Screen.Width);

        AdjustCameraVerticalViewport(bounds, boardRatio);
    }

    /// <summary>Backs away from the upper edge if the puzzle is too deep for its share.</summary>
    public void AdjustCameraVerticalViewport(Bounds bounds, float boardRatio)
    {
        var top = BoardAt(rect.YMax);
        var (visible, needed) = (top.Z - BoardAt(rect.YMin).Z, bounds.Size.Z / boardRatio);
        if (visible < needed) BackAway(top, needed / visible);
    }

    public Vector3 GetBottomWorldBoardPosition() => BoardAt(rect.YMin);

    /// <param name="bounds">Of the puzzle.</param>
    /// <param name="rim">What the board has around it.</param>
    /// <param name="beside">The width to the right of the board that has to be in view as well.</param>
    public void AdjustCameraToWideBoard(Bounds bounds, float rim, float beside)
    {
        AdjustCameraToBoard(bounds, bounds.Size.Z / (bounds.Size.Z + PaddingMargin + rim));
        var (needed, visible) = (bounds.Size.X + 2 * rim + beside, BoardXAt(Screen.Width) - BoardXAt(0));
        if (needed > visible) BackAway(BoardAt(rect.YMax), needed / visible);

        // In a window that is nearly square the width decides, and the height has room left.
        var left = BoardAt(rect.YMax).Z - BoardAt(rect.YMin).Z - (bounds.Size.Z + PaddingMargin + rim);
        camera.Position += new Vector3(beside, 0, Math.Max(left, 0)) / 2;

        float BoardXAt(float x) => translator.ScreenToBoard(new ScreenPosition(x, rect.YMin)).x;
    }

    private void BackAway(Vector3 pivot, float factor) => camera.Position = pivot + factor * (camera.Position - pivot);

    private Vector3 BoardAt(float screenY) => translator.ScreenToBoard(new ScreenPosition(Screen.Width / 2, screenY));

    private float ScreenXOf(Vector3 point) => translator.BoardToScreen(new BoardPosition(point)).x;
}
