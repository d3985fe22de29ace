using Orvane.ArtScene;

namespace Orvane.Gameplays.GridPainting;

/// <summary>Glides over a cell, at the height that the camera has or, to show a single one, no higher than it is plain to see from.</summary>
public interface IFocusCamera
{
    void FocusCamera(Cell piecePosition, bool comeNear = false);

    /// <returns>Whether the colour has an open cell.</returns>
    bool FocusOnClosestUnfinishedSpot(Color color, bool comeNear = false);
}

/// <inheritdoc cref="IFocusCamera"/>
[AutoRegister]
[LifetimeScope(LifetimeScope.Scene)]
public sealed class FocusCamera : OrvaneObject, IFocusCamera
{
    // Here a cell is about as wide as a fingertip.
    private const float NearHeight = 20;

    [Inject] private readonly ICameraManipulator _cameraManipulator = null!;
    [Inject] private readonly IGridPaintingPanningLimits _panningLimits = null!;
    [Inject] private readonly IPatternGrid _patternGrid = null!;
    [Inject] private readonly IBoardPositionProvider _boardPositionProvider = null!;

    void IFocusCamera.FocusCamera(Cell piecePosition, bool comeNear) => MoveCameraWithAnim(piecePosition, comeNear);

    public bool FocusOnClosestUnfinishedSpot(Color color, bool comeNear)
    {
        var (open, eye) = (_patternGrid.GetUnfinishedDiamondPositionsForColor(color), _cameraManipulator.GetPosition());
        if (open.Count == 0) return false;
        // All of them are in sight: to go there would only push the picture aside.
        if (!comeNear && !_panningLimits.IsNear) return true;
        MoveCameraWithAnim(open.MinBy(cell => BoardPosition.Distance(_boardPositionProvider.GetWorldPosition(cell), eye)), comeNear);
        return true;
    }

    private void MoveCameraWithAnim(Cell cell, bool comeNear)
    {
        var (target, forward) = (_boardPositionProvider.GetWorldPosition(cell), _cameraManipulator.GetForwardVector());
        var height = _cameraManipulator.GetPosition().h;
        var endHeight = comeNear ? Math.Min(height, NearHeight) : height;
        var end = target + forward * ((endHeight - target.h) / forward.h);
        _ = _panningLimits.GlideTo(end, endHeight < height ? 0.4f : 0.2f);
    }
}
