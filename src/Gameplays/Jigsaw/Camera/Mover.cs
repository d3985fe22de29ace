namespace Orvane.Gameplays.Jigsaw;

/// <summary>Pans the camera.</summary>
public sealed class Mover(ICameraPositionSetter camera, MoveInputCalculator inputCalculator)
{
    public void Move(DragInfo drag) => camera.SetPosition(inputCalculator.Calculate(drag));
}

public sealed class MoveInputCalculator(CameraHandler camera)
{
    private readonly CameraHandler _camera = camera ?? throw new ArgumentNullException(nameof(camera));

    /// <summary>The place from which the point of the board that was under the finger is under it again.</summary>
    public Vector3 Calculate(DragInfo drag) => _camera.GetPosition() + _camera.ScreenToWorldPosition(drag.Start) - _camera.ScreenToWorldPosition(drag.End);
}
