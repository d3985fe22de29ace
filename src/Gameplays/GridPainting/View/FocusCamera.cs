namespace Orvane.Gameplays.GridPainting;

/// <summary>Glides over a cell, at the height that the camera has.</summary>
public interface IFocusCamera
{
    void FocusCamera(Cell piecePosition);

    /// <returns>Whether the colour has an open cell.</returns>
    bool FocusOnClosestUnfinishedSpot(Color color);
}

/// <inheritdoc cref="IFocusCamera"/>
[AutoRegister]
[LifetimeScope(LifetimeScope.Scene)]
public sealed class FocusCamera : OrvaneObject, IFocusCamera
{
    [Inject] private readonly ICameraManipulator _cameraManipulator = null!;
    [Inject] private readonly IPatternGrid _patternGrid = null!;
    [Inject] private readonly IBoardPositionProvider _boardPositionProvider = null!;
    private Tween? _cameraMoveTween;

    void IFocusCamera.FocusCamera(Cell piecePosition) => MoveCameraWithAnim(piecePosition);

    public bool FocusOnClosestUnfinishedSpot(Color color)
    {
        var (open, eye) = (_patternGrid.GetUnfinishedDiamondPositionsForColor(color), _cameraManipulator.GetPosition());
        if (open.Count == 0) return false;
        MoveCameraWithAnim(open.MinBy(cell => BoardPosition.Distance(_boardPositionProvider.GetWorldPosition(cell), eye)));
        return true;
    }

    protected override void OnDispose()
    {
        _cameraMoveTween?.Kill();
        base.OnDispose();
    }

    private void MoveCameraWithAnim(Cell cell)
    {
        var (target, forward) = (_boardPositionProvider.GetWorldPosition(cell), _cameraManipulator.GetForwardVector());
        var height = _cameraManipulator.GetPosition().h;
        var end = (target + forward * ((height - target.h) / forward.h)).Position;
        _cameraMoveTween?.Kill();
        _cameraMoveTween = Tween.To(() => _cameraManipulator.GetPosition().Position, Move, end, 0.2f).Ease(Easing.InOutQuad);

        void Move(Vector3 place) => _cameraManipulator.Move(new BoardPosition(place with { Y = height }));
    }
}
