using Orvane.Engine;

namespace Orvane.ArtScene;

/// <summary>Swings the camera until it looks straight down at the finished picture.</summary>
public interface ICameraCenteringFinishAnimationUseCase : IGameplayFinishAnimation
{
    Task CenterCamera();
}

/// <inheritdoc cref="ICameraCenteringFinishAnimationUseCase"/>
[AutoRegisterUseCase]
public class CameraCenteringFinishAnimationUseCase : OrvaneUseCase, ICameraCenteringFinishAnimationUseCase
{
    [Inject] private readonly ICameraManipulator _cameraManipulator = null!;

    public OrvaneEventSource OnAnimationFinished { get; set; } = new();

    public async Task CenterCamera()
    {
        var curves = Assets.Load<CameraCenteringAnimationCurves>(nameof(CameraCenteringAnimationCurves));
        CAssert.That(curves != null);

        var (startRotation, start) = (_cameraManipulator.GetRotation(), _cameraManipulator.GetPosition());
        var (endRotation, end) = (BoardQuaternion.Euler(90, 0, 0), new BoardPosition(0, 0, start.h));
        for (var elapsed = 0f; elapsed < curves!.duration; elapsed += GameTime.Delta)
        {
            var share = elapsed / curves.duration;
            _cameraManipulator.Rotate(BoardQuaternion.Lerp(startRotation, endRotation, curves.cameraRotationCurve.Evaluate(share)));
            _cameraManipulator.Move(BoardPosition.Lerp(start, end, curves.cameraVerticalPositionCurve.Evaluate(share)));
            await Async.Yield();
        }

        _cameraManipulator.Rotate(endRotation);
        _cameraManipulator.Move(end);
        OnAnimationFinished.Invoke();
    }
}

/// <summary>How the camera swings at the finish; both curves run from 0 to 1.</summary>
public sealed class CameraCenteringAnimationCurves : DataAsset
{
    [Field] public Curve cameraRotationCurve = Curve.EaseInOut();
    [Field] public Curve cameraVerticalPositionCurve = Curve.EaseInOut();
    [Field] public float duration;
}
