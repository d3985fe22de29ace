using Orvane.ArtScene;

namespace Orvane.Gameplays.BlockJigsaw;

public interface IScreenDragUseCase : IDisposable
{
    /// <summary>Takes the loose piece at that point, if there is one. Over when it is placed, or back in the feeder.</summary>
    Task StartDrag(ScreenPosition start);
}

[AutoRegisterUseCase]
public sealed class ScreenDragUseCase : OrvaneUseCase, IScreenDragUseCase
{
    [Inject] private readonly ICameraRigRayCast _cameraRigRayCast = null!;

    public async Task StartDrag(ScreenPosition start)
    {
        if (!_cameraRigRayCast.Raycast<IPuzzlePieceComponent>(start, out var piece) || piece.Piece.IsPlaced) return;

        using var drag = CreateUseCase<IPieceDragUseCase>();
        await Async.WaitFor(drag.DragPiece(piece));
    }
}
