namespace Orvane.ArtScene;

/// <summary>Zooms and moves the board with one pinch. It listens until it is disposed.</summary>
public interface IBoardPinchUseCase : IDisposable
{
    /// <returns>The last moment of the pinch.</returns>
    Task<GameplayPinchInfo> StartBoardPinch();
}

/// <inheritdoc cref="IBoardPinchUseCase"/>
[AutoRegisterUseCase]
public class BoardPinchUseCase : OrvaneUseCase, IBoardPinchUseCase
{
    [Inject] private readonly IGameplayPinchEvents _gameplayPinchEvents = null!;
    [Inject] private readonly IGameplayDragEvents _gameplayDragEvents = null!;
    private readonly BoardPinchingUtility _boardPinchingUtility = new();

    public Task<GameplayPinchInfo> StartBoardPinch()
    {
        _gameplayPinchEvents.OnPinching += CreateHandler<GameplayPinchInfo, GameplayPinchInfo>(_boardPinchingUtility.PinchBoard);
        _gameplayDragEvents.OnDragging += CreateHandler<ScreenPosition, ScreenPosition>(_boardPinchingUtility.DragBoard);
        return Async.WaitFor(_gameplayPinchEvents.OnPinchEnded);
    }

    protected override void OnDispose()
    {
        _boardPinchingUtility.Dispose();
        base.OnDispose();
    }
}

/// <summary>Zooms about the middle between two fingers, and follows that middle.</summary>
public class BoardPinchingUtility : BoardDraggingUtility
{
    public void PinchBoard(GameplayPinchInfo from, GameplayPinchInfo to)
    {
        var center = _cameraRigCoordinatesTranslator.ScreenToBoard(to.PinchCenter);
        var ratio = HalfWidth(from.PinchDistance) / HalfWidth(to.PinchDistance);
        // Two fingers on one pixel would send the camera to infinity, or into the board.
        if (float.IsFinite(ratio) && ratio > 0) _cameraManipulator.Move(center - (center - _cameraManipulator.GetPosition()) * ratio);
        DragBoard(from.PinchCenter, to.PinchCenter);

        float HalfWidth(float distance) => (_cameraRigCoordinatesTranslator.ScreenToBoard(to.PinchCenter + new ScreenVector(distance * 0.5f, 0)) - center).x;
    }
}
