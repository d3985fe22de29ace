namespace Orvane.Gameplays.GridPainting;

/// <summary>The wall and the frame in which a finished picture is hung, and the camera's way to them.</summary>
public abstract class FinishWallView : OrvaneSceneObject
{
    /// <summary>From the picture's upper edge to the highest thing that the camera takes in, in units of the room.</summary>
    protected const float EMPTY_SPACE = 27;

    private const float FrameShadowReach = 12;

    [Inject] protected readonly ICameraManipulator _cameraManipulator = null!;
    [Field] protected MeshRenderer _wall = null!;

    /// <summary>Carries the moulding and, later, the picture.</summary>
    [Field] protected Node _frame = null!;

    [Field] private float mouldingWidth = 5.5f;

    /// <summary>Cells of bare ground between picture and moulding.</summary>
    [Field] private float bareCells;

    [Field] private Vector3 _cameraTargetRotation = new(87, 0, 0);
    [Field] private float _targetFieldOfView = 65;

    protected float Unit { get; private set; } = 1;
    protected float BareCells => bareCells;

    public Node GetNewParent() => _frame;

    public virtual void PrepareFinishScene(Color backgroundMain, Color stainsColor, Cell size)
    {
        Unit = BoardNodes.RoomUnit(size);
        _wall.Lay(BoardNodes.Centered(new Vector2(900 * Unit)), BoardNodes.Whole);
        _wall.Material!.Color = backgroundMain;
        _wall.Material.SetColor("_Stains_Color", stainsColor);
        _wall.Material.SetFloat("_Unit", Unit);
        SetWallReveal(0);
        _wall.Node.SetActive(true);
        FitFrame(_frame, size);
    }

    protected void SetWallReveal(float reveal) => _wall.Material!.SetFloat("_Reveal", reveal);

    protected void FitFrame(Node frame, Cell size)
    {
        var moulding = frame.GetInChildren<MeshRenderer>(includeInactive: true)!;
        // The moulding overlaps the picture a little, so that no wall shows between the two.
        var opening = BoardNodes.Centered(size.ToVector() / Unit).Grown((bareCells - 0.1f) / Unit);
        var area = opening.Grown(mouldingWidth + FrameShadowReach);
        moulding.Mesh = Node.Own(BoardNodes.GroundMesh(new Rect(area.Min * Unit, area.Size * Unit), area));
        moulding.Material!.SetVector("_Opening", new Vector4(opening.Max, mouldingWidth, 0));
    }

    /// <summary>Moves the camera to where it sees the picture and the room above it.</summary>
    /// <param name="duration">In seconds.</param>
    /// <param name="bounds">Of the picture.</param>
    /// <param name="onProgress">Hears the share of the time.</param>
    protected Task PullBack(float duration, Bounds bounds, Action<float>? onProgress = null)
    {
        var (start, target) = (_cameraManipulator.GetPosition(), CalculateNewCameraPosition(bounds));
        var (startPitch, startFieldOfView) = (_cameraManipulator.GetRotation().eulerAngles.x, _cameraManipulator.GetFieldOfView());
        return RunAnimation(duration, time =>
        {
            var eased = time * time * (3 - 2 * time);
            _cameraManipulator.Rotate(BoardQuaternion.Euler(float.Lerp(startPitch, _cameraTargetRotation.X, eased), 0, 0));
            _cameraManipulator.Move(BoardPosition.Lerp(start, target, eased));
            _cameraManipulator.SetFieldOfView(float.Lerp(startFieldOfView, _targetFieldOfView, eased));
            onProgress?.Invoke(time);
        });
    }

    /// <summary>Calls the step in each frame with the share of the time, and last with 1.</summary>
    protected async Task RunAnimation(float duration, Action<float> step)
    {
        for (var elapsed = GameTime.Delta; elapsed < duration; elapsed += GameTime.Delta)
        {
            step(elapsed / duration);
            await Async.DelayFrame();
        }
        step(1);
    }

    private BoardPosition CalculateNewCameraPosition(Bounds bounds)
    {
        var framed = Bounds.Around(bounds.Center, bounds.Size + new Vector3(2, 0, 2) * bareCells);
        var seen = framed.With(new Vector3(bounds.Center.X, 5, bounds.Max.Z + EMPTY_SPACE * Unit));
        var (half, pitch) = (seen.Extents * 1.3f, float.DegreesToRadians(_cameraTargetRotation.X));
        var distance = Math.Max(half.Z, half.X / _cameraManipulator.GetAspectRatio()) / MathF.Tan(float.DegreesToRadians(_targetFieldOfView / 2));
        return new BoardPosition(seen.Center + new Vector3(0, MathF.Sin(pitch), -MathF.Cos(pitch)) * distance);
    }
}
