using Orvane.ArtScene;

namespace Orvane.Gameplays.GridPainting;

/// <summary>The wall and the frame in which a finished picture is hung, and the camera's way to them.</summary>
public abstract class FinishWallView : OrvaneSceneObject
{
    /// <summary>From the picture's upper edge to the highest thing that the camera takes in, in units of the room.</summary>
    protected const float EMPTY_SPACE = 27;

    [Inject] protected readonly ICameraManipulator _cameraManipulator = null!;
    [Field] protected MeshRenderer _wall = null!;
    [Field] protected MeshRenderer _shadow = null!;
    [Field] protected PictureFrame _frame = null!;
    [Field] protected float _targetFieldOfView = 65;
    [Field] private Vector3 _cameraTargetRotation = new(87, 0, 0);

    /// <summary>How much higher than the screen's middle it all hangs, as a share of half the screen, to keep clear of the bar of buttons.</summary>
    [Field] private float aboveButtons = 0.085f;

    // Kept for playing it again.
    protected Color _backgroundMain = new(1, 0, 0);
    protected Color _stainsColor = new(1, 0, 0);
    protected Bounds _bounds;
    protected Vector3 _framePosStart;
    protected Cell size;
    private bool isCameraAtEnd;

    /// <summary>How far something that belongs to the picture reaches above its frame, in cells.</summary>
    public virtual float RoomAboveFrame => 0;

    protected float Unit => BoardNodes.RoomUnit(size);

    public Node GetNewParent() => _frame.PictureParent;

    public void TransferFinishedObjectAndPrepareEnviro(int width, int height)
    {
        size = new Cell(width, height);
        _frame.Fit(size, Unit);
    }

    /// <summary>From where the camera sees the picture and the room above it.</summary>
    public BoardPosition CalculateNewCameraPosition(Bounds bounds)
    {
        var framed = Bounds.Around(bounds.Center, bounds.Size + new Vector3(2, 0, 2) * _frame.BareCells);
        var seen = framed.With(new Vector3(bounds.Center.X, 5, bounds.Max.Z + EMPTY_SPACE * Unit));
        var (half, pitch) = (seen.Extents * 1.3f, float.DegreesToRadians(_cameraTargetRotation.X));
        // On others the bar of buttons is as wide as the screen.
        var halfHeight = Math.Max(half.Z * (Screen.IsWide ? 1 : 1.1f), half.X / _cameraManipulator.GetAspectRatio());
        var distance = halfHeight / MathF.Tan(float.DegreesToRadians(_targetFieldOfView / 2));
        var center = seen.Center - Vector3.UnitZ * halfHeight * aboveButtons;
        return new BoardPosition(center + new Vector3(0, MathF.Sin(pitch), -MathF.Cos(pitch)) * distance);
    }

    /// <summary>Calls the step in each frame with the share of the time, and last with 1.</summary>
    public Task RunAnimation(float duration, Action<float> step) =>
        RunAnimationNotClamped(duration, elapsed => step(elapsed >= duration ? 1 : elapsed / duration));

    /// <summary>The same with the seconds that have passed.</summary>
    public async Task RunAnimationNotClamped(float duration, Action<float> step)
    {
        for (var elapsed = 0f; elapsed < duration;)
        {
            elapsed += GameTime.Delta;
            step(elapsed);
            await Async.DelayFrame();
        }
        step(duration);
    }

    /// <summary>Moves the camera to its last place.</summary>
    /// <param name="duration">In seconds.</param>
    /// <param name="ease">From the share of the time to that of the way.</param>
    /// <param name="onProgress">Hears both.</param>
    protected Task PullBack(float duration, Curve ease, Action<float, float> onProgress)
    {
        isCameraAtEnd = false;
        var start = _cameraManipulator.GetPosition();
        var (startPitch, startFieldOfView) = (_cameraManipulator.GetRotation().eulerAngles.x, _cameraManipulator.GetFieldOfView());
        return RunAnimation(duration, time =>
        {
            var way = time >= 1 ? 1 : Math.Clamp(ease.Evaluate(time), 0, 1);
            var pitch = float.Lerp(startPitch, _cameraTargetRotation.X, way);
            _cameraManipulator.Rotate(BoardQuaternion.Euler(pitch, _cameraTargetRotation.Y, _cameraTargetRotation.Z));
            _cameraManipulator.Move(BoardPosition.Lerp(start, CalculateNewCameraPosition(_bounds), way));
            _cameraManipulator.SetFieldOfView(float.Lerp(startFieldOfView, _targetFieldOfView, way));
            onProgress(time, way);
            isCameraAtEnd = time >= 1;
        });
    }

    protected override void OnEnabled() => Screen.Changed += FitToScreen;

    protected override void OnDisabled() => Screen.Changed -= FitToScreen;

    /// <summary>While the camera is on its way, it finds its place by itself.</summary>
    private void FitToScreen()
    {
        if (isCameraAtEnd) _cameraManipulator.Move(CalculateNewCameraPosition(_bounds));
    }
}
