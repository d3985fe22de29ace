namespace Orvane.Gameplays.Coloring;

/// <summary>Moves the view over the picture. Velocities are ways per frame.</summary>
[UpdateOrder(20)]
public sealed class CameraMove : OrvaneSceneObject
{
    private const float MIN_VELOCITY_FOR_INERTIA = 0.05f;
    private const float SlowFrame = 1 / 30f;

    [Field] private CameraClamp cameraClamp = null!;
    [Field] private ViewCamera mainCamera = null!;
    [Field] private MoveByFilter moveByFilter = null!;
    [Field] private Curve inertiaCurve = Curve.EaseInOut();
    [Field] private float inertiaDuration = 1.5f;
    [Field] private Curve moveCorCurve = Curve.EaseInOut();
    [Field] private float moveCorDuration = 0.2f;

    /// <summary>How far above the middle of the screen the whole picture lies, as a share of the height.</summary>
    [Field] private float preferedYScreenRatioOffset = 0.1f;

    /// <summary>Its upper edge never comes higher than this.</summary>
    [Field] private float maxUpperBoundScreenRatio = 0.8f;

    private bool _isInit;
    private Vector3 _lastPosition;
    private bool _wasMoving;
    private bool _isMoving;
    private Bounds _imageBounds;
    private bool _shouldProcessInertia = true;
    private Vector3 _centerOffset;
    private Vector3 _velocity;
    private Vector3 _lastVelocity;
    private Vector3 _inertiaStartVelocity;
    private float _inertiaTimer;
    private float _inertiaFactor = 1;
    private bool _isInertia;
    private bool _isMove;

    // All of them tell the camera's place.
    public OrvaneEventSource<Vector3> OnMoveChanged { get; set; } = new();
    public OrvaneEventSource<Vector3> OnMoveStart { get; set; } = new();
    public OrvaneEventSource<Vector3> OnMoveEnd { get; set; } = new();

    public bool IsEnable { get; set; }
    public bool IsMoving => _isMoving;
    public CameraClamp CameraClampController => cameraClamp;

    /// <summary>Where the camera stands to show the whole picture.</summary>
    public Vector3 CenteredPosition => (_imageBounds.Center + _centerOffset) with { Z = mainCamera.Node.Position.Z };

    public Vector3 CurrentCenterWorldPosition => mainCamera.ScreenToWorld(new Vector3(Screen.Width / 2, Screen.Height / 2, 0));

    public void Initialize(Bounds imageBounds)
    {
        _imageBounds = imageBounds;
        cameraClamp.Initialize(imageBounds);
        _lastPosition = mainCamera.Node.Position;
        _isInit = true;
        DetectCenterOffset(mainCamera.WorldSize().Y);
        mainCamera.Node.Position = CenteredPosition;
        moveByFilter.Initialize(cameraClamp);
    }

    /// <param name="wholeZoom">The one at which the screen shows the whole picture from now on.</param>
    public void Refit(float wholeZoom) => DetectCenterOffset(2 * wholeZoom);

    public void MoveBy(Vector2 worldDelta, bool ignoreFilter)
    {
        if (_isMove || !IsEnable) return;

        if (!ignoreFilter) worldDelta = moveByFilter.GetFilteredValue(worldDelta);
        SetPosition(mainCamera.Node.Position + new Vector3(worldDelta, 0));
    }

    public void SetPosition(Vector3 position)
    {
        mainCamera.Node.Position = position;
        OnMoveChanged.Invoke(position);
    }

    /// <summary>Glides until that point of the screen is in the middle.</summary>
    public void MoveTo(Vector3 screenPosition)
    {
        var point = mainCamera.ScreenToWorld(screenPosition);
        var (min, max) = (_imageBounds.Min, _imageBounds.Max);
        var target = new Vector3(Math.Clamp(point.X, min.X, max.X), Math.Clamp(point.Y, min.Y, max.Y), mainCamera.Node.Position.Z);
        Glide(() => target);
    }

    public void Center() => Glide(() => CenteredPosition);

    /// <summary>A drag may have taken the picture from its way there.</summary>
    public void EnsureCentered()
    {
        if (!_isMove && mainCamera.Node.Position != CenteredPosition) Center();
    }

    /// <summary>Takes over from a glide; without one there is nothing to take over.</summary>
    public void StartMoving()
    {
        if (!_isMove) return;

        ResetVelocity(x: true, y: true);
        StopMoveToPointAnimation();
        _isMoving = true;
        cameraClamp.StopClamp();
        OnMoveStart.Invoke(mainCamera.Node.Position);
    }

    public void StopMoving() => _isMoving = false;

    public void StopMoveToPointAnimation()
    {
        if (!_isMove) return;

        Async.CancelAll();
        _shouldProcessInertia = true;
    }

    public void ResetVelocity(bool x, bool y) => _velocity = new Vector3(x ? 0 : _velocity.X, y ? 0 : _velocity.Y, _velocity.Z);

    protected override void OnLateUpdate()
    {
        if (!_isInit) return;

        if (_shouldProcessInertia) ProcessInertia();
        if (!_isMoving && IsZero(_velocity) && (!IsZero(_lastVelocity) || _wasMoving)) OnMoveEnd.Invoke(mainCamera.Node.Position);
        (_lastPosition, _lastVelocity, _wasMoving) = (mainCamera.Node.Position, _velocity, _isMoving);
    }

    private void Glide(Func<Vector3> target)
    {
        // A glide that is taken over ends on its target, but this one begins where the picture is seen.
        var seen = mainCamera.Node.Position;
        StartMoving();
        mainCamera.Node.Position = seen;
        Async.Run(() => MoveToPoint(target));
    }

    private void ProcessInertia()
    {
        if (_isMoving)
        {
            var way = mainCamera.Node.Position - _lastPosition;
            _velocity = way.LengthSquared() >= 1e-10f && GameTime.Delta < SlowFrame ? way : Vector3.Zero;
            (_inertiaTimer, _isInertia) = (0, false);
        }
        else if (!_isInertia && _velocity.Length() > MIN_VELOCITY_FOR_INERTIA)
        {
            (_isInertia, _inertiaFactor, _inertiaStartVelocity) = (true, 1, _velocity);
            StepInertia();
        }
        else if (_isInertia && !IsZero(_velocity)) StepInertia();
        else (_isInertia, _inertiaFactor, _velocity) = (false, 1, Vector3.Zero);
    }

    private void StepInertia()
    {
        _inertiaTimer += GameTime.SmoothDelta;
        MoveBy(new Vector2(_velocity.X, _velocity.Y) * _inertiaFactor, ignoreFilter: false);
        _velocity = _inertiaStartVelocity * (1 - Math.Clamp(inertiaCurve.Evaluate(_inertiaTimer / inertiaDuration), 0, 1));
        if (cameraClamp.ClampPosition()) _inertiaFactor *= 0.9f;
    }

    private void DetectCenterOffset(float height)
    {
        var (lift, highest) = !Screen.IsWide ? (preferedYScreenRatioOffset, maxUpperBoundScreenRatio)
            : CameraZoom.FitsBetweenSigns(_imageBounds) ? (0.025f, 0.97f) : (0, 0.87f);
        var (center, top) = (_imageBounds.Center.Y, _imageBounds.Max.Y);
        var room = center + height * (highest - 0.5f) - (top + height * lift);
        _centerOffset = new Vector3(0, -(height * lift + Math.Min(room, 0)), 0);
    }

    private async Task MoveToPoint(Func<Vector3> target)
    {
        (_shouldProcessInertia, _isMove) = (false, true);
        var start = mainCamera.Node.Position;
        try
        {
            for (var step = 0f; step < 1;)
            {
                step += GameTime.Delta / moveCorDuration;
                SetPosition(Vector3.Lerp(start, target(), Math.Clamp(moveCorCurve.Evaluate(step), 0, 1)));
                await Async.DelayFrame();
            }
        }
        catch (OperationCanceledException)
        {
            // Whoever interrupts goes on from the target.
        }

        SetPosition(target());
        (_isMoving, _isMove, _shouldProcessInertia) = (false, false, true);
    }

    private static bool IsZero(Vector3 way) => MathF.Abs(way.X) < 1e-6f && MathF.Abs(way.Y) < 1e-6f;
}
