namespace Orvane.Gameplays.Coloring;

/// <summary>
/// The zoom is half the height of what the camera sees: large from afar, small from near. Two fingers or the wheel change it
/// within limits that come from the picture's size. Normalised, it is 1 for the whole picture and 0 for the nearest view.
/// </summary>
[UpdateOrder(10)]
public sealed class CameraZoom : OrvaneSceneObject
{
    private const int REQUIRED_FINGER_COUNT = 2;

    /// <summary>The height of a wide screen that shows all of a picture, for the height of the picture.</summary>
    private const float RoomBetweenSigns = 1.28f;

    /// <summary>On either side, in pixels: the signs in the corners of the header, and the tape that holds the picture.</summary>
    private const float RoomForSigns = 740;

    [Field] private ViewCamera mainCamera = null!;
    [Field] private CameraMove cameraMove = null!;
    [Field] private bool isClampingEnabled = true;

    /// <summary>Fingers may pull a little beyond the limits, from where the zoom springs back.</summary>
    [Field] private bool isSoftClamping = true;

    [Field] private float bounceDuration = 0.4f;
    [Field] private Curve bounceCurve = Curve.EaseInOut();
    [Field] private Curve zoomCorCurve = Curve.EaseInOut();
    [Field] private float zoomCorDuration = 0.2f;

    private float zoom = 50;
    private ZoomLimits limits = new(Near: 10, Far: 60, Coloring: 40);

    /// <summary>The glide that runs. Only the newest one may end the zooming; whoever begins another, or takes hold of the picture, goes on from where it is.</summary>
    private CancellationTokenSource? glide;

    /// <summary>It leads to a zoom that was asked for, and not only back into the limits: fingers do not interrupt it.</summary>
    private bool _isZoomingTo;

    /// <summary>By two fingers, in the last frame.</summary>
    private bool _wasHeld;

    /// <summary>What the player looked at before the window was pulled at. Until they touch the picture again, the way back leads there.</summary>
    private (Vector3 Place, float Zoom)? chosen;

    private bool _isMaxZoom = true;
    private bool _isColoringMode;
    private CameraZoomState _lastCameraState = CameraZoomState.PreviewMode;
    private Vector2 _screenPositionBetweenFingers;

    public enum CameraZoomState { PreviewMode = 0, ColoringMode = 1 }

    // All of them tell the zoom, and the normalised one.
    public OrvaneEventSource<float, float> OnZoomChanged { get; set; } = new();
    public OrvaneEventSource<float, float> OnZoomStart { get; set; } = new();
    public OrvaneEventSource<float, float> OnZoomEnd { get; set; } = new();

    /// <summary>The fingers have let go.</summary>
    public OrvaneEventSource<float, float> OnEndManualZooming { get; set; } = new();

    public OrvaneEventSource OnZoomInFromMaxZoom { get; set; } = new();
    public OrvaneEventSource OnZoomOutFromColoringMode { get; set; } = new();
    public OrvaneEventSource OnGettingMaxZoom { get; set; } = new();

    public bool IsEnable { get; set; }
    public bool IsZooming { get; private set; }
    public float MeshActivationZoomPhase { get; private set; }
    public float Zoom => zoom;
    public float ZoomNormalized => limits.PhaseOf(zoom);

    public bool IsZoomedOut => zoom >= limits.Coloring;
    public bool IsZoomBiggerThanMaxZoom => zoom > limits.Far;
    public bool IsCameraOnMaxZoom => AreApproximatelyEqual(mainCamera.Size, limits.Far);
    public bool IsBetweenPreviewAndColoringMode => IsZoomedOut && !IsCameraOnMaxZoom && zoom < limits.Far;

    /// <summary>Whether a picture on a wide screen can stand between the signs of the header, and need not stand below them.</summary>
    public static bool FitsBetweenSigns(Bounds imageBounds) =>
        Screen.Width - imageBounds.Size.X / imageBounds.Size.Y * Screen.Height / RoomBetweenSigns > 2 * RoomForSigns;

    public Vector2 GetScreenPositionBetweenFingers() => _screenPositionBetweenFingers;
    public CameraZoomState GetLastCameraZoomState() => _lastCameraState;

    public float GetZoomPhaseBetweenPreviewAndColoringMode() =>
        limits.Coloring == limits.Far ? 0 : Math.Clamp((zoom - limits.Far) / (limits.Coloring - limits.Far), 0, 1);

    public float GetCameraSizeOnPhase(float phase) => limits.SizeAt(phase);

    public Vector2 GetCameraWorldSizeOnPhase(float phase) => 2 * GetCameraSizeOnPhase(phase) * new Vector2(mainCamera.Aspect, 1);

    public Vector2 GetCameraMinWorldSize() => GetCameraWorldSizeOnPhase(0);

    /// <summary>Starts with the whole picture in view.</summary>
    /// <param name="meshActivationZoomNormalized">How near the player must come to colour: 0 at once, 1 as near as possible.</param>
    public void Initialize(Bounds imageBounds, float meshActivationZoomNormalized)
    {
        MeshActivationZoomPhase = meshActivationZoomNormalized;
        limits = LimitsFor(imageBounds);
        SetZoom(limits.Far, withEvents: false);
    }

    /// <summary>For a screen of another shape. Who saw the whole picture sees it whole again, and who was near stays there.</summary>
    public void Refit(Bounds imageBounds)
    {
        var isWhole = _isMaxZoom;
        limits = LimitsFor(imageBounds);
        cameraMove.Refit(limits.Far);
        // What moves by itself arrives at the new place.
        if (glide is not null) return;

        if (isWhole)
        {
            // The player has not zoomed, and is still told how to.
            SetZoom(limits.Far, withEvents: false);
            cameraMove.SetPosition(cameraMove.CenteredPosition);
            return;
        }

        var (place, size) = chosen ??= (mainCamera.Node.Position, zoom);
        // Also where the zoom stays: what was too far away to colour may be near enough on this screen.
        ApplyZoom(Math.Min(size, limits.Coloring), withEvents: true);
        cameraMove.SetPosition(place);
        cameraMove.CameraClampController.ClampAtOnce();
    }

    public void SetZoom(float size, bool withEvents)
    {
        if (size != zoom) ApplyZoom(size, withEvents);
    }

    /// <summary>Glides to a zoom from 0, the nearest, to 1.</summary>
    /// <param name="phase">The zoom.</param>
    /// <param name="onEnd">Called on arrival, unless another glide has come in between.</param>
    public void ZoomTo(float phase, Action? onEnd)
    {
        StopGlide();
        _isZoomingTo = true;
        StartZooming(zoom);
        Async.Run(() => Glide(() => GetCameraSizeOnPhase(phase), zoomCorCurve, zoomCorDuration, onEnd));
    }

    protected override void OnLateUpdate()
    {
        if (glide is not null || Fingers.List().Count > 0) chosen = null;
        var fingers = Fingers.List(exactly: REQUIRED_FINGER_COUNT);
        var isHeld = IsEnable && !_isZoomingTo && fingers.Count == REQUIRED_FINGER_COUNT;
        if (isHeld)
        {
            StopGlide();
            var ratio = Fingers.PinchRatio(fingers);
            _screenPositionBetweenFingers = Fingers.Center(fingers);
            SetZoom(Clamp(zoom * ratio), withEvents: true);
            PanToFingersCenter(ratio - 1);
        }
        else if (IsZooming && glide is null)
        {
            if (isSoftClamping) EndManualZooming();
            else StopZooming();
        }
        else if (_wasHeld) ReturnIntoBorders();

        _wasHeld = isHeld;
    }

    protected override void OnDispose()
    {
        StopGlide();
        base.OnDispose();
    }

    private void ApplyZoom(float size, bool withEvents)
    {
        if (!IsZooming) StartZooming(size);
        if (withEvents) OnZoomChanged.Invoke(size, limits.PhaseOf(size));
        mainCamera.Size = zoom = size;

        var (wasMaxZoom, wasColoringMode) = (_isMaxZoom, _isColoringMode);
        _isMaxZoom = size >= limits.Far || AreApproximatelyEqual(size, limits.Far);
        _isColoringMode = size <= limits.Coloring;
        if (wasMaxZoom && !_isMaxZoom) OnZoomInFromMaxZoom.Invoke();
        else if (wasColoringMode && !_isColoringMode) OnZoomOutFromColoringMode.Invoke();
        else if (!wasMaxZoom && _isMaxZoom) OnGettingMaxZoom.Invoke();
    }

    private void StartZooming(float size)
    {
        IsZooming = true;
        OnZoomStart.Invoke(size, limits.PhaseOf(size));
    }

    private void StopZooming()
    {
        IsZooming = false;
        // Whoever hears this may begin the next glide at once.
        OnZoomEnd.Invoke(zoom, ZoomNormalized);
        _lastCameraState = _isMaxZoom ? CameraZoomState.PreviewMode : CameraZoomState.ColoringMode;
    }

    /// <summary>What lies between the fingers stays there.</summary>
    private void PanToFingersCenter(float ratio)
    {
        var center = mainCamera.ScreenToWorld(new Vector3(_screenPositionBetweenFingers, 0)) - mainCamera.Node.Position;
        var way = new Vector2(center.X, center.Y);
        if (ratio != 0 && way.LengthSquared() >= 1e-10f) cameraMove.MoveBy(-way * ratio, ignoreFilter: false);
    }

    private float Clamp(float size) => !isClampingEnabled ? size : isSoftClamping ? limits.Soft(size) : limits.Hard(size);

    private void EndManualZooming()
    {
        OnEndManualZooming.Invoke(zoom, ZoomNormalized);
        if (zoom != limits.Hard(zoom))
        {
            var pulled = zoom;
            Async.Run(() => Glide(() => limits.Hard(pulled), bounceCurve, bounceDuration, onEnd: null));
            return;
        }

        StopZooming();
        ReturnIntoBorders();
    }

    /// <summary>After the wheel, and after the mouse's right button, which moves the picture without a zoom: no finger will go up then.</summary>
    private void ReturnIntoBorders()
    {
        if (Fingers.All.Count == 0 && !_isZoomingTo) cameraMove.CameraClampController.ClampPosition(isFromInertia: false);
    }

    private void StopGlide()
    {
        glide?.Cancel();
        (glide, _isZoomingTo) = (null, false);
    }

    /// <param name="target">Is asked all the way: the screen may get another shape meanwhile.</param>
    private async Task Glide(Func<float> target, Curve curve, float seconds, Action? onEnd)
    {
        var token = (glide = new CancellationTokenSource()).Token;
        var start = zoom;
        for (var share = 0f; share < 1;)
        {
            share += GameTime.Delta / seconds;
            SetZoom(start + (target() - start) * Math.Clamp(curve.Evaluate(share), 0, 1), withEvents: true);
            await Async.DelayFrame();
            if (token.IsCancellationRequested) return;
        }

        SetZoom(target(), withEvents: true);
        (glide, _isZoomingTo) = (null, false);
        StopZooming();
        onEnd?.Invoke();
    }

    private ZoomLimits LimitsFor(Bounds imageBounds)
    {
        // On a wide screen the palette comes only when the player is near.
        var room = !Screen.IsWide ? 1.9f : FitsBetweenSigns(imageBounds) ? RoomBetweenSigns : 1.42f;
        var far = Math.Max(1.2f * imageBounds.Extents.X / mainCamera.Aspect, room * imageBounds.Extents.Y);
        var near = 0.05f * imageBounds.Size.X;
        return new ZoomLimits(near, far, far + Math.Clamp(MeshActivationZoomPhase, 0, 1) * (near - far));
    }

    private static bool AreApproximatelyEqual(float one, float other) =>
        MathF.Abs(one - other) < Math.Max(1e-6f * Math.Max(MathF.Abs(one), MathF.Abs(other)), 8 * float.Epsilon);
}

/// <summary>The nearest and the farthest view, and the one from which on the player can colour.</summary>
internal readonly record struct ZoomLimits(float Near, float Far, float Coloring)
{
    public float SizeAt(float phase) => Near + Math.Clamp(phase, 0, 1) * (Far - Near);
    public float PhaseOf(float size) => Far == Near ? 0 : Math.Clamp((size - Near) / (Far - Near), 0, 1);
    public float Hard(float size) => Math.Clamp(size, Near, Far);

    /// <summary>As far as fingers may pull.</summary>
    public float Soft(float size) => Math.Clamp(size, 0.8f * Near, 1.2f * Far);
}
