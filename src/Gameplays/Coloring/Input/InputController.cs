namespace Orvane.Gameplays.Coloring;

/// <summary>Brings strokes to the colouring and moves to the camera, whatever device they come from.</summary>
[UpdateOrder(-10)]
public sealed class InputController : OrvaneSceneObject
{
    private const int MostInterpolatedPoints = 6;
    private const float SecondsBeforeEndZoomOut = 0.6f;

    /// <summary>Whoever means to end the replay, and clicks when it has just ended, wants to come near no part of the picture.</summary>
    private const float SecondsAfterReplay = 0.5f;

    [Field] private CameraMove cameraMove = null!;
    [Field] private CameraZoom cameraZoom = null!;
    private readonly OneFingerInputModule fingerModule = new();
    private readonly ApplePenInputModule penModule = new();
    private ViewCamera mainCamera = null!;
    private FingerAreaProvider fingerAreaProvider = null!;
    private PenInputIntercept applePen = null!;
    private Vector2 interpolateStartPosition;
    private bool onlyRightScrollingEnabled;

    /// <summary>With the screen position, whether a stroke begins, whether nothing is to be coloured yet, and the pen's data.</summary>
    public OrvaneEventSource<Vector3, bool, bool, BasePenData?> OnClick { get; set; } = new();

    public OrvaneEventSource AfterColoring { get; set; } = new();

    /// <summary>With the place and zoom that the player leaves.</summary>
    public OrvaneEventSource<Vector3, float> OnZoomOut { get; set; } = new();

    public OrvaneEventSource<InputDevice, DragType, Vector2> OnDragStarted { get; set; } = new();
    public OrvaneEventSource<InputDevice, DragType, Vector2> OnDragEnded { get; set; } = new();
    public OrvaneEventSource<InputDevice> OnSingleColoringTap { get; set; } = new();
    public OrvaneEventSource<InputDevice> OnSelectShapeTap { get; set; } = new();

    public InputDevice LastColorSelectDevice { get; private set; } = InputDevice.Fingers;
    public bool IsInitialized { get; private set; }
    public CameraMove CameraMove => cameraMove;
    public CameraZoom CameraZoom => cameraZoom;

    public void Initialize(ColoringController coloringController, ViewCamera mainCamera, FingerAreaProvider fingerAreaProvider, PenInputIntercept applePen)
    {
        (this.mainCamera, this.fingerAreaProvider, this.applePen) = (mainCamera, fingerAreaProvider, applePen);
        Listen(fingerModule, InputDevice.Fingers);
        Listen(penModule, InputDevice.ApplePen);
        fingerModule.Initialize(this, coloringController, cameraZoom);
        penModule.Initialize(this, coloringController, cameraZoom, applePen);
        IsInitialized = true;
        UnlockPositionAndZoom();
    }

    public void BeforeUnload()
    {
        if (!IsInitialized) return;

        fingerModule.Destroy();
        penModule.Destroy();
        IsInitialized = false;
    }

    public void ColorPosition(Vector2 screenPosition, bool isStrokeStart, bool focusOnly, BasePenData? penData)
    {
        OnClick.Invoke(new Vector3(screenPosition, 0), isStrokeStart, focusOnly, penData);
        InterpolateInput(screenPosition, penData);
    }

    public void ResetInterpolatePosition(Vector2 screenPosition) => interpolateStartPosition = ToWorld(screenPosition);

    public void AfterColoringFingerUp() => AfterColoring.Invoke();

    public void MoveBy(Vector2 worldDelta)
    {
        if (onlyRightScrollingEnabled) worldDelta = new Vector2(Math.Max(0, worldDelta.X), 0);
        cameraMove.MoveBy(worldDelta, ignoreFilter: false);
    }

    public void StartMoving() => cameraMove.StartMoving();
    public void StopMoving() => cameraMove.StopMoving();

    /// <summary>Brings that point of the screen into the middle, or as near to it as the picture's edges allow.</summary>
    public void ZoomIn(Vector3 screenPosition, Action? onEnd = null, float zoomPhase = 0.25f)
    {
        cameraMove.MoveTo(cameraMove.CameraClampController.ClampPosition(screenPosition, cameraZoom.GetCameraSizeOnPhase(zoomPhase)));
        cameraZoom.ZoomTo(zoomPhase, onEnd);
        UnlockPositionAndZoom();
    }

    /// <summary>The player wants to see the whole picture.</summary>
    public void ZoomOut()
    {
        OnZoomOut.Invoke(mainCamera.ScreenToWorld(new Vector3(Screen.Width / 2, Screen.Height / 2, 0)), cameraZoom.ZoomNormalized);
        ZoomOut(null);
    }

    public void ZoomOut(Action? onEnd)
    {
        cameraMove.Center();
        cameraZoom.ZoomTo(1, onEnd);
    }

    public void ZoomOutOnArtEnd() => Async.RunAfterTime(() => ZoomOut(null), SecondsBeforeEndZoomOut);

    public void CenterCamera() => cameraMove.Center();

    public void LockPositionAndZoom() => cameraMove.IsEnable = cameraZoom.IsEnable = false;
    public void UnlockPositionAndZoom() => cameraMove.IsEnable = cameraZoom.IsEnable = true;
    public void LockMove() => cameraMove.IsEnable = false;
    public void UnlockMove() => cameraMove.IsEnable = true;
    public void LockZoom() => cameraZoom.IsEnable = false;
    public void UnlockZoom() => cameraZoom.IsEnable = true;
    public void DisableInput() => fingerModule.Disable();
    public void EnableInput() => fingerModule.Enable(SecondsAfterReplay);

    public void EnableOnlyRightScrolling() => onlyRightScrollingEnabled = true;

    public void DisableOnlyRightScrolling()
    {
        onlyRightScrollingEnabled = false;
        cameraMove.ResetVelocity(x: true, y: false);
    }

    public bool IsTouchingScreen(InputDevice device) => device switch
    {
        InputDevice.ApplePen => applePen.IsPenTouchingScreen,
        InputDevice.Fingers => Fingers.List().Count > 0,
        _ => false,
    };

    public bool IsColorSelectedByDevice(InputDevice device) => LastColorSelectDevice == device;

    public void OnNewColorSelected(InputDevice device) => LastColorSelectDevice = device;

    /// <summary>A way on the screen as one in the world.</summary>
    public Vector2 GetWorldDelta(Vector2 screenDelta) => screenDelta * (mainCamera.WorldSize().Y / Screen.Height);

    protected override void OnUpdate()
    {
        if (!IsInitialized) return;

        fingerModule.Tick();
        penModule.Tick();
    }

    private void Listen(InputModule module, InputDevice device)
    {
        module.OnDragStarted += (type, position) => OnDragStarted.Invoke(device, type, position);
        module.OnDragEnded += (type, position) => OnDragEnded.Invoke(device, type, position);
        module.OnSingleColoringTap += () => OnSingleColoringTap.Invoke(device);
        module.OnSelectShapeTap += () => OnSelectShapeTap.Invoke(device);
    }

    /// <summary>A fast stroke leaves no gaps.</summary>
    private void InterpolateInput(Vector2 screenPosition, BasePenData? penData)
    {
        var end = ToWorld(screenPosition);
        if (interpolateStartPosition.LengthSquared() < 1e-10f) interpolateStartPosition = end;

        var count = Math.Min(MostInterpolatedPoints, (int)(Vector2.Distance(interpolateStartPosition, end) / (3 * fingerAreaProvider.GetFingerSizeInWorld(fake: false))));
        for (var i = 1; i < count; i++)
        {
            var point = mainCamera.WorldToScreen(new Vector3(Vector2.Lerp(interpolateStartPosition, end, (float)i / count), 0));
            OnClick.Invoke(point with { Z = 0 }, false, false, penData);
        }

        interpolateStartPosition = end;
    }

    private Vector2 ToWorld(Vector2 screenPosition) => mainCamera.ScreenToWorld(new Vector3(screenPosition, 0)) is var point ? new Vector2(point.X, point.Y) : default;
}
