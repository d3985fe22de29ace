using Orvane.Engine;

namespace Orvane.ArtScene;

/// <summary>Moves the board with one drag, and with any pinch during it. It listens until it is disposed.</summary>
public interface IBoardDragUseCase : IDisposable
{
    /// <returns>Where the drag has ended; none if it was too short to count.</returns>
    Task<ScreenPosition?> DragBoard();
}

/// <inheritdoc cref="IBoardDragUseCase"/>
[AutoRegisterUseCase]
public class BoardDragUseCase : OrvaneUseCase, IBoardDragUseCase
{
    // The first finger of a pinch comes down a moment before the second, and must not jerk the board.
    private const float GraceSeconds = 0.05f;

    [Inject] private readonly IGameplayDragEvents _gameplayDragEvents = null!;
    [Inject] private readonly IGameplayPinchEvents _gameplayPinchEvents = null!;
    private readonly BoardDraggingUtility _boardDraggingUtility = new();
    private readonly BoardPinchingUtility _boardPinchingUtility = new();

    public async Task<ScreenPosition?> DragBoard()
    {
        var (dragStartTime, draggedAnything) = (GameTime.UnscaledNow, false);
        _gameplayDragEvents.OnDragging += CreateHandler<ScreenPosition, ScreenPosition>((from, to) =>
        {
            if (GameTime.UnscaledNow - dragStartTime < GraceSeconds) return;

            _boardDraggingUtility.DragBoard(from, to);
            draggedAnything = true;
        });
        _gameplayPinchEvents.OnPinching += CreateHandler<GameplayPinchInfo, GameplayPinchInfo>(_boardPinchingUtility.PinchBoard);

        var finishedPosition = await Async.WaitFor(_gameplayDragEvents.OnDragEnded);
        return draggedAnything ? finishedPosition : null;
    }

    protected override void OnDispose()
    {
        _boardDraggingUtility.Dispose();
        _boardPinchingUtility.Dispose();
        base.OnDispose();
    }
}

/// <summary>Keeps the point of the board that was under the finger under it.</summary>
public class BoardDraggingUtility : OrvaneObject
{
    [Inject] protected readonly ICameraRigCoordinatesTranslator _cameraRigCoordinatesTranslator = null!;
    [Inject] protected readonly ICameraManipulator _cameraManipulator = null!;

    public void DragBoard(ScreenPosition from, ScreenPosition to)
    {
        var delta = _cameraRigCoordinatesTranslator.ScreenToBoard(to) - _cameraRigCoordinatesTranslator.ScreenToBoard(from);
        _cameraManipulator.Move(_cameraManipulator.GetPosition() - delta);
    }
}
