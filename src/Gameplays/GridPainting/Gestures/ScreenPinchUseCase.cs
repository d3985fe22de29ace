using Orvane.ArtScene;

namespace Orvane.Gameplays.GridPainting;

/// <summary>Zooms. Fingers never leave the camera between the heights for painting and the overview; a notch of the wheel is a step, and always the same.</summary>
public interface IScreenPinchUseCase : IDisposable
{
    Task StartScreenPinch();
}

/// <inheritdoc cref="IScreenPinchUseCase"/>
[AutoRegisterUseCase]
public sealed class ScreenPinchUseCase : OrvaneUseCase, IScreenPinchUseCase
{
    [Inject] private readonly ICameraManipulator _cameraManipulator = null!;
    [Inject] private readonly IUserActionsTracker _userActionsTracker = null!;

    private float Height => _cameraManipulator.GetPosition().h;

    public async Task StartScreenPinch()
    {
        var startHeight = Height;
        using var end = new PinchEnd();
        // The two fingers that the mouse stands for never come down.
        var isMouse = Fingers.All.Count == 0;
        using var pinch = CreateUseCase<IBoardPinchUseCase>();
        var center = (await Async.WaitFor(pinch.StartBoardPinch())).PinchCenter;
        if (!isMouse) end.GoOnFrom(center);
        _userActionsTracker.TrackPinchToZoomFinished(startHeight, Height);
    }
}
