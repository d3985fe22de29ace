using Orvane.ArtScene;

namespace Orvane.Gameplays.BlockJigsaw;

public interface IPieceDragUseCase : IDisposable
{
    /// <summary>Over when the piece is placed, or back in the feeder, where the back button sends it too.</summary>
    Task DragPiece(IPuzzlePieceComponent piece);
}

[AutoRegisterUseCase]
public sealed class PieceDragUseCase : OrvaneUseCase, IPieceDragUseCase
{
    [Inject] private readonly IGameplayDragEvents _gameplayDragEvents = null!;
    [Inject] private readonly ICameraRigCoordinatesTranslator _cameraRigCoordinatesTranslator = null!;
    [Inject] private readonly IPuzzlePiecesFeederComponent _puzzlePiecesFeederComponent = null!;
    [Inject] private readonly IGameplayInputScheme _inputScheme = null!;
    [Inject] private readonly HapticHintsConfig _config = null!;
    [Inject] private readonly IBackButtonRegistrar _backButton = null!;
    [Inject] private readonly IBoardZoom _zoom = null!;

    public async Task DragPiece(IPuzzlePieceComponent piece)
    {
        var controller = piece.Controller;
        var scheme = _inputScheme.InputScheme;
        var snapper = new PieceSnapper(controller.FinalBoardPosition);
        if (_config.HapticFeedbackBeforeDroppingPiece) snapper.OnPieceSnapped += CreateHandler(controller.SnapFeedback);
        var (over, isSentBack) = (new AsyncTrigger(), false);
        ScreenPosition? finger = null;
        _gameplayDragEvents.OnDragging += CreateHandler<ScreenPosition, ScreenPosition>((_, position) =>
        {
            finger = position;
            Follow();
        });
        controller.PickUp();
        _puzzlePiecesFeederComponent.Controller.RemovePiece(piece);

        // It goes with the camera.
        _puzzlePiecesFeederComponent.Controller.OnFeederMoved += CreateHandler(Follow);
        _zoom.IsBlockInHand = Input.IsCarrying = true;
        _gameplayDragEvents.OnDragEnded += CreateHandler<ScreenPosition>(_ => over.Invoke());
        _backButton.Register(SendBack);
        await Async.WaitFor(over);
        _backButton.Unregister(SendBack);

        // The next drag may begin while this piece is still flying back.
        ReleaseAllHandlers();
        _zoom.IsBlockInHand = false;
        if (piece.Piece.IsPlaced) return;

        using var drop = CreateUseCase<IPieceDroppedUseCase>();
        await Async.WaitFor(isSentBack ? drop.SendBack(piece) : drop.DropPiece(piece));

        void Follow()
        {
            if (finger is not { } point) return;

            var target = _cameraRigCoordinatesTranslator.ScreenToBoard(point + PieceOffsetCalculator.GetFingerOffset(point, scheme), controller.Position.h);
            snapper.UpdatePosition(target);
            controller.MoveTo(target + snapper.GetOffset(target));
        }

        void SendBack()
        {
            isSentBack = true;
            over.Invoke();
        }
    }
}

public static class PieceOffsetCalculator
{
    private const float OneHandedDistanceInInches = 0.2f, TwoHandedDistanceInInches = 0.4f, ExtraDistanceInInches = 3;

    /// <summary>
    /// How far above the finger a piece floats, which would hide it; a mouse does not. A thumb cannot reach the top, so its piece runs ahead the
    /// higher it goes.
    /// </summary>
    public static ScreenVector GetFingerOffset(ScreenPosition finger, GameplayInputScheme scheme) => new(0, Screen.Dpi * scheme switch
    {
        _ when Input.IsMouse => 0,
        GameplayInputScheme.OneHanded => OneHandedDistanceInInches + ExtraDistanceInInches * finger.y / Screen.Height,
        _ => TwoHandedDistanceInInches,
    });
}
