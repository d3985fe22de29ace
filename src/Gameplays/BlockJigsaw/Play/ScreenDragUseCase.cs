using Orvane.ArtScene;

namespace Orvane.Gameplays.BlockJigsaw;

public interface IScreenDragUseCase : IDisposable
{
    /// <summary>Takes the loose piece at that point, or else the board. Over when it is placed, or back in the feeder.</summary>
    Task StartDrag(ScreenPosition start);
}

[AutoRegisterUseCase]
public sealed class ScreenDragUseCase : OrvaneUseCase, IScreenDragUseCase
{
    [Inject] private readonly ICameraRigRayCast _cameraRigRayCast = null!;
    [Inject] private readonly IBoardZoom _zoom = null!;

    public async Task StartDrag(ScreenPosition start)
    {
        if (!_cameraRigRayCast.Raycast<IPuzzlePieceComponent>(start, out var piece) || piece.Piece.IsPlaced)
        {
            await Async.WaitFor(_zoom.DragBoard());
            return;
        }

        using var drag = CreateUseCase<IPieceDragUseCase>();
        await Async.WaitFor(drag.DragPiece(piece));
    }
}
