using Orvane.Engine;

namespace Orvane.ArtScene;

/// <summary>Swings the camera until it looks straight down at the finished picture. It may have stood beside something until then.</summary>
public interface ICameraCenteringFinishAnimationUseCase : IGameplayFinishAnimation
{
    /// <summary>Where the camera ends, asked all the way. Without it, or if it tells none: over the middle, as high as it was.</summary>
    Func<BoardPosition?>? FindEnd { get; set; }

    Task CenterCamera();
}

/// <inheritdoc cref="ICameraCenteringFinishAnimationUseCase"/>
[AutoRegisterUseCase]
public class CameraCenteringFinishAnimationUseCase : OrvaneUseCase, ICameraCenteringFinishAnimationUseCase
{
    [Inject] private readonly ICameraManipulator _cameraManipulator = null!;

    public OrvaneEventSource OnAnimationFinished { get; set; } = new();

    public Func<BoardPosition?>? FindEnd { get; set; }

    public async Task CenterCamera()
    {
        var curves = Assets.Load<CameraCenteringAnimationCurves>(nameof(CameraCenteringAnimationCurves));
        CAssert.That(curves != null);

        var (startRotation, start) = (_cameraManipulator.GetRotation(), _cameraManipulator.GetPosition());
        var endRotation = BoardQuaternion.Euler(90, 0, 0);
        for (var elapsed = 0f; elapsed < curves!.duration; elapsed += GameTime.Delta)
        {
            var share = elapsed / curves.duration;
            _cameraManipulator.Rotate(BoardQuaternion.Lerp(startRotation, endRotation, curves.cameraRotationCurve.Evaluate(share)));
            _cameraManipulator.Move(BoardPosition.Lerp(start, End(), curves.cameraVerticalPositionCurve.Evaluate(share)));
            await Async.Yield();
        }

        _cameraManipulator.Rotate(endRotation);
        _cameraManipulator.Move(End());
        OnAnimationFinished.Invoke();

        BoardPosition End() => FindEnd?.Invoke() ?? new BoardPosition(0, 0, start.h);
    }
}

/// <summary>How the camera swings at the finish; both curves run from 0 to 1.</summary>
public sealed class CameraCenteringAnimationCurves : DataAsset
{
    [Field] public Curve cameraRotationCurve = Curve.EaseInOut();
    [Field] public Curve cameraVerticalPositionCurve = Curve.EaseInOut();
    [Field] public float duration;
}
