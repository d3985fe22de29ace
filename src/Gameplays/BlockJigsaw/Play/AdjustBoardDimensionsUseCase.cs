using Orvane.ArtScene;

namespace Orvane.Gameplays.BlockJigsaw;

/// <summary>Shares the safe area out: the puzzle at the top, the feeder below.</summary>
[AutoRegisterUseCase]
public sealed class AdjustBoardDimensionsUseCase : OrvaneUseCase, IAdjustBoardDimensionsUseCase
{
    private const float BoardRatio = 0.6f, FeederRatio = 0.4f;

    [Inject] private readonly IProgressInfoProvider _progressInfoProvider = null!;

    public void AdjustToRect(Camera camera, Rect rect)
    {
        if (_progressInfoProvider.IsFinished()) return;

        var controller = new CameraController(camera, rect, GetDependency<ICameraRigCoordinatesTranslator>());
        controller.AdjustCameraToBoard(GetDependency<IPuzzleContentStatsProvider>().GetPuzzleBounds(), BoardRatio);
        GetDependency<IPuzzlePiecesFeederComponent>().BoardAdjustingController.AdjustFeederToBoard(controller.GetBottomWorldBoardPosition(), FeederRatio);
        GetDependency<IBoardZoom>().TakeWholeView();
        GetDependency<IInteractableAreaSetter>().SetArea(new Rect(rect.X, rect.Y, rect.Width, BoardRatio * rect.Height));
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

    private void BackAway(Vector3 pivot, float factor) => camera.Position = pivot + factor * (camera.Position - pivot);

    private Vector3 BoardAt(float screenY) => translator.ScreenToBoard(new ScreenPosition(Screen.Width / 2, screenY));

    private float ScreenXOf(Vector3 point) => translator.BoardToScreen(new BoardPosition(point)).x;
}
